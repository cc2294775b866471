/*
 * Turns a text into a flat list of atoms, each with its size, colour and advance, which TextLayout
 * breaks into lines and places. Parse walks the string once: at a '<' or '{' it tries to read a
 * mark, and when that fails the same character falls through to be read as a plain letter. Open
 * colours and sizes lie on two stacks that live for one call, so nothing carries over to the next
 * text. Indices count the text as written, marks included, because the cursor is placed by them.
 */
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>A letter, sign or picture of a text before it has a place.</summary>
/// <param name="Index">Where it begins in the text as written.</param>
internal readonly record struct TextAtom(int Code, Sprite? Picture, float Size, Color? Color, int Index, float Advance)
{
    /// <summary>
    /// Tabs count too, since Parse turns them into spaces; a no-break space has another code and so
    /// offers no place to break a line.
    /// </summary>
    public bool IsSpace => Code == ' ';

    public bool IsBreak => Code == '\n';
}

/// <summary>
/// Reads the marks in a text: &lt;color=red&gt; or &lt;color=#rrggbbaa&gt;, &lt;size=20&gt; or &lt;size=120%&gt;, &lt;br&gt;, and {wood} for a picture or sign.
/// What is no mark stands as it is written.
/// </summary>
internal static class TextParser
{
    /// <summary>Width of a picture in a line, in em.</summary>
    public const float PictureAdvance = 1.3f;

    /// <summary>
    /// Case is ignored for these names only; the tags themselves must be in lower case.
    /// </summary>
    private static readonly Dictionary<string, Color> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["red"] = new(219, 70, 48),
        ["green"] = new(64, 140, 48),
        ["blue"] = new(55, 120, 200),
        ["yellow"] = new(255, 208, 59),
        ["orange"] = new(245, 154, 35),
        ["white"] = Color.White,
        ["black"] = Color.Black,
        ["grey"] = new(131, 134, 143),
        ["gray"] = new(131, 134, 143),
        ["brown"] = new(94, 54, 32),
        ["purple"] = new(177, 85, 224),
    };

    public static List<TextAtom> Parse(Atlas atlas, string text, TextStyle style, float size, bool isPlain)
    {
        // Each atom uses up at least one character, so the list never outgrows this capacity.
        var atoms = new List<TextAtom>(text.Length);
        var colors = new Stack<Color>();
        var sizes = new Stack<float>();
        for (var i = 0; i < text.Length;)
        {
            var now = sizes.Count > 0 ? sizes.Peek() : size;
            if (!isPlain && text[i] == '<' && Mark(text, i, '>') is { } tag && Apply(tag, size, colors, sizes, out var isNewLine))
            {
                if (isNewLine)
                    atoms.Add(new TextAtom('\n', null, now, null, i, 0));
                // The 2 stands for the brackets: "br" moves on by 4.
                i += tag.Length + 2;
                continue;
            }
            Color? color = colors.Count > 0 ? colors.Peek() : null;
            if (!isPlain && text[i] == '{' && Mark(text, i, '}') is { } name)
            {
                // Where a picture and a sign share a name, the coloured one is meant.
                if (name.Length > 0 && (atlas.FindAtHand(name) ?? (atlas.TrySymbol(name, out _) ? null : atlas.Find(name))) is { } picture)
                {
                    // Code 0 marks a picture. It gets no letter space, and TextLayout takes none
                    // off again; at size 20 it is 26 wide.
                    atoms.Add(new TextAtom(0, picture, now, color, i, PictureAdvance * now));
                    i += name.Length + 2;
                    continue;
                }
                if (atlas.TrySymbol(name, out var sign))
                {
                    atoms.Add(new TextAtom(sign, null, now, color, i, (atlas.Letter(sign).Advance + style.Space) * now));
                    i += name.Length + 2;
                    continue;
                }
            }
            // A surrogate pair gives one atom and moves on by 2; a lone half becomes the
            // replacement character and moves on by 1, so the loop always ends.
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var used);
            // Dropping '\r' makes "\r\n" a single break.
            var code = rune.Value switch
            {
                '\t' => ' ',
                '\r' => -1,
                _ => rune.Value,
            };
            if (code >= 0)
            {
                // Kerning goes into the advance of the atom before, as that is what places this
                // letter. Marks leave no atoms, so a pair is still kerned across a change of
                // colour.
                if (atoms.Count > 0 && atoms[^1] is { Picture: null } left && atlas.Kerning(left.Code, code) is not 0f and var closer)
                    atoms[^1] = left with { Advance = left.Advance + (closer * now) };
                atoms.Add(new TextAtom(code, null, now, color, i, code == '\n' ? 0 : (atlas.Letter(code).Advance + style.Space) * now));
            }
            i += used;
        }
        return atoms;
    }

    private static string? Mark(string text, int start, char end)
    {
        var close = text.IndexOf(end, start + 1);
        return close < 0 ? null : text[(start + 1)..close];
    }

    /// <summary>
    /// False means that the stacks are untouched and the tag is painted as text, as with a closing
    /// tag that has nothing to close. Bold and italic tags are swallowed without effect.
    /// </summary>
    private static bool Apply(string tag, float size, Stack<Color> colors, Stack<float> sizes, out bool isNewLine)
    {
        isNewLine = tag is "br" or "br/" or "br /";
        if (isNewLine || tag is "b" or "/b" or "i" or "/i")
            return true;
        if (tag == "/color")
            return colors.TryPop(out _);
        if (tag == "/size")
            return sizes.TryPop(out _);
        if (tag.StartsWith("color=", StringComparison.Ordinal) && TryColor(tag[6..].Trim('"'), out var color))
        {
            colors.Push(color);
            return true;
        }
        if (!tag.StartsWith("size=", StringComparison.Ordinal))
            return false;
        var isShare = tag.EndsWith('%');
        if (!float.TryParse(tag.AsSpan(5).Trim('"').TrimEnd('%'), CultureInfo.InvariantCulture, out var number) || number <= 0)
            return false;
        // A percentage refers to the size of the whole text, not to the enclosing tag: with 20 as
        // base, 200% inside 50% gives 40.
        sizes.Push(isShare ? size * number / 100 : number);
        return true;
    }

    private static bool TryColor(string text, out Color color)
    {
        if (Names.TryGetValue(text, out color))
            return true;
        // Six or eight hex digits after the '#'; anything else is refused before Color.Parse sees
        // it.
        if (!text.StartsWith('#') || text.Length is not (7 or 9) || !uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out _))
            return false;
        color = Color.Parse(text);
        return true;
    }
}
