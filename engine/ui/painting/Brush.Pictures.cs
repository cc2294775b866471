/*
 * Turns sprites into quads: whole, rotated, as frames with fixed corners, repeated or partly
 * uncovered, and paints plain coloured boxes. Each method pairs an area in canvas units with one
 * in texture pixels and passes both to Box, Piece or Free, which place, clip and queue them. Image
 * also serves Icon when upright and Part when full. Place, clip, alpha and snapping are those set
 * by Begin, so Begin has to come first.
 */
using System.Numerics;

namespace Engine;

public enum FillWay
{
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,

    /// <summary>Clockwise from the top, like a clock.</summary>
    Around,
}

public sealed partial class Brush
{
    /// <summary>A sprite whose body fills the box; its soft shadow reaches beyond it.</summary>
    public void Image(Sprite sprite, float x, float y, float width, float height, Color tint)
    {
        // The print depends on the width in pixels, so size, pad and texture are read only after
        // the sprite has been replaced.
        sprite = _atlas.PrintOf(sprite, width * Scale);
        if (sprite.Texture is not { } texture)
            return;
        var c = Pack(tint, _alpha);
        // The pad is stretched like the body: a pad of 4 on a sprite 40 wide, drawn 80 wide,
        // reaches 8 beyond each side.
        var pad = new Vector2(sprite.Pad) * new Vector2(width, height) / sprite.Size;
        var from = new Vector2(x, y) - pad;
        var to = new Vector2(x + width, y + height) + pad;
        if (!_snaps)
        {
            Box(texture, from, to, sprite.Pixels, c, c, kind: KindOf(texture));
            return;
        }
        // Only the corner goes to a whole pixel: a picture that is squeezed by half a pixel looks blurred.
        var start = Pixel(from.X, from.Y);
        Piece(texture, start, start + ((to - from) * Scale), sprite.Pixels, c, c, kind: KindOf(texture));
    }

    /// <summary>A sprite fitted into a square around a centre and turned clockwise by radians.</summary>
    public void Icon(Sprite sprite, float x, float y, float size, Color tint, float angle = 0)
    {
        var body = sprite.Size * (size / Math.Max(sprite.Size.X, sprite.Size.Y));
        if (angle == 0)
        {
            // Upright icons take this way to get their corner on a whole pixel, which Free doesn't
            // do.
            Image(sprite, x - (body.X / 2), y - (body.Y / 2), body.X, body.Y, tint);
            return;
        }
        sprite = _atlas.PrintOf(sprite, body.X * Scale);
        if (sprite.Texture is not { } texture)
            return;
        var half = (body / 2) + (new Vector2(sprite.Pad) * body / sprite.Size);
        // The rotation comes before the move, so the icon turns about its own centre; as y grows
        // downwards, a positive angle is clockwise.
        var turn = Matrix3x2.CreateRotation(angle) * Matrix3x2.CreateTranslation(x, y);
        var c = Pack(tint, _alpha);
        var s = sprite.Pixels;
        Span<BrushVertex> vertices =
        [
            new(Vector2.Transform(-half, turn), new Vector2(s.X, s.Y), c), new(Vector2.Transform(new Vector2(half.X, -half.Y), turn), new Vector2(s.Right, s.Y), c),
            new(Vector2.Transform(half, turn), new Vector2(s.Right, s.Top), c), new(Vector2.Transform(new Vector2(-half.X, half.Y), turn), new Vector2(s.X, s.Top), c),
        ];
        // Free doesn't work out a mip level as Box does, so it is given here: 128 stored pixels
        // shown on 64 are a shrink of 2, which Level makes 32.
        Free(texture, vertices, kind: KindOf(texture), level: Level(s.Height / (half.Y * 2 * Scale)));
    }

    /// <summary>A frame whose corners keep their size. Of the middle only the upper part is painted when something solid covers the rest.</summary>
    public void Frame(Sprite sprite, float x, float y, float width, float height, Color tint, float middle = float.MaxValue, float corner = 1)
    {
        if (sprite.Texture is not { } texture || width <= 0 || height <= 0)
            return;
        var c = Pack(tint, _alpha);
        var kind = KindOf(texture);
        var density = sprite.Density;
        var border = sprite.Border * corner;
        // Borders that don't fit shrink together: 20 and 20 in a width of 30 give 0.75, so 15 each
        // and an empty middle. The 0.01 keeps a frame without borders from dividing by zero.
        var shrink = Math.Min(1, Math.Min(width / Math.Max(0.01f, border.X + border.Z), height / Math.Max(0.01f, border.Y + border.W)));
        border *= shrink;
        var pad = sprite.Pad * corner * shrink;
        Span<float> dx = [x - pad, x + border.X, x + width - border.Z, x + width + pad];
        Span<float> dy = [y - pad, y + border.Y, y + height - border.W, y + height + pad];
        var s = sprite.Pixels;
        // These cuts ignore corner and shrink, which change the size on screen but not which
        // pixels belong to a corner.
        Span<float> sx = [s.X, s.X + ((sprite.Pad + sprite.Border.X) * density), s.Right - ((sprite.Pad + sprite.Border.Z) * density), s.Right];
        Span<float> sy = [s.Y, s.Y + ((sprite.Pad + sprite.Border.Y) * density), s.Top - ((sprite.Pad + sprite.Border.W) * density), s.Top];
        // A tiled side is repeated a whole number of times and stretched to fit: 100 units with a
        // piece of 30 give 3 copies of 33.3.
        var across = sprite.IsTiled ? Math.Max(1, (int)MathF.Round((dx[2] - dx[1]) / Math.Max(1, (sx[2] - sx[1]) / density))) : 1;
        var down = sprite.IsTiled ? Math.Max(1, (int)MathF.Round((dy[2] - dy[1]) / Math.Max(1, (sy[2] - sy[1]) / density))) : 1;
        for (var j = 0; j < 3; j++)
        {
            for (var i = 0; i < 3; i++)
            {
                var source = new Area(sx[i], sy[j], sx[i + 1] - sx[i], sy[j + 1] - sy[j]);
                // A limited middle stretches at most four pixel rows of its source down to the
                // limit; zero or less leaves it out.
                if (i == 1 && j == 1 && middle < dy[2] - dy[1])
                {
                    if (middle > 0)
                        Box(texture, new Vector2(dx[1], dy[1]), new Vector2(dx[2], dy[1] + middle), source with { Height = Math.Min(4, source.Height) }, c, c, kind: kind);
                    continue;
                }
                // Only the sides repeat, the upper and lower ones across, the left and right ones
                // down. One of the two counts is therefore 1, and a single loop over their product
                // walks the row or column.
                var (nx, ny) = (i == 1 && j != 1 ? across : 1, j == 1 && i != 1 ? down : 1);
                var step = new Vector2((dx[i + 1] - dx[i]) / nx, (dy[j + 1] - dy[j]) / ny);
                if (step.X <= 0 || step.Y <= 0)
                    continue;
                for (var n = 0; n < nx * ny; n++)
                {
                    var from = new Vector2(dx[i] + (nx > 1 ? n * step.X : 0), dy[j] + (ny > 1 ? n * step.Y : 0));
                    Box(texture, from, from + step, source, c, c, kind: kind);
                }
            }
        }
    }

    /// <summary>The sprite in its own size, again and again, cut off at the box's right and lower side.</summary>
    public void Tiles(Sprite sprite, float x, float y, float width, float height, Color tint)
    {
        // The sprite's size is the step of both loops; with a size of zero they would never end.
        if (sprite.Texture is not { } texture || sprite.Size.X < 1 || sprite.Size.Y < 1)
            return;
        var c = Pack(tint, _alpha);
        var s = sprite.Pixels;
        var inner = new Area(s.X + (sprite.Pad * sprite.Density), s.Y + (sprite.Pad * sprite.Density), sprite.Size.X * sprite.Density, sprite.Size.Y * sprite.Density);
        for (var top = 0f; top < height; top += sprite.Size.Y)
        {
            for (var left = 0f; left < width; left += sprite.Size.X)
            {
                // The last tile is cut, not squeezed: a width of 100 and a sprite of 40 give 40,
                // 40 and 20, and the source is narrowed to match.
                var size = new Vector2(Math.Min(sprite.Size.X, width - left), Math.Min(sprite.Size.Y, height - top));
                var from = new Vector2(x + left, y + top);
                Box(texture, from, from + size, inner with { Width = size.X * sprite.Density, Height = size.Y * sprite.Density }, c, c, kind: KindOf(texture));
            }
        }
    }

    /// <summary>The part of a sprite that an amount between 0 and 1 uncovers.</summary>
    public void Part(Sprite sprite, float x, float y, float width, float height, Color tint, FillWay way, float amount)
    {
        amount = Math.Clamp(amount, 0, 1);
        if (sprite.Texture is not { } texture || amount <= 0)
            return;
        if (amount >= 1)
        {
            Image(sprite, x, y, width, height, tint);
            return;
        }
        var pad = sprite.Pad * sprite.Density;
        // Unlike a full picture, a partial one leaves out the pad, so the amount is measured along
        // the body alone.
        var s = new Area(sprite.Pixels.X + pad, sprite.Pixels.Y + pad, sprite.Pixels.Width - (2 * pad), sprite.Pixels.Height - (2 * pad));
        var c = Pack(tint, _alpha);
        if (way == FillWay.Around)
        {
            Pie(texture, new Area(x, y, width, height), s, c, amount);
            return;
        }
        // FromRight with 0.25 gives 0.75 to 1. The same shares cut box and source, so the picture
        // stays in place while it is uncovered.
        var (left, right) = (way == FillWay.FromRight ? 1 - amount : 0, way == FillWay.FromLeft ? amount : 1);
        var (top, bottom) = (way == FillWay.FromBottom ? 1 - amount : 0, way == FillWay.FromTop ? amount : 1);
        Box(
            texture, new Vector2(x + (left * width), y + (top * height)), new Vector2(x + (right * width), y + (bottom * height)),
            new Area(s.X + (left * s.Width), s.Y + (top * s.Height), (right - left) * s.Width, (bottom - top) * s.Height), c, c, kind: KindOf(texture));
    }

    /// <summary>A plain box, from one colour at the top to another at the bottom.</summary>
    public void Solid(float x, float y, float width, float height, Color top, Color? bottom = null)
    {
        if (_atlas.White is not { Texture: { } texture } white)
            return;
        // An area without extent in the middle of the white sprite gives all corners the same
        // place in the texture, so a gradient comes from the tints alone.
        var dot = new Area(white.Pixels.X + (white.Pixels.Width / 2), white.Pixels.Y + (white.Pixels.Height / 2), 0, 0);
        Box(texture, new Vector2(x, y), new Vector2(x + width, y + height), dot, Pack(top, _alpha), Pack(bottom ?? top, _alpha));
    }

    // Up to eight triangles between the centre and the box's sides, clockwise from the top.
    private void Pie(Texture texture, Area box, Area source, uint tint, float amount)
    {
        // The inner stops are the box's corners, so each sector ends on one straight side. An
        // amount of 0.5 paints three sectors, ending at 0.125, 0.375 and 0.5.
        Span<float> stops = [0, 0.125f, 0.375f, 0.625f, 0.875f, 1];
        var centre = Point(new Vector2(0.5f));
        for (var i = 0; i + 1 < stops.Length && stops[i] < amount; i++)
        {
            var from = Point(Rim(stops[i]));
            var to = Point(Rim(Math.Min(amount, stops[i + 1])));
            Span<BrushVertex> vertices = [centre, from, to, to];
            Free(texture, vertices, kind: KindOf(texture));
        }

        BrushVertex Point(Vector2 share) => new(new Vector2(box.X, box.Y) + (share * box.Size), new Vector2(source.X, source.Y) + (share * source.Size), tint);

        static Vector2 Rim(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            // Dividing by the larger part pushes the point from the circle out to the square: a
            // turn of 0.125 gives (1, 0), the upper right corner.
            return new Vector2(0.5f) + (new Vector2(sin, -cos) * 0.5f / Math.Max(Math.Abs(sin), Math.Abs(cos)));
        }
    }
}
