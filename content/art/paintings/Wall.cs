/*
 * Paint drawn on Canvas lands in a transparent bitmap, and Finish lays it over rock that is worked
 * out pixel by pixel from noise. Height gives the relief, Rough the stains and most of the wear,
 * and the seed shifts all of that noise. Draw first, then call Finish, and dispose last; the
 * bitmap that Finish returns is a separate one, which Dispose leaves alone.
 */
using System.Numerics;
using System.Threading.Tasks;
using Engine;
using SkiaSharp;

namespace Tuppets.Content.Art;

/// <summary>A piece of cave wall. What is painted on it is worn, rough at the edges and thin on the bumps of the rock.</summary>
public sealed class Wall : IDisposable
{
    public const int Size = 480;

    private readonly SKBitmap _paint = new(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
    private readonly int _seed;

    public SKCanvas Canvas { get; }

    public Wall(int seed)
    {
        _seed = seed;
        Canvas = new SKCanvas(_paint);
        Canvas.Clear(SKColors.Transparent);
    }

    public unsafe SKBitmap Finish()
    {
        Canvas.Flush();
        var result = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var paint = (byte*)_paint.GetPixels();
        var pixels = (byte*)result.GetPixels();
        Parallel.For(0, Size, Oven.Threads, y =>
        {
            for (var x = 0; x < Size; x++)
            {
                // Light falls from the upper left: a point 0.1 higher than the one two pixels up
                // and left gets 0.5 + 0.32 = 0.82, one 0.1 lower gets 0.18.
                float height = Height(x, y), light = 0.5f + (Height(x - 2, y - 2) - height) * -3.2f;
                var rock = Vector3.Lerp(Palette.Linear(Palette.Earth) * 0.62f, Palette.Linear(Palette.Sand), Math.Clamp(light * 0.75f + height * 0.35f - 0.1f, 0, 1));
                rock = Vector3.Lerp(rock, rock * new Vector3(0.78f, 0.7f, 0.68f), Math.Clamp(Rough(x, y, 0.007f, 70) * 2.4f - 0.8f, 0, 1));

                // Colour runs into the rough of the stone, so its edge follows it.
                float shiftX = (Solid.Noise(new Vector3(x * 0.09f, y * 0.09f, _seed)) - 0.5f) * 7, shiftY = (Solid.Noise(new Vector3(x * 0.09f, y * 0.09f, _seed + 9)) - 0.5f) * 7;
                // Without the clamp the shift would reach past the bitmap's memory at the borders.
                int px = Math.Clamp((int)(x + shiftX), 0, Size - 1), py = Math.Clamp((int)(y + shiftY), 0, Size - 1);
                var p = paint + (py * Size + px) * 4;
                var alpha = p[3] / 255f;
                // Stored colours are multiplied by alpha, which is divided out below: a byte of 64
                // at alpha 128 becomes 0.5. Bare rock has alpha 0 and must not get there.
                if (alpha > 0)
                {
                    var color = Palette.Linear(new Vector3(p[0], p[1], p[2]) / (255f * alpha));
                    var worn = Rough(x, y, 0.21f, 3) * 0.38f + Rough(y, x, 0.11f, 4) * 0.36f + Rough(x, y, 0.025f, 5) * 0.5f;
                    rock = Vector3.Lerp(rock, color * (0.72f + 0.45f * light), alpha * Math.Clamp(1.45f - worn * 0.95f, 0.2f, 0.94f));
                }
                var target = pixels + (y * Size + x) * 4;
                for (var k = 0; k < 3; k++) target[k] = (byte)(Math.Clamp(MathF.Pow(rock[k], 1 / 2.2f), 0, 1) * 255);
                target[3] = 255;
            }
        });
        return result;
    }

    // Turned against the pixels, else the grid of the noise shows.
    private float Rough(float x, float y, float size, float seed) => Solid.Noise(new Vector3((x * 0.83f + y * 0.56f) * size, (y * 0.83f - x * 0.56f) * size, _seed + seed));

    private float Height(float x, float y)
    {
        float h = 0, size = 1;
        // Four layers, at 0.009, 0.0189, 0.0397 and 0.0833, each half as strong as the one before.
        for (var f = 0.009f; f < 0.12f; f *= 2.1f, size *= 0.5f) h += Solid.Noise(new Vector3((x * 0.8f + y * 0.6f) * f, (y * 0.8f - x * 0.6f) * f, _seed * 3.7f)) * size;
        // A crack runs where this noise crosses 0.5. It takes at most 0.012 * 12 = 0.144 off the
        // height, and nothing where Rough gives 0.5 or less.
        var crack = Math.Abs(Solid.Noise(new Vector3(x * 0.008f, y * 0.008f, _seed + 40)) - 0.5f);
        return h * 0.5f - Math.Max(0, 0.012f - crack) * Math.Clamp(Rough(x, y, 0.012f, 60) * 40 - 20, 0, 12);
    }

    public void Dispose()
    {
        Canvas.Dispose();
        _paint.Dispose();
    }
}
