/*
 * Models tools and weapons as distance fields: a method gets a point p and adds coloured shapes to
 * the clay c. Methods with colour parameters serve several products, and the lambdas in All fix
 * the colours for each one. Most models turn p into a frame q where the shaft stands on the y
 * axis, and parts that must hang straight down are measured from p instead. Spear, Plume and
 * PoisonedSpear each make the same turn of 0.75 for themselves, so that angle has to change in all
 * of them together.
 */
using System.Numerics;
using static Tuppets.Content.Art.Kit;
using static Tuppets.Content.Art.Materials;
using static Tuppets.Content.Art.Paint;
using static Tuppets.Content.Art.Solid;

namespace Tuppets.Content.Art;

/// <summary>Tools and weapons: a few shapes in the colours of what they are made of.</summary>
public sealed class Tools : IIcons
{
    private static readonly Vector3 Copper = Mix(Rust, Coral, 0.5f) * 1.15f, Marble = Mix(White, StoneLight, 0.15f), Glass = Mix(Ink, Plum, 0.35f);

    /// <summary>
    /// Lambdas that call Spear and then Plume build one picture from two steps: both add to the
    /// same c, so the feather joins the spear already there.
    /// </summary>
    public IEnumerable<Icon> All =>
    [
        Product("biface", Biface, 0.3f, 0.2f),
        Product("stone_axe", (p, ref c) => Axe(p, ref c, Stone, StoneLight, Straw), 0.25f, 0.1f),
        Product("marble_axe", (p, ref c) => Axe(p, ref c, Marble * 0.8f, White, Sky), 0.25f, 0.1f),
        Product("stone_hammer", (p, ref c) => Hammer(p, ref c, Stone, StoneLight, Straw), 0.35f, 0.12f),
        Product("marble_hammer", (p, ref c) => Hammer(p, ref c, Marble * 0.8f, White, Sky), 0.35f, 0.12f),
        Product("wooden_shovel", Shovel),
        Product("knife_stone", (p, ref c) => Knife(p, ref c, Stone, StoneLight, WoodLight)),
        Product("knife_obsidian", (p, ref c) => Knife(p, ref c, Glass * 0.8f, Mix(Glass, Stone, 0.35f), Paint.Bone)),
        Product("fishing_rod", (p, ref c) => Rod(p, ref c, WoodLight, Paint.Wood, Stone)),
        Product("golden_fishing_rod", (p, ref c) => Rod(p, ref c, Yellow, Orange, Red)),
        Product("spear", (p, ref c) => { Spear(p, ref c, Stone, StoneLight, Red); Plume(p, ref c, Teal); }),
        Product("spear_hardened", (p, ref c) => Spear(p, ref c, Ink * 1.4f, Mix(Ink, Rust, 0.35f), Straw, slim: true)),
        Product("spear_bone", (p, ref c) => { Spear(p, ref c, Paint.Bone * 0.8f, White, Rust); Plume(p, ref c, Cream); }),
        Product("poisoned_spear", PoisonedSpear),
        Product("god_spear", GodSpear),
        Product("spear_thrower", Thrower),
        Product("slingshot", Slingshot),
        Product("bow_bone", (p, ref c) => Bow(p, ref c, Paint.Bone, Rust)),
        Product("bow_copper", (p, ref c) => Bow(p, ref c, Copper, Teal)),
    ];

    private static void Biface(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, 0.45f);
        var flat = Polygon(new(q.X, q.Y), [new(0, 1), new(0.24f, 0.62f), new(0.46f, 0.14f), new(0.54f, -0.32f), new(0.34f, -0.74f), new(0, -0.88f), new(-0.36f, -0.72f), new(-0.52f, -0.28f), new(-0.44f, 0.16f), new(-0.26f, 0.6f)]) - 0.03f;
        // Each strike left a flat scar that runs from the edge to the ridge.
        float along = (q.Y + 0.2f * Math.Abs(q.X) + 2) * 3.1f + (q.X > 0 ? 0.5f : 0), scar = along - MathF.Floor(along), light = Noise(new Vector3(MathF.Floor(along) * 2.7f, q.X > 0 ? 5 : 9, 1));
        // The root makes the stone rise steeply from a thin rim of 0.06 and level off inward, and
        // the factor 0.55 makes up for that steepness. The scar value runs from 0 to 1 within a
        // flake and then drops back, which leaves a step of 0.05. At x = 0, y = 0, along is 6.2:
        // flake 6, scar 0.2. The tone comes from the flake number and the side, so it is even
        // across a flake.
        c.Add(Slab(flat, q.Z, 0.06f + 0.34f * MathF.Sqrt(Math.Clamp(-flat, 0, 1)) - 0.05f * scar, 0.04f) * 0.55f, Mix(Stone * 0.7f, StoneLight, light * 0.9f + 0.3f - scar * 0.35f), 0, 0.4f);
    }

    public static void Axe(Vector3 p, ref Clay c, Vector3 dark, Vector3 light, Vector3 tie)
    {
        var q = TurnZ(p, 0.62f);
        Handle(q, ref c, -0.98f, 0.84f, 0.15f, 0.13f);
        var chip = Noise(TurnZ(q, 0.4f) * 5.5f);
        // The whole head is swelled by 0.015, and chipped spots get 0.018 back, so they end 0.003
        // below the plain outline. Depth falls from 0.2 at the shaft to about 0.04 at the cutting
        // edge.
        c.Add(Kit.Cut(q, [new(-0.22f, 0.66f), new(-0.26f, 0.3f), new(0.3f, 0.26f), new(0.68f, -0.02f), new(0.82f, 0.42f), new(0.72f, 0.9f), new(0.3f, 0.7f)], 0.2f - Math.Max(0, q.X) * 0.2f) * 0.85f - 0.015f + (chip > 0.5f ? 0.018f : 0), Mix(dark, light, Math.Min(1, q.X * 1.3f) * 0.8f + chip * 0.2f), 0, 0.25f);
        Lashing(q, ref c, V(0, 0.48f), 0.22f, 0.18f, tie);
    }

    /// <summary>
    /// Made once and shared by the stone and the marble hammer, which differ in colour alone.
    /// </summary>
    private static readonly Vector4[] Head = Rock(21, 15, V(0.62f, 0.36f, 0.38f), 0.12f);

    public static void Hammer(Vector3 p, ref Clay c, Vector3 dark, Vector3 light, Vector3 tie)
    {
        var q = TurnZ(p - V(0.08f, -0.02f), 0.6f);
        Handle(q, ref c, -1.0f, 0.62f, 0.135f, 0.115f);
        var h = q - V(0, 0.52f);
        // The box trims the rock on all sides. The straps on the next line use a box 0.04 larger
        // each way and would sink into the stone if the trim were dropped.
        c.Add(Math.Max(Facets(h, Head, 0.03f), Box(h, Vector3.Zero, V(0.6f, 0.33f, 0.34f), 0.06f)), Mix(dark, light, h.Y * 1.3f + 0.5f), 0, 0.15f);
        for (var i = -1; i <= 1; i++) c.Add(Math.Max(Math.Abs(h.X - i * 0.13f) - 0.055f, Box(h, Vector3.Zero, V(0.66f, 0.37f, 0.38f), 0.16f)) * 0.9f, i == 0 ? Hide : tie, 0.01f, 0.1f);
        Lashing(q, ref c, V(0, 0.13f), 0.135f, 0.1f, tie);
    }

    private static void Shovel(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, 0.62f);
        Handle(q, ref c, -0.3f, 0.92f, 0.115f, 0.105f);
        c.Add(Stick(q, V(-0.26f, 0.98f), V(0.26f, 0.98f), 0.11f, 0.11f), WoodLight, 0.03f, 0.12f);
        // The curve moves the blade forward by the square of the distance from its middle, about
        // 0.07 at x = 0.38, so it is hollow like a scoop.
        float bent = 0.5f * q.X * q.X, grain = Noise(V(q.X * 12, q.Y * 2.5f, 3));
        c.Add(Slab(Polygon(new(q.X, q.Y), [new(-0.34f, -0.22f), new(0.34f, -0.22f), new(0.38f, -0.7f), new(0.2f, -1.02f), new(0, -1.1f), new(-0.2f, -1.02f), new(-0.38f, -0.7f)]) - 0.05f, q.Z - bent, 0.1f, 0.06f) * 0.8f, Mix(WoodLight, Paint.Wood, grain), 0.04f, 0.15f);
    }

    private static void Knife(Vector3 p, ref Clay c, Vector3 dark, Vector3 light, Vector3 grip)
    {
        var q = TurnZ(p, 0.72f);
        Handle(q, ref c, -0.86f, -0.14f, 0.17f, 0.14f, grip * 0.75f, grip);
        var chip = Noise(q * 6);
        // The blade is 0.15 deep along a ridge at x = -0.02 and thins to both sides. The floor of
        // 0.04 takes over about 0.31 from the ridge, near the far edge, and keeps the depth from
        // reaching zero or below.
        c.Add(Kit.Cut(q, [new(-0.17f, -0.12f), new(0.2f, -0.12f), new(0.32f, 0.3f), new(0.22f, 0.76f), new(-0.06f, 1.12f), new(-0.14f, 0.6f)], Math.Max(0.04f, 0.15f - Math.Abs(q.X + 0.02f) * 0.35f), 0.03f) * 0.7f + (chip > 0.55f ? 0.015f : 0), Mix(dark, light, q.X * 2.4f + 0.3f), 0, 0.5f);
        Lashing(q, ref c, V(0, -0.14f), 0.18f, 0.11f, Red);
        c.Add(Ball(q, V(0, -0.92f), 0.19f), grip, 0.04f, 0.2f);
    }

    private static void Rod(Vector3 p, ref Clay c, Vector3 light, Vector3 dark, Vector3 bob)
    {
        var q = TurnZ(p - V(-0.1f, 0), 0.55f);
        // Bends the upper half alone: the shift is zero up to y = 0 and grows with the square to
        // about 0.11 at the tip. It has to come before the shaft is added, since the shaft is
        // measured in the bent frame.
        q.X += 0.1f * MathF.Max(0, q.Y) * MathF.Max(0, q.Y);
        c.Add(Stick(q, V(0, -1.05f), V(0, 1.05f), 0.125f, 0.045f), Mix(light, dark, Noise(V(q.X * 9, q.Y * 5, 1)) * 0.9f), 0, 0.4f);
        Lashing(q, ref c, V(0, -0.68f), 0.125f, 0.2f, Red);
        // The line hangs from the tip and ends in a hook of bone.
        var t = p - V(0.42f, 0);
        // Line, float and hook use t, which is shifted but not turned, so they hang upright while
        // the rod leans. The start of the line is given by hand, so a change to the tilt or the
        // bend of the rod needs a new offset here.
        c.Add(Stick(t, V(0, 0.8f), V(0.06f, -0.34f), 0.022f, 0.022f), Cream, 0, 0.1f);
        c.Add(Ball(t, V(0.05f, -0.06f), 0.15f), t.Y < -0.06f ? White : bob, 0, 0.6f);
        var h = MathF.Sqrt(MathF.Pow(t.X + 0.08f, 2) + MathF.Pow(t.Y + 0.56f, 2)) - 0.16f;
        // The Max keeps the part of the ring below y = -0.54, which is the curve of the hook. Its
        // right end is at x = -0.08 + 0.16 = 0.08, where the straight shank on the next line comes
        // down to meet it.
        c.Add(Math.Max(MathF.Sqrt(h * h + t.Z * t.Z) - 0.05f, t.Y + 0.54f), Paint.Bone, 0, 0.4f);
        c.Add(Stick(t, V(0.08f, -0.34f), V(0.08f, -0.56f), 0.05f, 0.05f), Paint.Bone, 0.01f, 0.4f);
    }

    /// <summary>
    /// Adds shaft, point and binding, in that order. With slim the point is a round taper from 0.16
    /// to 0.02, as if the shaft itself were sharpened; otherwise it is a flat blade with a ridge,
    /// its two halves coloured by the sign of q.X.
    /// </summary>
    public static void Spear(Vector3 p, ref Clay c, Vector3 dark, Vector3 light, Vector3 tie, bool slim = false)
    {
        var q = TurnZ(p, 0.75f);
        Handle(q, ref c, -1, 0.6f, 0.11f, 0.11f);
        if (slim) c.Add(Stick(q, V(0, 0.42f), V(0, 1.2f), 0.16f, 0.02f), Mix(light, dark, q.Y * 1.6f - 0.6f), 0.02f, 0.3f);
        else c.Add(Kit.Cut(q, [new(-0.1f, 0.34f), new(0.1f, 0.34f), new(0.27f, 0.62f), new(0, 1.24f), new(-0.27f, 0.62f)], Math.Max(0.15f - Math.Abs(q.X) * 0.4f, 0.03f), 0.03f) * 0.7f - 0.007f, q.X > 0 ? light : dark, 0, 0.3f);
        Lashing(q, ref c, V(0, 0.32f), 0.13f, 0.15f, tie);
    }

    /// <summary>
    /// Repeats the turn used in Spear so that the feather lies along the shaft, and moves it 0.04
    /// forward.
    /// </summary>
    private static void Plume(Vector3 p, ref Clay c, Vector3 color) =>
        c.Add(Kit.Cut(TurnZ(p, 0.75f) - V(0, 0, 0.04f), [new(0.02f, 0.12f), new(0.36f, -0.1f), new(0.3f, -0.42f), new(0.05f, -0.1f)], 0.04f, 0.03f), color, 0, 0.1f);

    private static void PoisonedSpear(Vector3 p, ref Clay c)
    {
        Spear(p, ref c, Mix(Stone, Violet, 0.3f), Mix(StoneLight, Violet, 0.2f), Violet);
        var q = TurnZ(p, 0.75f);
        // A coat over the top of the blade. It reaches a little past the stone tip at y = 1.24 and
        // is swelled by 0.03, so it covers the stone instead of lying inside it.
        c.Add(Kit.Cut(q, [new(-0.17f, 0.76f), new(0.17f, 0.76f), new(0, 1.26f)], 0.12f, 0.06f) - 0.03f, Lime, 0.03f, 0.95f, 0.2f);
        // The drips are drawn from p, not q, so they run straight down from the slanted spear.
        // They widen toward the lower end, from 0.045 to r, and the ball on the next line is a
        // drop that has come loose.
        foreach (var (x, y, r) in new[] { (0.56f, 0.34f, 0.1f), (0.38f, 0.2f, 0.075f) }) c.Add(Stick(p, V(x, 0.62f, 0.08f), V(x, y, 0.1f), 0.045f, r), Lime, 0.03f, 0.95f, 0.2f);
        c.Add(Ball(p, V(0.57f, 0.02f, 0.1f), 0.08f), Lime, 0, 0.95f, 0.2f);
    }

    private static void GodSpear(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, 0.75f);
        Handle(q, ref c, -1, 0.4f, 0.11f, 0.11f, Mix(Plum, Navy, 0.4f), Mix(Violet, Sky, 0.5f));
        // The outline jumps sideways near y = 0.7, from x = 0.3 to 0.1 on one side and from -0.3
        // to -0.08 on the other, which gives the blade its zigzag.
        c.Add(Kit.Cut(q, [new(0.1f, 0.28f), new(0.3f, 0.72f), new(0.1f, 0.7f), new(0.14f, 1.26f), new(-0.3f, 0.66f), new(-0.08f, 0.68f), new(-0.2f, 0.28f)], 0.14f, 0.07f) - 0.02f, Mix(Orange, Pale, q.Y * 1.3f - 0.3f), 0, 0.6f, 0.45f);
        Lashing(q, ref c, V(0, 0.26f), 0.14f, 0.13f, Yellow);
        c.Put(p, Marks.Bolt, V(-0.52f, 0.42f), 0.3f, -0.2f);
        c.Put(p, Marks.Bolt, V(0.6f, -0.3f), 0.26f, 0.25f);
    }

    private static void Thrower(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p - V(-0.06f, -0.12f), 0.95f);
        c.Add(Box(q, V(0, -0.1f), V(0.13f, 0.84f, 0.1f), 0.08f), Mix(WoodLight, Paint.Wood, Noise(V(q.X * 12, q.Y * 2, 1))), 0, 0.15f);
        c.Add(Stick(q, V(0, 0.68f, 0.05f), V(0.22f, 0.56f, 0.1f), 0.1f, 0.06f), Paint.Bone, 0.04f, 0.4f);
        Lashing(q, ref c, V(0, -0.56f), 0.15f, 0.18f, Red);
        Lashing(q, ref c, V(0, 0.56f), 0.14f, 0.07f, Straw);
        // The dart has the same tilt as the board but its own origin, 0.16 further forward, so it
        // lies in front. Its head points to negative y, which puts the feathers at the end where
        // the board has its hook.
        var d = TurnZ(p - V(0.1f, 0.2f, 0.16f), 0.95f);
        c.Add(Stick(d, V(0.05f, -0.86f), V(0.05f, 0.62f), 0.055f, 0.05f), WoodLight, 0, 0.1f);
        c.Add(Kit.Cut(d, [new(-0.08f, -0.74f), new(0.18f, -0.74f), new(0.05f, -1.16f)], 0.07f, 0.03f), StoneLight, 0, 0.3f);
        // Multiplying x by s mirrors the point about the shaft at x = 0.05, so one outline serves
        // for both feathers.
        foreach (var s in new[] { -1f, 1f }) c.Add(Kit.Cut(V((d.X - 0.05f) * s, d.Y, d.Z), [new(0.02f, 0.3f), new(0.17f, 0.44f), new(0.17f, 0.68f), new(0.02f, 0.6f)], 0.04f, 0.02f), Teal, 0, 0.1f);
    }

    private static void Slingshot(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, 0.15f);
        c.Add(Stick(q, V(0, -0.98f), V(0, -0.1f), 0.16f, 0.15f), WoodLight, 0, 0.12f);
        foreach (var s in new[] { -1f, 1f })
        {
            c.Add(Stick(q, V(0, -0.12f), V(s * 0.46f, 0.68f), 0.15f, 0.11f), Mix(WoodLight, Paint.Wood, Noise(q * 7)), 0.06f, 0.12f);
            Lashing(q, ref c, V(s * 0.42f, 0.56f), 0.13f, 0.06f, Red);
            // The bands run from the arm tips forward and inward to x = 0.2 and -0.2 at z = 0.5.
            // That is within the pouch added below, so their ends are hidden.
            c.Add(Stick(q, V(s * 0.44f, 0.58f, 0.06f), V(s * 0.2f, 0.04f, 0.5f), 0.05f, 0.05f), Hide, 0.01f, 0.1f);
        }
        c.Add(Box(q, V(0, 0.02f, 0.54f), V(0.26f, 0.14f, 0.06f), 0.05f), Mix(Rust, Paint.Wood, 0.4f), 0.02f, 0.2f);
        c.Add(Ball(q, V(0, 0.05f, 0.62f), 0.16f), StoneLight, 0, 0.2f);
        Lashing(q, ref c, V(0, -0.7f), 0.16f, 0.14f, Straw);
    }

    private static void Bow(Vector3 p, ref Clay c, Vector3 wood, Vector3 tie)
    {
        var q = TurnZ(p - V(0.06f, 0.06f), 0.7f);
        // Straightens the curved bow, so the limb can be measured as a rod at x = 0.42. At y = 0
        // nothing moves; at y = 0.97 the shift is about 0.31, so the limb is really at q.X = 0.11.
        // The clamp keeps the root from going negative beyond the tips.
        var x = q.X + 0.62f - 0.62f * MathF.Sqrt(Math.Clamp(1 - q.Y * q.Y * 0.8f, 0, 1));
        var r = MathF.Sqrt((x - 0.42f) * (x - 0.42f) + q.Z * q.Z);
        // The limb thins from 0.125 at the grip to about 0.075 at the ends, and the second term
        // cuts it off at |y| = 1.02. The bend stretches distances, most of all near the tips,
        // hence the factor 0.62.
        c.Add(Math.Max(r - 0.125f + 0.05f * Math.Abs(q.Y), Math.Abs(q.Y) - 1.02f) * 0.62f, Mix(wood * 0.7f, wood, q.X * 1.4f + 0.7f), 0, 0.5f);
        // The string ends at x = 0.1, y = 0.97 and -0.97, which is where the bent limbs are at
        // that height; a change to the curve above must move these points too. Both halves meet at
        // x = -0.36, drawn back along the arrow.
        foreach (var s in new[] { -0.97f, 0.97f }) c.Add(Stick(q, V(0.1f, s), V(-0.36f, 0), 0.026f, 0.026f), Cream, 0, 0.1f);
        Lashing(q, ref c, V(0.42f, 0), 0.13f, 0.16f, tie);
        c.Add(Stick(q, V(-0.5f, 0), V(0.86f, 0), 0.05f, 0.05f), WoodLight, 0, 0.1f);
        c.Add(Kit.Cut(q, [new(0.8f, 0.15f), new(0.8f, -0.15f), new(1.16f, 0)], 0.07f, 0.03f), StoneLight, 0, 0.3f);
        // Flipping y gives the feathers on both sides of the arrow from one outline.
        foreach (var s in new[] { -1f, 1f }) c.Add(Kit.Cut(V(q.X, q.Y * s, q.Z), [new(-0.62f, 0.02f), new(-0.66f, 0.17f), new(-0.42f, 0.17f), new(-0.3f, 0.02f)], 0.04f, 0.02f), Red, 0, 0.1f);
    }
}
