/*
 * Bakes letters and signs into one glyph array when constructed, and reads metrics and kerning
 * from the same font. Letters fill the front of the array and signs follow, with codes from
 * FirstSign up in the order of Signs.All, which Symbols repeats by name. The bake runs in
 * parallel, and each index writes only its own slot.
 */
using System.Threading.Tasks;
using SkiaSharp;

namespace Tuppets.Content.Art;

/// <summary>All letters and signs as distance fields, the same for every scale.</summary>
public sealed class Alphabet
{
    private const int Em = 48, FirstSign = 0xE000;
    private const float Round = 0.035f;
    private const string Others = "–—‘’‚“”„•…‹›€™ŒœŠšŽžŸ−≤≥∞←→";

    public IReadOnlyList<Glyph> Glyphs { get; }
    public float Edge { get; }
    public float Range { get; }
    public float Ascent { get; }
    public float Descent { get; }
    public float Line { get; }
    public IReadOnlyDictionary<string, int> Symbols { get; } = Signs.All.Select((s, i) => (s.Name, FirstSign + i)).ToDictionary();
    public IReadOnlyDictionary<string, float> Kerning { get; }

    public Alphabet()
    {
        var baker = new GlyphBaker(Em);
        using var face = FontPack.Load("Inter-Bold.ttf");
        using var font = new SKFont(face, 1000);
        // Keeps 32 to 126, 0xA0 to 0xFF without the soft hyphen 0xAD, and Others, then drops what
        // the font has no glyph for.
        int[] letters = [.. Enumerable.Range(32, 95).Concat(Enumerable.Range(0xA0, 96)).Where(c => c != 0xAD).Concat(Others.Select(c => (int)c)).Where(c => font.GetGlyph(c) != 0)];
        var glyphs = new Glyph[letters.Length + Signs.All.Length];
        Parallel.For(0, glyphs.Length, Oven.Threads, i => glyphs[i] = i < letters.Length
            ? baker.Letter(face, letters[i], Round, 0)
            : baker.Symbol(FirstSign + i - letters.Length, Signs.All[i - letters.Length].Draw));
        Glyphs = glyphs;
        Edge = baker.Edge;
        // From pixels to em: 14 over 48 gives about 0.29.
        Range = (float)baker.Range / Em;
        (Ascent, Descent, Line) = (-font.Metrics.Ascent / 1000, font.Metrics.Descent / 1000, font.Spacing / 1000);
        Kerning = new Kerning(face).Pairs(string.Concat(letters.Where(c => c is < 127 or > 0x2000 and < 0x2030).Select(c => (char)c)));
    }
}
