/*
 * Draws an outline as a mask at eight times the final size, rounds it and stores the distance to
 * its edge in a small bitmap. Letter and Symbol only prepare bounds, a drawing action and an
 * advance; Bake does the rest for both. It works in fine pixels, with the pen position at the
 * origin and y growing downwards, and hands back em.
 */
using SkiaSharp;

namespace Tuppets.Content.Art;

/// <summary>
/// Turns outlines into distance fields. The outline is first opened with a disc (shrunk, then grown),
/// which rounds every outer corner: that makes a sober typeface soft and playful.
/// </summary>
public sealed class GlyphBaker(int emPixels = 48, int inner = 4, int outer = 10)
{
    private const int Fine = 8;

    /// <summary>Field value on the outline itself.</summary>
    public float Edge => (float)outer / (inner + outer);
    public int Range => inner + outer;

    public Glyph Letter(SKTypeface face, int code, float round, float grow)
    {
        using var font = new SKFont(face, emPixels * Fine) { Hinting = SKFontHinting.None, Subpixel = true };
        var id = font.GetGlyph(code);
        var advance = font.GetGlyphWidths([id])[0] / (emPixels * Fine);
        using var path = font.GetGlyphPath(id);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        // A blank has no outline: its empty bounds make Bake return before the drawing action
        // runs, so a null path is not drawn.
        return Bake(code, path?.TightBounds ?? SKRect.Empty, g => g.DrawPath(path, paint), round, grow, advance);
    }

    /// <summary>The sign fills a box of 100 by 100 that stands on the base line like a capital letter.</summary>
    public Glyph Symbol(int code, Action<Pen> draw, float round = 0.03f)
    {
        // One unit of the sign's box is 0.0088 em, so the box is 0.88 em wide, with 92 units above
        // the base line and 8 below.
        var s = emPixels * Fine * 0.0088f;
        return Bake(code, new SKRect(0, -s * 92, s * 100, s * 8), g =>
        {
            g.Translate(0, -s * 92);
            g.Scale(s);
            using var pen = new Pen(g);
            draw(pen);
        }, round, 0, 0.88f);
    }

    private Glyph Bake(int code, SKRect b, Action<SKCanvas> draw, float round, float grow, float advance)
    {
        if (b.Width <= 0 || b.Height <= 0) return new Glyph(code, new SKBitmap(1, 1), 0, 0, 0, 0, advance);
        // The field fades out over outer pixels; one more keeps its end inside the picture.
        var pad = outer + 1;
        int x0 = (int)MathF.Floor(b.Left / Fine) - pad, y0 = (int)MathF.Floor(b.Top / Fine) - pad;
        int w = (int)MathF.Ceiling(b.Right / Fine) + pad - x0, h = (int)MathF.Ceiling(b.Bottom / Fine) + pad - y0;
        int fw = w * Fine, fh = h * Fine;
        using var mask = new SKBitmap(new SKImageInfo(fw, fh, SKColorType.Alpha8, SKAlphaType.Premul));
        using (var g = new SKCanvas(mask))
        {
            g.Clear(SKColors.Transparent);
            g.Translate(-x0 * Fine, -y0 * Fine);
            draw(g);
        }
        var cover = new float[fw * fh];
        var bytes = mask.GetPixelSpan();
        for (var y = 0; y < fh; y++) for (var x = 0; x < fw; x++) cover[y * fw + x] = bytes[y * mask.RowBytes + x] / 255f;

        float r = round * emPixels * Fine, extra = grow * emPixels * Fine;
        var deep = Field.Inside(cover, fw, fh);
        // Keeps only what lies deeper than r, which is 13.44 fine pixels for a round of 0.035 at
        // 48 per em. Strokes thinner than twice that vanish and do not come back.
        for (var i = 0; i < cover.Length; i++) cover[i] = Math.Clamp(deep[i] - r + 0.5f, 0, 1);
        var far = Field.Outside(cover, fw, fh);
        // Growing by the same r brings straight edges back to their place, while outer corners
        // stay round.
        for (var i = 0; i < cover.Length; i++) cover[i] = Math.Clamp(r + extra - far[i] + 0.5f, 0, 1);
        var signed = Field.Signed(cover, fw, fh);

        var pic = new SKBitmap(new SKImageInfo(w, h, SKColorType.Rgba8888, SKAlphaType.Premul));
        unsafe
        {
            var px = (uint*)pic.GetPixels();
            for (var y = 0; y < h; y++)
                for (var x = 0; x < w; x++)
                {
                    float sum = 0;
                    // The four samples around the middle of each 8 by 8 block stand for the
                    // pixel's centre.
                    for (var j = 3; j <= 4; j++) for (var i = 3; i <= 4; i++) sum += signed[(y * Fine + j) * fw + x * Fine + i];
                    // With the default reach, distance 0 gives 10/14, which is Edge; 10 pixels
                    // outside gives 0 and 4 inside gives 1.
                    var v = (outer - sum / 4 / Fine) / (inner + outer);
                    px[y * w + x] = (uint)(Math.Clamp(v, 0, 1) * 255 + 0.5f) * 0x01010101u;
                }
        }
        float em = emPixels;
        return new Glyph(code, pic, x0 / em, y0 / em, w / em, h / em, advance);
    }
}
