using System.IO;
using SkiaSharp;

namespace Tuppets.Content.Art;

static class Png
{
    /// <summary>Keeps premultiplied colours as they are, so that the game can load them without work.</summary>
    public static void WriteRaw(SKBitmap picture, string path)
    {
        using var map = picture.PeekPixels();
        using var raw = new SKPixmap(map.Info.WithAlphaType(SKAlphaType.Unpremul), map.GetPixels(), map.RowBytes);
        using var file = File.Create(path);
        raw.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    public static void Write(SKBitmap picture, string path)
    {
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, data.ToArray());
    }
}
