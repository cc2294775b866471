/*
 * Models the goods of the magic kind and hands them out as icons through All. Each entry pairs a
 * name with a model, a method or a lambda, that is asked for one point at a time and adds its
 * bodies to the Clay it is given. Families such as dyes, paint boxes and seed bags share one
 * method and differ in colour, picture or crop. Flasks, sacks and leaves come from Kit, signs from
 * Marks, and the pictures on boxes and bags are whole models set in with Put. The planes of the
 * cut gem are worked out once.
 */
using System.Numerics;
using static Tuppets.Content.Art.Kit;
using static Tuppets.Content.Art.Materials;
using static Tuppets.Content.Art.Paint;
using static Tuppets.Content.Art.Solid;

namespace Tuppets.Content.Art;

/// <summary>Potions, dyes, paint boxes, precious stones and seeds.</summary>
public sealed class Magic : IIcons
{
    private static readonly Vector3 Sunset = Mix(Coral, Pink, 0.45f);

    public IEnumerable<Icon> All
    {
        get
        {
            yield return Product("potion_spark", Spark, 0.1f, 0.2f);
            // At the bolt's height of -0.44 the glass is about 0.61 wide from the axis, so at Z
            // 0.62 the sign sits right on its front. A change of the outline has to move the bolt
            // too.
            yield return Product("potion_thunder", (p, ref c) => { Flask(p, ref c, Plum * 1.6f, Violet, Yellow, [new(0.5f, -0.88f), new(0.66f, -0.78f), new(0.44f, -0.1f), new(0.18f, 0.24f), new(0.16f, 0.5f)], level: 0.02f); c.Put(p, Marks.Bolt, V(0, -0.44f, 0.62f), 0.4f); }, 0.1f, 0.2f);
            yield return Product("potion_haste", Haste, 0.2f, 0.25f);
            yield return Product("potion_plenty", (p, ref c) => Flask(p, ref c, Teal * 0.9f, Lime, Red, [new(0.2f, -0.86f), new(0.5f, -0.7f), new(0.6f, -0.3f), new(0.5f, 0.04f), new(0.18f, 0.22f), new(0.16f, 0.5f)]), 0.2f, 0.25f);
            // Each round of the loop has its own name and color, so the lambdas may keep them and
            // run later.
            foreach (var (name, color) in new[] { ("red", Red), ("yellow", Yellow), ("blue", Sky * 0.8f), ("green", Paint.Leaf), ("black", Slate * 0.7f), ("sunset", Sunset) })
                yield return Product("dye_" + name, (p, ref c) => Dye(p, ref c, color, name == "sunset"), 0.2f, 0.35f);
            // The tool gets one colour for all its parts and so reads as a flat sign on the box.
            yield return Product("painting_box_build", (p, ref c) => PaintBox(p, ref c, Orange, (q, ref k) => Tools.Hammer(q, ref k, Maroon, Maroon, Maroon)), 0.45f, 0.4f);
            yield return Product("painting_box_hunt", (p, ref c) => PaintBox(p, ref c, Red, (q, ref k) => Tools.Spear(q, ref k, Cream, Cream, Cream)), 0.45f, 0.4f);
            yield return Product("painting_box_farm", (p, ref c) => PaintBox(p, ref c, Lime, (q, ref k) => Crops.Carrot(q, ref k)), 0.45f, 0.4f);
            yield return Product("painting_box_pray", (p, ref c) => PaintBox(p, ref c, Violet, Marks.Moon), 0.45f, 0.4f);
            yield return Product("painting_box_art", (p, ref c) => PaintBox(p, ref c, Sky, Marks.Hand), 0.45f, 0.4f);
            yield return Product("currency_premium", Gem, 0.3f, 0.25f) with { Size = Icon.Large };
            yield return Product("premium_shard", (p, ref c) => Shards(p, ref c, Mix(Plum, Violet, 0.6f), Mix(Violet, Pink, 0.6f), 0.9f, 0.25f), 0.3f, 0.2f);
            yield return Product("gem_amber", Amber, 0.25f, 0.2f);
            yield return Product("gem_star", StarStone, 0.25f, 0.2f);
            yield return Seeds("peas", Crops.Peas, Lime);
            yield return Seeds("carrot", Crops.Carrot, Tan);
            yield return Seeds("emmer", Crops.Emmer, Yellow);
            yield return Seeds("flax", Crops.Flax, Rust);
            yield return Seeds("herbs", Crops.Herbs, Mix(Paint.Leaf, Tan, 0.5f));
            yield return Seeds("woad", Crops.Woad, Slate);
            yield return Seeds("onion", Crops.Onion, Slate);
            yield return Seeds("sunflower", Crops.Sunflower, StoneLight);
            yield return Seeds("pumpkin", Crops.Pumpkin, Cream);
            yield return Seeds("grapes", Crops.Grapes, Paint.Wood);
        }
    }

    public static void Spark(Vector3 p, ref Clay c)
    {
        Flask(p, ref c, Orange, Yellow, Red, [new(0.3f, -0.86f), new(0.56f, -0.6f), new(0.6f, -0.24f), new(0.44f, 0.08f), new(0.18f, 0.26f), new(0.16f, 0.5f)]);
        c.Put(p, Marks.Bolt, V(0, -0.3f, 0.62f), 0.3f);
    }

    private static void Haste(Vector3 p, ref Clay c)
    {
        // Broth in a mug with wings.
        c.Add(Turned(p, [new(0.42f, -0.7f), new(0.48f, -0.68f), new(0.54f, 0.24f), new(0.44f, 0.24f), new(0.4f, -0.3f)], 0.05f), Mix(Paint.Wood, WoodLight, Noise(V(p.X * 14, p.Y * 3, p.Z * 14))), 0, 0.12f);
        c.Add(Ring(p, V(0, -0.44f), 0.52f, 0.055f), Yellow, 0.01f, 0.5f);
        c.Add(Egg(p, V(0, 0.18f), V(0.47f, 0.08f, 0.47f)), Orange, 0, 0.7f, 0.2f);
        // Mirroring the point in X gives the second wing from the same numbers. The three feathers
        // get shorter downwards, 0.78, 0.64 and 0.5, and turn farther.
        foreach (var s in new[] { -1f, 1f })
            for (var i = 0; i < 3; i++) Kit.Leaf(V(p.X * s, p.Y, p.Z), ref c, V(0.46f, -0.1f - i * 0.12f), 0.75f + i * 0.35f, 0.78f - i * 0.14f, i % 2 == 0 ? White : Ice, 0.24f);
        foreach (var (x, y, r) in new[] { (-0.1f, 0.44f, 0.12f), (0.14f, 0.64f, 0.1f), (0f, 0.84f, 0.07f) }) c.Add(Ball(p, V(x, y), r), Cream, 0.03f, 0.2f, 0.3f);
    }

    private static void Dye(Vector3 p, ref Clay c, Vector3 color, bool sunset)
    {
        // The two blends follow each other: violet becomes coral from X -0.69 to -0.06, and there,
        // where the first is complete, coral starts to become yellow, up to 0.56.
        var paint = sunset ? Mix(Mix(Violet, Coral, p.X * 1.6f + 1.1f), Yellow, p.X * 1.6f + 0.1f) : color;
        c.Add(Turned(p, [new(0.4f, -0.7f), new(0.5f, -0.66f), new(0.74f, -0.2f), new(0.7f, 0.14f), new(0.56f, 0.14f), new(0.5f, -0.2f)], 0.05f), Mix(Tan * 0.8f, Hide, p.Y + 0.9f), 0, 0.2f);
        c.Add(Egg(p, V(0, 0.1f), V(0.62f, 0.1f, 0.62f)), paint, 0, 0.85f);
        c.Add(Ring(p, V(0, 0.16f), 0.66f, 0.1f), paint, 0.02f, 0.85f);
        // Angles between 0 and pi have a positive Z, which keeps the drips on the front of the
        // pot.
        foreach (var (a, y) in new[] { (0.9f, -0.34f), (1.5f, -0.1f), (2.0f, -0.46f), (2.7f, -0.08f) })
        {
            var at = V(MathF.Cos(a) * 0.72f, 0.1f, MathF.Sin(a) * 0.72f);
            c.Add(Stick(p, at, V(at.X * 1.05f, y, at.Z * 1.05f), 0.08f, 0.11f), paint, 0.05f, 0.85f);
        }
        c.Add(Stick(p, V(0.16f, 0.1f, -0.1f), V(0.62f, 0.8f, -0.2f), 0.065f, 0.06f), WoodLight, 0.01f, 0.1f);
    }

    private static void PaintBox(Vector3 p, ref Clay c, Vector3 color, Model picture)
    {
        var grain = Noise(V(p.X * 3, p.Y * 14, p.Z * 3));
        c.Add(Box(p, V(0, -0.3f), V(0.8f, 0.4f, 0.56f), 0.06f) - grain * 0.015f, Mix(WoodLight, Paint.Wood, grain), 0, 0.1f);
        // The hollow reaches from -0.1 up past the box's top at 0.1. It must be cut before the
        // pots are added, or it would take them away as well.
        c.Cut(Box(p, V(0, 0.1f), V(0.68f, 0.2f, 0.44f), 0.05f), Paint.Bark, 0.02f);
        Vector3[] pots = [Red, Yellow, Sky];
        for (var i = 0; i < 3; i++) c.Add(Egg(p, V(-0.42f + i * 0.42f, 0.04f, 0.0f), V(0.2f, 0.2f, 0.3f)), pots[i], 0, 0.85f);
        c.Add(Box(p, V(0, -0.3f, 0.56f), V(0.56f, 0.34f, 0.03f), 0.03f), color, 0.01f, 0.1f);
        c.Put(p, picture, V(0, -0.3f, 0.6f), 0.33f);
        c.Add(Stick(p, V(0.3f, 0.08f, 0.06f), V(0.72f, 0.72f, -0.16f), 0.05f, 0.06f), WoodLight, 0.01f, 0.1f);
        // The tip starts where the handle ends, and 0.58 is the handle's own tilt, the arc tangent
        // of 0.42 / 0.64. Move one and the other must follow.
        c.Add(Drop(TurnZ(p - V(0.72f, 0.72f, -0.16f), 0.58f), 0.06f, 0.1f, 0.34f), color, 0.02f, 0.3f);
    }

    private static readonly Vector4[] Brilliant = MakeBrilliant();

    /// <summary>
    /// Each plane is a unit normal and its distance from the middle: one for the flat top, then
    /// eight each for the upper slope, the lower slope and the girdle. The lower slopes meet at Y =
    /// -0.66 * 1.379 / 0.95, about -0.96.
    /// </summary>
    private static Vector4[] MakeBrilliant()
    {
        var planes = new List<Vector4> { new(0, 1, 0, 0.42f) };
        for (var i = 0; i < 8; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.PI / 4 + 0.2f);
            planes.Add(new Vector4(Vector3.Normalize(V(c, 1.05f, s)), 0.7f));
            planes.Add(new Vector4(Vector3.Normalize(V(c, -0.95f, s)), 0.66f));
            planes.Add(new Vector4(V(c, 0, s), 0.86f));
        }
        return [.. planes];
    }

    public static void Gem(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p + V(0, 0.08f), 0.12f);
        var color = Mix(Plum, Violet, q.Y + 0.85f);
        // Numbers the eighths of the circle, with borders halfway between the planes' angles,
        // which start at 0.2. The 16 keeps the number positive for the remainder. At angle 0.2 it
        // is 16, giving 1, the plain colour; the next facet gives 2, the dark one.
        float facet = ((int)MathF.Floor(MathF.Atan2(q.Z, q.X) * 4 / MathF.PI - 0.8f / MathF.PI + 16.5f)) % 3;
        color = facet == 0 ? Mix(color, Pink, 0.55f) : facet == 1 ? color : color * 0.72f;
        c.Add(Facets(q, Brilliant, 0.008f), q.Y > 0.4f ? Mix(Violet, Pink, 0.7f) : color, 0, 0.9f, 0.25f);
    }

    private static void Amber(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, -0.2f);
        c.Add(Egg(q, V(0, -0.16f), V(0.74f, 0.68f, 0.56f)) * 0.9f - 0.06f * Noise(q * 2), Mix(Rust, Mix(Orange, Yellow, q.Y + 0.5f), q.Y * 0.8f + 0.9f), 0, 0.95f, 0.25f);
        c.Add(Drop(q, 0.3f, 0.4f, 0.95f), Mix(Orange, Yellow, 0.7f), 0.2f, 0.95f, 0.25f);
        // A beetle that was too slow.
        var b = TurnZ(q - V(0.04f, -0.16f, 0.6f), 0.5f);
        // With Z set to 0 the beetle is a stencil pushed through the stone, so it follows the
        // curved surface whatever its depth.
        c.Paint(Math.Min(Egg(V(b.X, b.Y, 0), V(0, -0.05f), V(0.13f, 0.2f, 0.1f)), Ball(V(b.X, b.Y, 0), V(0, 0.2f), 0.09f)), Maroon * 0.5f, 0.03f);
        for (var i = -1; i <= 1; i++) c.Paint(Stick(V(Math.Abs(b.X), b.Y, 0), V(0.08f, i * 0.1f), V(0.27f, i * 0.16f + 0.03f), 0.022f, 0.02f), Maroon * 0.5f, 0.03f);
    }

    private static void StarStone(Vector3 p, ref Clay c)
    {
        float a = MathF.Atan2(p.X, p.Y), r = MathF.Sqrt(p.X * p.X + p.Y * p.Y), wedge = MathF.Tau / 6;
        // Folds the six rays into one: the angle to the nearest ray, from 0 to 30 degrees,
        // replaces the angle itself. Adding a full turn keeps the remainder from going negative.
        float folded = MathF.Abs((a + MathF.Tau + wedge / 2) % wedge - wedge / 2), x = r * MathF.Sin(folded), y = r * MathF.Cos(folded);
        // A single straight edge then makes the whole outline, with tips at 0.4 / 0.42 = 0.95 and
        // notches at about 0.5.
        var point = x * 0.86f + y * 0.42f - 0.4f;
        // The two halves of a ray differ in colour, which brings out the ridge between them.
        var left = (a + MathF.Tau + wedge / 2) % wedge < wedge / 2;
        c.Add(Math.Max(point, Math.Abs(p.Z) * 0.8f + point * 0.55f - 0.02f) * 0.8f - 0.02f, Mix(left ? Sky : Ice, White, 0.75f - r * 0.7f), 0, 0.95f, 0.35f);
        c.Put(p, Marks.Twinkle, V(0.62f, 0.62f, 0.2f), 0.26f);
        c.Put(p, Marks.Twinkle, V(-0.66f, -0.6f, 0.2f), 0.2f);
    }

    private static Icon Seeds(string name, Model crop, Vector3 seed) => Product("seed_" + name, (p, ref c) =>
    {
        Sack(p - V(-0.12f, 0.1f), ref c, Mix(Tan, Hide, 0.4f), Red);
        // Spacing, depth and turn follow from i alone, so the spilled seeds look strewn and yet
        // lie the same in every picture.
        for (var i = 0; i < 7; i++) c.Add(Egg(TurnY(p - V(-0.86f + i * 0.17f, -0.78f - 0.03f * (i % 2), 0.56f + 0.12f * MathF.Sin(i * 2.5f)), i * 1.9f), Vector3.Zero, V(0.12f, 0.075f, 0.08f)), seed, 0, 0.5f);
        c.Put(p, crop, V(0.3f, -0.3f, 0.74f), 0.56f);
    }, 0.1f, 0.2f);
}
