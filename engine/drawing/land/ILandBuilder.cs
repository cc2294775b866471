using System.Threading.Tasks;

namespace Engine;

/// <summary>Carries out what <see cref="LandPages"/> decides.</summary>
internal interface ILandBuilder
{
    /// <summary>Has another thread work a page out.</summary>
    /// <param name="isPainted">Whether its ground will be painted; most pages only cast shadows on others.</param>
    Task<PageShape> Build(ShownPage page, bool isPainted);

    /// <summary>Shows a page as it was worked out.</summary>
    /// <returns>Where other things stand now, and whether some of them have moved on meanwhile.</returns>
    (Bounds Changed, bool IsStale) Take(ShownPage page, PageShape shape);

    /// <summary>Paints and lights the ground of a page, or of a part of it, and draws the shadows on it.</summary>
    void BakeGround(ShownPage page, Area part, IEnumerable<ShownPage> around);
}
