/*
 * Builds the shared shapes of the icons as distance functions: each takes a point p and finds how
 * far it lies from a body, below zero meaning inside. Methods that return a float, such as Turned
 * and Drop, give the form alone; those with a ref Clay add colour, gloss and glow to a running
 * result. That result grows step by step, so the order of calls matters: a pattern is painted
 * right after its body and before the next body. Put sets a whole model into another one. The only
 * state kept is three tables of rock planes.
 */
using System.Numerics;
using static Tuppets.Content.Art.Paint;
using static Tuppets.Content.Art.Solid;

namespace Tuppets.Content.Art;

/// <summary>Pieces that many icons are put together from.</summary>
internal static class Kit
{
    /// <summary>Adds a whole model at another place, in another size and turned in the picture's plane.</summary>
    public static void Put(this ref Clay c, Vector3 p, Model model, Vector3 at, float size, float turn = 0)
    {
        var q = p - at;
        // The model is taken to stay within 1.25 of its own middle; for one that reaches farther
        // this distance would be too great. With size 0.4 the ball has radius 0.5, and the short
        // way is taken beyond 1.0 from the place.
        var far = q.Length() - 1.25f * size;
        // Far off, the distance to a ball around the model will do.
        if (far > 0.5f)
        {
            c.Distance = Math.Min(c.Distance, far);
            return;
        }
        // On a Clay of its own the model can cut and paint without touching what c already holds.
        var part = new Clay { Distance = 1e3f };
        // Dividing the point by size shrinks the model; the distance found in its space must be
        // multiplied by size again to hold in this one.
        model(TurnZ(q, turn) / size, ref part);
        c.Add(part.Distance * size, part.Color, 0, part.Gloss, part.Glow);
    }

    /// <summary>A body turned on the wheel: the outline runs from the foot to the rim, as radius and height.</summary>
    public static float Turned(Vector3 p, ReadOnlySpan<Vector2> outline, float round = 0.04f)
    {
        Span<Vector2> closed = stackalloc Vector2[outline.Length + 2];
        outline.CopyTo(closed);
        // Two points behind the axis close the outline, so that the body is solid across its
        // middle. They take the heights of the last and the first point: an outline that turns in
        // and down at the rim, like Haste's mug with its last point at -0.3, gets its inner floor
        // there. An empty outline throws.
        closed[^2] = new(-0.3f, outline[^1].Y);
        closed[^1] = new(-0.3f, outline[0].Y);
        return Polygon(new(MathF.Sqrt(p.X * p.X + p.Z * p.Z), p.Y), closed) - round;
    }

    public static void Log(Vector3 p, ref Clay c, Vector3 a, Vector3 b, float r, Vector3 bark, Vector3 cut)
    {
        // The ends must differ, since a zero vector has no direction and would turn the result
        // into NaN.
        var axis = Vector3.Normalize(b - a);
        float length = (b - a).Length(), along = Vector3.Dot(p - a, axis), radius = (p - a - axis * along).Length();
        var d = Solid.Log(p, a, b, r, 0.05f);
        if (d > 0.3f) { c.Add(d, bark); return; }
        // Along the axis the factor 9 falls to 1.5, which draws the grain out to six times its
        // width.
        var grain = Noise(p * 9 - axis * along * 7.5f);
        var color = Mix(bark, bark * 0.45f, grain * 0.9f);
        // Only the end faces inside the bark show the cut, with about three rings, as 19 is three
        // times a full turn. The bark alone is roughened.
        if (radius < r - 0.045f && (along < 0.03f || along > length - 0.03f))
            color = Mix(cut, cut * new Vector3(0.78f, 0.62f, 0.42f), (0.5f + 0.5f * MathF.Sin(radius / r * 19 + Noise(p * 4) * 2)) * 0.9f);
        else d -= grain * 0.02f;
        c.Add(d, color, 0, 0.08f);
    }

    public static void Handle(Vector3 p, ref Clay c, float low, float high, float r0, float r1) => Handle(p, ref c, low, high, r0, r1, Wood, WoodLight);

    public static void Handle(Vector3 p, ref Clay c, float low, float high, float r0, float r1, Vector3 dark, Vector3 light) =>
        c.Add(Stick(p, V(0, low), V(0, high), r0, r1), Mix(light, dark, Noise(new Vector3(p.X * 14, p.Y * 3, p.Z * 14))), 0, 0.12f);

    /// <summary>Cord wound around an upright shaft.</summary>
    public static void Lashing(Vector3 p, ref Clay c, Vector3 at, float r, float half, Vector3 color)
    {
        var q = p - at;
        // One ridge is pi / 26, about 0.12, high; the share of X lets the windings run aslant.
        var wave = 0.035f * MathF.Abs(MathF.Sin((q.Y + q.X * 0.25f) * 26));
        c.Add(Math.Max(MathF.Sqrt(q.X * q.X + q.Z * q.Z) - r - wave, Math.Abs(q.Y) - half) * 0.8f, color, 0.02f, 0.1f);
    }

    public static void Leaf(Vector3 p, ref Clay c, Vector3 root, float turn, float size, Vector3 color, float wide = 0.3f)
    {
        var q = TurnZ(p - root, turn) / size;
        // In leaf lengths Y runs from 0 at the root to 1 at the tip, and the tip bends forward by
        // 0.25.
        q.Z -= 0.25f * q.Y * q.Y;
        var w = wide * MathF.Sin(Math.Clamp(q.Y, 0, 1) * MathF.PI * 0.92f + 0.18f);
        var d = Math.Max(Math.Abs(q.X) - w, Math.Max(-q.Y, q.Y - 1));
        c.Add(Slab(d * 0.8f, q.Z, 0.07f, 0.05f) * size, Mix(color, color * 0.55f, 1 - Math.Abs(q.X) * 16), 0, 0.2f);
    }

    public static void Bone(Vector3 p, ref Clay c, Vector3 a, Vector3 b, float r)
    {
        // The knobs lie side by side in the picture's plane. A bone that points straight along Z
        // would have no side and give NaN.
        var side = Vector3.Normalize(Vector3.Cross(Vector3.Normalize(b - a), Vector3.UnitZ)) * r * 0.95f;
        var d = Stick(p, a, b, r, r);
        foreach (var end in new[] { a, b }) d = Math.Min(d, Math.Min(Ball(p, end + side, r * 1.25f), Ball(p, end - side, r * 1.25f)));
        c.Add(d, Paint.Bone, 0.05f, 0.35f);
    }

    /// <summary>A ball that runs out into a point at the top.</summary>
    public static float Drop(Vector3 p, float y, float r, float top) => Stick(p, V(0, y), V(0, top - 0.02f), r, 0.02f) * 0.92f;

    public static void Flame(Vector3 p, ref Clay c)
    {
        var f = p - V(0.1f * MathF.Sin(p.Y * 4.2f), 0);
        c.Add(Drop(f, 0.2f, 0.48f, 1.1f), Mix(Red, Orange, f.Y * 1.2f + 0.2f), 0.02f, 0, 0.75f);
        c.Add(Drop(f - V(0.38f, 0.02f, 0.02f), 0.06f, 0.22f, 0.56f), Orange, 0.04f, 0, 0.75f);
        c.Add(Drop(f - V(-0.38f, 0, 0.04f), 0.06f, 0.23f, 0.68f), Orange, 0.04f, 0, 0.75f);
        c.Add(Drop(f - V(0, -0.04f, 0.24f), 0.14f, 0.32f, 0.74f), Yellow, 0.02f, 0, 0.85f);
        c.Add(Drop(f - V(0, -0.1f, 0.42f), 0.12f, 0.18f, 0.46f), Pale, 0.02f, 0, 1f);
    }

    public static void Eyes(Vector3 q, ref Clay c, float y, float gap, float z, float size = 0.085f)
    {
        foreach (var s in new[] { -1f, 1f })
        {
            c.Add(Egg(q, V(s * gap, y, z), V(size, size * 1.25f, size * 0.6f)), Ink, 0, 0.9f);
            // The highlight is not mirrored, so both eyes catch the light from the same side.
            c.Paint(Ball(q, V(s * gap - size * 0.3f, y + size * 0.5f, z + size * 0.5f), size * 0.36f), White, 0.01f);
        }
    }

    /// <summary>
    /// Made once and shared, because Rocks is asked anew for each point of a picture.
    /// </summary>
    private static readonly Vector4[] BigRock = Rock(3, 17, V(0.72f, 0.62f, 0.6f)), SmallRock = Rock(8, 13, V(0.38f, 0.34f, 0.36f)), TinyRock = Rock(11, 12, V(0.28f, 0.22f, 0.26f));

    /// <summary>Three broken pieces of rock; the paint gives the colour at a place of the stone.</summary>
    public static void Rocks(Vector3 p, ref Clay c, Func<Vector3, Vector3> paint, float gloss = 0.12f, float glow = 0)
    {
        c.Add(Facets(TurnY(p - V(-0.14f, 0.04f, -0.1f), 0.4f), BigRock, 0.03f), paint(p) * (0.75f + 0.35f * Math.Clamp(p.Y + 0.35f, 0, 1)), 0, gloss, glow);
        c.Add(Facets(p - V(0.56f, -0.36f, 0.35f), SmallRock, 0.03f), paint(p) * 0.72f, 0, gloss, glow);
        c.Add(Facets(p - V(-0.42f, -0.46f, 0.55f), TinyRock, 0.03f), paint(p), 0, gloss, glow);
    }

    /// <summary>A loose heap on the ground.</summary>
    public static void Heap(Vector3 p, ref Clay c, Vector3 low, Vector3 high, float rough = 0.1f, float grain = 9)
    {
        float r = MathF.Sqrt(p.X * p.X + p.Z * p.Z), bump = Noise(p * grain);
        // The height above the bell curve overstates the distance on its flanks, hence the 0.55.
        // The peak is at 0.95 - 0.55 = 0.4.
        var d = Math.Max((p.Y + 0.55f - 0.95f * MathF.Exp(-r * r * 2.4f)) * 0.55f, Math.Max(-p.Y - 0.62f, r - 0.98f));
        c.Add(d - bump * rough * 0.6f, Mix(low, high, p.Y * 0.9f + 0.35f + bump * 0.5f), 0, 0.05f);
    }

    /// <summary>Stalks that are bound in the middle and fan out above.</summary>
    public static void Sheaf(Vector3 p, ref Clay c, Vector3 color, Vector3 tie)
    {
        for (var i = -3; i <= 3; i++)
        {
            // The foot stands on the side opposite to the top, so the stalks cross at the tie: for
            // i = 3 X goes from -0.43 over 0.12 to 0.75.
            float lean = i * 0.16f, depth = 0.1f * MathF.Cos(i * 2.1f);
            c.Add(Stick(p, V(-lean * 0.9f, -0.92f, depth), V(lean * 0.25f, -0.12f, depth * 0.6f), 0.075f, 0.07f), color * (0.8f + 0.1f * (i & 1)), 0.02f, 0.1f);
            c.Add(Stick(p, V(lean * 0.25f, -0.12f, depth * 0.6f), Top(i), 0.07f, 0.05f), color * (0.9f + 0.1f * (i & 1)), 0.02f, 0.1f);
        }
        Lashing(p, ref c, V(0, -0.14f), 0.2f, 0.1f, tie);
    }

    /// <summary>Where stalk i of a sheaf ends, from -3 to 3.</summary>
    public static Vector3 Top(int i) => V(i * 0.25f, 0.66f - 0.05f * i * i + 0.1f * (i & 1), 0.16f * MathF.Cos(i * 2.1f));

    /// <summary>A round bowl, full to the brim.</summary>
    public static void Bowl(Vector3 p, ref Clay c, Vector3 clay, Vector3 content, float gloss = 0.5f)
    {
        c.Add(Turned(p, [new(0.34f, -0.62f), new(0.46f, -0.58f), new(0.8f, -0.3f), new(0.92f, 0.06f), new(0.78f, 0.06f)], 0.04f), Mix(clay * 0.7f, clay, p.Y + 1), 0, 0.2f);
        // The zigzag needs a whole number of waves, here 14, to meet itself where the angle jumps
        // from pi to -pi.
        var band = Math.Abs(p.Y + 0.1f + 0.05f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 14)) - 0.03f;
        c.Paint(band, Cream, 0.02f);
        var wave = 0.02f * MathF.Sin(p.X * 9) * MathF.Sin(p.Z * 7);
        c.Add(Egg(p, V(0, 0.04f), V(0.8f, 0.13f, 0.8f)) * 0.8f - wave, content, 0, gloss);
    }

    /// <summary>A full bag of hide, tied below its frill.</summary>
    public static void Sack(Vector3 p, ref Clay c, Vector3 color, Vector3 tie)
    {
        // Body and frill share the same folds, which fade out towards the ground and vanish at
        // -0.6.
        float a = MathF.Atan2(p.Z, p.X), fold = 0.025f * MathF.Sin(a * 9) * Math.Clamp(p.Y + 0.6f, 0, 1);
        c.Add(Egg(p, V(0, -0.3f), V(0.78f, 0.62f, 0.62f)) * 0.9f - fold, Mix(color * 0.72f, color, p.Y * 0.8f + 0.9f), 0, 0.06f);
        c.Add(Turned(p, [new(0.3f, 0.05f), new(0.2f, 0.3f), new(0.4f, 0.62f), new(0.28f, 0.6f)], 0.03f) * 0.8f - fold, color, 0.1f, 0.06f);
        c.Add(Ring(p, V(0, 0.3f), 0.22f, 0.065f), tie, 0.01f, 0.2f);
    }

    /// <summary>A bottle of thick glass with a cork; the liquid shines a little.</summary>
    public static void Flask(Vector3 p, ref Clay c, Vector3 low, Vector3 high, Vector3 tie, ReadOnlySpan<Vector2> outline, float neck = 0.5f, float level = 0.08f)
    {
        // The liquid is no body of its own, only colour and glow of the glass below the level. The
        // bubbles likewise show just where their balls meet the glass.
        var liquid = p.Y < level + 0.03f * MathF.Sin(p.X * 5);
        var bubble = Math.Min(Ball(p, V(-0.2f, -0.25f, 0.5f), 0.09f), Math.Min(Ball(p, V(0.12f, -0.05f, 0.56f), 0.06f), Ball(p, V(0.25f, -0.42f, 0.44f), 0.07f)));
        c.Add(Turned(p, outline, 0.06f), liquid ? bubble < 0 ? Pale : Mix(low, high, p.Y + 0.75f) : Ice, 0, 0.95f, liquid ? 0.2f : 0);
        c.Add(Ring(p, V(0, neck), 0.2f, 0.08f), Ice, 0.03f, 0.9f);
        c.Add(Cone(p, V(0, neck - 0.06f), 0.4f, 0.16f, 0.2f, 0.04f), Mix(WoodLight, Wood, Noise(p * 14)), 0, 0.05f);
        Lashing(p, ref c, V(0, neck - 0.22f), 0.225f, 0.07f, tie);
    }

    /// <summary>A flat outline of the given thickness, seen from the front.</summary>
    public static float Cut(Vector3 p, ReadOnlySpan<Vector2> outline, float half, float round = 0.05f) => Slab(Polygon(new(p.X, p.Y), outline), p.Z, half, round);
}
