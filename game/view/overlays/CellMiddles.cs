using System.Numerics;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Where signs over park objects stand.</summary>
public static class CellMiddles
{
    /// <summary>The middle of all that the cells cover; the origin without any.</summary>
    public static Vector3 MiddleAt(this CellSet cells, float height)
    {
        var sum = Vector2.Zero;
        foreach (var cell in cells)
            sum += new Vector2(cell.X + 0.5f, -cell.Y - 0.5f);
        return cells.Count == 0 ? Vector3.Zero : new Vector3(sum.X / cells.Count, height, sum.Y / cells.Count);
    }
}
