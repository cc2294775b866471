/*
 * Models crops, fish and other foods as signed distance shapes. Each drawing method takes one
 * sample point and a Clay, and adds, cuts or paints parts into that Clay by distance and colour.
 * All ties the drawings to their icon names. The class holds no state, so a result follows from
 * the point, the arguments and what the Clay already holds. Order counts inside a method, because
 * a cut or a painted mark works on the parts put in before it. Many methods first turn the point,
 * which tilts the whole object while its parts stay laid out upright.
 */
using System.Numerics;
using static Tuppets.Content.Art.Kit;
using static Tuppets.Content.Art.Materials;
using static Tuppets.Content.Art.Paint;
using static Tuppets.Content.Art.Solid;

namespace Tuppets.Content.Art;

/// <summary>What is picked, grown, fished and milked.</summary>
public sealed class Crops : IIcons
{
    /// <summary>
    /// The list is built anew on each read. Fish goes through a lambda that fixes its three
    /// colours, because it takes more parameters than the other drawings.
    /// </summary>
    public IEnumerable<Icon> All =>
    [
        Product("berries", Berries, 0.1f, 0.1f),
        Product("hazelnut", Hazelnuts, 0.2f, 0.2f),
        Product("fish", (p, ref c) => Fish(p, ref c, Ice, Sky, Navy), 0.15f, 0.1f),
        Product("meat", RawMeat, 0.15f, 0.3f),
        Product("mushroom", Mushrooms, 0.2f, 0.15f),
        Product("peas", Peas, 0.15f, 0.15f),
        Product("egg", Eggs, 0.3f, 0.25f) with { Size = Icon.Large },
        Product("carrot", Carrot, 0.15f, 0.1f),
        Product("honey", Honey, 0.25f, 0.25f),
        Product("milk", Milk, 0.25f, 0.35f),
        Product("emmer", Emmer),
        Product("onion", Onion),
        Product("pumpkin", Pumpkin, 0.2f, 0.3f),
        Product("grapes", Grapes),
        Product("sunflower", Sunflower, 0.1f, 0.05f),
        Product("flax", Flax),
        Product("herbs", Herbs),
        Product("woad", Woad),
    ];

    public static void Berries(Vector3 p, ref Clay c)
    {
        // Shades each berry by height within its own ball, not within the icon. The weight is 0 at
        // 0.6 radii below the centre and reaches 1 at 0.4 radii above it, so the dark tone gathers
        // underneath.
        void Berry(ref Clay c, Vector3 at, float r, Vector3 color) => c.Add(Ball(p, at, r), Mix(color * 0.7f, color, (p.Y - at.Y) / r + 0.6f), 0, 0.75f);
        Berry(ref c, V(-0.54f, 0.02f, -0.05f), 0.31f, Red * 0.85f);
        Berry(ref c, V(0.02f, 0.12f, 0.08f), 0.32f, Red);
        Berry(ref c, V(0.58f, -0.02f, -0.08f), 0.3f, Red * 0.85f);
        Berry(ref c, V(-0.28f, -0.38f, 0.2f), 0.32f, Red);
        Berry(ref c, V(0.32f, -0.42f, 0.14f), 0.3f, Red);
        Berry(ref c, V(0, -0.8f, 0), 0.26f, Red * 0.85f);
        c.Add(Stick(p, V(0.03f, 0.4f, -0.1f), V(0.12f, 0.86f, -0.1f), 0.06f, 0.075f), Forest);
        Kit.Leaf(p, ref c, V(0.02f, 0.44f, 0.12f), 1.15f, 0.86f, Paint.Leaf);
        Kit.Leaf(p, ref c, V(0.08f, 0.44f, 0.1f), -1.0f, 0.8f, Lime * 0.9f);
    }

    private static void Hazelnuts(Vector3 p, ref Clay c)
    {
        void Nut(ref Clay c, Vector3 at, float turn)
        {
            var q = TurnZ(p - at, turn);
            c.Add(Egg(q, V(0, 0), V(0.44f, 0.5f, 0.42f)), Mix(Rust, Tan, Noise(V(q.X * 16, q.Y * 3, q.Z * 16)) * 0.7f + 0.1f), 0, 0.5f);
            // Seven waves around the nut move the rim of the husk by up to 0.07. A whole number of
            // waves lets the two ends of the Atan2 range meet without a step.
            var frill = 0.07f * MathF.Sin(MathF.Atan2(q.Z, q.X) * 7);
            // Max keeps the overlap of a slightly larger egg and the space above 0.28 + frill, so
            // the husk covers the top and its edge runs between 0.21 and 0.35. The factor 0.85
            // shortens the distances but leaves the surface where it is.
            c.Add(Math.Max(Egg(q, V(0, 0.06f), V(0.52f, 0.56f, 0.5f)), -q.Y + 0.28f + frill) * 0.85f, Mix(Paint.Leaf, Mix(Lime, Straw, 0.3f), q.Y + 0.2f), 0.01f, 0.15f);
        }
        Nut(ref c, V(-0.4f, -0.2f, 0.06f), 0.35f);
        Nut(ref c, V(0.42f, -0.22f, 0.02f), -0.4f);
        Kit.Leaf(p, ref c, V(0, 0.24f, -0.05f), 0.45f, 0.6f, Paint.Leaf, 0.38f);
        Kit.Leaf(p, ref c, V(0.04f, 0.24f, -0.05f), -0.75f, 0.56f, Lime * 0.9f, 0.38f);
    }

    public static void Fish(Vector3 p, ref Clay c, Vector3 belly, Vector3 side, Vector3 back)
    {
        var q = TurnZ(p - V(0.02f, 0), 0.32f);
        // The back colour sets in above 0.24 and its weight stops at 0.6, reached at 0.44, so some
        // of the belly and side colours show through up to the top.
        var color = Mix(Mix(belly, side, q.Y * 2.2f + 0.55f), back, Math.Min(0.6f, (q.Y - 0.24f) * 3));
        c.Add(Egg(q, V(-0.12f, 0), V(0.72f, 0.46f, 0.3f)), color, 0, 0.6f);
        c.Add(Kit.Cut(q, [new(0.38f, 0.02f), new(0.98f, 0.5f), new(0.84f, 0.02f), new(0.98f, -0.46f)], 0.14f, 0.11f) - 0.03f, side * 0.85f, 0.09f, 0.4f);
        c.Add(Kit.Cut(q, [new(-0.3f, 0.36f), new(0.02f, 0.76f), new(0.3f, 0.66f), new(0.24f, 0.28f)], 0.1f, 0.08f) - 0.02f, side * 0.7f, 0.06f, 0.4f);
        c.Add(Egg(TurnZ(q - V(0, -0.12f, 0.3f), -0.5f), V(0.12f, 0), V(0.22f, 0.12f, 0.05f)), side * 0.75f, 0.02f, 0.4f);
        // The gill is a ring of radius 0.42 around (-0.72, 0). The box lets through just its right
        // end near x = -0.3; without it the whole circle would be drawn across the head.
        if (q is { X: > -0.5f and < -0.2f, Y: > -0.26f and < 0.26f }) c.Paint(Math.Abs(new Vector2(q.X + 0.72f, q.Y).Length() - 0.42f) - 0.018f, back, 0.02f);
        c.Add(Ball(q, V(-0.52f, 0.12f, 0.2f), 0.115f), White, 0, 0.7f);
        c.Paint(Ball(q, V(-0.57f, 0.12f, 0.31f), 0.07f), Ink, 0.02f);
    }

    private static void RawMeat(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, -0.25f);
        // Subtracting 0.1 grows the outline by that much and rounds its corners. The same value
        // then serves as the measure of how far a point lies from the edge.
        var flat = Polygon(new(q.X, q.Y), [new(-0.8f, 0.1f), new(-0.55f, 0.62f), new(0, 0.72f), new(0.55f, 0.6f), new(0.86f, 0.1f), new(0.66f, -0.42f), new(0.2f, -0.44f), new(-0.1f, -0.72f), new(-0.6f, -0.56f)]) - 0.1f;
        // Folding the noise around 0.5 gives values near 0 along the lines where it crosses 0.5,
        // and those thin lines become the veins.
        var vein = Math.Abs(Noise(q * 2.6f + V(2, 5)) - 0.5f);
        var meat = vein < 0.025f ? Mix(Cream, Coral, 0.4f) : Mix(Red * 0.85f, Coral, Noise(q * 5) * 0.5f);
        // Points less than 0.13 inside the outline take the pale colour, which makes an even rim
        // of fat around the meat and its veins.
        c.Add(Slab(flat, q.Z, 0.26f, 0.13f), flat > -0.13f ? Mix(Cream, Coral, 0.15f) : meat, 0, 0.6f);
        c.Add(Egg(q, V(-0.22f, 0.16f, 0.26f), V(0.2f, 0.17f, 0.07f)), Paint.Bone, 0.01f, 0.3f);
        c.Paint(Ball(q, V(-0.22f, 0.16f, 0.34f), 0.1f), Coral, 0.03f);
    }

    private static void Mushrooms(Vector3 p, ref Clay c)
    {
        void Mushroom(ref Clay c, Vector3 at, float size, float lean)
        {
            var q = TurnZ(p - at, lean) / size;
            // Each mushroom is built in a Clay of its own at unit size. The large starting
            // distance lets the first part win over the empty space.
            var part = new Clay { Distance = 1e3f };
            part.Add(Turned(q, [new(0.24f, -0.7f), new(0.28f, -0.6f), new(0.17f, 0), new(0.15f, 0.2f)], 0.04f), Mix(Hide, Cream, q.Y + 0.8f), 0, 0.1f);
            part.Add(Turned(q, [new(0.2f, 0.04f), new(0.68f, -0.04f), new(0.6f, 0.32f), new(0.3f, 0.56f), new(0, 0.6f)], 0.05f), q.Y < 0.02f ? Tan : Mix(Rust, Mix(Paint.Wood, Tan, 0.4f), q.Y + 0.1f), 0, 0.4f);
            foreach (var s in new[] { V(-0.28f, 0.44f, 0.34f), V(0.22f, 0.34f, 0.5f), V(0.08f, 0.58f, 0.12f) }) part.Paint(Ball(q, s, 0.12f), Hide, 0.03f);
            // Dividing the point by size also stretched the distances, so they are multiplied back
            // before joining the shared Clay. At size 0.55 a local distance of 0.2 becomes 0.11.
            c.Add(part.Distance * size, part.Color, 0.02f, part.Gloss);
        }
        Mushroom(ref c, V(-0.14f, -0.02f, -0.05f), 1, 0.1f);
        Mushroom(ref c, V(0.52f, -0.36f, 0.36f), 0.55f, -0.25f);
    }

    public static void Peas(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, 0.55f);
        // Bends the space instead of the parts: the line q.Y = 0 now lies at 0.1 in the middle and
        // at -0.12 where x is 1 or -1. Pod, peas, stalk and leaf all follow this curve because
        // they are placed in q after it.
        q.Y += 0.22f * q.X * q.X - 0.1f;
        // Half the pod's width, 0.34 in the middle, 0.272 at x = 0.6 and 0 at the tips. The clamp
        // keeps the root from turning into NaN beyond the tips.
        var half = 0.34f * MathF.Sqrt(Math.Clamp(1 - q.X * q.X, 0, 1));
        c.Add(Slab((Math.Max(Math.Abs(q.Y) - half, Math.Abs(q.X) - 0.98f) - 0.04f) * 0.8f, q.Z + 0.12f, 0.12f, 0.08f), Paint.Leaf, 0, 0.3f);
        // The hollow is 0.1 narrower than the pod on each side, which leaves the wall. It has to
        // be cut before the peas are added, or it would cut into them too.
        c.Cut(Slab((Math.Abs(q.Y) - half + 0.1f) * 0.8f, q.Z - 0.1f, 0.14f, 0.06f), Lime, 0.04f);
        // The radius falls with the square of the place: 0.21 in the middle, 0.188 beside it and
        // 0.122 at the ends, so the peas fit the narrowing pod.
        for (var i = -2; i <= 2; i++) c.Add(Ball(q, V(i * 0.31f, 0, 0.06f), 0.21f - 0.022f * i * i), Mix(Paint.Leaf, Lime, q.Y * 2 + 0.7f), 0, 0.7f);
        c.Add(Stick(q, V(0.94f, 0), V(1.1f, 0.1f), 0.05f, 0.045f), Forest * 1.4f, 0.05f);
        Kit.Leaf(q, ref c, V(0.98f, 0.02f), 0.6f, 0.36f, Paint.Leaf);
    }

    private static void Eggs(Vector3 p, ref Clay c)
    {
        void One(ref Clay c, Vector3 at, float turn, Vector3 spot)
        {
            var q = TurnZ(p - at, turn) / 0.78f;
            // The radius depends on height, about 0.79 at the bottom and 0.51 at the top, which
            // turns an even egg shape into one with a blunt and a narrow end.
            var r = 0.64f - 0.16f * q.Y;
            c.Add(Egg(q, V(0, -0.04f), V(r, 0.88f, r)) * 0.7f, Noise(q * 3.1f + V(7, 3, 1)) > 0.62f ? spot : Mix(Hide, Cream, q.Y + 0.6f), 0, 0.55f);
        }
        One(ref c, V(0.34f, 0.08f, -0.3f), -0.3f, Coral);
        One(ref c, V(-0.3f, -0.06f, 0.2f), 0.2f, Teal);
    }

    public static void Carrot(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, -0.62f);
        // Only the positive half of the wave is used. Added to the distance it presses shallow
        // grooves into the root, about 0.29 apart, and the inner sine keeps them from running
        // straight. The colour below darkens by the same value.
        var ring = 0.014f * MathF.Max(0, MathF.Sin(q.Y * 22 + 2 * MathF.Sin(q.X * 5)));
        c.Add(Stick(q, V(0, 0.2f), V(0.02f, -0.98f), 0.34f, 0.03f) * 0.9f + ring, Mix(Rust, Orange, q.Y * 0.5f + 0.9f - ring * 30), 0, 0.4f);
        foreach (var (turn, size) in new[] { (0.5f, 0.6f), (0f, 0.72f), (-0.5f, 0.6f) }) Kit.Leaf(q, ref c, V(turn * -0.14f, 0.44f, 0.06f), turn, size, turn == 0 ? Lime : Paint.Leaf, 0.26f);
    }

    private static void Honey(Vector3 p, ref Clay c)
    {
        // A piece of honeycomb: cells in rows, half of them full.
        var q = TurnZ(p, 0.12f);
        var flat = Polygon(new(q.X, q.Y), [new(-0.78f, -0.3f), new(-0.5f, 0.72f), new(0.35f, 0.8f), new(0.82f, 0.2f), new(0.5f, -0.42f), new(-0.2f, -0.55f)]) - 0.08f;
        const float w = 0.36f;
        // Rows are 0.866 of a cell width apart, and odd rows are shifted by half a cell. In C# -1
        // % 2 is -1, so testing against 0 treats odd rows below the middle correctly as well.
        float row = MathF.Round(q.Y / (w * 0.866f)), x = q.X - (row % 2 == 0 ? 0 : w / 2);
        float cx = x - MathF.Round(x / w) * w, cy = q.Y - row * w * 0.866f;
        // The largest of three folded projections is a hexagon standing on a corner. Its half
        // width is 0.18 - 0.045 = 0.135, so walls of 0.09 remain between cells. For q = (0.2, 0.3)
        // the row is 1, cx is 0.02, cy about -0.012 and the result about -0.115, well inside a
        // cell.
        var cell = Math.Max(Math.Abs(cx), Math.Max(Math.Abs(cx * 0.5f + cy * 0.866f), Math.Abs(cx * 0.5f - cy * 0.866f))) - w * 0.5f + 0.045f;
        c.Add(Slab(flat, q.Z, 0.24f, 0.08f), Mix(Orange, Yellow, q.Y + 0.5f), 0, 0.5f);
        // Cells are cut only where the outline is more than 0.04 away, which leaves a closed rim.
        // The honey comes afterwards, so it flows over the cut cells.
        if (flat < -0.04f) c.Cut(Slab(cell, q.Z - 0.26f, 0.12f, 0.03f), Mix(Rust, Orange, 0.5f), 0.03f);
        c.Add(Egg(q, V(-0.2f, 0.38f, 0.16f), V(0.6f, 0.3f, 0.2f)) * 0.9f, Mix(Orange, Yellow, 0.55f), 0.08f, 0.95f, 0.15f);
        foreach (var (dx, y, r) in new[] { (-0.5f, -0.1f, 0.13f), (-0.06f, -0.72f, 0.17f), (0.24f, -0.02f, 0.11f) }) c.Add(Stick(q, V(dx, 0.3f, 0.22f), V(dx, y, 0.26f), 0.09f, r), Mix(Orange, Yellow, 0.55f), 0.08f, 0.95f, 0.15f);
    }

    private static void Milk(Vector3 p, ref Clay c)
    {
        // The absolute sine of six times the angle gives twelve humps around the pail. They push
        // the wall out and lighten it, so the dark seams lie where the value is 0.
        var plank = MathF.Abs(MathF.Sin(MathF.Atan2(p.Z, p.X) * 6));
        c.Add(Turned(p, [new(0.52f, -0.76f), new(0.56f, -0.74f), new(0.72f, 0.3f), new(0.6f, 0.3f), new(0.52f, -0.3f)], 0.05f) - 0.016f * plank, Mix(Paint.Wood, WoodLight, plank), 0, 0.1f);
        c.Add(Ring(p, V(0, -0.5f), 0.63f, 0.055f), Tan, 0.01f);
        c.Add(Ring(p, V(0, 0.06f), 0.73f, 0.055f), Tan, 0.01f);
        c.Add(Egg(p, V(0, 0.2f), V(0.62f, 0.08f, 0.62f)), White, 0, 0.6f, 0.1f);
        c.Add(Egg(p, V(0.12f, 0.24f, 0.62f), V(0.13f, 0.08f, 0.18f)), White, 0.05f, 0.6f, 0.1f);
        c.Add(Stick(p, V(0.14f, 0.2f, 0.8f), V(0.14f, -0.24f, 0.78f), 0.075f, 0.1f), White, 0.05f, 0.6f, 0.1f);
        // Distance in the front plane to a circle of radius 0.74 around (0, 0.26). Joined with p.Z
        // below, it makes a round tube, and the height test keeps the upper arc as the handle.
        var h = MathF.Sqrt(p.X * p.X + (p.Y - 0.26f) * (p.Y - 0.26f)) - 0.74f;
        if (p.Y > 0.2f) c.Add(MathF.Sqrt(h * h + p.Z * p.Z) - 0.055f, Tan, 0.02f);
    }

    public static void Emmer(Vector3 p, ref Clay c)
    {
        Sheaf(p, ref c, Mix(Straw, Yellow, 0.3f), Red);
        for (var i = -3; i <= 3; i++)
            for (var k = 0; k < 4; k++)
                foreach (var s in new[] { -1f, 1f })
                {
                    // Tilts the ear with its stalk: the turn grows by 0.13 per stalk away from the
                    // middle one. Eight grains, four on each side, are then set along this tilted
                    // axis.
                    var q = TurnZ(p - Top(i), -i * 0.13f);
                    c.Add(Egg(TurnZ(q - V(s * 0.065f, k * 0.11f - 0.2f, 0.04f), -s * 0.4f), Vector3.Zero, V(0.06f, 0.1f, 0.06f)), Mix(Orange, Yellow, 0.3f + k * 0.2f), 0.01f, 0.25f);
                }
    }

    public static void Onion(Vector3 p, ref Clay c)
    {
        float a = MathF.Atan2(p.Z, p.X), line = MathF.Abs(MathF.Sin(a * 7 + p.Y));
        // Min joins the bulb and its neck under one colour, so the stripes run on from one into
        // the other. Adding p.Y to their angle makes them lean slightly.
        c.Add(Math.Min(Egg(p, V(0, -0.22f), V(0.78f, 0.6f, 0.74f)), Stick(p, V(0, 0.1f), V(0, 0.62f), 0.34f, 0.08f)) * 0.9f, Mix(Mix(Rust, Pink, 0.25f), Mix(Orange, Hide, 0.35f), line * 0.8f + p.Y * 0.3f), 0, 0.55f);
        foreach (var (turn, size) in new[] { (0.45f, 0.6f), (-0.05f, 0.66f), (-0.55f, 0.55f) }) Kit.Leaf(p, ref c, V(0, 0.46f, 0.02f), turn, size, turn > 0 ? Lime : Paint.Leaf, 0.16f);
        for (var i = -2; i <= 2; i++) c.Add(Stick(p, V(0, -0.76f), V(i * 0.1f, -0.96f, 0.05f), 0.035f, 0.02f), Hide, 0.02f);
    }

    public static void Pumpkin(Vector3 p, ref Clay c)
    {
        // Nine ribs. The half in 4.5 is harmless at the Atan2 seam, since the sine is 1 on one
        // side and -1 on the other and the absolute value makes them equal.
        float a = MathF.Atan2(p.Z, p.X), rib = MathF.Abs(MathF.Sin(a * 4.5f));
        c.Add(Egg(p, V(0, -0.12f), V(0.9f, 0.66f, 0.86f)) * 0.85f - 0.07f * rib, Mix(Rust, Orange, rib * 0.9f + p.Y * 0.35f + 0.15f), 0, 0.45f);
        c.Add(Stick(p, V(0, 0.36f), V(0.12f, 0.82f, 0.04f), 0.12f, 0.09f), Mix(Forest, Paint.Leaf, 0.6f), 0.06f);
        Kit.Leaf(p, ref c, V(0.08f, 0.52f, 0.16f), -1.1f, 0.62f, Paint.Leaf, 0.42f);
    }

    public static void Grapes(Vector3 p, ref Clay c)
    {
        // Rows of 4, 3, 2 and 1 grapes, centred by (n - 1) / 2: the top row spans x from -0.63 to
        // 0.63 and the last grape hangs at (0, -0.76). The cosine moves them back and forth in
        // depth.
        for (int row = 0, n = 4; row < 4; row++, n--)
            for (var i = 0; i < n; i++)
            {
                var at = V((i - (n - 1) * 0.5f) * 0.42f, 0.26f - row * 0.34f, 0.14f * MathF.Cos(i * 3 + row * 2.2f));
                c.Add(Ball(p, at, 0.25f), Mix(Plum * 1.4f, Violet, (p.Y - at.Y) * 2 + 0.6f), 0, 0.75f);
            }
        c.Add(Stick(p, V(0, 0.4f), V(0.1f, 0.94f), 0.06f, 0.07f), Paint.Wood, 0.02f);
        Kit.Leaf(p, ref c, V(0.04f, 0.56f, 0.16f), 1.1f, 0.7f, Paint.Leaf, 0.42f);
        Kit.Leaf(p, ref c, V(0.06f, 0.58f, 0.14f), -1.2f, 0.56f, Lime, 0.42f);
    }

    public static void Sunflower(Vector3 p, ref Clay c)
    {
        // Angles count from straight up, so sine gives x and cosine gives y. Shifting the point
        // for odd petals sets the orange ones 0.08 behind the yellow ones.
        for (var i = 0; i < 14; i++) Kit.Leaf(p - V(0, 0, i % 2 * -0.08f), ref c, V(MathF.Sin(i * MathF.Tau / 14) * 0.4f, MathF.Cos(i * MathF.Tau / 14) * 0.4f), i * MathF.Tau / 14, 0.58f, i % 2 == 0 ? Yellow : Orange, 0.26f);
        // Two sines that spiral in opposite directions are multiplied, which gives a lattice of
        // bumps like a seed head.
        float r = MathF.Sqrt(p.X * p.X + p.Y * p.Y), a = MathF.Atan2(p.Y, p.X), seeds = MathF.Sin(a * 10 + r * 18) * MathF.Sin(a * 10 - r * 18);
        c.Add(Egg(p, V(0, 0, 0.06f), V(0.5f, 0.5f, 0.2f)) * 0.9f - 0.014f * seeds, Mix(Paint.Bark * 0.6f, Paint.Wood, seeds * 0.5f + 0.3f), 0, 0.1f);
    }

    private static void Flower(Vector3 p, ref Clay c, Vector3 at, float size, Vector3 petal, Vector3 heart)
    {
        for (var i = 0; i < 5; i++)
        {
            // The place of the flower goes into the starting angle, so blossoms side by side are
            // not turned alike.
            var (s, o) = MathF.SinCos(i * MathF.Tau / 5 + at.X * 4);
            c.Add(Egg(p, at + V(s * size * 0.62f, o * size * 0.62f, 0), V(size * 0.5f, size * 0.5f, size * 0.22f)), petal, 0.01f, 0.15f);
        }
        c.Add(Ball(p, at + V(0, 0, size * 0.16f), size * 0.3f), heart, 0, 0.2f);
    }

    public static void Flax(Vector3 p, ref Clay c)
    {
        Sheaf(p, ref c, Mix(Paint.Leaf, Straw, 0.4f), Straw);
        // Stalks -2 and 1 carry no blossom here, which keeps the bunch uneven.
        foreach (var i in new[] { -3, -1, 0, 2, 3 }) Flower(p, ref c, Top(i) + V(0, 0.04f, 0.12f), 0.19f, Sky, Pale);
        Flower(p, ref c, V(0.22f, 0.3f, 0.3f), 0.17f, Ice, Yellow);
    }

    public static void Herbs(Vector3 p, ref Clay c)
    {
        Sheaf(p, ref c, Forest * 1.6f, Red);
        // Each stalk gets a mirrored pair of leaves, turned a further 0.2 per stalk. Scaling
        // Top(i) by 0.8 and lowering it keeps them below the tips.
        for (var i = -3; i <= 3; i++)
            foreach (var s in new[] { -1f, 1f }) Kit.Leaf(p, ref c, Top(i) * 0.8f + V(0, -0.12f, 0.1f), s * 0.8f - i * 0.2f, 0.42f, i % 2 == 0 ? Paint.Leaf : Mix(Teal, Lime, 0.5f), 0.34f);
        foreach (var i in new[] { -2, 0, 2 }) for (var k = 0; k < 3; k++) c.Add(Ball(p, Top(i) + V(0, 0.02f + k * 0.11f, 0.08f), 0.1f - k * 0.018f), Violet, 0.02f, 0.2f);
    }

    public static void Woad(Vector3 p, ref Clay c)
    {
        Sheaf(p, ref c, Paint.Leaf, Sky);
        // Steps of 2.4 radians spread the five balls around each tip without two falling together,
        // and adding i turns the pattern from stalk to stalk.
        for (var i = -3; i <= 3; i++) for (var k = 0; k < 5; k++)
            c.Add(Ball(p, Top(i) + V(0.1f * MathF.Sin(k * 2.4f + i), 0.09f * MathF.Cos(k * 2.4f + i), 0.1f), 0.095f), k % 2 == 0 ? Yellow : Pale, 0.01f, 0.2f);
        foreach (var s in new[] { -1f, 1f }) Kit.Leaf(p, ref c, V(0, -0.2f, 0.22f), s * 1.2f, 0.7f, Mix(Teal, Paint.Leaf, 0.4f), 0.24f);
    }
}
