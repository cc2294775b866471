using System.Threading.Tasks;
using SkiaSharp;

namespace Tuppets.Content.Art;

/// <summary>Exact distances in pixels on a grid (two passes of lower parabola envelopes).</summary>
public static class Field
{
    private const float Far = 1e20f;

    /// <summary>Distance of every pixel to the covered area; coverage gives the part of a pixel.</summary>
    public static float[] Outside(float[] cover, int w, int h) => Run(cover, w, h, inside: false);

    /// <summary>Distance of every pixel to the uncovered area.</summary>
    public static float[] Inside(float[] cover, int w, int h) => Run(cover, w, h, inside: true);

    /// <summary>Positive outside, negative inside.</summary>
    public static float[] Signed(float[] cover, int w, int h)
    {
        var o = Outside(cover, w, h); var i = Inside(cover, w, h);
        for (var k = 0; k < o.Length; k++) o[k] -= i[k];
        return o;
    }

    /// <summary>A disc as a field: 0.5 on its rim, running from 0 to 1 within range pixels. The client cuts round boxes of any colour from it.</summary>
    public static SKBitmap Disc(int size, float radius, float range) => Fill(size, size, (x, y) => 0.5f + (radius - MathF.Sqrt((x - size * 0.5f) * (x - size * 0.5f) + (y - size * 0.5f) * (y - size * 0.5f))) / range);

    /// <summary>Rises from 0 at the top to 1 in the middle and falls again: the cross cut of lines and rings.</summary>
    public static SKBitmap Ramp(int size) => Fill(8, size, (_, y) => 1 - Math.Abs(y / size * 2 - 1));

    public static SKBitmap White(int size) => Fill(size, size, (_, _) => 1);

    private static unsafe SKBitmap Fill(int w, int h, Func<float, float, float> value)
    {
        var b = new SKBitmap(new SKImageInfo(w, h, SKColorType.Rgba8888, SKAlphaType.Premul));
        var px = (uint*)b.GetPixels();
        for (var y = 0; y < h; y++)
            for (var x = 0; x < w; x++) px[y * w + x] = (uint)(Math.Clamp(value(x + 0.5f, y + 0.5f), 0, 1) * 255 + 0.5f) * 0x01010101u;
        return b;
    }

    private static float[] Run(float[] cover, int w, int h, bool inside)
    {
        var g = new float[w * h];
        for (var i = 0; i < g.Length; i++)
        {
            var a = inside ? 1 - cover[i] : cover[i];
            g[i] = a >= 1 ? 0 : a <= 0 ? Far : (0.5f - a) > 0 ? (0.5f - a) * (0.5f - a) : 0;
        }
        var n = Math.Max(w, h);
        Parallel.For(0, w, () => new Scratch(n), (x, _, s) => { for (var y = 0; y < h; y++) s.F[y] = g[y * w + x]; s.Pass(h); for (var y = 0; y < h; y++) g[y * w + x] = s.D[y]; return s; }, _ => { });
        Parallel.For(0, h, () => new Scratch(n), (y, _, s) => { Array.Copy(g, y * w, s.F, 0, w); s.Pass(w); for (var x = 0; x < w; x++) g[y * w + x] = MathF.Sqrt(s.D[x]); return s; }, _ => { });
        return g;
    }

    private sealed class Scratch(int n)
    {
        public readonly float[] F = new float[n], D = new float[n];
        private readonly float[] _z = new float[n + 1];
        private readonly int[] _v = new int[n];

        public void Pass(int count)
        {
            var k = 0;
            _v[0] = 0; _z[0] = -Far; _z[1] = Far;
            for (var q = 1; q < count; q++)
            {
                float s;
                while (true)
                {
                    var v = _v[k];
                    s = (float)(((double)F[q] + (double)q * q - F[v] - (double)v * v) / (2.0 * q - 2.0 * v));
                    if (s > _z[k] || k == 0) break;
                    k--;
                }
                if (s <= _z[k]) { _v[k] = q; _z[k + 1] = Far; continue; }
                k++;
                _v[k] = q; _z[k] = s; _z[k + 1] = Far;
            }
            k = 0;
            for (var q = 0; q < count; q++)
            {
                while (_z[k + 1] < q) k++;
                var v = _v[k];
                D[q] = (q - v) * (float)(q - v) + F[v];
            }
        }
    }
}
