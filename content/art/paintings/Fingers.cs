/*
 * Paints figures on the canvas of a wall through chained calls that take coordinates from 0 to
 * 100, y growing downwards, and multiply them by Scale to get pixels. Spiral, Rays and Man are
 * built from Line and Dot; Animal bakes a 3D model, recolours it and stamps the picture on the
 * wall. Later calls paint over earlier ones, so the order of calls is the order of layers. The
 * wall stays with the caller.
 */
using System.Numerics;
using SkiaSharp;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Art;

/// <summary>What people of the cave can draw: lines as wide as a finger, dots, little men, and animals that they know by heart. The wall is 100 wide and high.</summary>
public sealed class Fingers(Wall wall, ContentFolders folders)
{
    /// <summary>
    /// These values carry no alpha and would be fully transparent as they stand, so paints take
    /// them through Solid.
    /// </summary>
    public static readonly SKColor Red = new(0x9A2F1E), Coal = new(0x35231F), Yellow = new(0xE09A2C), White = new(0xF6EBD4), Green = new(0x5C7F34), Brown = new(0x7A4526), Blue = new(0x4A7E94);

    private const float Scale = Wall.Size / 100f;

    private static SKColor Solid(SKColor c) => c.WithAlpha(255);

    /// <summary>
    /// A width of 0 turns the stroke into a fill, which Line, Dot and Hand rely on. The caller
    /// disposes the paint.
    /// </summary>
    private static SKPaint Pen(SKColor color, float width) => new() { Color = Solid(color), StrokeWidth = width * Scale, IsStroke = width > 0, IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    /// <summary>A soft line through points; width 0 fills what it encloses.</summary>
    public Fingers Line(SKColor color, float width, params ReadOnlySpan<float> points)
    {
        using var path = new SKPathBuilder();
        var n = points.Length / 2;
        var at = new SKPoint[n];
        for (var i = 0; i < n; i++) at[i] = new(points[i * 2] * Scale, points[i * 2 + 1] * Scale);
        path.MoveTo(at[0]);
        // The inner points only pull the line: each curve ends halfway to the next point, so
        // corners are rounded off and not reached. Two points skip this loop and give a straight
        // line.
        for (var i = 1; i < n - 1; i++) path.QuadTo(at[i], new SKPoint((at[i].X + at[i + 1].X) / 2, (at[i].Y + at[i + 1].Y) / 2));
        path.LineTo(at[^1]);
        if (width == 0) path.Close();
        using var shape = path.Detach();
        using var pen = Pen(color, width);
        wall.Canvas.DrawPath(shape, pen);
        return this;
    }

    /// <summary>
    /// A width above 0 gives a ring, with r at the middle of its stroke.
    /// </summary>
    public Fingers Dot(SKColor color, float x, float y, float r, float width = 0)
    {
        using var pen = Pen(color, width);
        wall.Canvas.DrawCircle(x * Scale, y * Scale, r * Scale, pen);
        return this;
    }

    /// <summary>
    /// Degrees run clockwise from the right: 20 with a sweep of 140 is the lower part of a circle,
    /// 190 with 160 the upper.
    /// </summary>
    public Fingers Arc(SKColor color, float width, float x, float y, float r, float from, float sweep)
    {
        using var pen = Pen(color, width);
        wall.Canvas.DrawArc(new SKRect((x - r) * Scale, (y - r) * Scale, (x + r) * Scale, (y + r) * Scale), from, sweep, false, pen);
        return this;
    }

    public Fingers Spiral(SKColor color, float width, float x, float y, float r, float turns)
    {
        var points = new float[60];
        for (var i = 0; i < 30; i++)
        {
            // t is 0 at the centre and exactly 1 at the last point, and scales both angle and
            // radius, so the line ends at r after the given turns.
            float t = i / 29f, a = t * turns * MathF.Tau;
            (points[i * 2], points[i * 2 + 1]) = (x + MathF.Cos(a) * r * t, y + MathF.Sin(a) * r * t);
        }
        return Line(color, width, points);
    }

    public Fingers Rays(SKColor color, float width, float x, float y, float from, float to, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / count + 0.2f);
            Line(color, width, x + c * from, y + s * from, x + c * (i % 2 == 0 ? to : to * 0.9f), y + s * (i % 2 == 0 ? to : to * 0.9f));
        }
        return this;
    }

    /// <summary>
    /// A little man on his feet. Angles in degrees: 0 hangs down, 90 points to the right. Each arm and leg has one for its upper and one for its lower half.
    /// </summary>
    public Fingers Man(SKColor color, float x, float y, float height, float lean, (float Upper, float Lower) left, (float Upper, float Lower) right, (float Upper, float Lower) back, (float Upper, float Lower) front, bool bun = false)
    {
        float w = height * 0.08f, limb = height * 0.2f;
        // 0 gives (0, 1), which is down on the wall, 90 gives (1, 0), and 180 points up.
        Vector2 Way(float degrees) => new(MathF.Sin(degrees * MathF.PI / 180), MathF.Cos(degrees * MathF.PI / 180));
        // The leg that reaches lower sets the height of the hip, so that its foot lands on y. Two
        // straight legs give 0.4 of the height; legs of (64, 84) and (88, 62) give only about
        // 0.11, a man almost on the ground.
        var leg = Math.Max(Way(back.Upper).Y + Way(back.Lower).Y, Way(front.Upper).Y + Way(front.Lower).Y) * limb;
        var hip = new Vector2(x, y - leg);
        // Way(-lean) points down along the back, so subtracting it goes up, and a positive lean
        // moves the neck to the right.
        var neck = hip - Way(-lean) * height * 0.34f;
        void Limb(Vector2 from, (float Upper, float Lower) turn, float length)
        {
            var middle = from + Way(turn.Upper) * length;
            var end = middle + Way(turn.Lower) * length;
            Line(color, w, from.X, from.Y, middle.X, middle.Y);
            Line(color, w * 0.9f, middle.X, middle.Y, end.X, end.Y);
        }
        Limb(hip, back, limb);
        Limb(hip, front, limb);
        Limb(neck + Way(-lean) * height * 0.04f, left, limb * 0.85f);
        Limb(neck + Way(-lean) * height * 0.04f, right, limb * 0.85f);
        Line(color, w * 1.7f, neck.X, neck.Y, hip.X, hip.Y);
        Line(color, w * 2.4f, hip.X - w * 0.5f, hip.Y, hip.X + w * 0.5f, hip.Y);
        // The head follows only 0.6 of the lean, so it stays more upright than the body.
        var head = neck - Way(-lean * 0.6f) * height * 0.16f;
        Dot(color, head.X, head.Y, height * 0.12f);
        if (bun) return Dot(color, head.X, head.Y - height * 0.15f, height * 0.06f);
        for (var i = -2; i <= 2; i++)
        {
            // Five strands fan out from 124 to 236 degrees, around straight up, and turn with the
            // lean.
            var hair = Way(180 + i * 28 - lean);
            Line(color, w * 0.45f, head.X + hair.X * height * 0.1f, head.Y + hair.Y * height * 0.1f, head.X + hair.X * height * 0.19f, head.Y + hair.Y * height * 0.19f);
        }
        return this;
    }

    /// <summary>An animal from the side, in two colours of earth. It stands on y with its middle at x.</summary>
    public Fingers Animal(string name, SKColor dark, SKColor light, float x, float y, float width, bool toTheLeft = false, float tilt = 0)
    {
        var file = folders.FilesBelow("models").First(f => f.EndsWith($"/Figures/{name}.glb", StringComparison.Ordinal));
        var oven = new MeshOven { Yaw = 0, Pitch = 0.04f, Outline = 1.6f };
        oven.Add(folders.Full(file), new(file, Matrix4x4.CreateRotationY((toTheLeft ? -68 : 68) * MathF.PI / 180), Vector3.One, [], new Dictionary<string, Vector3>()));
        // The picture is drawn without scaling, so this size and the factor given to Print decide
        // its width on the wall.
        var size = (int)(width * Scale / 2) + 1;
        using var picture = oven.Bake(size, size).Print(2);
        Recolour(picture, dark, light);
        var low = Lowest(picture);
        wall.Canvas.Save();
        // Turns about the point on the ground, so a tilted animal still stands there. Restore ends
        // the turn for later calls.
        wall.Canvas.RotateDegrees(tilt, x * Scale, y * Scale);
        wall.Canvas.DrawBitmap(picture, x * Scale - picture.Width / 2f, y * Scale - low, default(SKSamplingOptions));
        wall.Canvas.Restore();
        return this;
    }

    /// <summary>
    /// Finds the last row with a pixel more than half opaque. Animal puts this row on y, so that
    /// empty space below the feet does not leave it floating. It expects four bytes per pixel,
    /// alpha last, and gives 0 when no row qualifies.
    /// </summary>
    private static unsafe int Lowest(SKBitmap picture)
    {
        var pixels = (byte*)picture.GetPixels();
        for (var y = picture.Height - 1; y > 0; y--)
            for (var x = 0; x < picture.Width; x++)
                if (pixels[(y * picture.Width + x) * 4 + 3] > 128) return y;
        return 0;
    }

    private static unsafe void Recolour(SKBitmap picture, SKColor dark, SKColor light)
    {
        var p = (byte*)picture.GetPixels();
        for (var i = 0; i < picture.Width * picture.Height; i++, p += 4)
        {
            var alpha = p[3] / 255f;
            // Skips empty pixels, since the tone is divided by alpha.
            if (alpha == 0) continue;
            // Few tones, as rubbed on by hand.
            var tone = Math.Clamp((p[0] * 0.3f + p[1] * 0.6f + p[2] * 0.1f) / 255 / alpha * 1.7f - 0.12f, 0, 1);
            // Steps of a quarter count for 0.7 and the smooth tone for 0.3: a tone of 0.6 becomes
            // 0.35 + 0.18 = 0.53.
            tone = MathF.Round(tone * 4) / 4 * 0.7f + tone * 0.3f;
            // The pixels hold colour multiplied by alpha, so the new mix is multiplied as well, or
            // soft edges would turn too bright.
            p[0] = (byte)((dark.Red + (light.Red - dark.Red) * tone) * alpha);
            p[1] = (byte)((dark.Green + (light.Green - dark.Green) * tone) * alpha);
            p[2] = (byte)((dark.Blue + (light.Blue - dark.Blue) * tone) * alpha);
        }
    }

    /// <summary>Paint blown around a hand leaves its shape on the rock.</summary>
    public Fingers Hand(SKColor color, float x, float y, float size, bool blown)
    {
        if (blown)
        {
            using var cloud = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(x * Scale, y * Scale), size * 1.25f * Scale, [Solid(color), Solid(color), color.WithAlpha(0)], [0, 0.55f, 1], SKShaderTileMode.Clamp) };
            wall.Canvas.DrawCircle(x * Scale, y * Scale, size * 1.25f * Scale, cloud);
        }
        using var pen = Pen(color, 0);
        // Clear takes away the paint under the hand, older layers as well as the cloud, so the
        // hand shows as a hole.
        if (blown) pen.BlendMode = SKBlendMode.Clear;
        // Draws one finger between two points given in parts of size around (x, y), in the same
        // blend mode as the palm.
        void Part(float width, params ReadOnlySpan<float> v)
        {
            using var finger = Pen(color, width * size);
            finger.BlendMode = pen.BlendMode;
            wall.Canvas.DrawLine((x + v[0] * size) * Scale, (y + v[1] * size) * Scale, (x + v[2] * size) * Scale, (y + v[3] * size) * Scale, finger);
        }
        wall.Canvas.DrawOval(x * Scale, (y + size * 0.25f) * Scale, size * 0.36f * Scale, size * 0.38f * Scale, pen);
        // The fingers start 0.17 apart and spread to 0.26 at the tips. The last term makes the
        // second the longest, at -0.572, and the fourth the shortest, at -0.428.
        for (var i = 0; i < 4; i++) Part(0.17f, -0.26f + i * 0.17f, 0.1f, -0.4f + i * 0.26f, -0.62f + 0.12f * Math.Abs(i - 1.4f));
        Part(0.19f, 0.24f, 0.34f, 0.62f, 0.02f);
        return this;
    }
}
