/*
 * Finds the makers of frames and icons in the assembly, bakes each picture to an exposure once and
 * prints that exposure in the sizes asked for. BakeInterface fills a fresh AtlasBuilder for each
 * scale and joins what the atlases report. Sheet prints just the pictures whose names match and
 * hands them to SaveSheet, which lays them out in rows. Both get their makers from Found.
 */
using SkiaSharp;

namespace Tuppets.Content.Art;

/// <summary>Bakes the pictures and letters of the interface.</summary>
public static class ArtBaker
{
    public static string BakeInterface(string folder, params int[] scales)
    {
        var alphabet = new Alphabet();
        var frames = Found<IFrames>().SelectMany(f => f.All).Select(f => (Frame: f, Exposure: f.Bake())).ToArray();
        var sets = Found<IIcons>();
        var icons = sets.SelectMany(s => s.All).Select(i => (i.Name, Exposure: i.Bake())).ToArray();
        // An alias may occur once in all sets together; a second one makes ToDictionary throw
        // before any atlas is written.
        var aliases = sets.SelectMany(s => s.Aliases).ToDictionary(a => a.Name, a => a.Of);
        var report = new List<string>();
        foreach (int scale in scales)
        {
            var atlas = new AtlasBuilder(scale);
            foreach (var glyph in alphabet.Glyphs) atlas.Add(glyph);
            foreach (var (frame, exposure) in frames) atlas.Add(frame.Name, frame.Print(exposure, scale), frame.Shadow, frame.Border, frame.Tile);
            foreach (var (name, exposure) in icons) atlas.Add(name, exposure.Print(scale));
            atlas.Add("field", Field.Disc(64, 28, 8));
            atlas.Add("ramp", Field.Ramp(32));
            atlas.Add("white", Field.White(8));
            report.Add(atlas.Write(folder, $"ui{scale}", aliases, alphabet));
        }
        return string.Join('\n', report);
    }

    /// <summary>A picture of frames or icons whose names contain one of the words, for the eye.</summary>
    public static void Sheet(string kind, string file, int scale, string[] words)
    {
        bool Wanted(string name) => words.Length == 0 || words.Any(w => name.Contains(w, StringComparison.OrdinalIgnoreCase));
        // The query bakes nothing until it is spread into an array below. Any kind other than
        // "frames" means icons.
        var pictures = kind == "frames"
            ? Found<IFrames>().SelectMany(f => f.All).Where(f => Wanted(f.Name)).Select(f => f.Print(f.Bake(), scale))
            : Found<IIcons>().SelectMany(i => i.All).Where(i => Wanted(i.Name)).Select(i => i.Bake().Print(scale));
        SaveSheet([.. pictures], kind == "frames" ? new SKColor(0x8FB24C | 0xFF000000) : Paint.Screen(Paint.Hide), file);
    }

    /// <summary>
    /// Sorted by name, so that the pictures come in the same order on each run. A maker needs a
    /// public constructor without parameters.
    /// </summary>
    static T[] Found<T>() => [.. typeof(ArtBaker).Assembly.GetTypes().Where(t => t.IsAssignableTo(typeof(T)) && t is { IsInterface: false, IsAbstract: false })
        .OrderBy(t => t.Name, StringComparer.Ordinal).Select(t => (T)Activator.CreateInstance(t)!)];

    static void SaveSheet(SKBitmap[] pictures, SKColor ground, string file)
    {
        const int width = 1400, gap = 10;
        int x = gap, y = gap, row = 0;
        var spots = new List<SKPoint>();
        foreach (var p in pictures)
        {
            // After a picture 700 wide x is 720; a second one would end at 1420, beyond 1390, so
            // it starts a new row below the tallest of this one.
            if (x + p.Width > width - gap) (x, y, row) = (gap, y + row + gap, 0);
            spots.Add(new(x, y));
            x += p.Width + gap;
            row = Math.Max(row, p.Height);
        }
        using var sheet = new SKBitmap(width, y + row + gap);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(ground);
        for (int i = 0; i < pictures.Length; i++) canvas.DrawBitmap(pictures[i], spots[i], default(SKSamplingOptions));
        Png.Write(sheet, file);
    }
}
