/*
 * Places pictures from left to right in rows, then draws them on a sheet just high enough for
 * them.
 */
using System.IO;
using SkiaSharp;

namespace Tuppets.Content.Art;

/// <summary>Pictures side by side, for the eye.</summary>
public static class Sheet
{
    public static void Write(string file, IEnumerable<SKBitmap> pictures, SKColor ground, int width = 1400)
    {
        const int gap = 10;
        int x = gap, y = gap, row = 0;
        // Goes through the sequence once and keeps the bitmaps, because the height of the sheet is
        // known only after the last one. Without pictures it is 20 high and shows only the ground.
        var spots = new List<(SKBitmap Picture, SKPoint At)>();
        foreach (var p in pictures)
        {
            if (x + p.Width > width - gap) (x, y, row) = (gap, y + row + gap, 0);
            spots.Add((p, new(x, y)));
            x += p.Width + gap;
            row = Math.Max(row, p.Height);
        }
        using var sheet = new SKBitmap(width, y + row + gap);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(ground);
        foreach (var (picture, at) in spots) canvas.DrawBitmap(picture, at, default(SKSamplingOptions));
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        Png.Write(sheet, file);
    }
}
