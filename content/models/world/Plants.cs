/*
 * Builds trees, bushes, stones and small ground plants as coloured Sculpts that stand at about y =
 * 0. Models pairs each name with a factory, whose seed feeds the noise, the clumps and the rocks,
 * so one method gives several variants. Oak, Blossom and Birch share a path: a trunk, then a crown
 * of Clump calls gathered in its own Sculpt, which Shade recolours by height before it joins the
 * trunk. Joined earlier, the bark would be repainted as well. Fir builds its needles triangle by
 * triangle, and Willow hangs three Weeping caps on its trunk.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

public sealed class Plants : IModelFamily
{
    /// <summary>
    /// Holds factories, so no plant is sculpted until its Make is called. The number in a name need
    /// not be the argument: oak-0 is Oak(1), and boulder-0 is Boulder(2), which has the third stone
    /// that even seeds add, while flowers-2 does pass 2.
    /// </summary>
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("blossom-0", () => Blossom(1)),
        ("blossom-1", () => Blossom(2)),
        ("oak-0", () => Oak(1)),
        ("oak-1", () => Oak(2)),
        ("fir-0", () => Fir(1)),
        ("fir-1", () => Fir(2)),
        ("birch-0", () => Birch(1)),
        ("birch-1", () => Birch(2)),
        ("willow-0", () => Willow(1)),
        ("willow-1", () => Willow(2)),
        ("boulder-0", () => Boulder(2)),
        ("pebbles-0", () => Pebbles(1)),
        ("pebbles-1", () => Pebbles(2)),
        ("reeds-0", () => Reeds(1)),
        ("reeds-1", () => Reeds(2)),
        ("tuft-0", () => Tuft(1)),
        ("tuft-1", () => Tuft(2)),
        ("flowers-0", () => Flowers(0)),
        ("flowers-1", () => Flowers(1)),
        ("flowers-2", () => Flowers(2)),
        ("flowers-3", () => Flowers(3)),
        ("stump", Stump),
        ("mushrooms", Mushrooms),
        ("lilies", Lilies),
    ];

    /// <summary>Leaves are dark where they hang low and inside, and bright on top.</summary>
    private static Sculpt Shade(Sculpt leaves, Vector3 dark, Vector3 bright, float low, float high) =>
        leaves.Paint((p, _) => Mix(dark, bright, MathF.Pow(Math.Clamp((p.Y - low) / (high - low), 0, 1), 0.9f)));

    /// <summary>
    /// Hides the Clump imported from Shapes, since C# finds a class's own methods before static
    /// imports; hence the qualified Shapes.Clump here and in Weeping. Palette.Oak is a filler: the
    /// callers pass their clumps through Shade, which ignores the old colour.
    /// </summary>
    private static Sculpt Clump(float x, float y, float z, float width, float height, int seed, int points = 24) =>
        Shapes.Clump(width, height, seed, Palette.Oak, points).Move(x, y, z);

    public static Sculpt Oak(int seed)
    {
        // Centres the noise on zero, so the tree can lean either way: a value of 0.8 gives 0.09,
        // and 0.2 gives -0.09.
        var lean = (Noise.Value(seed, 1) - 0.5f) * 0.3f;
        var tree = new Sculpt();
        tree.Add(Tube([V(0, -0.1f, 0), V(0, 0.25f, 0), V(lean * 0.3f, 0.95f, 0), V(lean, 2.1f, 0)], [0.46f, 0.27f, 0.2f, 0.17f], 6, Palette.Bark));
        // Both branches start at lean * 0.3, the trunk's own sideways shift at y = 0.95, so they
        // stay rooted in the wood whatever the lean.
        tree.Add(Tube([V(lean * 0.3f, 1.0f, 0), V(0.75f, 2.0f, 0.2f)], [0.13f, 0.07f], 4, Palette.Bark));
        tree.Add(Tube([V(lean * 0.3f, 1.15f, 0), V(-0.7f, 2.0f, -0.1f)], [0.12f, 0.07f], 4, Palette.Bark));
        var crown = new Sculpt();
        // The top clump follows the lean while the four below keep fixed places around the trunk.
        // Each takes its own seed, so that they don't come out as copies of one shape.
        crown.Add(Clump(lean, 3.15f, 0, 2.2f, 1.9f, seed));
        crown.Add(Clump(0.95f, 2.45f, 0.25f, 1.65f, 1.35f, seed + 1));
        crown.Add(Clump(-0.95f, 2.4f, 0.1f, 1.7f, 1.35f, seed + 2));
        crown.Add(Clump(0.1f, 2.35f, 0.95f, 1.6f, 1.25f, seed + 3));
        crown.Add(Clump(0, 2.45f, -0.9f, 1.6f, 1.3f, seed + 4));
        // Shade gets the whole crown, so one gradient spans the five clumps: y = 2.85 lies halfway
        // between 1.8 and 3.9, and 0.5 to the power 0.9 gives about 0.54 of the way to the bright
        // colour. Mottle comes after, because Shade would paint over its variation.
        return tree.Add(Shade(crown, Mix(Palette.Oak, Palette.Fir, 0.55f) * 0.92f, Mix(Palette.Oak, Palette.GrassSun, 0.5f), 1.8f, 3.9f).Mottle(0.035f, seed));
    }

    /// <summary>A wild apple tree in bloom, for places that matter.</summary>
    public static Sculpt Blossom(int seed)
    {
        var tree = new Sculpt();
        tree.Add(Tube([V(0, -0.1f, 0), V(0.02f, 0.22f, 0), V(0.14f, 0.9f, 0), V(-0.05f, 1.9f, 0)], [0.34f, 0.2f, 0.15f, 0.12f], 6, Palette.Bark));
        tree.Add(Tube([V(0.12f, 0.85f, 0), V(0.65f, 1.7f, 0.15f)], [0.1f, 0.06f], 4, Palette.Bark));
        var crown = new Sculpt();
        crown.Add(Clump(-0.05f, 2.5f, 0, 1.7f, 1.35f, seed)).Add(Clump(0.75f, 2.05f, 0.2f, 1.25f, 1.0f, seed + 1));
        crown.Add(Clump(-0.7f, 1.95f, 0.15f, 1.25f, 1.0f, seed + 2)).Add(Clump(0.05f, 1.95f, 0.7f, 1.2f, 0.95f, seed + 3));
        // The range 1.5 to 3.1 fits this lower crown. Heights outside it are clamped to the end
        // colours, so it has to move along with the clumps.
        return tree.Add(Shade(crown, Mix(Palette.Pink, Palette.Violet, 0.35f), Mix(Palette.Pink, Palette.Bone, 0.55f), 1.5f, 3.1f).Mottle(0.04f, seed));
    }

    /// <summary>
    /// Stacks four pointed skirts on a short trunk. Each skirt is a star of triangles with an upper
    /// side and an underside.
    /// </summary>
    public static Sculpt Fir(int seed)
    {
        var tree = new Sculpt().Add(Tube([V(0, -0.1f, 0), V(0, 0.9f, 0)], [0.22f, 0.15f], 6, Palette.Bark));
        const int tiers = 4;
        for (var tier = 0; tier < tiers; tier++)
        {
            var t = tier / (float)tiers;
            // Tiers shrink and overlap: the first spans 0.62 to 2.17 with radius 1.35, the second
            // starts at 1.5 with radius 1.12, and so hides the tip of the one below.
            float radius = 1.35f * (1 - t * 0.68f), bottom = 0.62f + tier * 0.88f, top = bottom + 1.55f - t * 0.25f;
            var points = tier < 2 ? 9 : 7;
            var layer = new Sculpt { Finish = Finish.Leaf };
            var middle = V((Noise.Value(seed, tier) - 0.5f) * 0.12f, top, (Noise.Value(seed, tier, 4) - 0.5f) * 0.12f);
            for (var i = 0; i < points; i++)
            {
                // Gives a corner of the star, where k counts points around the tier. Whole k is an
                // inner notch at 0.7 of the radius, and half k is a tip, pushed in or out by
                // noise. Notches ignore the wobble, so the right corner of one point meets the
                // left corner of the next. The tier * 0.5f turns each tier by half a step against
                // the one below.
                Vector3 Edge(float k, bool tip)
                {
                    var wobble = 1 + (Noise.Value((int)MathF.Round(k * 2) % (points * 2), seed, tier) - 0.5f) * 0.22f;
                    return Round((k + seed * 0.3f + tier * 0.5f) * Tau / points, radius * (tip ? wobble : 0.7f), bottom + (tip ? -0.02f : 0.24f));
                }
                Vector3 a = Edge(i, false), b = Edge(i + 0.5f, true), c = Edge(i + 1, false);
                Vector3 dark = Palette.Fir * 0.78f, bright = Mix(Palette.Fir, Palette.Oak, 0.45f);
                Vertex apex = new(middle, Mix(dark, Palette.Fir, t)), tip = new(b, bright), left = new(a, Palette.Fir), right = new(c, Palette.Fir);
                layer.Triangle(left, tip, apex).Triangle(tip, right, apex);
                Vertex under = new(V(0, bottom + 0.42f, 0), dark * 0.7f);
                // The corners run in the opposite order to the upper faces, so that these face
                // downwards. They rise to a point 0.42 above the hem and close the skirt from
                // below.
                layer.Triangle(new Vertex(c, dark), new Vertex(b, dark), under).Triangle(new Vertex(b, dark), new Vertex(a, dark), under);
            }
            tree.Add(layer);
        }
        return tree;
    }

    public static Sculpt Birch(int seed)
    {
        var lean = Noise.Value(seed, 7) * 0.4f - 0.2f;
        var trunk = new Sculpt { Crease = 70 };
        const int sides = 5, rings = 9;
        Vector3 At(int ring, int side)
        {
            // Integer division groups the rings in pairs 0.1 apart: rings 1 to 4 lie at 0.3, 0.4,
            // 0.92 and 1.02. Ring 0 goes below ground.
            var y = ring == 0 ? -0.1f : 0.3f + (ring - 1) / 2 * 0.62f + (ring - 1) % 2 * 0.1f;
            // The shift grows with the square of the height, so the trunk leaves the ground
            // upright and bends further up, while its radius tapers by 0.03 per unit.
            return V(lean * y * y / 6, y, 0) + Round(side * Tau / sides, 0.165f - y * 0.03f, 0);
        }
        for (var ring = 0; ring + 1 < rings; ring++)
            for (var side = 0; side < sides; side++)
            {
                // Odd rings start the thin 0.1 bands, so dark scars stay narrow and the tall bands
                // between them stay pale.
                var scar = ring % 2 == 1 && Noise.Value(ring, side, 3, seed) < 0.55f;
                trunk.Quad(At(ring, side), At(ring, side + 1), At(ring + 1, side + 1), At(ring + 1, side), scar ? Palette.Dark : ring == 0 ? Palette.StoneSun : Palette.Bone);
            }
        var crown = new Sculpt();
        crown.Add(Clump(lean + 0.05f, 3.35f, 0, 1.35f, 2.0f, seed));
        crown.Add(Clump(0.42f, 2.55f, 0.2f, 1.15f, 1.35f, seed + 1));
        crown.Add(Clump(-0.42f, 2.45f, -0.12f, 1.15f, 1.4f, seed + 2));
        return trunk.Add(Shade(crown, Mix(Tones.Birch, Palette.Oak, 0.75f) * 0.92f, Mix(Tones.Birch, Palette.GrassSun, 0.35f), 1.8f, 4.2f).Mottle(0.035f, seed));
    }

    /// <summary>
    /// The two side caps hang 2.9 radians apart, nearly opposite each other, and the seed turns
    /// them together around the trunk.
    /// </summary>
    public static Sculpt Willow(int seed) => new Sculpt()
        .Add(Tube([V(0.1f, -0.1f, 0), V(0, 0.3f, 0), V(-0.12f, 1.2f, 0), V(0.05f, 3.1f, 0)], [0.45f, 0.28f, 0.22f, 0.18f], 6, Palette.Bark))
        .Add(Weeping(1.05f, 14, seed), V(0, 3.5f, 0))
        .Add(Weeping(0.8f, 11, seed + 2), Round(seed * 1.3f, 0.95f, 2.6f))
        .Add(Weeping(0.75f, 11, seed + 4), Round(seed * 1.3f + 2.9f, 0.95f, 2.75f));

    /// <summary>A cap of willow leaves with its curtain of strands.</summary>
    public static Sculpt Weeping(float radius, int strands, int seed)
    {
        // The cap and its strands share these two colours, and the strands darken towards their
        // tips.
        Vector3 bright = Mix(Tones.Birch, Tones.Willow, 0.35f), dark = Mix(Tones.Willow, Palette.Fir, 0.5f);
        var leaves = new Sculpt { Finish = Finish.Leaf }.Add(Shapes.Clump(radius * 2, radius * 1.15f, seed, bright, 18).Mottle(0.04f));
        for (var i = 0; i < strands; i++)
        {
            var tone = Mix(bright, Tones.Willow, Noise.Value(i, seed));
            // Outward and y are fractions of the radius, so the curtain scales with its cap. A
            // strand runs from i - 0.5 to i + 0.5 and touches its neighbours. With radius 1.05 and
            // noise 0.5, its tip hangs at -1.9 * 1.05, about 2 below the cap's origin.
            Vertex At(float side, float outward, float y, float shade) => new(Round((i + side * 0.5f) * Tau / strands, outward, y) * radius, Mix(tone, dark, shade));
            // They come out from below the cap, which would cut into them further up.
            leaves.Quad(At(-1, 0.94f, -0.6f, 0.2f), At(1, 0.94f, -0.6f, 0.2f), At(1, 0.76f, -0.05f, 0.1f), At(-1, 0.76f, -0.05f, 0.1f))
                .Triangle(At(-1, 0.94f, -0.6f, 0.2f), At(0, 0.98f, -1.4f - Noise.Value(i, 8, seed), 0.8f), At(1, 0.94f, -0.6f, 0.2f));
        }
        return leaves;
    }

    public static Sculpt BerryBush(int seed)
    {
        var leaves = new Sculpt();
        leaves.Add(Clump(0, 0.62f, 0, 1.25f, 1.15f, seed));
        leaves.Add(Clump(0.5f, 0.42f, 0.22f, 0.95f, 0.85f, seed + 1));
        leaves.Add(Clump(-0.48f, 0.4f, 0.1f, 0.95f, 0.8f, seed + 2));
        // The result is dropped, so this relies on Paint changing the leaves in place. It must
        // come before the berries, which would otherwise take on leaf colours.
        Shade(leaves, Palette.GrassDeep * 0.75f, Mix(Palette.Oak, Palette.GrassDeep, 0.3f), 0, 1.15f);
        for (var i = 0; i < 14; i++)
        {
            // Steps of 2.4 radians are close to the golden angle, which scatters the 14 berries
            // without lining them up.
            var angle = i * 2.4f + seed;
            var up = 0.15f + 0.8f * Noise.Value(i, seed);
            var direction = Vector3.Normalize(Round(angle, 1, up * 1.4f));
            // Stretches a unit direction onto an ellipsoid around the bush's middle, which keeps
            // the berries near the surface of the leaves.
            Vector3 at = V(0, 0.55f, 0) + direction * V(0.86f, 0.6f, 0.64f);
            leaves.Add(Bead(0.21f, 0.22f, i % 4 == 0 ? Palette.Pink : Palette.Ochre), at);
        }
        return leaves;
    }

    public static Sculpt Stump() => new Sculpt()
        .Add(Tube([V(0, -0.05f, 0), V(0, 0.18f, 0), V(0, 0.5f, 0)], [0.48f, 0.33f, 0.3f], 8, Palette.Bark, Palette.WoodCut))
        .Add(Tube([V(0, 0.49f, 0), V(0, 0.52f, 0)], [0.15f, 0.15f], 7, Palette.Wood))
        .Add(Mushroom(0.2f, Palette.Ochre), V(0.42f, 0, 0.2f));

    public static Sculpt Mushrooms() => new Sculpt()
        .Add(Mushroom(0.24f, Palette.Ochre), V(0, 0, 0))
        .Add(Mushroom(0.15f, Palette.Ochre), V(0.34f, 0, 0.14f))
        .Add(Mushroom(0.12f, Palette.Ochre), V(-0.2f, 0, 0.3f));

    public static Sculpt Reeds(int seed)
    {
        var reeds = Tuft(seed, Tones.Willow, 1.1f, 9);
        for (var i = 0; i < 4; i++)
        {
            // Stalks grow taller in turn, at 0.95, 1.09, 1.23 and 1.37, and lean by -0.05 to 0.1.
            Vector3 at = Round(i * 1.9f + seed, 0.16f, 0), top = at + V(0.05f * (i - 1), 0.95f + 0.14f * i, 0);
            reeds.Add(Stalk(at, top, Tones.Willow));
            // The head starts 0.02 below the stalk's end, so no gap shows between them.
            reeds.Add(Tube([top - V(0, 0.02f, 0), top + V(0, 0.24f, 0)], [0.05f, 0.045f], 5, Palette.Bark));
        }
        return reeds;
    }

    public static Sculpt Lilies()
    {
        var lilies = new Sculpt();
        for (var i = 0; i < 4; i++)
        {
            var pad = new Sculpt();
            var size = 0.24f + 0.07f * (i % 3);
            for (var k = 0; k < 8; k++)
                pad.Triangle(V(0, 0.02f, 0), Round(0.25f + k * 0.72f, size, 0.03f), Round(0.25f + (k + 1) * 0.72f, size, 0.03f), Mix(Palette.Oak, Tones.Willow, 0.4f));
            lilies.Add(pad, Round(i * 2.1f, 0.42f, 0), i * 1.4f);
        }
        for (var k = 0; k < 6; k++)
            lilies.Triangle(new Vertex(Round(0, 0.42f, 0.05f), Palette.Glow), new Vertex(Round(0, 0.42f, 0.05f) + Round(k * Tau / 6, 0.15f, 0.1f), Palette.Pink), new Vertex(Round(0, 0.42f, 0.05f) + Round((k + 1) * Tau / 6, 0.1f, 0.02f), Palette.Bone));
        return lilies;
    }

    public static Sculpt Boulder(int seed)
    {
        var stones = new Sculpt();
        stones.Add(Rock(1.5f, 1.25f, 1.3f, seed), V(0, 0.42f, 0));
        stones.Add(Rock(0.8f, 0.65f, 0.75f, seed + 1), V(0.85f, 0.18f, 0.25f));
        // An odd seed gives two stones, an even one three.
        if (seed % 2 == 0) stones.Add(Rock(0.5f, 0.4f, 0.5f, seed + 2), V(-0.75f, 0.1f, 0.45f));
        return Mossy(stones, 0.75f);
    }

    public static Sculpt Pebbles(int seed)
    {
        var stones = new Sculpt();
        // Each pebble is smaller, lighter and further out than the one before, along a loose
        // spiral.
        for (var i = 0; i < 4; i++)
            stones.Add(Rock(0.3f - i * 0.04f, 0.2f, 0.26f - i * 0.03f, seed + i, Mix(Palette.Stone, Palette.StoneSun, i * 0.3f), 9), Round(i * 2.2f + seed, 0.12f + i * 0.09f, 0.05f));
        return stones;
    }
}
