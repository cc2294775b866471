using System.Numerics;

namespace Engine;

public enum TextAlign
{
    Left,
    Center,
    Right,
}

public enum TextPlace
{
    Top,
    Middle,
    Bottom,
}

/// <summary>Everything on which the places of the letters depend.</summary>
internal readonly record struct TextOrder(
    string Text, TextStyle Style, float Size, Vector2 Room, bool Wraps = false, bool Shrinks = false, TextAlign Align = TextAlign.Left, TextPlace Place = TextPlace.Top,
    bool IsPlain = false, int AtlasVersion = 0);

/// <summary>A letter at its place; y is the base line, counted downwards from the top of the room.</summary>
internal readonly record struct TextLetter(int Code, Sprite? Picture, Vector2 Pen, float Size, Color? Color);

internal readonly record struct TextLine(int FirstAtom, int EndAtom, float Left, float Width, float Top, float Height);

/// <summary>A text with a place for every letter. Works without a window.</summary>
internal sealed class TextLayout
{
    private const float ShrinkStep = 0.94f;
    private const float SmallestShare = 0.45f;

    private readonly List<TextAtom> _atoms;
    private readonly List<TextLine> _lines = [];
    private readonly float _leading;
    private readonly int _length;

    private TextLayout(Atlas atlas, TextOrder order, float size)
    {
        _atoms = TextParser.Parse(atlas, order.Text, order.Style, size, order.IsPlain);
        _length = order.Text.Length;
        _leading = order.Style.Leading;
        Size = size;
        var (width, height) = Break(order.Wraps ? order.Room.X : float.MaxValue, order.Style.Space);
        Extent = new Vector2(width, height);
        Align(order, atlas.CapHeight);
    }

    /// <summary>Size of the letters after shrinking.</summary>
    public float Size { get; }

    /// <summary>Width and height that the text takes up.</summary>
    public Vector2 Extent { get; }

    public List<TextLetter> Letters { get; } = [];

    public IReadOnlyList<TextLine> Lines => _lines;

    /// <summary>True if a word was too long for the room and had to be cut in two.</summary>
    public bool HasCutWord { get; private set; }

    public static TextLayout Make(Atlas atlas, TextOrder order)
    {
        var layout = new TextLayout(atlas, order, order.Size);
        if (!order.Shrinks || order.Room.X <= 0)
            return layout;
        if (!order.Wraps)
        {
            var share = Math.Min(order.Room.X / Math.Max(0.01f, layout.Extent.X), 1);
            return share >= 1 ? layout : new TextLayout(atlas, order, order.Size * Math.Max(SmallestShare, share * 0.999f));
        }
        for (var size = order.Size; IsTooLarge(layout, order.Room) && size > order.Size * SmallestShare;)
        {
            size *= ShrinkStep;
            layout = new TextLayout(atlas, order, size);
        }
        return layout;
    }

    /// <summary>Where the cursor stands before the letter at that place of the text: its top, and the height of the line.</summary>
    public (Vector2 Top, float Height) Cursor(int index)
    {
        var line = _lines.FindLastIndex(l => l.FirstAtom == 0 || IndexOf(l.FirstAtom) <= index);
        var (first, end, left, _, top, height) = _lines[Math.Max(0, line)];
        for (var i = first; i < end && _atoms[i].Index < index; i++)
            left += _atoms[i].Advance;
        return (new Vector2(left, top), height);
    }

    /// <summary>The place in the text that is nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        var line = _lines.FindIndex(l => point.Y < l.Top + l.Height);
        var (first, end, left, _, _, _) = line < 0 ? _lines[^1] : _lines[line];
        for (var i = first; i < end; i++)
        {
            if (point.X < left + (_atoms[i].Advance / 2) || _atoms[i].IsBreak)
                return _atoms[i].Index;
            left += _atoms[i].Advance;
        }
        return IndexOf(end);
    }

    private static bool IsTooLarge(TextLayout layout, Vector2 room) =>
        layout.HasCutWord || layout.Extent.X > room.X + 0.01f || (room.Y > 0 && layout.Extent.Y > room.Y + 0.01f);

    private int IndexOf(int atom) => atom < _atoms.Count ? _atoms[atom].Index : _length;

    private (float Width, float Height) Break(float room, float space)
    {
        float widest = 0, height = 0, width = 0, inked = 0, inkedAtBreak = 0;
        int first = 0, breakAt = -1;
        for (var i = 0; i < _atoms.Count; i++)
        {
            var atom = _atoms[i];
            if (atom.IsBreak)
            {
                End(i + 1, inked);
                continue;
            }
            width += atom.Advance;
            if (atom.IsSpace)
            {
                (breakAt, inkedAtBreak) = (i + 1, inked);
                continue;
            }
            var ink = width - (atom.Picture is null ? space * atom.Size : 0);
            if (ink > room && i > first)
            {
                HasCutWord |= breakAt < 0;
                // What doesn't fit after the last gap begins the next line; a word alone on its line is cut.
                var next = breakAt < 0 ? i : breakAt;
                End(next, breakAt < 0 ? inked : inkedAtBreak);
                i = next - 1;
                continue;
            }
            inked = ink;
            if (atom.Code == '-')
                (breakAt, inkedAtBreak) = (i + 1, inked);
        }
        End(_atoms.Count, inked);
        return (widest, height);

        void End(int end, float lineWidth)
        {
            var size = 0f;
            for (var i = first; i < end; i++)
                size = Math.Max(size, _atoms[i].Size);
            var high = (size > 0 ? size : Size) * _leading;
            _lines.Add(new TextLine(first, end, 0, lineWidth, height, high));
            height += high;
            widest = Math.Max(widest, lineWidth);
            (first, breakAt, width, inked) = (end, -1, 0, 0);
        }
    }

    private void Align(TextOrder order, float capHeight)
    {
        var down = order.Place switch
        {
            TextPlace.Top => 0,
            TextPlace.Middle => (order.Room.Y - Extent.Y) / 2,
            _ => order.Room.Y - Extent.Y,
        };
        for (var n = 0; n < _lines.Count; n++)
        {
            var line = _lines[n];
            var left = order.Align switch
            {
                TextAlign.Left => 0,
                TextAlign.Center => (order.Room.X - line.Width) / 2,
                _ => order.Room.X - line.Width,
            };
            _lines[n] = line = line with { Left = left, Top = line.Top + down };
            // Capital letters stand in the middle of their line.
            var foot = line.Top + (line.Height / 2) + (line.Height / _leading * capHeight / 2);
            for (var i = line.FirstAtom; i < line.EndAtom; i++)
            {
                var atom = _atoms[i];
                if (atom is { IsSpace: false, IsBreak: false })
                    Letters.Add(new TextLetter(atom.Code, atom.Picture, new Vector2(left, foot), atom.Size, atom.Color));
                left += atom.Advance;
            }
        }
    }
}
