using SkiaSharp;

namespace Tuppets.Content.Art;

public static class Shade
{
    /// <summary>Puts a soft shadow below the picture; the result is larger by room points on every side.</summary>
    public static SKBitmap Under(SKBitmap body, int room, float scale)
    {
        var pad = (int)(room * scale);
        var result = new SKBitmap(new SKImageInfo(body.Width + 2 * pad, body.Height + 2 * pad, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(result);
        canvas.Clear(SKColors.Transparent);
        using var soft = SKImageFilter.CreateDropShadowOnly(0, pad * 0.35f, pad * 0.3f, pad * 0.3f, Paint.Screen(Paint.Ink).WithAlpha(140));
        using var paint = new SKPaint { ImageFilter = soft };
        canvas.DrawBitmap(body, pad, pad, default(SKSamplingOptions), paint);
        canvas.DrawBitmap(body, pad, pad, default(SKSamplingOptions));
        return result;
    }
}
