using SkiaSharp;

namespace Tuppets.Content.Art;

/// <summary>
/// A part of the interface as a clay body seen straight from the front. All lengths are canvas points.
/// Width and Height: size of the body. The borders keep their size; the rest is stretched, or repeated when Tile is set.
/// Shadow: room around the body for a soft shadow.
/// </summary>
public sealed record Frame(string Name, int Width, int Height, Border Border, Model Model, bool Tile = false, float Outline = 2, int Shadow = 0)
{
    /// <summary>Bodies are up to 40 points thick; the oven expects models of the size of one.</summary>
    private const float Unit = 40;

    public Exposure Bake() => new Oven { Yaw = 0, Pitch = 0, Front = true, PointsPerUnit = Unit, Outline = Outline, Shoulder = 0.93f }.Bake(
        (System.Numerics.Vector3 p, ref Clay c) =>
        {
            c.Distance *= Unit;
            Model(p * Unit, ref c);
            c.Distance /= Unit;
        },
        Width, Height);

    public SKBitmap Print(Exposure exposure, int scale)
    {
        var body = exposure.Print(scale);
        return Shadow == 0 ? body : Shade.Under(body, Shadow, scale);
    }
}

public readonly record struct Border(int Left, int Top, int Right, int Bottom)
{
    public static implicit operator Border(int all) => new(all, all, all, all);
    public static implicit operator Border((int X, int Y) sides) => new(sides.X, sides.Y, sides.X, sides.Y);
}

/// <summary>Gives frames to the atlas; every class of this kind is found by itself.</summary>
public interface IFrames
{
    IEnumerable<Frame> All { get; }
}
