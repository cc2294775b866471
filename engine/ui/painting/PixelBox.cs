/*
 * Holds the geometry for clipping: a tinted vertex and an upright box, both immutable values. Cut
 * trims a convex shape one side after another, asks Inside how far each vertex lies within that
 * side, and lets Towards make the vertex where an edge crosses it. A box may be inverted, which
 * counts as empty: With can grow from such a box, and Within returns an empty one when nothing
 * overlaps.
 */
using System.Numerics;

namespace Engine;

/// <summary>A vertex on its way to the GPU.</summary>
internal readonly record struct BrushVertex(Vector2 Position, Vector2 Source, uint Tint)
{
    public BrushVertex Towards(in BrushVertex other, float share)
    {
        // Each of the four bytes is mixed on its own, so none carries into its neighbour; half way
        // from 0 to 255 gives 127.5 + 0.5 = 128.
        uint tint = 0;
        for (var shift = 0; shift < 32; shift += 8)
        {
            float from = (Tint >> shift) & 255, to = (other.Tint >> shift) & 255;
            tint |= (uint)Math.Clamp(from + ((to - from) * share) + 0.5f, 0, 255) << shift;
        }
        return new BrushVertex(Vector2.Lerp(Position, other.Position, share), Vector2.Lerp(Source, other.Source, share), tint);
    }
}

/// <summary>An upright box on the screen in pixels; y grows downwards.</summary>
internal readonly record struct PixelBox(float Left, float Top, float Right, float Bottom)
{
    /// <summary>
    /// Inverted to the extreme, so the first point joined by With becomes the whole box.
    /// </summary>
    public static readonly PixelBox Nothing = new(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);

    public float Surface => Math.Max(0, Right - Left) * Math.Max(0, Bottom - Top);

    public bool IsEmpty => Right <= Left || Bottom <= Top;

    public PixelBox With(Vector2 point) => new(Math.Min(Left, point.X), Math.Min(Top, point.Y), Math.Max(Right, point.X), Math.Max(Bottom, point.Y));

    public PixelBox With(in PixelBox other) =>
        new(Math.Min(Left, other.Left), Math.Min(Top, other.Top), Math.Max(Right, other.Right), Math.Max(Bottom, other.Bottom));

    public PixelBox Within(in PixelBox other) =>
        new(Math.Max(Left, other.Left), Math.Max(Top, other.Top), Math.Min(Right, other.Right), Math.Min(Bottom, other.Bottom));

    public bool Touches(in PixelBox other) => Left < other.Right && Right > other.Left && Top < other.Bottom && Bottom > other.Top;

    public bool Holds(in PixelBox other) => Left <= other.Left && Top <= other.Top && Right >= other.Right && Bottom >= other.Bottom;

    public bool Holds(Vector2 point) => point.X >= Left && point.X < Right && point.Y >= Top && point.Y < Bottom;

    /// <summary>Cuts a convex shape down to this box. Returns the number of vertices that are left.</summary>
    public int Cut(ReadOnlySpan<BrushVertex> shape, Span<BrushVertex> result)
    {
        // Each side adds at most one vertex to a convex shape, so a quad can grow to 8; result
        // needs that room too.
        Span<BrushVertex> work = stackalloc BrushVertex[12];
        shape.CopyTo(result);
        var count = shape.Length;
        for (var side = 0; side < 4 && count > 0; side++)
        {
            result[..count].CopyTo(work);
            var kept = 0;
            for (var i = 0; i < count; i++)
            {
                var (a, b) = (work[i], work[(i + 1) % count]);
                var (da, db) = (Inside(a.Position, side), Inside(b.Position, side));
                if (da >= 0)
                    result[kept++] = a;
                // The ends lie on different sides, so da - db is not zero: with 3 and -1 the
                // crossing is 3 / 4 of the way to b.
                if (da >= 0 != db >= 0)
                    result[kept++] = a.Towards(b, da / (da - db));
            }
            count = kept;
        }
        return count;
    }

    private float Inside(Vector2 p, int side) => side switch
    {
        0 => p.X - Left,
        1 => Right - p.X,
        2 => p.Y - Top,
        _ => Bottom - p.Y,
    };
}
