/*
 * Holds a changeable pair of whole coordinates, such as the pivot for Rectangle2D.RotateAround90.
 */
namespace Tuppets.Core;

public sealed class Point2D(int x, int y)
{
    public int X { get; set; } = x;

    public int Y { get; set; } = y;

    public static Point2D operator -(Point2D a, Point2D b) => new(a.X - b.X, a.Y - b.Y);

    public override string ToString() => $"Point2D({X}:{Y})";
}
