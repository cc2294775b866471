using System.Numerics;
using Engine;
using SkiaSharp;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Art;

/// <summary>Bakes the clouds that stand around the known land: heaps of soft balls, warm where the sun meets them, with their feet in the mist.</summary>
public sealed class CloudPictures : IBaker
{
    private const int Width = 384, Height = 240, Count = 4;

    private static readonly Vector3 Sun = Vector3.Normalize(new Vector3(-0.5f, 0.8f, 0.4f));
    private static readonly Vector3 Shade = Palette.Mix(Palette.Mix(Palette.Mist, Palette.Sky, 0.08f), Palette.Violet, 0.07f);

    public string Folder => "art/sky";

    public string Target => "resources/Sky";

    public IEnumerable<Bake> Bakes => [new("clouds", ["art/sky", "art/atlas/Png.cs"], output =>
    {
        for (var seed = 0; seed < Count; seed++)
        {
            var balls = Balls(seed);
            using var picture = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
            for (var y = 0; y < Height; y++)
                for (var x = 0; x < Width; x++)
                    picture.SetPixel(x, y, Paint(balls, new Vector2((x + 0.5f) / Width, (Height - y - 0.5f) / Width)));
            Png.Write(picture, output.File($"cloud-{seed}.png"));
        }
    })];

    /// <summary>From the back to the front, as x, y and radius in widths of the picture: a few large ones on top, small ones before them.</summary>
    private static List<Vector3> Balls(int seed)
    {
        var balls = new List<Vector3>();
        foreach (var (count, spread, height, radius) in new[] { (3, 0.42f, 0.35f, 0.19f), (4, 0.68f, 0.24f, 0.135f), (2, 0.3f, 0.2f, 0.15f) })
            foreach (var i in Enumerable.Range(0, count).OrderBy(i => Noise.Value(i, count, 9, seed)))
            {
                float Dice(int number) => Noise.Value(balls.Count, number, 0, seed) - 0.5f;
                var aside = i / (count - 1f) - 0.5f;
                balls.Add(new Vector3(0.5f + aside * spread + Dice(1) * 0.05f, height - aside * aside * 0.2f + Dice(2) * 0.07f, radius * (1.05f - MathF.Abs(aside) * 0.5f + Dice(3) * 0.45f)));
            }
        // Behind the small ones, so that no gap between their feet is left open.
        balls.InsertRange(0, Enumerable.Range(-1, 3).Select(i => new Vector3(0.5f + i * 0.14f, 0.24f, 0.14f)));
        return balls;
    }

    private static SKColor Paint(List<Vector3> balls, Vector2 at)
    {
        float light = 1, cover = 0;
        foreach (var ball in balls)
        {
            var away = (at - new Vector2(ball.X, ball.Y)) / ball.Z;
            var reach = away.Length();
            // Each ball has a clear edge above and melts into the others below.
            float edge = Step(1, 0.84f, reach), own = edge * (1 - cover * Step(0.8f, -0.1f, away.Y - away.X * 0.3f));
            var facing = Vector3.Dot(new Vector3(away, MathF.Sqrt(MathF.Max(0, 1 - reach * reach))), Sun);
            cover += (1 - cover) * edge;
            if (cover > 0)
                light += (Step(-0.1f, 0.95f, facing) - light) * MathF.Min(1, own / cover);
        }
        var colour = Vector3.Lerp(Shade, Palette.Mix(Palette.White, Vector3.One, 0.4f), light * (0.65f + 0.35f * Step(0.1f, 0.36f, at.Y)));
        colour = Vector3.Lerp(Palette.Mist, colour, Step(0.06f, 0.22f, at.Y)) * 255;
        return new SKColor((byte)colour.X, (byte)colour.Y, (byte)colour.Z, (byte)(cover * Step(0.07f, 0.22f, at.Y) * Step(0.5f, 0.48f, MathF.Abs(at.X - 0.5f)) * 255));
    }

    private static float Step(float from, float to, float value)
    {
        var t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
