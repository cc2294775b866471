/*
 * Computes pictures of particles from formulas, without image files. The first use of Texture runs
 * Draw, which gives each form a cell in a square grid and asks Look for the brightness and cover
 * of each pixel. Most formulas tell how far inside the shape a point lies, and Edge turns that
 * into a smooth border. A form's number alone decides its cell, both in Draw and in AreaOf, so the
 * two must count alike.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shapes that the engine draws by itself, light and dark already in them.</summary>
public enum ParticleForm
{
    Soft,
    Puff,
    Disc,
    Ring,
    Spark,
    Star,
    Heart,
    Leaf,
    Petal,
    Flower,
    Paper,
    Coin,
    Drop,
    Bolt,
    Streak,
    Bubble,
    Butterfly,
    Bird,
}

/// <summary>One small texture with all forms, computed when the first one is shown.</summary>
internal sealed class ParticleForms : WorldSystem
{
    /// <summary>
    /// The grid has 5 * 5 = 25 cells, which is the most forms it can hold.
    /// </summary>
    private const int Columns = 5;
    private const int Cell = 96;
    /// <summary>
    /// In parts of a cell: 1.5 pixels are cut from each side, so that blending between pixels
    /// doesn't reach the next form. Star, number 5, is in column 0 and row 1 and starts at (0.0156
    /// / 5, 1.0156 / 5).
    /// </summary>
    private const float Margin = 1.5f / Cell;

    private Texture? _texture;

    public Texture Texture => _texture ??= Draw();

    /// <summary>Where the form lies in the texture, from 0 to 1.</summary>
    public static Area AreaOf(ParticleForm form) =>
        new((((int)form % Columns) + Margin) / Columns, (((int)form / Columns) + Margin) / Columns, (1 - (2 * Margin)) / Columns, (1 - (2 * Margin)) / Columns);

    public override void Dispose()
    {
        _texture?.Release();
        base.Dispose();
    }

    private static Texture Draw()
    {
        var texture = new Texture(Columns * Cell, Columns * Cell) { Name = "particles" };
        foreach (var form in Enum.GetValues<ParticleForm>())
        {
            for (var i = 0; i < Cell * Cell; i++)
            {
                var (x, y) = (i % Cell, i / Cell);
                // Measured from the middle of the pixel. The factor 0.94 lets the cell reach a
                // little beyond 1, to about 1.06, so a form that fills -1 to 1 keeps almost 3
                // empty pixels around it.
                var point = new Vector2(x + 0.5f, y + 0.5f) / (Cell / 2f * 0.94f) - new Vector2(1 / 0.94f);
                var (light, cover) = Look(form, point);
                texture.SetPixel((((int)form % Columns) * Cell) + x, (((int)form / Columns) * Cell) + y, Color.Of(light, light, light, cover));
            }
        }
        texture.Apply();
        return texture;
    }

    // Brightness and cover at a point between -1 and 1, y upwards.
    private static (float Light, float Cover) Look(ParticleForm form, Vector2 p)
    {
        var r = p.Length();
        // Zero points straight up and grows to the right, since X comes first here; so the star
        // has a tip at the top.
        var angle = MathF.Atan2(p.X, p.Y);
        switch (form)
        {
            case ParticleForm.Soft:
                return (1, MathF.Pow(MathF.Max(0, 1 - (r * r)), 2));
            case ParticleForm.Puff:
                return Puff(p);
            case ParticleForm.Disc:
                return (1, Edge(1 - r));
            case ParticleForm.Ring:
                return (1, Edge(0.08f - MathF.Abs(r - 0.9f)));
            case ParticleForm.Spark:
                // The sum is 1 along a curve that bends inwards between four tips: (1, 0) lies on
                // it, but so does (0.25, 0.25). A round glow is added in the middle.
                var cross = MathF.Sqrt(MathF.Abs(p.X)) + MathF.Sqrt(MathF.Abs(p.Y));
                return (1, Math.Clamp((1 - cross) * 4, 0, 1) + (MathF.Pow(MathF.Max(0, 1 - (r * 1.6f)), 2) * 0.7f));
            case ParticleForm.Star:
                return (0.9f + (0.1f * p.Y), Edge(StarRim(angle) - r));
            case ParticleForm.Heart:
                return Heart(p);
            case ParticleForm.Leaf:
                var half = 0.6f * MathF.Pow(MathF.Max(0, 1 - (p.Y * p.Y)), 0.8f) * (1 - (0.25f * p.Y));
                return (MathF.Abs(p.X) < 0.05f ? 0.72f : p.X < 0 ? 1 : 0.86f, Edge(half - MathF.Abs(p.X)));
            case ParticleForm.Petal:
                return (0.85f + (0.15f * p.Y), Edge((0.62f * MathF.Sqrt(MathF.Max(0, 1 - (p.Y * p.Y))) * (1 + (0.35f * p.Y))) - MathF.Abs(p.X)));
            case ParticleForm.Flower:
                // Over a full turn the cosine passes through 5 half waves, and its absolute value
                // makes each a petal, between 0.62 and 0.98 long.
                var rim = 0.62f + (0.36f * MathF.Abs(MathF.Cos(angle * 2.5f)));
                return (r < 0.26f ? 0.62f : 0.86f + (0.14f * r), Edge(rim - r));
            case ParticleForm.Paper:
                return (0.9f + (0.1f * p.Y), Edge(0.92f - MathF.Max(MathF.Abs(p.X) * 1.5f, MathF.Abs(p.Y))));
            case ParticleForm.Coin:
                var relief = MathF.Abs(r - 0.74f) < 0.05f ? 0.72f : r > 0.74f ? 0.95f : MathF.Abs(p.X) < 0.13f && MathF.Abs(p.Y) < 0.42f ? 0.74f : 0.88f;
                return (relief + (Vector2.Dot(p, new Vector2(-0.5f, 0.6f)) * 0.18f), Edge(0.97f - r));
            case ParticleForm.Drop:
                // Below -0.3 a circle around (0, -0.3), above it a straight taper to a tip at
                // 0.98. Both are 0.648 wide at the seam, the root of 0.42, so change them
                // together.
                var width = p.Y < -0.3f ? MathF.Sqrt(MathF.Max(0, 0.42f - ((p.Y + 0.3f) * (p.Y + 0.3f)))) : 0.648f * MathF.Max(0, (0.98f - p.Y) / 1.28f);
                return (Vector2.Distance(p, new Vector2(-0.2f, -0.25f)) < 0.16f ? 1 : 0.86f, Edge(width - MathF.Abs(p.X)));
            case ParticleForm.Bolt:
                return Bolt(p);
            case ParticleForm.Streak:
                return (1, MathF.Max(0, 1 - MathF.Abs(p.X * 3)) * MathF.Max(0, 1 - (p.Y * p.Y)));
            case ParticleForm.Butterfly:
                return Butterfly(new Vector2(MathF.Abs(p.X), p.Y));
            case ParticleForm.Bird:
                return Bird(new Vector2(MathF.Abs(p.X), p.Y));
            // Bubble has no case of its own and is drawn here: thin in the middle, denser towards
            // the rim, with one bright spot.
            default:
                var gleam = Vector2.Distance(p, new Vector2(-0.38f, 0.4f)) < 0.17f ? 0.9f : 0;
                return (1, MathF.Max(gleam, Edge(1 - r) * (0.16f + (0.6f * MathF.Pow(r, 5)))));
        }
    }

    // Three lumps lit from above, soft at the rim.
    private static (float Light, float Cover) Puff(Vector2 p)
    {
        var cover = 0f;
        var height = 0f;
        foreach (var (x, y, size) in new[] { (0f, -0.08f, 0.8f), (-0.38f, 0.12f, 0.52f), (0.36f, 0.2f, 0.5f), (0.05f, 0.42f, 0.48f) })
        {
            var way = (p - new Vector2(x, y)) / size;
            var inside = 1 - way.LengthSquared();
            if (inside <= 0)
                continue;
            cover = MathF.Max(cover, Math.Clamp(inside * 2.2f, 0, 1));
            // The root is the height of a dome; the second part raises its upper side, which makes
            // it brighter. The highest lump wins, so the lumps overlap without seams.
            height = MathF.Max(height, MathF.Sqrt(inside) + (way.Y * 0.5f));
        }
        return (Math.Clamp(0.76f + (height * 0.2f), 0, 1), cover);
    }

    private static (float Light, float Cover) Heart(Vector2 p)
    {
        Vector2 q = new(MathF.Abs(p.X) * 1.12f, (p.Y * 1.12f) + 0.12f);
        // A circle whose points are pushed up by the root of their distance from the middle line.
        // On that line nothing is pushed, which leaves a notch at about 0.73 above and a tip at
        // about -0.95 below.
        var curve = q.Y - (0.62f * MathF.Sqrt(q.X));
        var inside = 0.94f - MathF.Sqrt((q.X * q.X) + (curve * curve));
        var gleam = Vector2.Distance(p, new Vector2(-0.42f, 0.42f)) < 0.16f ? 0.14f : 0;
        return (Math.Clamp(0.84f + (p.Y * 0.12f) + gleam, 0, 1), Edge(inside));
    }

    // Seen from above; its sides are alike.
    private static (float Light, float Cover) Butterfly(Vector2 p)
    {
        var upper = 0.42f - Vector2.Distance(p, new Vector2(0.5f, 0.4f + (0.35f * (p.X - 0.5f))));
        var lower = 0.33f - Vector2.Distance(p, new Vector2(0.36f, -0.4f));
        var body = 0.075f - MathF.Max(p.X, MathF.Abs(p.Y) - 0.5f);
        // The greater of two depths joins shapes: a point is inside when it is inside either. The
        // depth also tells the dark hem, 0.09 wide, from the rest of the wing.
        var wing = MathF.Max(upper, lower);
        return (body > 0 ? 0.3f : wing < 0.09f ? 0.62f : 1, Edge(MathF.Max(wing, body)));
    }

    private static (float Light, float Cover) Bird(Vector2 p)
    {
        // A band along a falling curve, thinner outwards until it ends at x = 1.
        var wing = (0.2f * MathF.Sqrt(MathF.Max(0, 1 - p.X))) - MathF.Abs(p.Y - 0.2f + (0.42f * p.X * p.X));
        var body = 0.14f * (1 - MathF.Pow(MathF.Abs(p.Y) / 0.62f, 2)) - p.X;
        var tail = MathF.Min(0.2f - MathF.Abs(p.Y + 0.62f), (0.02f + (0.3f * (-p.Y - 0.4f))) - p.X);
        // Beyond x = 1 the wing has no thickness, but on its curve the depth would still be 0,
        // which Edge shows as half covered. The -1 prevents such a trail.
        return (p.X > 0.72f ? 0.55f : body > 0 ? 1 : 0.88f, Edge(MathF.Max(p.X < 1 ? wing : -1, MathF.Max(body, tail))));
    }

    private static float StarRim(float angle)
    {
        const float fifth = MathF.Tau / 5;
        // How far the angle is from the nearest tip: 0 at a tip, 1 halfway to the next. The added
        // fifth is needed because % keeps the sign of a negative angle. At 36 degrees it is 1, and
        // the rim is 0.98 * 0.48 = 0.47.
        var part = MathF.Abs((((angle % fifth) + fifth + (fifth / 2)) % fifth) - (fifth / 2)) / (fifth / 2);
        return 0.98f * (1 - (part * 0.52f));
    }

    private static (float Light, float Cover) Bolt(Vector2 p)
    {
        ReadOnlySpan<Vector2> way = [new(0.1f, 1), new(-0.35f, 0.42f), new(0.2f, 0.3f), new(-0.25f, -0.28f), new(0.22f, -0.36f), new(0, -1)];
        var nearest = 9f;
        for (var i = 0; i + 1 < way.Length; i++)
        {
            var along = way[i + 1] - way[i];
            var t = Math.Clamp(Vector2.Dot(p - way[i], along) / along.LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, Vector2.Distance(p, way[i] + (along * t)));
        }
        // A hard core along the nearest piece and a glow that ends 0.28 away from it. The last
        // factor fades the bolt in from its upper end, y = 1, to full strength at 0.67.
        return (1, (Edge(0.03f - nearest) + (MathF.Pow(MathF.Max(0, 1 - (nearest * 3.6f)), 3) * 0.5f)) * Math.Clamp((1 - p.Y) * 3, 0, 1));
    }

    /// <summary>
    /// Turns a depth, positive inside, into cover: 0 gives 0.5, and 0.01 gives 0.01 * 24 + 0.5 =
    /// 0.74. The change from nothing to full takes about two pixels, which smooths the border.
    /// </summary>
    private static float Edge(float inside) => Math.Clamp((inside * Cell / 4) + 0.5f, 0, 1);
}
