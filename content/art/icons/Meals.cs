/*
 * Models dishes and animal feed as icons built from distance shapes: a method takes one sample
 * point and adds shapes with their colours to the Clay passed by ref. The list in All ties a name
 * to such a method, and nothing is kept between calls. Parts are moved or turned by changing the
 * point, not the shape. Math.Max of two distances keeps their overlap, subtracting from a distance
 * swells the shape, and a factor below 1 leaves the surface in place but makes the distance
 * smaller. Order matters, as cuts and painted marks follow the body they belong to.
 */
using System.Numerics;
using static Tuppets.Content.Art.Kit;
using static Tuppets.Content.Art.Materials;
using static Tuppets.Content.Art.Paint;
using static Tuppets.Content.Art.Solid;

namespace Tuppets.Content.Art;

/// <summary>What the kitchens make, for the tribe and for the animals.</summary>
public sealed class Meals : IIcons
{
    /// <summary>
    /// Shared colours, so a change shows in several icons: Clayware serves the two bowls and the
    /// pie dish, Crust the flatbread, honey cake and pie, and Bread those three and the grilled
    /// fish.
    /// </summary>
    private static readonly Vector3 Clayware = Mix(Rust, Tan, 0.35f), Crust = Mix(Rust, Orange, 0.35f), Bread = Mix(Orange, Hide, 0.55f);

    /// <summary>
    /// A read builds the icons anew. The peas step round the soup by 2.4 radians, which keeps six
    /// of them apart: the closest two, first and last, are 0.57 radians from each other, so their
    /// centres lie 0.26 apart against a width of 0.24.
    /// </summary>
    public IEnumerable<Icon> All =>
    [
        Product("berry_mash", (p, ref c) => { Bowl(p, ref c, Clayware, Mix(Violet, Plum, 0.5f)); foreach (var x in new[] { -0.34f, 0.02f, 0.36f }) c.Add(Ball(p, V(x, 0.16f, 0.1f + x * 0.3f), 0.17f), Red, 0.02f, 0.8f); }, 0.2f, 0.45f),
        Product("grilled_fish", GrilledFish, 0.15f, 0.1f),
        Product("roast", SundayRoast, 0.35f, 0.4f),
        Product("skewer", Skewer),
        Product("pea_soup", (p, ref c) => { Bowl(p, ref c, Clayware, Paint.Leaf * 1.1f); for (var i = 0; i < 6; i++) c.Add(Ball(p, V(0.46f * MathF.Sin(i * 2.4f), 0.13f, 0.46f * MathF.Cos(i * 2.4f)), 0.12f), Lime, 0.02f, 0.6f); Spoon(p, ref c); }, 0.2f, 0.45f),
        Product("omelette", Omelette, 0.2f, 0.5f),
        Product("jerky", Jerky, 0.15f, 0.1f),
        Product("smoked_fish", SmokedFish, 0.15f, 0.1f),
        Product("cheese", Cheese, 0.6f, 0.4f),
        Product("flatbread", Flatbread, 0.3f, 0.45f),
        Product("honey_cake", HoneyCake, 0.6f, 0.4f),
        Product("pumpkin_pie", Pie, 0.3f, 0.6f),
        Product("stew", Stew, 0.2f, 0.4f),
        Product("feast", Feast, 0.2f, 0.35f),
        Product("feed_grain", (p, ref c) => { Trough(p, ref c, q => Noise(q * 9) > 0.55f ? Yellow : Rust, 24); Feather(p - V(0.3f, 0.62f, -0.2f), ref c, -0.5f, Coral); }, 0.35f, 0.4f),
        Product("feed_grass", Hay, 0.55f, 0.35f),
        Product("feed_roots", (p, ref c) => { Trough(p, ref c, _ => Paint.Wood, 5); c.Put(p, Crops.Carrot, V(-0.36f, 0.34f, 0.1f), 0.62f, 0.3f); c.Put(p, Crops.Onion, V(0.36f, 0.3f, 0.12f), 0.5f, -0.2f); }, 0.35f, 0.3f),
        Product("feed_meat", (p, ref c) => { Trough(p, ref c, q => Mix(Maroon, Red, Noise(q * 7)), 6); c.Put(p, Roast, V(0.1f, 0.38f, 0.06f), 0.6f); c.Add(Ball(p, V(-0.62f, 0.56f), 0.11f), Lime, 0, 0.8f); c.Add(Ball(p, V(-0.4f, 0.86f), 0.08f), Lime, 0, 0.8f); }, 0.35f, 0.3f),
    ];

    private static void Spoon(Vector3 p, ref Clay c) => c.Add(Stick(p, V(0.2f, 0.05f, 0), V(0.78f, 0.72f, -0.2f), 0.07f, 0.08f), WoodLight, 0.01f, 0.1f);

    /// <summary>
    /// Also the picture of a boost in Rewards, and placed smaller in feed_meat and the feast, so a
    /// change of shape reaches those icons too.
    /// </summary>
    public static void Roast(Vector3 p, ref Clay c)
    {
        // Bone, meat and marks are all laid out along the X axis of this turned point, so they
        // tilt as one.
        var q = TurnZ(p, -0.62f);
        Kit.Bone(q, ref c, V(-0.94f, 0), V(0.94f, 0), 0.115f);
        c.Add(Egg(q, Vector3.Zero, V(0.66f, 0.55f, 0.55f)), Mix(Mix(Maroon, Rust, q.Y * 0.9f + 0.6f), Coral * 0.75f, 0.25f), 0.03f, 0.55f);
        // Three slanted bars, 0.07 wide. The q.Y term leans them: at q.Y 0.4 the middle of a bar
        // has moved 0.088 along X.
        foreach (var x in new[] { -0.26f, 0.02f, 0.3f }) c.Paint(Math.Max(Math.Abs(q.X - x - q.Y * 0.22f) - 0.035f, Math.Abs(q.Y - 0.14f) - 0.26f), Maroon * 0.5f, 0.03f);
    }

    /// <summary>A tied joint, cut open, so that nobody takes it for the sign of food.</summary>
    private static void SundayRoast(Vector3 p, ref Clay c)
    {
        // Z runs over five times faster than X in the noise, which stretches it into wood grain
        // along X.
        c.Add(Egg(p, V(0, -0.56f), V(1.08f, 0.14f, 0.78f)), Mix(Paint.Wood, WoodLight, Noise(V(p.X * 3, p.Y, p.Z * 16))), 0, 0.1f);
        for (var i = 0; i < 5; i++) Kit.Leaf(p, ref c, V(-0.5f + i * 0.25f, -0.44f, 0.3f), 1.5f - i * 0.75f, 0.5f, i % 2 == 0 ? Paint.Leaf : Lime, 0.36f);
        var joint = V(-0.16f, -0.06f, -0.06f);
        Vector3 size = V(0.8f, 0.5f, 0.52f), crust = Mix(Maroon * 0.8f, Mix(Rust, Maroon, 0.2f), p.Y * 0.8f + 0.5f);
        // The plane at x 0.3 slices off the right end of the joint. Meat colour starts at 0.27,
        // slightly before the plane, so the whole cut face gets it. The face is about 0.41 to 0.43
        // in radius, which is why Meat is given 0.42 for the crust.
        c.Add(Math.Max(Egg(p, joint, size), p.X - 0.3f), p.X > 0.27f ? Meat(p - joint, 0.42f) : crust, 0, 0.55f);
        // Strings are thin slices of an egg 0.03 larger than the joint, so they stand out by that
        // much. The last one, at 0.02, stays clear of the cut face.
        foreach (var x in new[] { -0.62f, -0.3f, 0.02f }) c.Add(Math.Max(Math.Abs(p.X - x) - 0.032f, Egg(p, joint, size + new Vector3(0.03f))) * 0.9f, Mix(Hide, Tan, 0.3f), 0.01f, 0.1f);
        // Moved first and turned after, so the slice tilts about its own centre. Its flat sides
        // face along local X, the axis Meat measures from.
        var slice = TurnZ(p - V(0.6f, -0.24f, 0.08f), -0.5f);
        c.Add(Slab(MathF.Sqrt(slice.Y * slice.Y + slice.Z * slice.Z) - 0.38f, slice.X, 0.07f, 0.05f), Meat(slice, 0.34f), 0, 0.5f);
        c.Add(Ball(p, V(-0.66f, -0.34f, 0.46f), 0.15f), Red, 0, 0.7f);
        c.Add(Ball(p, V(-0.4f, -0.38f, 0.6f), 0.12f), Red, 0, 0.7f);
    }

    /// <summary>
    /// Colour by distance from the X axis: the last 0.03 before the crust radius, and all beyond
    /// it, is browned. The var pattern matches every value and only names r. Inside, the meat
    /// darkens outwards, from a factor of 1.05 in the middle to about 0.82 at r 0.39.
    /// </summary>
    private static Vector3 Meat(Vector3 p, float crust) => MathF.Sqrt(p.Y * p.Y + p.Z * p.Z) is var r && r > crust - 0.03f ? Mix(Maroon, Rust, 0.5f) : Mix(Coral, Pink, 0.35f + 0.4f * Noise(p * 5)) * (1.05f - r * 0.6f);

    private static void GrilledFish(Vector3 p, ref Clay c)
    {
        Crops.Fish(p, ref c, Bread, Mix(Rust, Orange, 0.4f), Maroon * 0.7f);
        var q = TurnZ(p, 0.32f);
        // The Z test keeps the grill marks on one face of the fish; without it the bars would run
        // through to the back.
        foreach (var x in new[] { -0.22f, 0.02f, 0.26f }) if (q.Z > 0) c.Paint(Math.Max(Math.Abs(q.X - x) - 0.035f, Math.Abs(q.Y - 0.12f) - 0.22f), Maroon * 0.45f, 0.03f);
        // Only the two ends of the stick are built; the stretch from -0.7 to 0.86 is left to the
        // fish.
        c.Add(Stick(q, V(-1.12f, -0.02f), V(-0.7f, 0), 0.055f, 0.055f), WoodLight);
        c.Add(Stick(q, V(0.86f, 0), V(1.2f, 0), 0.055f, 0.05f), WoodLight);
    }

    private static void Skewer(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, 0.75f);
        c.Add(Stick(q, V(0, -1.1f), V(0, 1.12f), 0.06f, 0.03f), WoodLight, 0, 0.1f);
        for (var i = 0; i < 4; i++)
        {
            // Heights are -0.62, -0.2, 0.22 and 0.64. The second and fourth pieces are meat cubes,
            // the others stalked caps, whose profile is 0.42 tall, just the step between pieces.
            var y = -0.62f + i * 0.42f;
            if (i == 1 || i == 3) { c.Add(Box(TurnY(q - V(0, y), 0.5f), Vector3.Zero, V(0.25f, 0.16f, 0.25f), 0.08f), Mix(Maroon, Coral, q.X * 1.2f + 0.5f), 0, 0.5f); continue; }
            // The points are radius and height. Below the piece's own centre the colour is the
            // pale stalk, above it the brown cap.
            c.Add(Turned(q - V(0, y), [new(0.12f, -0.2f), new(0.13f, 0), new(0.32f, -0.02f), new(0.26f, 0.16f), new(0, 0.22f)], 0.04f), q.Y < y ? Cream : Mix(Rust, Tan, 0.45f), 0, 0.4f);
        }
    }

    private static void Omelette(Vector3 p, ref Clay c)
    {
        c.Add(Egg(p, V(0, -0.3f), V(0.98f, 0.14f, 0.78f)), Mix(Stone, StoneLight, p.Y + 0.8f), 0, 0.15f);
        var flat = MathF.Sqrt(p.X * p.X + MathF.Pow(p.Z - 0.3f, 2)) - 0.74f;
        // The disc is centred at z 0.3 and cut at z 0.36, which leaves little more than its back
        // half: a folded shape with a straight edge. Noise swells it by up to 0.04 per unit of
        // noise.
        c.Add(Math.Max(Slab(flat, p.Y + 0.1f, 0.17f, 0.14f), p.Z - 0.36f) - 0.04f * Noise(p * 3), Mix(Orange, Yellow, 0.55f + Noise(p * 6) * 0.6f - 0.2f), 0.02f, 0.45f);
        for (var i = 0; i < 5; i++) c.Add(Ball(p, V(-0.5f + i * 0.25f, 0.1f, 0.2f - 0.3f * MathF.Abs(MathF.Sin(i * 2f))), 0.055f), i % 2 == 0 ? Paint.Leaf : Red, 0.01f, 0.2f);
        Kit.Leaf(p, ref c, V(0.62f, -0.16f, 0.36f), -0.9f, 0.44f, Paint.Leaf, 0.4f);
    }

    private static void Jerky(Vector3 p, ref Clay c)
    {
        c.Add(Stick(p, V(-0.98f, 0.74f), V(0.98f, 0.82f), 0.075f, 0.07f), WoodLight, 0, 0.1f);
        for (var i = 0; i < 3; i++)
        {
            // The middle strip is longer but also hangs 0.1 lower, so its top is at 0.84 and the
            // others' at 0.76, all near the bar.
            float x = -0.58f + i * 0.58f, length = i == 1 ? 0.88f : 0.7f;
            // The sideways shift depends on height, which bends the strip; i changes the phase so
            // that the three don't sway alike.
            var q = p - V(x + 0.07f * MathF.Sin(p.Y * 4 + i * 2), 0.06f - (i == 1 ? 0.1f : 0));
            var wave = 0.07f * MathF.Sin(q.Y * 7 + i);
            // Bending and the varying width distort the distance, hence the factor 0.8. Passing i
            // as the third noise coordinate gives the strips different streaks.
            c.Add(Box(q - V(0, 0, wave), Vector3.Zero, V(0.21f + 0.03f * MathF.Sin(q.Y * 5), length, 0.09f), 0.07f) * 0.8f, Mix(Maroon, Mix(Rust, Coral, 0.4f), Noise(V(q.X * 9, q.Y * 1.6f, i)) * 1.1f), 0, 0.4f);
            c.Add(Ring(TurnZ(p - V(x, 0.78f), MathF.PI / 2), Vector3.Zero, 0.11f, 0.035f), Hide, 0.01f);
        }
    }

    private static void SmokedFish(Vector3 p, ref Clay c)
    {
        // A local function can't capture a ref parameter, so the Clay is handed in. The inner
        // lambda fixes the colours to fit the shape of a model. Turns slightly past a quarter
        // circle, 1.57, hang the fish almost upright.
        void Hanging(ref Clay c, Vector3 at, float turn) => c.Put(p, (q, ref k) => Crops.Fish(q, ref k, Yellow, Mix(Orange, Rust, 0.35f), Maroon), at, 0.72f, turn);
        Hanging(ref c, V(-0.36f, -0.1f, -0.1f), -1.75f);
        Hanging(ref c, V(0.34f, -0.14f, 0.12f), -2.05f);
        c.Add(Stick(p, V(-0.84f, 0.86f), V(0.84f, 0.86f), 0.075f, 0.07f), WoodLight, 0, 0.1f);
    }

    private static void Cheese(Vector3 p, ref Clay c)
    {
        // cut is positive only where both X and Z exceed 0.02, so the Math.Max below removes one
        // quarter of the wheel. At x 0.4, z 0.4 it is 0.38, outside; at x -0.4 it is -0.42 and the
        // cheese stays.
        float wheel = MathF.Sqrt(p.X * p.X + p.Z * p.Z) - 0.86f, cut = Math.Min(p.X - 0.02f, p.Z - 0.02f);
        var d = Math.Max(Slab(wheel, p.Y + 0.1f, 0.38f, 0.07f), cut);
        // Rind colour covers the outer 0.06 of the rim and the top and bottom skin; the rest, seen
        // on the cut faces, is pale.
        c.Add(d, wheel > -0.06f || Math.Abs(p.Y + 0.1f) > 0.36f ? Mix(Orange, Hide, 0.45f) : Mix(Yellow, Cream, 0.5f), 0, 0.3f);
        // Hole centres lie on the cut planes, x or z 0.02, so that the holes open on the visible
        // faces.
        foreach (var (at, r) in new[] { (V(0.02f, 0, 0.4f), 0.13f), (V(0.02f, -0.22f, 0.68f), 0.09f), (V(0.46f, -0.02f, 0.02f), 0.14f), (V(0.7f, -0.28f, 0.02f), 0.08f), (V(0.24f, -0.3f, 0.02f), 0.09f) }) c.Cut(Ball(p, at, r), Orange, 0.02f);
        c.Add(Box(TurnY(p - V(0.5f, -0.2f, 0.56f), 0.78f), Vector3.Zero, V(0.2f, 0.26f, 0.16f), 0.05f), Mix(Yellow, Cream, 0.5f), 0, 0.3f);
    }

    private static void Flatbread(Vector3 p, ref Clay c)
    {
        for (var i = 0; i < 3; i++)
        {
            var q = p - V(0.05f * MathF.Sin(i * 2.4f), -0.36f + i * 0.26f);
            float r = MathF.Sqrt(q.X * q.X + q.Z * q.Z), bump = Noise(q * 3.4f + V(i, 2));
            // The edge has five waves; a whole number makes them meet where Atan2 jumps from pi to
            // -pi. The cosine domes the loaf, 0.05 up in the middle and 0.04 down at the rim. One
            // noise value both raises and scorches the blisters.
            c.Add(Slab(r - 0.86f + 0.05f * MathF.Sin(MathF.Atan2(q.Z, q.X) * 5 + i), q.Y - 0.05f * MathF.Cos(r * 3), 0.13f, 0.11f) - 0.05f * bump, bump > 0.7f ? Crust * 0.7f : Mix(Bread, Crust, r - 0.35f), 0, 0.08f);
        }
    }

    private static void HoneyCake(Vector3 p, ref Clay c)
    {
        float layer = MathF.Abs(p.Y + 0.3f) < 0.06f || MathF.Abs(p.Y - 0.06f) < 0.05f ? 1 : 0;
        c.Add(Box(p, V(0, -0.12f), V(0.68f, 0.48f, 0.56f), 0.08f), layer > 0 ? Cream : Mix(Crust, Bread, Noise(p * 9)), 0, 0.06f);
        var wave = 0.16f + 0.12f * MathF.Sin(p.X * 7 + p.Z * 5);
        // Half of wave is taken from the centre and added to the half height, so the top stays at
        // 0.48 while the lower edge, 0.24 - wave, drips between 0.2 and -0.04.
        c.Add(Box(p, V(0, 0.36f - wave * 0.5f), V(0.74f, 0.12f + wave * 0.5f, 0.62f), 0.1f) * 0.7f, Mix(Orange, Yellow, p.Y + 0.3f), 0.03f, 0.95f, 0.15f);
        c.Add(Egg(p, V(0, 0.62f), V(0.22f, 0.25f, 0.22f)), Mix(Rust, Tan, 0.4f), 0.03f, 0.4f);
    }

    private static void Pie(Vector3 p, ref Clay c)
    {
        float a = MathF.Atan2(p.Z, p.X), r = MathF.Sqrt(p.X * p.X + p.Z * p.Z);
        c.Add(Turned(p, [new(0.68f, -0.36f), new(0.72f, -0.34f), new(0.86f, 0), new(0.6f, 0)], 0.04f), Clayware, 0, 0.2f);
        c.Add(Egg(p, V(0, -0.02f), V(0.8f, 0.14f, 0.8f)), Mix(Rust, Orange, 0.75f), 0.02f, 0.5f);
        c.Add(Ring(p, V(0, 0.04f), 0.84f, 0.1f) - 0.03f * MathF.Sin(a * 18), Mix(Bread, Crust, 0.35f + 0.3f * MathF.Sin(a * 18)), 0.01f, 0.2f);
        // Distance to the nearest strip in either direction, strips repeating every 0.42. Adding 2
        // keeps the remainder positive on the pie, since % takes the sign of its left side. Strips
        // fall at -0.74, -0.32, 0.1 and 0.52.
        var lattice = Math.Min(Math.Abs((p.X + 2 + 0.21f) % 0.42f - 0.21f), Math.Abs((p.Z + 2 + 0.21f) % 0.42f - 0.21f)) - 0.075f;
        // The strips are cut from an egg slightly higher than the filling, 0.19 against 0.12 in
        // the middle, so they lie on top of it.
        if (r < 0.82f) c.Add(Math.Max(lattice, Egg(p, V(0, 0.02f), V(0.82f, 0.17f, 0.82f))) * 0.8f, Bread, 0.02f, 0.2f);
    }

    private static void Stew(Vector3 p, ref Clay c)
    {
        c.Add(Turned(p, [new(0.5f, -0.72f), new(0.78f, -0.46f), new(0.86f, -0.1f), new(0.74f, 0.16f), new(0.8f, 0.26f), new(0.62f, 0.26f)], 0.05f), Mix(Slate * 0.8f, Stone * 0.8f, p.Y + 0.5f), 0, 0.35f);
        // The broth tops out at 0.37, near the centres of the lumps below, so they look half sunk.
        c.Add(Egg(p, V(0, 0.29f), V(0.72f, 0.08f, 0.72f)), Mix(Rust, Red, 0.35f), 0, 0.6f);
        c.Add(Ball(p, V(-0.3f, 0.36f, 0.2f), 0.17f), Orange, 0.01f, 0.4f);
        c.Add(Box(TurnY(p - V(0.14f, 0.38f, 0.36f), 0.6f), Vector3.Zero, V(0.15f, 0.1f, 0.15f), 0.05f), Coral * 0.7f, 0.01f, 0.4f);
        c.Add(Ball(p, V(-0.04f, 0.38f, -0.2f), 0.13f), Lime, 0.01f, 0.4f);
        Kit.Bone(TurnZ(p - V(0.42f, 0.46f, 0), -0.9f), ref c, V(-0.3f, 0), V(0.3f, 0), 0.07f);
        foreach (var s in new[] { -1f, 1f }) c.Add(Ring(TurnX(p - V(s * 0.9f, -0.02f, 0), MathF.PI / 2), Vector3.Zero, 0.13f, 0.05f), Slate, 0.02f, 0.3f);
    }

    private static void Feast(Vector3 p, ref Clay c)
    {
        var grain = Noise(V(p.X * 3, p.Y, p.Z * 16));
        c.Add(Egg(p, V(0, -0.46f), V(1.05f, 0.13f, 0.72f)), Mix(Paint.Wood, WoodLight, grain), 0, 0.1f);
        c.Put(p, Roast, V(-0.02f, 0.12f, -0.12f), 0.72f, 0.2f);
        for (var i = 0; i < 5; i++) Kit.Leaf(p, ref c, V(-0.6f + i * 0.3f, -0.4f, 0.24f), 1.2f - i * 0.6f, 0.42f, i % 2 == 0 ? Paint.Leaf : Lime, 0.4f);
        c.Add(Ball(p, V(-0.62f, -0.22f, 0.34f), 0.19f), Red, 0, 0.7f);
        c.Add(Ball(p, V(-0.28f, -0.26f, 0.5f), 0.15f), Violet, 0, 0.7f);
        c.Add(Ball(p, V(0.1f, -0.26f, 0.52f), 0.15f), Yellow, 0, 0.7f);
        c.Add(Ball(p, V(0.56f, -0.2f, 0.36f), 0.2f), Orange, 0, 0.6f);
    }

    /// <summary>A hollow log filled with feed.</summary>
    private static void Trough(Vector3 p, ref Clay c, Func<Vector3, Vector3> content, float grain)
    {
        Log(p - V(0, -0.3f), ref c, V(-0.9f, 0), V(0.9f, 0), 0.46f, Paint.Wood, Hide);
        // The hollow comes after the log and before the feed; in another order it would miss the
        // log or carve the feed.
        c.Cut(Box(p, V(0, 0.12f), V(0.76f, 0.34f, 0.34f), 0.1f), Paint.Bark, 0.02f);
        // content gives the colour at the point, and grain sets how fine the lumps are: 24 for
        // seeds, 5 or 6 for coarse feed.
        c.Add(Egg(p, V(0, -0.06f), V(0.78f, 0.24f, 0.36f)) * 0.8f - 0.06f * Noise(p * grain), content(p), 0, 0.15f);
    }

    private static void Hay(Vector3 p, ref Clay c)
    {
        var straw = Noise(V(p.X * 3, p.Y * 18, p.Z * 18));
        // The same noise raises and lightens the straws, so relief and colour agree.
        c.Add(Box(p, Vector3.Zero, V(0.82f, 0.5f, 0.56f), 0.14f) * 0.8f - 0.09f * straw, Mix(Mix(Paint.Leaf, Straw, 0.45f), Mix(Lime, Pale, 0.6f), straw), 0, 0.03f);
        foreach (var x in new[] { -0.36f, 0.36f }) c.Add(Math.Max(Math.Abs(p.X - x) - 0.06f, Box(p, Vector3.Zero, V(0.9f, 0.57f, 0.63f), 0.16f)) * 0.9f, Rust, 0.01f);
        // Tips are spaced 0.36 and feet 0.3, so the stalks fan outwards.
        for (var i = 0; i < 5; i++) c.Add(Stick(p, V(-0.6f + i * 0.3f, 0.4f, 0.2f), V(-0.72f + i * 0.36f, 0.74f, 0.26f), 0.03f, 0.02f), Lime, 0.01f);
        c.Add(Ball(p, V(0.1f, 0.56f, 0.3f), 0.1f), Pink, 0.01f); c.Add(Ball(p, V(-0.2f, 0.54f, 0.42f), 0.08f), White, 0.01f);
    }
}
