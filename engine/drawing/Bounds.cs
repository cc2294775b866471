/*
 * Keeps a box as its lowest and highest corner, and gathers one by starting from Empty and
 * widening it with points or other boxes. An empty box has its corners the wrong way round, so the
 * first point added becomes both of them. Size, Grown and Moved check for that state.
 */
using System.Numerics;

namespace Engine;

/// <summary>An upright box in the world.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// <summary>Holds nothing; grows with what is added.</summary>
    public static readonly Bounds Empty = new(new Vector3(float.MaxValue), new Vector3(float.MinValue));

    public bool IsEmpty => Min.X > Max.X;

    public Vector3 Center => (Min + Max) / 2;

    public Vector3 Size => IsEmpty ? Vector3.Zero : Max - Min;

    /// <summary>Half the size.</summary>
    public Vector3 Extents => Size / 2;

    public static Bounds Around(Vector3 center, Vector3 size) => new(center - (size / 2), center + (size / 2));

    public static Bounds Of(IEnumerable<Vector3> points) => points.Aggregate(Empty, (bounds, point) => bounds.With(point));

    public Bounds With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Bounds With(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public Bounds Grown(float by) => IsEmpty ? this : new(Min - new Vector3(by), Max + new Vector3(by));

    /// <summary>
    /// Bit 1 picks x, bit 2 y and bit 4 z, so 0 to 7 give all corners; 5 is Max.X, Min.Y, Max.Z.
    /// </summary>
    public Vector3 Corner(int number) => new((number & 1) == 0 ? Min.X : Max.X, (number & 2) == 0 ? Min.Y : Max.Y, (number & 4) == 0 ? Min.Z : Max.Z);

    /// <summary>The upright box around this one after it has been moved.</summary>
    public Bounds Moved(in Matrix4x4 by)
    {
        // Otherwise Empty, with its center and size of zero, would come out as a point that counts
        // as filled.
        if (IsEmpty)
            return this;
        var middle = Vector3.Transform(Center, by);
        var half = Extents;
        // Absolute values add up the furthest reach on each axis without moving eight corners:
        // half sizes (1, 2, 3) turned a quarter about y give (3, 2, 1).
        var reach = new Vector3(
            (MathF.Abs(by.M11) * half.X) + (MathF.Abs(by.M21) * half.Y) + (MathF.Abs(by.M31) * half.Z),
            (MathF.Abs(by.M12) * half.X) + (MathF.Abs(by.M22) * half.Y) + (MathF.Abs(by.M32) * half.Z),
            (MathF.Abs(by.M13) * half.X) + (MathF.Abs(by.M23) * half.Y) + (MathF.Abs(by.M33) * half.Z));
        return new Bounds(middle - reach, middle + reach);
    }
}
