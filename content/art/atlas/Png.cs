/*
 * Reads and writes PNG files, either with premultiplied colours untouched or converted as usual.
 */
using System.IO;
using SkiaSharp;

namespace Tuppets.Content.Art;

internal static class Png
{
    /// <summary>Keeps premultiplied colours as they are, so that the game can load them without work.</summary>
    public static void WriteRaw(SKBitmap picture, string path)
    {
        using var map = picture.PeekPixels();
        // Relabels the same pixels as unpremultiplied, so the encoder doesn't divide by alpha: a
        // half clear white stays 128, 128, 128, 128.
        using var raw = new SKPixmap(map.Info.WithAlphaType(SKAlphaType.Unpremul), map.GetPixels(), map.RowBytes);
        using var file = File.Create(path);
        raw.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    /// <summary>
    /// Undoes WriteRaw: decoding as unpremultiplied leaves the stored numbers alone. The caller
    /// owns the bitmap.
    /// </summary>
    public static SKBitmap ReadRaw(string path)
    {
        using var codec = SKCodec.Create(path);
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var picture = new SKBitmap(info);
        codec.GetPixels(info.WithAlphaType(SKAlphaType.Unpremul), picture.GetPixels());
        return picture;
    }

    public static void Write(SKBitmap picture, string path)
    {
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, data.ToArray());
    }
}
