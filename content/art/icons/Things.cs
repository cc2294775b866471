/*
 * Builds small pictures as distance fields: a model method takes a point p and a clay c, and adds
 * shapes to c as a distance together with a colour and surface values. All pairs a name with such
 * a method and two numbers for the icon. A model usually turns or shifts p into a local frame q
 * first, so its shapes can be written upright and about the origin. Shared helpers such as Handle,
 * Lashing, BoneShape and Eyes add recurring parts to the same c. Marks laid with Paint come after
 * the Add that makes the surface they mark. Rock and gem planes are static, made once and then
 * only read.
 */
using System.Numerics;
using static Tuppets.Content.Art.Paint;
using static Tuppets.Content.Art.Solid;

namespace Tuppets.Content.Art;

/// <summary>Small clay models: goods, tools, faces and menu pictures. Each fits into a ball of radius one.</summary>
public sealed class Things : IIcons
{
    /// <summary>
    /// The list is built anew at each read, so keep the result if it is needed more than once.
    /// </summary>
    public IEnumerable<Icon> All =>
    [
        new("wood", WoodPile, 0.55f, 0.35f),
        new("stone", StonePile, 0.4f, 0.4f),
        new("berries", Berries, 0.1f, 0.1f),
        new("meat", Meat, 0.1f, 0.15f),
        new("fish", Fish, 0.15f, 0.1f),
        new("axe", Axe, 0.25f, 0.1f),
        new("spear", Spear, 0.2f, 0.1f),
        new("clothes", Clothes, 0.2f, 0.12f),
        new("potion", Potion, 0.2f, 0.25f),
        new("gem", Gem, 0.3f, 0.25f),
        new("egg", Egg, 0.3f, 0.25f),
        new("bolt", Bolt, 0.3f, 0.12f),
        new("star", Star, 0.25f, 0.12f),
        new("hammer", Hammer, 0.35f, 0.12f),
        new("tablet", Tablet, 0.35f, 0.12f),
        new("torch", Torch, 0.2f, 0.15f),
        new("villager", (Vector3 p, ref Clay c) => Man(p, ref c), 0.22f, 0.12f),
        new("friends", Friends, 0.1f, 0.1f),
        new("shop", Shop, 0.4f, 0.25f),
        new("gear", Gear, 0.35f, 0.2f),
        new("basket", Basket, 0.3f, 0.35f),
    ];

    /// <summary>
    /// Splits p into its distance along the axis from a and its distance from that axis, which is
    /// enough to tell bark from sawn end. The points a and b must differ, or normalizing their
    /// difference gives NaN.
    /// </summary>
    static void LogPiece(Vector3 p, ref Clay c, Vector3 a, Vector3 b, float r)
    {
        var axis = Vector3.Normalize(b - a);
        float len = (b - a).Length(), along = Vector3.Dot(p - a, axis), radius = (p - a - axis * along).Length();
        float d = Log(p, a, b, r, 0.05f);
        // Far from the log the plain colour will do, so the noise and ring work is left out there.
        if (d > 0.3f) { c.Add(d, Wood); return; }
        // Taking 7.5 of the 9 back along the axis leaves a frequency of 1.5 that way against 9
        // across it, so the grain is stretched six times along the log whichever way it lies.
        float grain = Noise(new Vector3(p.X * 9, p.Y * 9, p.Z * 9) - axis * along * 7.5f);
        var color = Vector3.Lerp(Wood, Bark, grain * 0.9f);
        // The margin of 0.045 leaves a rim of bark around the sawn end. With r = 0.38 the rings
        // cover radii below 0.335, within 0.03 of either end.
        bool face = radius < r - 0.045f && (along < 0.03f || along > len - 0.03f);
        if (face)
        {
            // The sine runs through 19 radians from the centre to r, which is about three rings,
            // and the noise bends them out of perfect circles. Dividing by r keeps that count the
            // same for thick and thin logs.
            float ring = 0.5f + 0.5f * MathF.Sin(radius / r * 19 + Noise(p * 4) * 2);
            color = Vector3.Lerp(Hide, Straw, ring * 0.9f);
        }
        else d -= grain * 0.02f;
        c.Add(d, color, 0, 0.08f);
    }

    static void WoodPile(Vector3 p, ref Clay c)
    {
        LogPiece(p, ref c, V(-0.42f, -0.38f, -0.75f), V(-0.42f, -0.38f, 0.7f), 0.38f);
        LogPiece(p, ref c, V(0.4f, -0.4f, -0.7f), V(0.4f, -0.4f, 0.78f), 0.36f);
        LogPiece(p, ref c, V(-0.02f, 0.28f, -0.72f), V(-0.02f, 0.28f, 0.62f), 0.38f);
    }

    /// <summary>
    /// Made once when the type is set up, because StonePile reads these planes again at each point
    /// it is asked about.
    /// </summary>
    static readonly Vector4[] BigRock = Rock(3, 17, V(0.72f, 0.62f, 0.6f)), SmallRock = Rock(8, 13, V(0.38f, 0.34f, 0.36f)), TinyRock = Rock(11, 12, V(0.28f, 0.22f, 0.26f));

    static void StonePile(Vector3 p, ref Clay c)
    {
        c.Add(Facets(TurnY(p - V(-0.14f, 0.04f, -0.1f), 0.4f), BigRock, 0.03f), Vector3.Lerp(Stone, StoneLight, Math.Clamp(p.Y + 0.35f, 0, 1)), 0, 0.12f);
        c.Add(Facets(p - V(0.56f, -0.36f, 0.35f), SmallRock, 0.03f), Vector3.Lerp(Stone, Slate, 0.25f), 0, 0.12f);
        c.Add(Facets(p - V(-0.42f, -0.46f, 0.55f), TinyRock, 0.03f), StoneLight, 0, 0.12f);
    }

    /// <summary>
    /// Works in leaf units, with the root at y = 0 and the tip at y = 1. Dividing the point by size
    /// shrinks space, so the distance has to be multiplied by size again before it goes into c.
    /// </summary>
    static void LeafShape(Vector3 p, ref Clay c, Vector3 root, float turn, float size, Vector3 color)
    {
        var q = TurnZ(p - root, turn) / size;
        // Bends the leaf along a parabola: the root stays at z = 0 and the tip ends up at z =
        // 0.25.
        q.Z -= 0.25f * q.Y * q.Y;
        // Half the width at height y. It starts at about 0.05, swells to 0.3 near y = 0.48 and
        // falls to about 0.02 at the tip; the added 0.18 keeps the root from closing to nothing.
        float w = 0.3f * MathF.Sin(Math.Clamp(q.Y, 0, 1) * MathF.PI * 0.92f + 0.18f);
        float d = Math.Max(Math.Abs(q.X) - w, Math.Max(-q.Y, q.Y - 1));
        float vein = Math.Clamp(1 - Math.Abs(q.X) * 16, 0, 1);
        c.Add(Slab(d * 0.8f, q.Z, 0.07f, 0.05f) * size, Vector3.Lerp(color, color * 0.55f, vein), 0, 0.2f);
    }

    static void Berries(Vector3 p, ref Clay c)
    {
        // Takes its own ref c because a local function may not capture a ref parameter of the
        // method around it, while p is a plain value and can be captured.
        void Berry(ref Clay c, Vector3 at, float r, Vector3 color)
        {
            // The shade depends on height within the berry: darkest from 0.6 r below the centre
            // downward, full colour from 0.4 r above it.
            c.Add(Ball(p, at, r), Vector3.Lerp(color * 0.75f, color, Math.Clamp((p.Y - at.Y) / r + 0.6f, 0, 1)), 0, 0.75f);
            c.Paint(Ball(p, at + V(0.05f, -r * 0.75f, r * 0.72f), r * 0.17f), Maroon * 0.6f, 0.02f);
        }
        Berry(ref c, V(-0.4f, -0.28f, 0.1f), 0.44f, Red);
        Berry(ref c, V(0.42f, -0.34f, 0.02f), 0.42f, Red);
        Berry(ref c, V(0.03f, 0.1f, -0.18f), 0.43f, Coral * 0.9f);
        c.Add(Stick(p, V(0.03f, 0.4f, -0.1f), V(0.12f, 0.86f, -0.1f), 0.06f, 0.075f), Forest);
        LeafShape(p, ref c, V(0.02f, 0.44f, 0.12f), 1.15f, 0.86f, Leaf);
        LeafShape(p, ref c, V(0.08f, 0.44f, 0.1f), -1.0f, 0.8f, Lime * 0.9f);
    }

    /// <summary>
    /// Sets two knobs at each end, 0.95 r to either side of the axis and 1.25 r in radius, so they
    /// overlap in the middle and leave a notch. The axis must not run along Z, since the cross
    /// product would then be zero and side would become NaN.
    /// </summary>
    static void BoneShape(Vector3 p, ref Clay c, Vector3 a, Vector3 b, float r)
    {
        var axis = Vector3.Normalize(b - a); var side = Vector3.Normalize(Vector3.Cross(axis, Vector3.UnitZ));
        float d = Stick(p, a, b, r, r);
        foreach (var (e, s) in new[] { (a, 1f), (b, 1f) })
            d = Math.Min(d, Math.Min(Ball(p, e + side * r * 0.95f, r * 1.25f), Ball(p, e - side * r * 0.95f, r * 1.25f)));
        c.Add(d, Bone, 0.05f, 0.35f);
    }

    static void Meat(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, -0.62f);
        BoneShape(q, ref c, V(-0.94f, 0, 0), V(0.94f, 0, 0), 0.115f);
        var body = Egg_(q, V(0, 0, 0), V(0.66f, 0.55f, 0.55f));
        var tone = Vector3.Lerp(Maroon, Rust, Math.Clamp(q.Y * 0.9f + 0.6f, 0, 1));
        tone = Vector3.Lerp(tone, Coral * 0.75f, 0.25f);
        c.Add(body, tone, 0.03f, 0.55f);
        // Three slanted stripes from y = -0.12 to 0.4, each 0.07 wide; the q.Y term leans them.
        // They have no limit in z, so they run through the whole depth of the meat.
        foreach (float x in new[] { -0.26f, 0.02f, 0.3f })
            c.Paint(Math.Max(Math.Abs(q.X - x - q.Y * 0.22f) - 0.035f, Math.Abs(q.Y - 0.14f) - 0.26f), Maroon * 0.5f, 0.03f);
    }

    /// <summary>
    /// Inside this class the simple name Egg means the icon method below, which hides the
    /// statically imported shape. This wrapper reaches the shape by its full name.
    /// </summary>
    static float Egg_(Vector3 p, Vector3 c, Vector3 r) => Solid.Egg(p, c, r);

    static void Fish(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p - V(0.02f, 0, 0), 0.32f);
        var color = Vector3.Lerp(Ice, Sky, Math.Clamp(q.Y * 2.2f + 0.55f, 0, 1));
        color = Vector3.Lerp(color, Navy, Math.Clamp((q.Y - 0.24f) * 3, 0, 0.6f));
        c.Add(Egg_(q, V(-0.12f, 0, 0), V(0.72f, 0.46f, 0.3f)), color, 0, 0.6f);
        Span<Vector2> tail = [new(0.38f, 0.02f), new(0.98f, 0.5f), new(0.84f, 0.02f), new(0.98f, -0.46f)];
        c.Add(Slab(Polygon(new(q.X, q.Y), tail) - 0.04f, q.Z, 0.1f, 0.07f), Sky * 0.85f, 0.09f, 0.4f);
        Span<Vector2> fin = [new(-0.3f, 0.36f), new(0.02f, 0.76f), new(0.3f, 0.66f), new(0.24f, 0.28f)];
        c.Add(Slab(Polygon(new(q.X, q.Y), fin) - 0.03f, q.Z, 0.08f, 0.06f), Sky * 0.7f, 0.06f, 0.4f);
        var f = TurnZ(q - V(0.0f, -0.12f, 0.3f), -0.5f);
        c.Add(Egg_(f, V(0.12f, 0, 0), V(0.22f, 0.12f, 0.05f)), Sky * 0.75f, 0.02f, 0.4f);
        // A thin circle of radius 0.42 about x = -0.72. The test on the next line keeps just the
        // arc that crosses the body near x = -0.3 and drops the rest of the circle.
        float gill = Math.Abs((new Vector2(q.X + 0.72f, q.Y)).Length() - 0.42f) - 0.018f;
        if (q.X > -0.5f && q.X < -0.2f && Math.Abs(q.Y) < 0.26f) c.Paint(gill, Navy, 0.02f);
        c.Add(Ball(q, V(-0.52f, 0.12f, 0.2f), 0.115f), White, 0, 0.7f);
        c.Paint(Ball(q, V(-0.57f, 0.12f, 0.31f), 0.07f), Ink, 0.02f);
    }

    /// <summary>
    /// A wrapped cord around an upright axis through at. The wave makes a ridge every pi / 26,
    /// about 0.12, so a half height of 0.18 shows about three turns, and the q.X term slants them.
    /// The wave makes the value climb faster than the true distance, hence the factor 0.8.
    /// </summary>
    static void Lashing(Vector3 p, ref Clay c, Vector3 at, float r, float half, Vector3 color)
    {
        var q = p - at;
        float wave = 0.035f * MathF.Abs(MathF.Sin((q.Y + q.X * 0.25f) * 26));
        float d = Math.Max(MathF.Sqrt(q.X * q.X + q.Z * q.Z) - r - wave, Math.Abs(q.Y) - half);
        c.Add(d * 0.8f, color, 0.02f, 0.1f);
    }

    /// <summary>
    /// The noise changes quickly across the shaft and slowly along y, which draws long fibres.
    /// Callers tilt the point beforehand, since the shaft itself stands on the y axis.
    /// </summary>
    static void Handle(Vector3 p, ref Clay c, float y0, float y1, float r0, float r1)
    {
        float grain = Noise(new Vector3(p.X * 14, p.Y * 3, p.Z * 14));
        c.Add(Stick(p, V(0, y0, 0), V(0, y1, 0), r0, r1), Vector3.Lerp(WoodLight, Wood, grain), 0, 0.12f);
    }

    static void Axe(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, 0.62f);
        Handle(q, ref c, -0.98f, 0.84f, 0.15f, 0.13f);
        Span<Vector2> blade = [new(-0.22f, 0.66f), new(-0.26f, 0.3f), new(0.3f, 0.26f), new(0.68f, -0.02f), new(0.82f, 0.42f), new(0.72f, 0.9f), new(0.3f, 0.7f)];
        // The blade thins toward its cutting edge: 0.2 at the shaft and about 0.04 at x = 0.82.
        // Behind the shaft the Max holds it at 0.2.
        float thin = 0.2f - Math.Max(0, q.X) * 0.2f;
        float d = Slab(Polygon(new(q.X, q.Y), blade) - 0.02f, q.Z, thin, 0.05f) * 0.85f;
        float chip = Noise(TurnZ(q, 0.4f) * 5.5f);
        // Adding to the distance sinks the surface, so spots where the noise passes 0.5 lie 0.018
        // deeper and read as chips.
        c.Add(d + (chip > 0.5f ? 0.018f : 0), Vector3.Lerp(Stone, StoneLight, Math.Clamp(q.X * 1.3f, 0, 1) * 0.8f + chip * 0.2f), 0, 0.25f);
        Lashing(q, ref c, V(0, 0.48f, 0), 0.22f, 0.18f, Straw);
    }

    static void Spear(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, 0.75f);
        Handle(q, ref c, -1.0f, 0.6f, 0.11f, 0.11f);
        Span<Vector2> tip = [new(-0.1f, 0.34f), new(0.1f, 0.34f), new(0.27f, 0.62f), new(0.0f, 1.24f), new(-0.27f, 0.62f)];
        // Thickest on the centre line and falling to both sides, which gives the point a ridge.
        // Off to the side, past |x| = 0.375, the value would turn negative; the floor of 0.03 in
        // the next call prevents that.
        float ridge = 0.15f - Math.Abs(q.X) * 0.4f;
        c.Add(Slab(Polygon(new(q.X, q.Y), tip) - 0.01f, q.Z, Math.Max(ridge, 0.03f), 0.03f) * 0.7f, q.X > 0 ? StoneLight : Stone, 0, 0.3f);
        Lashing(q, ref c, V(0, 0.32f, 0), 0.13f, 0.15f, Red);
        Span<Vector2> feather = [new(0.02f, 0.12f), new(0.36f, -0.1f), new(0.3f, -0.42f), new(0.05f, -0.1f)];
        c.Add(Slab(Polygon(new(q.X, q.Y), feather), q.Z - 0.04f, 0.04f, 0.03f), Teal, 0, 0.1f);
    }

    static void Clothes(Vector3 p, ref Clay c)
    {
        Span<Vector2> cut =
        [
            new(-0.42f, 0.82f), new(-0.16f, 0.86f), new(0.06f, 0.5f), new(0.34f, 0.3f), new(0.5f, 0.22f), new(0.52f, -0.1f), new(0.66f, -0.66f),
            new(0.42f, -0.86f), new(0.24f, -0.7f), new(0.04f, -0.9f), new(-0.18f, -0.72f), new(-0.38f, -0.9f), new(-0.64f, -0.64f), new(-0.5f, -0.05f), new(-0.56f, 0.36f),
        ];
        float puff = 0.2f + 0.05f * MathF.Cos(p.X * 3);
        float spot = Noise(new Vector3(p.X * 3.6f + 4, p.Y * 3.6f, 2));
        var fur = spot > 0.63f ? Bark : Vector3.Lerp(Orange, Rust, 0.35f + 0.3f * Noise(p * 12));
        c.Add(Slab(Polygon(new(p.X, p.Y), cut) - 0.03f, p.Z, puff, 0.13f), fur, 0, 0.08f);
        // The band follows a slight wave about y = -0.14. It is then cut by the outline of the
        // garment, grown by 0.05 instead of 0.03 and 0.04 deeper, so it stands just proud of the
        // fur on all sides.
        float belt = Math.Max(Math.Abs(p.Y + 0.14f + 0.03f * MathF.Sin(p.X * 6)) - 0.07f, Math.Abs(p.X) - 0.58f);
        c.Add(Slab(Math.Max(belt, Polygon(new(p.X, p.Y), cut) - 0.05f), p.Z, puff + 0.04f, 0.05f), Cream * 0.9f, 0.01f);
        c.Add(Ball(p, V(-0.02f, -0.14f, puff + 0.02f), 0.12f), Bone, 0.02f, 0.4f);
    }

    static void Potion(Vector3 p, ref Clay c)
    {
        // Liquid and empty glass are one and the same ball; the height alone picks the colour and
        // the last value given to Add. A bubble likewise adds no shape: it is a colour test at p,
        // so its ball must reach the glass to show.
        bool liquid = p.Y < 0.08f + 0.03f * MathF.Sin(p.X * 5);
        float bubble = Math.Min(Ball(p, V(-0.2f, -0.25f, 0.5f), 0.09f), Math.Min(Ball(p, V(0.12f, -0.05f, 0.56f), 0.06f), Ball(p, V(0.25f, -0.42f, 0.44f), 0.07f)));
        var glass = liquid ? (bubble < 0 ? Pale : Vector3.Lerp(Teal * 0.9f, Lime, Math.Clamp(p.Y + 0.75f, 0, 1))) : Ice;
        c.Add(Ball(p, V(0, -0.28f, 0), 0.62f), glass, 0, 0.95f, liquid ? 0.2f : 0);
        c.Add(Log(p, V(0, 0.1f, 0), V(0, 0.56f, 0), 0.21f, 0.04f), Ice, 0.1f, 0.9f);
        c.Add(Ring(p, V(0, 0.56f, 0), 0.2f, 0.08f), Ice, 0.03f, 0.9f);
        c.Add(Cone(p, V(0, 0.5f, 0), 0.42f, 0.16f, 0.2f, 0.04f), Vector3.Lerp(WoodLight, Wood, Noise(p * 14)), 0, 0.05f);
        Lashing(p, ref c, V(0, 0.3f, 0), 0.225f, 0.07f, Red);
    }

    static readonly Vector4[] GemPlanes = MakeGem();

    /// <summary>
    /// Lists 25 planes as a unit normal and a distance from the centre: the flat top, then an
    /// upper, a lower and an upright one for each of eight directions. The slanted normals are
    /// normalized so that the fourth number stays a true distance; V(c, 0, s) already has length
    /// one.
    /// </summary>
    static Vector4[] MakeGem()
    {
        var list = new List<Vector4> { new(0, 1, 0, 0.42f) };
        for (int i = 0; i < 8; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.PI / 4 + 0.2f);
            list.Add(new Vector4(Vector3.Normalize(V(c, 1.05f, s)), 0.7f));
            list.Add(new Vector4(Vector3.Normalize(V(c, -0.95f, s)), 0.66f));
            list.Add(new Vector4(V(c, 0, s), 0.86f));
        }
        return [.. list];
    }

    static void Gem(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p + V(0, 0.08f, 0), 0.12f);
        float d = Facets(q, GemPlanes, 0.008f);
        var color = Vector3.Lerp(Plum, Violet, Math.Clamp(q.Y + 0.85f, 0, 1));
        // Measures the angle in eighths of a turn, to match the eight directions in MakeGem.
        float a = MathF.Atan2(q.Z, q.X) * 4 / MathF.PI;
        // The 0.2 is the same turn as in MakeGem and must change with it. The half rounds to the
        // nearest direction, and 16 keeps the number positive, as a can be as low as -4. At the
        // angle 0.2 this gives 16, and 16 % 3 = 1, the plain colour; the next direction gives 17
        // and the darker tone.
        float facet = ((int)MathF.Floor(a - 0.2f * 4 / MathF.PI + 0.5f + 16)) % 3;
        color = facet == 0 ? Vector3.Lerp(color, Pink, 0.55f) : facet == 1 ? color : color * 0.72f;
        if (q.Y > 0.4f) color = Vector3.Lerp(Violet, Pink, 0.7f);
        c.Add(d, color, 0, 0.9f, 0.25f);
    }

    static void Egg(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, -0.16f);
        // The radius shrinks with height, from 0.78 at y = -0.88 to about 0.51 at the top, which
        // makes the blunt and the narrow end. As it varies from point to point the result is no
        // exact distance, so it is scaled by 0.9.
        float r = 0.64f - 0.16f * q.Y;
        float d = Egg_(q, V(0, -0.04f, 0), V(r, 0.88f, r)) * 0.9f;
        float spots = Noise(q * 3.1f + V(7, 3, 1));
        c.Add(d, spots > 0.6f ? Teal : Vector3.Lerp(Hide, Cream, Math.Clamp(q.Y + 0.6f, 0, 1)), 0, 0.55f);
    }

    static void Bolt(Vector3 p, ref Clay c)
    {
        Span<Vector2> v = [new(0.16f, 0.95f), new(-0.6f, -0.12f), new(-0.08f, -0.1f), new(-0.28f, -0.95f), new(0.6f, 0.2f), new(0.08f, 0.18f), new(0.46f, 0.95f)];
        c.Add(Slab(Polygon(new(p.X, p.Y), v) - 0.06f, p.Z, 0.24f, 0.1f), Vector3.Lerp(Orange, Yellow, Math.Clamp(p.Y + 0.6f, 0, 1)), 0, 0.5f, 0.25f);
    }

    static void Star(Vector3 p, ref Clay c)
    {
        Span<Vector2> v = stackalloc Vector2[10];
        // Ten corners 36 degrees apart, alternating between the outer radius 0.86 and the inner
        // 0.46. Sine goes to x and cosine to y, so corner 0 is the top one, at (0, 0.82) after the
        // shift of 0.04.
        for (int i = 0; i < 10; i++) { var (s, co) = MathF.SinCos(i * MathF.PI / 5); float r = i % 2 == 0 ? 0.86f : 0.46f; v[i] = new(s * r, co * r - 0.04f); }
        float flat = Polygon(new(p.X, p.Y), v) - 0.08f;
        // The depth grows with the distance inward from the outline, from 0.16 at the rim up to
        // about 0.35, so the star swells toward its middle.
        c.Add(Slab(flat, p.Z, 0.16f + Math.Clamp(-flat, 0, 0.34f) * 0.55f, 0.1f) * 0.85f, Vector3.Lerp(Orange, Yellow, Math.Clamp(p.Y + 0.7f, 0, 1)), 0, 0.5f, 0.15f);
    }

    static readonly Vector4[] HammerRock = Rock(21, 15, V(0.62f, 0.36f, 0.38f), 0.12f);

    static void Hammer(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p - V(0.08f, -0.02f, 0), 0.6f);
        Handle(q, ref c, -1.0f, 0.62f, 0.135f, 0.115f);
        var h = q - V(0, 0.52f, 0);
        float d = Facets(h, HammerRock, 0.03f);
        // Taking the larger distance keeps what lies in both solids: the box trims the rock so
        // that it stays within the straps added below.
        c.Add(Math.Max(d, Box(h, V(0, 0, 0), V(0.6f, 0.33f, 0.34f), 0.06f)), Vector3.Lerp(Stone, StoneLight, Math.Clamp(h.Y * 1.3f + 0.5f, 0, 1)), 0, 0.15f);
        for (int i = -1; i <= 1; i++)
        {
            // Three straps 0.11 wide at steps of 0.13, leaving gaps of 0.02. Their box is 0.04
            // larger each way than the one that trims the head, so they lie on top of the stone.
            float band = Math.Max(Math.Abs(h.X - i * 0.13f) - 0.055f, Box(h, V(0, 0, 0), V(0.66f, 0.37f, 0.38f), 0.16f));
            c.Add(band * 0.9f, i == 0 ? Hide : Straw, 0.01f, 0.1f);
        }
        Lashing(q, ref c, V(0, 0.13f, 0), 0.135f, 0.1f, Straw);
    }

    static void Tablet(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, 0.07f);
        Span<Vector2> v = [new(-0.62f, -0.84f), new(0.56f, -0.8f), new(0.66f, 0.42f), new(0.5f, 0.8f), new(-0.4f, 0.86f), new(-0.64f, 0.6f)];
        float d = Slab(Polygon(new(q.X, q.Y), v) - 0.03f, q.Z, 0.17f, 0.07f);
        var color = Vector3.Lerp(Hide, Cream, Noise(q * 4));
        c.Add(d, color, 0, 0.12f);
        // Marks belong to the front alone, and the distance test spares points away from the slab
        // the work of three rows.
        if (q.Z > 0 && d < 0.05f)
            for (int i = 0; i < 3; i++)
            {
                // The rows sit at y = 0.48, 0.02 and -0.44. A tick is two strokes that share the
                // corner at (-0.34, y - 0.11).
                float y = 0.48f - i * 0.46f;
                float tick = Math.Min(Segment(q, -0.44f, y, -0.34f, y - 0.11f), Segment(q, -0.34f, y - 0.11f, -0.14f, y + 0.13f)) - 0.05f;
                float line = Segment(q, 0.08f, y, 0.42f, y - 0.01f) - 0.045f;
                c.Paint(tick, i < 2 ? Leaf * 0.85f : Tan, 0.02f);
                c.Paint(line, Wood, 0.02f);
            }
    }

    /// <summary>
    /// Distance in the xy plane to the stretch from a to b: the projection is clamped to 0..1, so
    /// points past an end measure to that end. The two ends must differ, or the division by zero
    /// length gives NaN.
    /// </summary>
    static float Segment(Vector3 p, float ax, float ay, float bx, float by)
    {
        var a = new Vector2(ax, ay); var ba = new Vector2(bx, by) - a; var pa = new Vector2(p.X, p.Y) - a;
        return (pa - ba * Math.Clamp(Vector2.Dot(pa, ba) / ba.LengthSquared(), 0, 1)).Length();
    }

    static void Torch(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, 0.12f);
        Handle(q, ref c, -0.92f, -0.1f, 0.14f, 0.18f);
        c.Add(Cone(q, V(0, -0.24f, 0), 0.34f, 0.16f, 0.3f, 0.05f), Bark, 0.02f);
        Lashing(q, ref c, V(0, -0.18f, 0), 0.22f, 0.08f, Straw);
        float sway = 0.1f * MathF.Sin(q.Y * 4.2f);
        // Shifts the point sideways by an amount that depends on height, which makes the flames
        // wind. The tongues all start from f, so they sway together.
        var f = q - V(sway, 0, 0);
        float flame = Drop(f, 0.2f, 0.48f, 1.1f);
        c.Add(flame, Vector3.Lerp(Red, Orange, Math.Clamp(f.Y * 1.2f + 0.2f, 0, 1)), 0.02f, 0, 0.75f);
        c.Add(Drop(f - V(0.38f, 0.02f, 0.02f), 0.06f, 0.22f, 0.56f), Orange, 0.04f, 0, 0.75f);
        c.Add(Drop(f - V(-0.38f, 0, 0.04f), 0.06f, 0.23f, 0.68f), Orange, 0.04f, 0, 0.75f);
        // The inner flames are smaller but set further forward. The large one reaches z = 0.48,
        // this one 0.56 and the pale one 0.6, so each shows in front of the last.
        c.Add(Drop(f - V(0, -0.04f, 0.24f), 0.14f, 0.32f, 0.74f), Yellow, 0.02f, 0, 0.85f);
        c.Add(Drop(f - V(0, -0.1f, 0.42f), 0.12f, 0.18f, 0.46f), Pale, 0.02f, 0, 1f);
    }

    /// <summary>A ball at height y that runs out into a point at the top.</summary>
    static float Drop(Vector3 p, float y, float r, float top) => Stick(p, V(0, y, 0), V(0, top - 0.02f, 0), r, 0.02f) * 0.92f;

    static void Eyes(Vector3 q, ref Clay c, float y, float gap, float z, float size = 0.085f)
    {
        foreach (float s in new[] { -1f, 1f })
        {
            c.Add(Egg_(q, V(s * gap, y, z), V(size, size * 1.25f, size * 0.6f)), Ink, 0, 0.9f);
            // The shift to the left is not multiplied by s, so both eyes catch the light on the
            // same side.
            c.Paint(Ball(q, V(s * gap - size * 0.3f, y + size * 0.5f, z + size * 0.5f), size * 0.36f), White, 0.01f);
        }
    }

    static void Man(Vector3 p, ref Clay c)
    {
        var q = p - V(0, -0.05f, 0);
        c.Add(Egg_(q, V(0, 0, 0), V(0.62f, 0.66f, 0.56f)), Skin, 0, 0.15f);
        c.Add(Ball(q, V(-0.62f, 0.02f, 0), 0.15f), Skin * 0.92f, 0.04f, 0.1f);
        c.Add(Ball(q, V(0.62f, 0.02f, 0), 0.15f), Skin * 0.92f, 0.04f, 0.1f);
        var hair = Bark * 1.15f;
        float mess = 0.07f * Noise(q * 6);
        // Keeps the part of the egg above a wavy hairline. The line rises toward the front:
        // without the wave it lies at y = 0.31 for z = 0.5 and at 0.09 for z = -0.5. Subtracting
        // the noise makes the hair bulge unevenly.
        float cap = Math.Max(Egg_(q, V(0, 0.16f, -0.08f), V(0.74f, 0.68f, 0.66f)), -(q.Y - 0.2f - q.Z * 0.22f + 0.05f * MathF.Sin(q.X * 11))) - mess;
        c.Add(cap * 0.85f, hair, 0.02f, 0.15f);
        // Keeps what lies below a curve that climbs to the sides, from y = -0.18 in the middle to
        // about -0.06 at x = 0.5 before the wave, so the beard runs up to the ears.
        float beard = Math.Max(Egg_(q, V(0, -0.34f, 0.04f), V(0.62f, 0.6f, 0.56f)), q.Y + 0.18f - 0.5f * q.X * q.X - 0.05f * MathF.Sin(q.X * 12)) - mess * 0.8f;
        c.Add(beard * 0.85f, hair, 0.02f, 0.15f);
        c.Add(Egg_(q, V(0, -0.36f, 0.6f), V(0.2f, 0.1f, 0.06f)), Maroon * 0.8f, 0.02f, 0.1f);
        c.Add(Box(q, V(0, -0.31f, 0.63f), V(0.14f, 0.035f, 0.035f), 0.02f), White, 0, 0.3f);
        c.Add(Egg_(q, V(0, -0.08f, 0.6f), V(0.16f, 0.15f, 0.14f)), Skin * 1.02f + V(0.03f, 0, 0), 0.04f, 0.25f);
        Eyes(q, ref c, 0.11f, 0.23f, 0.53f);
        foreach (float s in new[] { -1f, 1f })
            c.Add(Stick(q, V(s * 0.13f, 0.34f, 0.54f), V(s * 0.36f, 0.29f, 0.46f), 0.05f, 0.042f), hair * 0.8f, 0.01f);
        BoneShape(TurnZ(q - V(0, 0.86f, 0.12f), 0.14f), ref c, V(-0.42f, 0, 0), V(0.42f, 0, 0), 0.085f);
    }

    static void Woman(Vector3 p, ref Clay c)
    {
        var q = p;
        c.Add(Egg_(q, V(0, 0, 0), V(0.58f, 0.6f, 0.54f)), SkinLight, 0, 0.15f);
        var hair = Vector3.Lerp(Orange, Rust, 0.45f);
        float mess = 0.04f * Noise(V(q.X * 8, q.Y * 3, q.Z * 8));
        // The term in q.X slants the hairline: at z = 0 it is at y = 0.36 for x = -0.4 and at 0.08
        // for x = 0.4, which sweeps the hair to one side.
        float cap = Math.Max(Egg_(q, V(0, 0.1f, -0.08f), V(0.72f, 0.7f, 0.66f)), -(q.Y - 0.22f - q.Z * 0.1f + 0.35f * q.X)) - mess;
        float back = Math.Max(Egg_(q, V(0, -0.1f, -0.22f), V(0.74f, 0.84f, 0.5f)), q.Z - 0.1f) - mess;
        c.Add(Math.Min(cap, back) * 0.85f, hair, 0.03f, 0.3f);
        c.Add(Ball(q, V(0.1f, 0.86f, -0.1f), 0.24f) - mess, hair, 0.05f, 0.3f);
        c.Add(Ring(q, V(0.08f, 0.7f, -0.1f), 0.14f, 0.05f), Teal, 0.01f);
        c.Add(Egg_(q, V(0, -0.1f, 0.54f), V(0.08f, 0.07f, 0.07f)), SkinLight, 0.03f, 0.2f);
        Eyes(q, ref c, 0.05f, 0.22f, 0.48f, 0.09f);
        c.Add(Egg_(q, V(0, -0.3f, 0.46f), V(0.13f, 0.05f, 0.06f)), Red * 0.9f, 0.01f, 0.3f);
        foreach (float s in new[] { -1f, 1f }) c.Paint(Ball(q, V(s * 0.35f, -0.14f, 0.42f), 0.1f), Coral, 0.08f);
    }

    static void Friends(Vector3 p, ref Clay c)
    {
        Man((p - V(-0.38f, 0.14f, -0.4f)) / 0.66f, ref c);
        // The point was divided by 0.66, so the distance must be scaled back. This touches the
        // whole of c, which is why Man comes first and c must hold no other shape yet.
        c.Distance *= 0.66f;
        // The second figure has another scale, so she gets her own clay, starting far away at
        // 1000. Her distance is scaled there and merged into c without disturbing the first
        // figure.
        var w = new Clay { Distance = 1e3f };
        Woman((p - V(0.38f, -0.2f, 0.3f)) / 0.7f, ref w);
        c.Add(w.Distance * 0.7f, w.Color, 0, w.Gloss);
    }

    static void Shop(Vector3 p, ref Clay c)
    {
        foreach (float x in new[] { -0.68f, 0.68f }) c.Add(Log(p, V(x, -0.86f, 0.42f), V(x, 0.3f, 0.42f), 0.075f, 0.03f), Wood, 0, 0.08f);
        c.Add(Box(p, V(0, -0.52f, 0.2f), V(0.74f, 0.36f, 0.34f), 0.05f), Vector3.Lerp(WoodLight, Wood, Noise(V(p.X * 2.5f, p.Y * 14, p.Z * 3))), 0, 0.08f);
        c.Add(Box(p, V(0, -0.17f, 0.26f), V(0.82f, 0.06f, 0.42f), 0.04f), Straw, 0, 0.12f);
        float stripe = MathF.Sin((p.X + 0.02f) * 9.4f);
        // Lowers the roof as z grows, from 0.5 at z = 0.1 to about 0.19 at z = 0.84, so a level
        // box becomes a sloping awning.
        float slope = 0.5f - (p.Z - 0.1f) * 0.42f;
        float scallop = 0.06f * MathF.Abs(MathF.Sin((p.X + 0.02f) * 4.7f));
        var r = p - V(0, slope, 0.1f);
        float roof = Box(r, V(0, 0.08f, 0.12f), V(0.94f, 0.1f, 0.66f), 0.07f);
        // The centre drops by 0.9 of the scallop while the half height grows by all of it. At the
        // full 0.06 the lower edge falls from 0.07 to about -0.04, but the upper edge hardly
        // moves. The scallop has half the frequency of the stripes, so one scallop spans a red and
        // a cream stripe.
        float lip = Box(p, V(0, 0.24f - scallop * 0.9f, 0.84f), V(0.94f, 0.17f + scallop, 0.07f), 0.05f);
        c.Add(Math.Min(roof, lip) * 0.85f, stripe > 0 ? Red : Cream, 0.02f, 0.15f);
        c.Add(Ball(p, V(-0.38f, 0.0f, 0.34f), 0.17f), Red, 0, 0.6f);
        c.Add(Ball(p, V(-0.1f, -0.01f, 0.42f), 0.15f), Orange, 0, 0.6f);
        c.Add(Egg_(p, V(0.32f, 0.03f, 0.34f), V(0.16f, 0.21f, 0.16f)), Ice, 0, 0.6f);
    }

    static void Gear(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, 0.15f);
        float a = MathF.Atan2(q.Y, q.X), r = MathF.Sqrt(q.X * q.X + q.Y * q.Y);
        // Eight teeth, as the cosine repeats eight times around. Multiplying by 2.2 and clamping
        // flattens the wave, so tips stay at radius 0.92 and gaps at 0.68 with short flanks
        // between them.
        float tooth = Math.Clamp(MathF.Cos(a * 8) * 2.2f, -1, 1);
        // The second term is positive inside radius 0.26, and the Max therefore cuts the hole in
        // the middle.
        float flat = Math.Max((r - 0.8f - 0.12f * tooth) * 0.75f, 0.26f - r);
        float chip = Noise(q * 5);
        c.Add(Slab(flat, q.Z, 0.24f, 0.06f) * 0.85f + (chip > 0.62f ? 0.012f : 0), Vector3.Lerp(Stone, StoneLight, Math.Clamp(q.Y * 0.6f + 0.55f, 0, 1)), 0, 0.15f);
        c.Add(MathF.Sqrt((r - 0.44f) * (r - 0.44f) + (q.Z - 0.24f) * (q.Z - 0.24f)) - 0.07f, StoneLight, 0.04f, 0.15f);
    }

    static void Basket(Vector3 p, ref Clay c)
    {
        float a = MathF.Atan2(p.Z, p.X);
        // Rows are 0.125 high, and every other one is shifted by half a wave, so strands pass over
        // and under in turn. The second sine is zero where rows meet, which hides the jump in
        // phase. Adding 2 keeps the row number from going negative for p.Y down to -2, and the
        // whole number 16 lets the pattern close around the basket.
        float weave = MathF.Sin(a * 16 + (MathF.Floor((p.Y + 2) * 8) % 2) * MathF.PI) * MathF.Abs(MathF.Sin((p.Y + 2) * 8 * MathF.PI));
        float wall = Cone(p, V(0, -0.82f, 0), 0.84f, 0.56f, 0.78f, 0.08f);
        c.Add(wall * 0.8f - weave * 0.015f, Vector3.Lerp(Straw, Wood, 0.35f - weave * 0.3f), 0, 0.1f);
        c.Add(Ring(p, V(0, 0.02f, 0), 0.76f, 0.09f), WoodLight, 0.02f, 0.12f);
        float h = MathF.Sqrt(p.X * p.X + (p.Y - 0.02f) * (p.Y - 0.02f)) - 0.74f;
        // Half a hoop of radius 0.74: the height test drops the lower half, which would otherwise
        // run through the basket.
        if (p.Y > 0) c.Add(MathF.Sqrt(h * h + p.Z * p.Z) - 0.07f, WoodLight, 0.02f, 0.12f);
        // Gem is reused at 0.4 of its size. Its own clay lets the distance be scaled back without
        // shrinking the basket already in c.
        var g = new Clay { Distance = 1e3f };
        Gem((p - V(0.28f, 0.22f, 0.24f)) / 0.4f, ref g);
        c.Add(g.Distance * 0.4f, g.Color, 0, 0.9f, 0.2f);
        c.Add(Ball(p, V(-0.34f, 0.12f, 0.2f), 0.24f), Red, 0, 0.7f);
        c.Add(Ball(p, V(-0.02f, 0.14f, 0.48f), 0.17f), Red, 0, 0.7f);
        c.Add(Egg_(p, V(-0.06f, 0.3f, -0.14f), V(0.25f, 0.33f, 0.25f)), Cream, 0, 0.5f);
    }
}
