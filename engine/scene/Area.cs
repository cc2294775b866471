/*
 * Holds a rectangle as its lower left corner and size, and derives edges, hit tests and overlaps
 * from them.
 */
using System.Numerics;

namespace Engine;

/// <summary>An upright rectangle; y grows upwards as everywhere in the engine.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;

    public float Top => Y + Height;

    public Vector2 Center => new(X + (Width / 2), Y + (Height / 2));

    public Vector2 Size => new(Width, Height);

    public bool IsEmpty => Width <= 0 || Height <= 0;

    /// <summary>
    /// The right and top edges are outside, so two areas side by side don't both claim a point on
    /// their border.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;

    /// <summary>
    /// Areas that don't meet give size 0, never less: 0 to 10 cut with 20 to 30 starts at 20 with
    /// width 0.
    /// </summary>
    public Area Cut(Area other)
    {
        var (left, bottom) = (Math.Max(X, other.X), Math.Max(Y, other.Y));
        return new Area(left, bottom, Math.Max(0, Math.Min(Right, other.Right) - left), Math.Max(0, Math.Min(Top, other.Top) - bottom));
    }

    public Area Grown(float by) => new(X - by, Y - by, Width + (2 * by), Height + (2 * by));
}
