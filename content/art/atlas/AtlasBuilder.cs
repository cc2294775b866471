using System.IO;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Tuppets.Content.Art;

/// <summary>Packs pictures and glyphs into one texture and writes where they are.</summary>
public sealed class AtlasBuilder(int scale)
{
    sealed record Item(SKBitmap Picture, Action<int, int> Place);

    static readonly JsonSerializerOptions Format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    readonly List<Item> _items = [];
    readonly SortedDictionary<string, float[]> _sprites = new(StringComparer.Ordinal);
    readonly SortedDictionary<int, float[]> _glyphs = [];

    readonly List<(string Name, string Of)> _aliases = [];

    /// <summary>pad: points of shadow around the body. tile: repeat the middle instead of stretching it. density: pixels a point, when not those of the set.</summary>
    public void Add(string name, SKBitmap picture, float pad = 0, Border border = default, bool tile = false, int density = 0)
    {
        float[] own = density == 0 || density == scale ? [] : [density];
        _items.Add(new(picture, (x, y) => _sprites[name] = [x, y, picture.Width, picture.Height, pad, border.Left, border.Top, border.Right, border.Bottom, tile ? 1 : 0, .. own]));
    }

    /// <summary>Another name for a picture.</summary>
    public void AddAlias(string name, string of) => _aliases.Add((name, of));

    public void Add(Glyph g)
    {
        if (g.Width == 0) _glyphs[g.Code] = [0, 0, 0, 0, 0, 0, 0, 0, g.Advance];
        else _items.Add(new(g.Picture, (x, y) => _glyphs[g.Code] = [x, y, g.Picture.Width, g.Picture.Height, g.Left, g.Top, g.Width, g.Height, g.Advance]));
    }

    public void Write(string picture, string index, Alphabet? alphabet = null)
    {
        int gap = Math.Max(2, 2 * scale);
        var order = _items.OrderByDescending(i => i.Picture.Height).ThenByDescending(i => i.Picture.Width).ToArray();
        long area = order.Sum(i => (long)(i.Picture.Width + gap) * (i.Picture.Height + gap));
        int width = 512;
        while ((long)width * width < area) width *= 2;
        var spots = new (int X, int Y)[order.Length];
        int height;
        while (!TryPack(order, spots, width, gap, out height)) width *= 2;

        using var atlas = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        atlas.Erase(SKColors.Transparent);
        for (int i = 0; i < order.Length; i++)
        {
            Copy(order[i].Picture, atlas, spots[i].X, spots[i].Y);
            order[i].Place(spots[i].X, spots[i].Y);
        }
        foreach (var (name, of) in _aliases) _sprites.Add(name, _sprites[of]);

        Png.WriteRaw(atlas, picture);
        var data = new
        {
            scale,
            alphabet?.Edge,
            alphabet?.Range,
            alphabet?.Ascent,
            alphabet?.Descent,
            alphabet?.Line,
            alphabet?.Symbols,
            sprites = _sprites,
            glyphs = alphabet == null ? null : _glyphs,
            alphabet?.Kerning,
        };
        File.WriteAllText(index, JsonSerializer.Serialize(data, Format));
    }

    static bool TryPack(Item[] order, (int X, int Y)[] spots, int width, int gap, out int height)
    {
        // Skyline: every picture goes where its top edge ends up highest.
        var sky = new int[width];
        int bottom = 0;
        for (int i = 0; i < order.Length; i++)
        {
            int w = order[i].Picture.Width + gap, h = order[i].Picture.Height + gap, bestX = -1, bestY = int.MaxValue;
            for (int x = 0; x + w <= width; x += 4)
            {
                int y = 0;
                for (int k = x; k < x + w && y < bestY; k++) y = Math.Max(y, sky[k]);
                if (y < bestY) (bestX, bestY) = (x, y);
            }
            if (bestX < 0) { height = 0; return false; }
            for (int k = bestX; k < bestX + w; k++) sky[k] = bestY + h;
            spots[i] = (bestX + gap / 2, bestY + gap / 2);
            bottom = Math.Max(bottom, bestY + h);
        }
        height = (bottom + 63) / 64 * 64;
        return height <= width;
    }

    static unsafe void Copy(SKBitmap from, SKBitmap to, int x, int y)
    {
        var a = (uint*)from.GetPixels();
        var b = (uint*)to.GetPixels();
        for (int r = 0; r < from.Height; r++)
            new ReadOnlySpan<uint>(a + r * from.Width, from.Width).CopyTo(new Span<uint>(b + (y + r) * to.Width + x, from.Width));
    }
}
