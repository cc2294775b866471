using System.Numerics;

namespace Engine;

/// <summary>
/// Paints into the rectangle of one interface object: (0, 0) is its upper left corner, y grows downwards, lengths are canvas units.
/// Everything becomes quads in the order of the calls.
/// </summary>
public sealed partial class Brush
{
    private readonly QuadList _quads;
    private readonly Atlas _atlas;
    private Matrix3x2 _place;
    private PixelBox _clip;
    private float _alpha = 1;
    private bool _isStraight;
    private bool _snaps;

    internal Brush(QuadList quads, Atlas atlas)
    {
        _quads = quads;
        _atlas = atlas;
    }

    /// <summary>Width and height of the rectangle that is painted.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Pixels of a canvas unit here.</summary>
    public float Scale { get; private set; }

    /// <summary>Takes the next rectangle: where it lies in pixels, what cuts it off, how solid it is.</summary>
    internal void Begin(in Matrix3x2 place, Vector2 size, in PixelBox clip, float alpha, float canvasScale)
    {
        (_place, Size, _clip, _alpha) = (place, size, clip, alpha);
        Scale = MathF.Sqrt(Math.Abs(place.GetDeterminant()));
        _isStraight = Math.Abs(place.M12) < 1e-5f && Math.Abs(place.M21) < 1e-5f && place.M11 > 0 && place.M22 > 0;
        // What grows or shrinks would tremble on whole pixels.
        _snaps = _isStraight && Math.Abs(Scale - canvasScale) < 1e-3f;
    }

    private static uint Pack(Color color, float alpha)
    {
        var a = (uint)((color.A * Math.Clamp(alpha, 0, 1)) + 0.5f);
        return (((color.R * a) + 127) / 255) | ((((color.G * a) + 127) / 255) << 8) | ((((color.B * a) + 127) / 255) << 16) | (a << 24);
    }

    private static uint Mix(uint a, uint b, float share)
    {
        uint mixed = 0;
        for (var shift = 0; shift < 32; shift += 8)
        {
            float from = (a >> shift) & 255, to = (b >> shift) & 255;
            mixed |= (uint)Math.Clamp(from + ((to - from) * share) + 0.5f, 0, 255) << shift;
        }
        return mixed;
    }

    /// <summary>The mip level for a picture that is drawn smaller than it is stored.</summary>
    private static byte Level(float shrink) =>
        shrink <= 1.3f ? (byte)0 : (byte)Math.Clamp(MathF.Round(MathF.Log2(shrink / 1.25f)) * 32, 0, 128);

    /// <summary>A point of the rectangle in pixels, on a whole pixel where nothing moves.</summary>
    private Vector2 Pixel(float x, float y)
    {
        var pixel = Vector2.Transform(new Vector2(x, y), _place);
        return _snaps ? new Vector2(MathF.Round(pixel.X), MathF.Round(pixel.Y)) : pixel;
    }

    /// <summary>An upright piece of a texture between two corners in pixels.</summary>
    private void Piece(Texture texture, Vector2 from, Vector2 to, Area source, uint top, uint bottom, byte threshold = 0, byte sharpness = 0, byte kind = UiVertexKind.Picture)
    {
        if (to.X <= _clip.Left || to.Y <= _clip.Top || from.X >= _clip.Right || from.Y >= _clip.Bottom || to.X <= from.X || to.Y <= from.Y)
            return;
        var level = kind == UiVertexKind.Field ? (byte)0 : Level(source.Height / (to.Y - from.Y));
        float u0 = source.X, v0 = source.Y, u1 = source.Right, v1 = source.Top;
        if (from.X < _clip.Left || from.Y < _clip.Top || to.X > _clip.Right || to.Y > _clip.Bottom)
        {
            var (ku, kv) = ((u1 - u0) / (to.X - from.X), (v1 - v0) / (to.Y - from.Y));
            var (cutTop, cutBottom) = (Math.Max(0, _clip.Top - from.Y), Math.Max(0, to.Y - _clip.Bottom));
            var (cutLeft, cutRight) = (Math.Max(0, _clip.Left - from.X), Math.Max(0, to.X - _clip.Right));
            if (top != bottom)
            {
                var high = to.Y - from.Y;
                (top, bottom) = (Mix(top, bottom, cutTop / high), Mix(top, bottom, 1 - (cutBottom / high)));
            }
            (u0, v0, u1, v1) = (u0 + (cutLeft * ku), v0 + (cutTop * kv), u1 - (cutRight * ku), v1 - (cutBottom * kv));
            from += new Vector2(cutLeft, cutTop);
            to -= new Vector2(cutRight, cutBottom);
        }
        var q = _quads.Add(texture);
        float su = 65535f / texture.Width, sv = 65535f / texture.Height;
        // The first row of every texture is the lowest.
        ushort a = Unit(u0 * su), b = Unit(65535 - (v0 * sv)), c = Unit(u1 * su), d = Unit(65535 - (v1 * sv));
        q[0] = new UiVertex { X = from.X, Y = from.Y, U = a, V = b, Tint = top, Threshold = threshold, Sharpness = sharpness, Kind = kind, Level = level };
        q[1] = new UiVertex { X = to.X, Y = from.Y, U = c, V = b, Tint = top, Threshold = threshold, Sharpness = sharpness, Kind = kind, Level = level };
        q[2] = new UiVertex { X = to.X, Y = to.Y, U = c, V = d, Tint = bottom, Threshold = threshold, Sharpness = sharpness, Kind = kind, Level = level };
        q[3] = new UiVertex { X = from.X, Y = to.Y, U = a, V = d, Tint = bottom, Threshold = threshold, Sharpness = sharpness, Kind = kind, Level = level };
    }

    /// <summary>A piece between two points of the rectangle; it may be turned with it.</summary>
    private void Box(Texture texture, Vector2 from, Vector2 to, Area source, uint top, uint bottom, byte threshold = 0, byte sharpness = 0, byte kind = UiVertexKind.Picture, bool snaps = true)
    {
        if (_isStraight)
        {
            var (a, b) = snaps ? (Pixel(from.X, from.Y), Pixel(to.X, to.Y)) : (Vector2.Transform(from, _place), Vector2.Transform(to, _place));
            Piece(texture, a, b, source, top, bottom, threshold, sharpness, kind);
            return;
        }
        Span<BrushVertex> vertices =
        [
            new(from, new Vector2(source.X, source.Y), top), new(new Vector2(to.X, from.Y), new Vector2(source.Right, source.Y), top),
            new(to, new Vector2(source.Right, source.Top), bottom), new(new Vector2(from.X, to.Y), new Vector2(source.X, source.Top), bottom),
        ];
        var level = kind == UiVertexKind.Field ? (byte)0 : Level(source.Height / Math.Max(1, (to.Y - from.Y) * Scale));
        Free(texture, vertices, threshold, sharpness, kind, level);
    }

    /// <summary>Any four vertices in order around the shape; positions in the rectangle, places in the texture in pixels.</summary>
    private void Free(Texture texture, Span<BrushVertex> vertices, byte threshold = 0, byte sharpness = 0, byte kind = UiVertexKind.Picture, byte level = 0)
    {
        var box = PixelBox.Nothing;
        for (var i = 0; i < 4; i++)
        {
            vertices[i] = vertices[i] with { Position = Vector2.Transform(vertices[i].Position, _place) };
            box = box.With(vertices[i].Position);
        }
        if (!box.Touches(_clip))
            return;
        if (_clip.Holds(box))
        {
            Write(vertices[0], vertices[1], vertices[2], vertices[3]);
            return;
        }
        Span<BrushVertex> cut = stackalloc BrushVertex[12];
        var count = _clip.Cut(vertices, cut);
        for (var i = 1; i + 1 < count; i += 2)
            Write(cut[0], cut[i], cut[i + 1], cut[Math.Min(i + 2, count - 1)]);

        void Write(in BrushVertex a, in BrushVertex b, in BrushVertex c, in BrushVertex d)
        {
            var q = _quads.Add(texture);
            Put(ref q[0], a);
            Put(ref q[1], b);
            Put(ref q[2], c);
            Put(ref q[3], d);
        }

        void Put(ref UiVertex vertex, in BrushVertex from)
        {
            vertex = new UiVertex
            {
                X = from.Position.X,
                Y = from.Position.Y,
                Tint = from.Tint,
                Threshold = threshold,
                Sharpness = sharpness,
                Kind = kind,
                Level = level,
                U = Unit(from.Source.X * 65535f / texture.Width),
                V = Unit(65535 - (from.Source.Y * 65535f / texture.Height)),
            };
        }
    }

    private static ushort Unit(float value) => (ushort)Math.Clamp(value + 0.5f, 0, 65535);

    private static byte KindOf(Texture texture) => texture is AtlasPage or RenderPicture ? UiVertexKind.Picture : UiVertexKind.PlainAlpha;
}
