/*
 * Reads kerning straight from the big-endian GPOS table. The constructor collects the lookups that
 * "kern" features name, each as a list of pair subtables; Pairs then tries the letters against
 * each other and sums what Value finds per lookup. Value turns glyph ids into places in a subtable
 * with Covered and Class. Offsets in the font count from the table that holds them, so they are
 * added to its position before use.
 */
using System.Buffers.Binary;
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Tuppets.Content.Art;

/// <summary>Reads from the font which pairs of letters move closer together ("To", "AV"). The drawing library leaves that to a text shaper.</summary>
public sealed class Kerning
{
    private const int PairPositions = 2, Extension = 9, Advance = 4;

    private readonly byte[] _table;
    private readonly SKTypeface _face;
    private readonly List<int[]> _lookups = [];

    public Kerning(SKTypeface face)
    {
        _face = face;
        _table = face.GetTableData(0x47504F53); // "GPOS"
        int features = Short(6), lookups = Short(8);
        // Several features can name the same lookup; the set keeps it once, or its value would be
        // added twice.
        var used = new SortedSet<int>();
        for (var i = 0; i < Short(features); i++)
        {
            var record = features + 2 + i * 6;
            if (Short(record) != 0x6B65 || Short(record + 2) != 0x726E) continue; // "kern"
            var feature = features + Short(record + 4);
            for (var k = 0; k < Short(feature + 2); k++) used.Add(Short(feature + 4 + k * 2));
        }
        foreach (var index in used) _lookups.Add([.. Subtables(lookups + Short(lookups + 2 + index * 2))]);
    }

    /// <summary>Pairs like "To" with the em to add between them. Those with a blank are left out: small texts would run together after a comma or full stop.</summary>
    public SortedDictionary<string, float> Pairs(string letters)
    {
        var pairs = new SortedDictionary<string, float>(StringComparer.Ordinal);
        using var font = new SKFont(_face);
        var glyphs = font.GetGlyphs(letters);
        for (var i = 0; i < letters.Length; i++)
            for (var k = 0; k < letters.Length; k++)
            {
                if (letters[i] == ' ' || letters[k] == ' ') continue;
                // From font units to em: at 1000 units per em, -12 becomes -0.012 and is kept,
                // while -7 falls below the limit.
                var em = _lookups.Sum(l => Value(l, glyphs[i], glyphs[k])) / (float)_face.UnitsPerEm;
                if (MathF.Abs(em) >= 0.008f) pairs[string.Create(CultureInfo.InvariantCulture, $"{letters[i]}{letters[k]}")] = MathF.Round(em, 3);
            }
        return pairs;
    }

    private IEnumerable<int> Subtables(int lookup)
    {
        for (var i = 0; i < Short(lookup + 4); i++)
        {
            int at = lookup + Short(lookup + 6 + i * 2), type = Short(lookup);
            // An extension only wraps another subtable and gives its real type and a 32-bit
            // offset. Both are read before at changes.
            if (type == Extension) (type, at) = (Short(at + 2), at + BinaryPrimitives.ReadInt32BigEndian(_table.AsSpan(at + 4)));
            if (type == PairPositions) yield return at;
        }
    }

    /// <summary>
    /// Gives the change of the left glyph's advance in font units, from the first subtable that has
    /// an answer, or 0.
    /// </summary>
    private int Value(int[] subtables, int left, int right)
    {
        foreach (var t in subtables)
        {
            int covered = Covered(t + Short(t + 2), left), format1 = Short(t + 4), format2 = Short(t + 6);
            if (covered < 0 || (format1 & Advance) == 0) continue;
            // Each set bit of a format stands for a field of 2 bytes. A format1 of 5 means 4
            // bytes, with the advance behind one other field, so shift is 2.
            int size1 = BitOperations.PopCount((uint)format1) * 2, size = size1 + BitOperations.PopCount((uint)format2) * 2, shift = BitOperations.PopCount((uint)(format1 & (Advance - 1))) * 2;
            if (Short(t) == 2)
            {
                int row = Class(t + Short(t + 8), left), column = Class(t + Short(t + 10), right);
                // A class table answers for each left glyph it covers, even with 0, so later
                // subtables are not asked. The cast brings back the sign.
                return (short)Short(t + 16 + (row * Short(t + 14) + column) * size + shift);
            }
            // A list of single pairs without the right glyph leaves the answer to the next
            // subtable.
            var set = t + Short(t + 10 + covered * 2);
            for (var i = 0; i < Short(set); i++)
                if (Short(set + 2 + i * (2 + size)) == right) return (short)Short(set + 4 + i * (2 + size) + shift);
        }
        return 0;
    }

    /// <summary>
    /// Gives the glyph's index in the coverage table, or -1. A range of 20 to 25 that starts at
    /// index 3 gives 5 for glyph 22.
    /// </summary>
    private int Covered(int at, int glyph)
    {
        for (var i = 0; i < Short(at + 2); i++)
            if (Short(at) == 1)
            {
                if (Short(at + 4 + i * 2) == glyph) return i;
            }
            else if (glyph >= Short(at + 4 + i * 6) && glyph <= Short(at + 6 + i * 6)) return Short(at + 8 + i * 6) + glyph - Short(at + 4 + i * 6);
        return -1;
    }

    /// <summary>
    /// Glyphs that the table does not list belong to class 0.
    /// </summary>
    private int Class(int at, int glyph)
    {
        if (Short(at) == 1) return glyph >= Short(at + 2) && glyph < Short(at + 2) + Short(at + 4) ? Short(at + 6 + (glyph - Short(at + 2)) * 2) : 0;
        for (var i = 0; i < Short(at + 2); i++)
            if (glyph >= Short(at + 4 + i * 6) && glyph <= Short(at + 6 + i * 6)) return Short(at + 8 + i * 6);
        return 0;
    }

    private int Short(int at) => BinaryPrimitives.ReadUInt16BigEndian(_table.AsSpan(at));
}
