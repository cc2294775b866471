using System.Numerics;

namespace Engine;

/// <summary>A box of a camera's picture that nobody will see, from -1 to 1 with y upwards.</summary>
internal readonly struct Blind
{
    /// <param name="box">In pixels of a picture of that size.</param>
    /// <param name="margin">Pixels to stay away from its edges.</param>
    public Blind(PixelBox box, Vector2 size, float margin)
    {
        Low = (new Vector2(MathF.Ceiling(box.Left + margin), MathF.Ceiling(size.Y - box.Bottom + margin)) / size * 2) - Vector2.One;
        High = (new Vector2(MathF.Floor(box.Right - margin), MathF.Floor(size.Y - box.Top - margin)) / size * 2) - Vector2.One;
    }

    public Vector2 Low { get; }

    public Vector2 High { get; }

    public bool IsEmpty => High.X <= Low.X || High.Y <= Low.Y;

    /// <summary>Whether all of a box of the world lies behind it.</summary>
    public bool Hides(Bounds box, in Matrix4x4 camera)
    {
        if (IsEmpty)
            return false;
        for (var i = 0; i < 8; i++)
        {
            var p = Vector4.Transform(new Vector4(box.Corner(i), 1), camera);
            if (p.W <= 0 || p.X < Low.X * p.W || p.X > High.X * p.W || p.Y < Low.Y * p.W || p.Y > High.Y * p.W)
                return false;
        }
        return true;
    }
}
