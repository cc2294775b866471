using System.Numerics;

namespace Engine;

// Shapes in any colour, sharp at any size. They are cut out of two fields in the atlas: a disc and a ramp.
public sealed partial class Brush
{
    /// <summary>A box with round corners.</summary>
    public void Round(float x, float y, float width, float height, float radius, Color top, Color? bottom = null)
    {
        // The disc's radius, half its field's width and the length of its ramp, in pixels and the same in every set.
        const float rim = 28, half = 32, range = 8;
        if (_atlas.Disc is not { Texture: { } texture } disc || width <= 0 || height <= 0)
            return;
        radius = Math.Max(0.5f, Math.Min(radius, Math.Min(width, height) / 2));
        var k = radius / rim;
        var reach = (half - rim) * k;
        var sharpness = Sharpness(range * k * Scale);
        uint a = Pack(top, _alpha), b = Pack(bottom ?? top, _alpha);
        var s = disc.Pixels;
        Span<float> dx = [x - reach, x + radius, x + width - radius, x + width + reach];
        Span<float> dy = [y - reach, y + radius, y + height - radius, y + height + reach];
        Span<float> sx = [s.X, s.X + half, s.X + half, s.X + (2 * half)];
        Span<float> sy = [s.Y, s.Y + half, s.Y + half, s.Y + (2 * half)];
        for (var j = 0; j < 3; j++)
        {
            var (from, to) = (Mix(a, b, Math.Clamp((dy[j] - y) / height, 0, 1)), Mix(a, b, Math.Clamp((dy[j + 1] - y) / height, 0, 1)));
            for (var i = 0; i < 3; i++)
            {
                if (dx[i + 1] <= dx[i] || dy[j + 1] <= dy[j])
                    continue;
                var source = new Area(sx[i], sy[j], sx[i + 1] - sx[i], sy[j + 1] - sy[j]);
                Box(texture, new Vector2(dx[i], dy[j]), new Vector2(dx[i + 1], dy[j + 1]), source, from, to, 128, sharpness, UiVertexKind.Field, snaps: false);
            }
        }
    }

    /// <summary>Only the rim of a box with round corners.</summary>
    public void Rim(float x, float y, float width, float height, float radius, float thick, Color color)
    {
        radius = Math.Min(radius, Math.Min(width, height) / 2);
        var r = radius - (thick / 2);
        // Straight sides keep to whole pixels, arcs don't.
        var from = radius - (0.5f / Scale);
        Solid(x + from, y, width - (2 * from), thick, color);
        Solid(x + from, y + height - thick, width - (2 * from), thick, color);
        Solid(x, y + from, thick, height - (2 * from), color);
        Solid(x + width - thick, y + from, thick, height - (2 * from), color);
        Ring(x + radius, y + radius, r, thick, 0.75f, 1, color);
        Ring(x + width - radius, y + radius, r, thick, 0, 0.25f, color);
        Ring(x + width - radius, y + height - radius, r, thick, 0.25f, 0.5f, color);
        Ring(x + radius, y + height - radius, r, thick, 0.5f, 0.75f, color);
    }

    /// <summary>An arc; turns run clockwise from the top, 0 to 1.</summary>
    public void Ring(float x, float y, float radius, float thick, float from, float to, Color color)
    {
        if (_atlas.Ramp is not { Texture: { } texture } ramp || to <= from)
            return;
        var steps = Math.Max(1, (int)MathF.Ceiling((to - from) * 40));
        var c = Pack(color, _alpha);
        var soft = 1 / Scale;
        var half = (thick / 2) + soft;
        var (sharpness, threshold) = (Sharpness(half * Scale), (byte)Math.Clamp(soft / half * 255, 0, 255));
        var u = ramp.Pixels.X + (ramp.Pixels.Width / 2);
        for (var i = 0; i < steps; i++)
        {
            var a = Direction(from + ((to - from) * i / steps));
            var b = Direction(from + ((to - from) * (i + 1) / steps));
            var centre = new Vector2(x, y);
            Span<BrushVertex> vertices =
            [
                new(centre + (a * (radius + half)), new Vector2(u, ramp.Pixels.Y), c), new(centre + (b * (radius + half)), new Vector2(u, ramp.Pixels.Y), c),
                new(centre + (b * (radius - half)), new Vector2(u, ramp.Pixels.Top), c), new(centre + (a * (radius - half)), new Vector2(u, ramp.Pixels.Top), c),
            ];
            Free(texture, vertices, threshold, sharpness, UiVertexKind.Field);
        }
    }

    /// <summary>Beams of light from a centre, fading outwards; the turn is a share of a full one.</summary>
    public void Rays(float x, float y, float radius, int count, Color color, float turn = 0)
    {
        var wide = 0.275f / count;
        for (var i = 0; i < count; i++)
        {
            var at = (i / (float)count) + turn;
            var centre = new Vector2(x, y);
            Triangle(centre, centre + (Direction(at - wide) * radius), centre + (Direction(at + wide) * radius), color, Color.Clear);
        }
    }

    /// <summary>A triangle that hangs from a line and ends in a blunt tip; a negative height points upwards.</summary>
    public void Wedge(float x, float y, float half, float height, Color color)
    {
        var c = Pack(color, _alpha);
        Flat([new Vector2(x - half, y), new Vector2(x + half, y), new Vector2(x + 1, y + height), new Vector2(x - 1, y + height)], [c, c, c, c]);
    }

    public void Triangle(Vector2 tip, Vector2 a, Vector2 b, Color atTip, Color atBase)
    {
        uint near = Pack(atTip, _alpha), far = Pack(atBase, _alpha);
        Flat([tip, tip, b, a], [near, near, far, far]);
    }

    /// <summary>A quad of a texture with free corners; places in the texture run from 0 to 1 with y upwards.</summary>
    public void Quad(Texture texture, ReadOnlySpan<Vector2> positions, ReadOnlySpan<Vector2> places, Color tint)
    {
        var c = Pack(tint, _alpha);
        Span<BrushVertex> vertices = stackalloc BrushVertex[4];
        for (var i = 0; i < 4; i++)
            vertices[i] = new BrushVertex(positions[i], new Vector2(places[i].X * texture.Width, (1 - places[i].Y) * texture.Height), c);
        Free(texture, vertices, kind: KindOf(texture));
    }

    /// <summary>What a camera has filmed fills the rectangle, point for point where nothing moves: shifted by half a point its edges are jagged.</summary>
    public void Film(RenderPicture film, Color tint)
    {
        var (points, c) = (new Vector2(film.Width, film.Height), Pack(tint, _alpha));
        var (from, to) = (Pixel(0, 0), Pixel(Size.X, Size.Y));
        if (_snaps && Vector2.Distance(to - from, points) < 2)
            Piece(film, from, from + points, new Area(0, 0, points.X, points.Y), c, c);
        else
            Box(film, Vector2.Zero, Size, new Area(0, 0, points.X, points.Y), c, c);
    }

    private static byte Sharpness(float pixels) => (byte)Math.Clamp((pixels / 64 * 255) + 0.5f, 1, 255);

    private static Vector2 Direction(float turn)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(sin, -cos);
    }

    private void Flat(ReadOnlySpan<Vector2> positions, ReadOnlySpan<uint> tints)
    {
        if (_atlas.White is not { Texture: { } texture } white)
            return;
        var dot = new Vector2(white.Pixels.X + (white.Pixels.Width / 2), white.Pixels.Y + (white.Pixels.Height / 2));
        Span<BrushVertex> vertices = stackalloc BrushVertex[4];
        for (var i = 0; i < 4; i++)
            vertices[i] = new BrushVertex(positions[i], dot, tints[i]);
        Free(texture, vertices);
    }
}
