/*
 * Collects pictures first and decides where they go only in Write, because a good packing needs to
 * know all sizes. Each Add stores a picture with a callback; Write sorts them, lets TryPack find
 * the spots, copies the pixels and calls the callbacks, which fill the tables of the index.
 * AddPage feeds the pictures of a finished atlas back through the same path, so pages can be
 * merged. Add everything before Write.
 */
using System.Globalization;
using System.IO;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using SkiaSharp;

namespace Tuppets.Content.Art;

/// <summary>Packs pictures and glyphs into one texture and writes where they are.</summary>
public sealed class AtlasBuilder(int scale)
{
    /// <summary>
    /// Place receives the left top corner of the picture in the atlas and writes its entry in the
    /// index.
    /// </summary>
    private sealed record Item(SKBitmap Picture, Action<int, int> Place);

    private static readonly JsonSerializerOptions Format = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private readonly List<Item> _items = [];
    /// <summary>
    /// A sprite is x, y, width, height, pad, four borders and tile, and an eleventh number where
    /// its density differs from the scale. A glyph is x, y, width, height and five measures.
    /// AddPage reads by these positions, so change both together.
    /// </summary>
    private readonly SortedDictionary<string, float[]> _sprites = new(StringComparer.Ordinal), _glyphs = new(StringComparer.Ordinal);
    private readonly List<(string Name, string Of)> _aliases = [];

    /// <summary>What the index says besides places, such as the measures of the letters.</summary>
    public JsonObject Traits { get; } = [];

    /// <summary>pad: points of shadow around the body. tile: repeat the middle instead of stretching it. density: pixels a point, when not those of the set.</summary>
    public void Add(string name, SKBitmap picture, float pad = 0, Border border = default, bool tile = false, int density = 0) =>
        AddSprite(name, picture, [pad, border.Left, border.Top, border.Right, border.Bottom, tile ? 1 : 0], density == 0 ? scale : density);

    private void AddSprite(string name, SKBitmap picture, float[] traits, float density)
    {
        // A page of scale 2 put into an atlas of scale 3 gets a trailing 2; pictures in the
        // atlas's own scale get nothing.
        float[] own = density == scale ? [] : [density];
        _items.Add(new(picture, (x, y) => _sprites[name] = [x, y, picture.Width, picture.Height, .. traits, .. own]));
    }

    public void Add(Glyph g) => AddGlyph(g.Code.ToString(CultureInfo.InvariantCulture), g.Width == 0 ? null : g.Picture, [g.Left, g.Top, g.Width, g.Height, g.Advance]);

    private void AddGlyph(string code, SKBitmap? picture, float[] traits)
    {
        // A glyph without a picture, such as a space, takes no room but needs its advance. Its
        // width of 0 tells AddPage that there is nothing to cut.
        if (picture == null) _glyphs[code] = [0, 0, 0, 0, .. traits];
        else _items.Add(new(picture, (x, y) => _glyphs[code] = [x, y, picture.Width, picture.Height, .. traits]));
    }

    /// <summary>Another name for a picture.</summary>
    public void AddAlias(string name, string of) => _aliases.Add((name, of));

    /// <summary>Takes over all that a written atlas holds; the names of its pictures.</summary>
    public IReadOnlyList<string> AddPage(string picture, string index)
    {
        using var page = Png.ReadRaw(picture);
        var data = JsonNode.Parse(File.ReadAllText(index))!.AsObject();
        SKBitmap Cut(float[] v)
        {
            var part = new SKBitmap(new SKImageInfo((int)v[2], (int)v[3], SKColorType.Rgba8888, SKAlphaType.Premul));
            // The subset only points into the pixels of the page, which is disposed on return, so
            // they are copied into a bitmap of its own.
            using var area = new SKBitmap();
            page.ExtractSubset(area, SKRectI.Create((int)v[0], (int)v[1], (int)v[2], (int)v[3]));
            Copy(area, part, 0, 0);
            return part;
        }
        var names = new List<string>();
        // Keys besides the pictures and the scale become traits of this atlas; where two pages
        // have the same key, the later page wins.
        foreach (var (key, value) in data)
            if (key == "sprites")
                foreach (var (name, place) in value!.AsObject())
                {
                    var v = place.Deserialize<float[]>()!;
                    AddSprite(name, Cut(v), v[4..10], v.Length > 10 ? v[10] : (float)data["scale"]!);
                    names.Add(name);
                }
            else if (key == "glyphs")
                foreach (var (code, place) in value!.AsObject())
                    AddGlyph(code, place.Deserialize<float[]>() is { } v && v[2] > 0 ? Cut(v) : null, place.Deserialize<float[]>()![4..]);
            else if (key != "scale") Traits[key] = value!.DeepClone();
        return names;
    }

    /// <summary>
    /// Needs at least one picture. With aliases it can run only once, since they are added to the
    /// sprites here.
    /// </summary>
    public void Write(string picture, string index)
    {
        var gap = Math.Max(2, 2 * scale);
        var order = _items.OrderByDescending(i => i.Picture.Height).ThenByDescending(i => i.Picture.Width).ToArray();
        var area = order.Sum(i => (long)(i.Picture.Width + gap) * (i.Picture.Height + gap));
        // Starts from the smallest power of two whose square holds the area. Three pictures of 100
        // by 50 with gap 2 need 15912, so 128; stacked they would be 160 high, more than the
        // width, so TryPack refuses and 256 is taken.
        var width = 64;
        while ((long)width * width < area || width < order[0].Picture.Width + gap) width *= 2;
        var spots = new (int X, int Y)[order.Length];
        int height;
        while (!TryPack(order, spots, width, gap, out height)) width *= 2;

        using var atlas = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        atlas.Erase(SKColors.Transparent);
        for (var i = 0; i < order.Length; i++)
        {
            Copy(order[i].Picture, atlas, spots[i].X, spots[i].Y);
            order[i].Place(spots[i].X, spots[i].Y);
        }
        // Only now do the sprites have places. The target must exist, an alias of an alias must
        // come after it, and a name already taken throws.
        foreach (var (name, of) in _aliases) _sprites.Add(name, _sprites[of]);

        Png.WriteRaw(atlas, picture);
        var data = new JsonObject { ["scale"] = scale };
        foreach (var (key, value) in Traits) data[key] = value!.DeepClone();
        data["sprites"] = JsonSerializer.SerializeToNode(_sprites);
        if (_glyphs.Count > 0) data["glyphs"] = JsonSerializer.SerializeToNode(_glyphs);
        File.WriteAllText(index, data.ToJsonString(Format));
    }

    /// <summary>
    /// Fails when a picture is wider than the page or the result would be higher than wide; the
    /// caller then doubles the width.
    /// </summary>
    private static bool TryPack(Item[] order, (int X, int Y)[] spots, int width, int gap, out int height)
    {
        // Skyline: every picture goes where its top edge ends up highest.
        var sky = new int[width];
        var bottom = 0;
        for (var i = 0; i < order.Length; i++)
        {
            int w = order[i].Picture.Width + gap, h = order[i].Picture.Height + gap, bestX = -1, bestY = int.MaxValue;
            for (var x = 0; x + w <= width; x += 4)
            {
                var y = 0;
                // Stops as soon as this place can't beat the best one. With the strict comparison
                // below, the leftmost of equal places wins.
                for (var k = x; k < x + w && y < bestY; k++) y = Math.Max(y, sky[k]);
                if (y < bestY) (bestX, bestY) = (x, y);
            }
            if (bestX < 0) { height = 0; return false; }
            for (var k = bestX; k < bestX + w; k++) sky[k] = bestY + h;
            // Half of the gap lies on each side of the picture, so the edge of the atlas keeps a
            // distance too.
            spots[i] = (bestX + gap / 2, bestY + gap / 2);
            bottom = Math.Max(bottom, bestY + h);
        }
        // Rounded up to a multiple of 16: 156 becomes 160.
        height = (bottom + 15) / 16 * 16;
        return height <= width;
    }

    /// <summary>
    /// Moves 32-bit pixels unconverted, so both bitmaps need the same order of channels, and the
    /// picture must fit at x, y.
    /// </summary>
    private static unsafe void Copy(SKBitmap from, SKBitmap to, int x, int y)
    {
        // The source steps by its own RowBytes, as a subset keeps the long rows of its page; the
        // target must have rows without padding.
        var a = (uint*)from.GetPixels();
        var b = (uint*)to.GetPixels();
        for (var r = 0; r < from.Height; r++)
            new ReadOnlySpan<uint>(a + r * (from.RowBytes / 4), from.Width).CopyTo(new Span<uint>(b + (y + r) * to.Width + x, from.Width));
    }
}
