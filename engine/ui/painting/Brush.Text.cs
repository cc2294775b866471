/*
 * Paints text as one quad per visible letter, cut out of the glyph fields on the atlas page. The
 * public Text lays out a line and passes it to the internal one, which calls Run up to three times
 * from back to front: dropped edge, outline, face. Run sets by a threshold how fat a letter gets,
 * and hands pictures within the text to Icon.
 */
using System.Numerics;

namespace Engine;

/// <summary>The colours of a text where they differ from its style's.</summary>
internal readonly record struct TextTint(Color Top, Color Bottom, float Alpha);

public sealed partial class Brush
{
    /// <summary>A single line, its capital letters centred on y. Wider ones are made smaller. Returns the width.</summary>
    public float Text(TextStyle style, string text, float x, float y, TextAlign align = TextAlign.Left, float most = 0)
    {
        var layout = TextLayout.Make(_atlas, new TextOrder(text, style, style.Size, new Vector2(most, 0), Shrinks: most > 0));
        var left = align switch
        {
            TextAlign.Left => x,
            TextAlign.Center => x - (layout.Extent.X / 2),
            _ => x - layout.Extent.X,
        };
        Text(layout, style, new Vector2(left, y - (layout.Extent.Y / 2)), new TextTint(style.Top, style.Bottom ?? style.Top, 1));
        return layout.Extent.X;
    }

    internal void Text(TextLayout layout, TextStyle style, Vector2 at, TextTint tint)
    {
        if (_atlas.Page is null)
            return;
        // A layout of size 15 for a style of 20 gives 0.75, so outline and drop shrink with the
        // letters. The outline is now in pixels, the drop stays in canvas units.
        var shrunk = Math.Min(1, layout.Size / style.Size);
        var outline = style.Outline * shrunk * Scale;
        // Outlines of the whole text come first, else they would cover the letters beside them.
        if (outline > 0)
        {
            if (style.Drop > 0)
                Run(layout, style, at, style.Drop * shrunk, outline, style.Edge, style.Edge, tint.Alpha * 0.85f, false, false);
            Run(layout, style, at, 0, outline, style.Edge, style.Edge, tint.Alpha, false, true);
        }
        // Pictures belong to one run only, else they would be painted twice: the outline's if
        // there is one, otherwise this one.
        Run(layout, style, at, 0, 0, tint.Top, tint.Bottom, tint.Alpha, true, outline <= 0);
    }

    private void Run(TextLayout layout, TextStyle style, Vector2 at, float drop, float grow, Color top, Color bottom, float alpha, bool isFace, bool withPictures)
    {
        var page = _atlas.Page!;
        uint a = Pack(top, _alpha * alpha), b = Pack(bottom, _alpha * alpha);
        var n = 0;
        foreach (var letter in layout.Letters)
        {
            var pen = letter.Pen + at;
            var size = letter.Size;
            if (letter.Picture is { } picture)
            {
                if (withPictures)
                    Icon(picture, pen.X + (size * 0.62f), pen.Y - (_atlas.CapHeight * size / 2), size * 1.32f, Color.White.WithAlpha(alpha));
                continue;
            }
            var glyph = _atlas.Letter(letter.Code);
            // The count starts anew in each run, so a letter's outline and face get the same lift.
            // Even letters go up, odd ones down; pictures don't count.
            var lift = style.Bounce * size * (n++ % 2 == 0 ? -0.025f : 0.025f);
            if (glyph.Wide <= 0)
                continue;
            var range = _atlas.Range * size * Scale;
            // A lower threshold makes the letter fatter. With an Edge of 0.5 and a range of 8
            // pixels, growing by 2 gives 0.25, stored as 64.
            var threshold = (byte)Math.Clamp(((_atlas.Edge - ((grow + (style.Fat * size * Scale)) / range)) * 255) + 0.5f, 2, 253);
            var (first, last) = (a, b);
            if (isFace && letter.Color is { } own)
                first = last = Pack(own, _alpha * alpha);
            if (first != last)
            {
                // The gradient spans capital height to baseline, not each glyph: with a CapHeight
                // of 0.7, a glyph whose Top is -0.5 starts at a share of 0.29.
                var cap = _atlas.CapHeight;
                (first, last) = (Mix(first, last, Math.Clamp((glyph.Top + cap) / cap, 0, 1)), Mix(first, last, Math.Clamp((glyph.Top + glyph.High + cap) / cap, 0, 1)));
            }
            var from = new Vector2(glyph.Left, glyph.Top) * size;
            var wide = new Vector2(glyph.Wide, glyph.High) * size;
            var source = new Area(glyph.X, glyph.Y, glyph.Width, glyph.Height);
            if (_isStraight)
            {
                var foot = Vector2.Transform(pen, _place);
                // Rounding the pen's height alone puts the letters of a line on one pixel row
                // without making the gaps between them uneven.
                if (_snaps)
                    foot.Y = MathF.Round(foot.Y);
                var start = foot + ((from + new Vector2(0, drop + lift)) * Scale);
                // Box would round both corners here when snapping and so change the letter's size.
                Piece(page, start, start + (wide * Scale), source, first, last, threshold, Sharpness(range), UiVertexKind.Field);
            }
            else
            {
                var start = pen + from + new Vector2(0, drop + lift);
                Box(page, start, start + wide, source, first, last, threshold, Sharpness(range), UiVertexKind.Field);
            }
        }
    }
}
