using System.Numerics;
using System.Threading.Tasks;
using SkiaSharp;

namespace Tuppets.Content.Art;

/// <summary>
/// A picture as light on a fine grid, before outline and tone. One exposure gives the prints for every scale,
/// so that the slow part of a picture is done once.
/// </summary>
public sealed class Exposure(int width, int height)
{
    /// <summary>Samples a canvas point in each direction: divides by the scales 1, 2 and 3.</summary>
    public const int Fine = 6;

    public readonly Vector4[] Light = new Vector4[width * height * Fine * Fine];

    public int Columns => width * Fine;
    public int Rows => height * Fine;

    /// <summary>Width of the dark line around the body, in points.</summary>
    public float Outline = 2;

    /// <summary>Brightness above which highlights are squeezed; higher keeps light surfaces clean.</summary>
    public float Shoulder = 0.75f;

    private float[]? _distance;

    public SKBitmap Print(int scale)
    {
        int n = Fine / scale, columns = Columns / n, rows = Rows / n;
        var ink = new Vector4(Paint.Ink, 1);
        var reach = Outline * Fine;
        _distance ??= Outline > 0 ? Field.Outside(Array.ConvertAll(Light, l => l.W), Columns, Rows) : null;
        var picture = new SKBitmap(new SKImageInfo(columns, rows, SKColorType.Rgba8888, SKAlphaType.Premul));
        Parallel.For(0, rows, Oven.Threads, y => Row(picture, y, columns, n, ink, reach));
        return picture;
    }

    private unsafe void Row(SKBitmap picture, int y, int columns, int n, Vector4 ink, float reach)
    {
        var pixel = (byte*)picture.GetPixels() + y * columns * 4;
        for (var x = 0; x < columns; x++, pixel += 4)
        {
            var sum = Vector4.Zero;
            for (var s = 0; s < n * n; s++)
            {
                var at = (y * n + s / n) * Columns + x * n + s % n;
                var c = Light[at];
                if (c.W == 0 && _distance != null) c = ink * Math.Clamp(reach - _distance[at] + 0.5f, 0, 1);
                sum += new Vector4(Tone(c.X), Tone(c.Y), Tone(c.Z), c.W);
            }
            sum /= n * n;
            for (var k = 0; k < 3; k++) pixel[k] = sum.W > 0 ? (byte)(Math.Clamp(MathF.Pow(sum[k] / sum.W, 1 / 2.2f), 0, 1) * sum.W * 255 + 0.5f) : (byte)0;
            pixel[3] = (byte)(sum.W * 255 + 0.5f);
        }
    }

    private float Tone(float v) => v > Shoulder ? Shoulder + (1 - Shoulder) * MathF.Tanh((v - Shoulder) * 0.55f / (1 - Shoulder)) : v;
}
