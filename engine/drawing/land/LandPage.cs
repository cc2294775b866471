using System.Numerics;

namespace Engine;

/// <summary>One square of the land, the unit in which it is worked out, lit and drawn.</summary>
internal readonly record struct LandPage(int X, int Y)
{
    public const int Size = 16;
    public const int SpotGap = 4;

    public Vector2 Low => new(X * Size, Y * Size);

    public Vector2 High => new((X + 1) * Size, (Y + 1) * Size);

    public Area Area => new(X * Size, Y * Size, Size, Size);

    public Vector2 Middle => (Low + High) / 2;

    /// <summary>Places all over it and on its edges, to tell what lies on it.</summary>
    public IEnumerable<Vector2> Spots
    {
        get
        {
            for (var y = 0; y <= Size; y += SpotGap)
            {
                for (var x = 0; x <= Size; x += SpotGap)
                    yield return Low + new Vector2(x, y);
            }
        }
    }

    public static LandPage At(float x, float y) => new((int)MathF.Floor(x / Size), (int)MathF.Floor(y / Size));

    public static LandPage Of(Vector3 position) => At(position.X, -position.Z);

    public Bounds Bounds => new(new Vector3(Low.X, -0.6f, -High.Y), new Vector3(High.X, 0.1f, -Low.Y));

    public bool Touches(Vector2 low, Vector2 high) => low.X < High.X && high.X > Low.X && low.Y < High.Y && high.Y > Low.Y;

    /// <summary>This page and those around it.</summary>
    public IEnumerable<LandPage> Around(int rings)
    {
        for (var y = -rings; y <= rings; y++)
        {
            for (var x = -rings; x <= rings; x++)
                yield return new LandPage(X + x, Y + y);
        }
    }
}
