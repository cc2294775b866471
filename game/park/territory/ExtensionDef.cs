using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>The ground of one extension: a rectangle of the grid.</summary>
public class ExtensionDef
{
    public string Id { get; set; } = "";

    public Point2D Position { get; set; } = new(0, 0);

    public int Width { get; set; }

    public int Height { get; set; }

    public bool Contains(int x, int y) => x >= Position.X && x < Position.X + Width && y >= Position.Y && y < Position.Y + Height;
}
