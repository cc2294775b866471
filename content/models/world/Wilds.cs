/*
 * Makes the plants, stones and small landmarks that are scattered over the different lands. Models
 * lists them by name, each with a function that sculpts a fresh copy on demand, and several names
 * share one builder with another seed or colour. The builders place faces directly or join rocks,
 * clumps and tubes, using the seed to vary angles, lengths and outlines. Snowy works on a finished
 * Pine and depends on the finish and the vertex order that Pine gives its branches.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>What makes each land look like itself: trees, stones and grass of the snow, the steppe, the mud and the ash.</summary>
public sealed class Wilds : IModelFamily
{
    /// <summary>
    /// Snow colours the heaps, the floe and the caps on the firs, so a change here reaches all
    /// three.
    /// </summary>
    private static readonly Vector3 Snow = Mix(Palette.White, Palette.Mist, 0.25f), Ash = Mix(Palette.StoneDeep, Palette.Dark, 0.35f), Dry = Mix(Palette.Straw, Palette.GrassSun, 0.35f);

    /// <summary>
    /// The last numbers are mostly seeds, so changing one reshapes that model. Snowy adds to the
    /// tree it receives, which does no harm to the plain pines because each call makes its own.
    /// </summary>
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("fern-0", () => Fern(1)), ("fern-1", () => Fern(4)),
        ("dry-tuft-0", () => Tuft(2, Dry, 0.55f, 8)), ("dry-tuft-1", () => Tuft(5, Dry, 0.75f, 9)),
        ("acacia-0", () => Acacia(1)), ("acacia-1", () => Acacia(3)),
        ("snow-fir-0", () => Snowy(Pine(1))), ("snow-fir-1", () => Snowy(Pine(2))),
        ("snow-heap-0", () => Heap(Snow, 2)), ("snow-heap-1", () => Heap(Snow, 6)),
        ("dead-tree-0", () => DeadTree(1)), ("dead-tree-1", () => DeadTree(5)),
        ("white-stones", () => Stones(Mix(Palette.White, Palette.StoneSun, 0.4f), 3)),
        ("red-stones", () => Stones(Mix(Palette.Ochre, Palette.HideRed, 0.5f), 5)),
        ("black-stones", () => Stones(Ash, 7)),
        ("green-stones", () => Stones(Mix(Palette.Stone, Palette.Fir, 0.5f), 9)),
        ("bone-bits", () => Bone(V(-0.3f, 0.06f, 0), V(0.25f, 0.08f, 0.1f), 0.06f).Add(Tusk(V(0.1f, -0.05f, -0.2f), V(0.3f, 0.5f, -0.1f), V(0.12f, 0, 0), 0.06f, 5)).Add(Tusk(V(0.3f, -0.05f, -0.28f), V(0.5f, 0.42f, -0.15f), V(0.12f, 0, 0), 0.055f, 5))),
        ("mound-0", () => Mound(1)), ("mound-1", () => Mound(4)),
        ("bloom-red", () => Bloom(Palette.Ochre, 1)), ("bloom-orange", () => Bloom(Palette.Flame, 2)), ("bloom-yellow", () => Bloom(Palette.Glow, 3)), ("bloom-white", () => Bloom(Palette.White, 4)),
        ("bloom-blue", () => Bloom(Mix(Palette.Sky, Palette.Violet, 0.3f), 5)), ("bloom-violet", () => Bloom(Palette.Violet, 6)), ("bloom-pink", () => Bloom(Palette.Pink, 7)),
        ("shrub-0", () => Shrub(1, Palette.Oak)), ("shrub-1", () => Shrub(6, Palette.GrassDeep)), ("dry-shrub", () => Shrub(3, Mix(Palette.Oak, Palette.Straw, 0.55f))),
        ("pine-0", () => Pine(1)), ("pine-1", () => Pine(4)),
        ("maple-0", () => Maple(1, Palette.Flame)), ("maple-1", () => Maple(4, Palette.Glow)), ("maple-2", () => Maple(7, Mix(Palette.Ochre, Palette.Flame, 0.3f))),
        ("shore-stone-0", () => Mossy(ShoreStone(Palette.Stone, 2), 0.5f)), ("shore-stone-1", () => ShoreStone(Palette.StoneSun, 5)),
        ("red-boulder", () => ShoreStone(Mix(Palette.HideRed, Palette.Hide, 0.5f), 3)), ("white-boulder", () => ShoreStone(Mix(Palette.White, Palette.StoneSun, 0.5f), 4)),
        ("floe", () => Rock(1.3f, 0.3f, 1f, 3, Snow, 12)),
        ("footbridge", Footbridge),
    ];

    /// <summary>A few large blossoms over their leaves; many of them make a field of one colour.</summary>
    private static Sculpt Bloom(Vector3 petals, int seed)
    {
        var bloom = new Sculpt { Finish = Finish.Blade };
        // Turning by 2.4 radians, about 137 degrees, keeps the blossoms from lining up. Each one
        // stands 0.1 further out than the last and is a little smaller, from 0.17 down to 0.125.
        for (var i = 0; i < 4; i++)
        {
            var at = Round((i * 2.4f) + seed, 0.1f + (0.1f * i), 0.2f + (0.14f * Noise.Value(i, seed)));
            var size = 0.17f - (0.015f * i);
            // The rim lies 0.04 above the middle, which makes a shallow cup. Step 5 is a full turn
            // and meets step 0.
            for (var k = 0; k < 5; k++)
                bloom.Triangle(new Vertex(at, Mix(petals, Palette.Glow, 0.6f)), new Vertex(at + Round(k * Tau / 5, size, 0.04f), petals), new Vertex(at + Round((k + 1) * Tau / 5, size, 0.04f), petals));
            // Takes the blossom's place down to the ground for its leaf; the copy leaves the
            // blossom where it was.
            var root = at with { Y = 0.02f };
            bloom.Triangle(root + Round(i - 1.2f, 0.12f, 0), root + Round(i, 0.34f, 0.12f), root + Round(i + 1.2f, 0.12f, 0), Palette.GrassDeep);
        }
        return bloom;
    }

    /// <summary>
    /// The paint comes after both clumps are joined, so they share one gradient from dark at the
    /// ground to sunlit at height 0.9. The next seed gives the smaller clump a shape of its own.
    /// </summary>
    private static Sculpt Shrub(int seed, Vector3 leaves) => new Sculpt()
        .Add(Clump(1.35f, 1.05f, seed, leaves, 16), V(0, 0.38f, 0)).Add(Clump(0.95f, 0.75f, seed + 1, leaves, 12), V(0.6f, 0.25f, 0.25f))
        .Paint((p, c) => Mix(Mix(c, Palette.Fir, 0.5f) * 0.9f, Mix(c, Palette.GrassSun, 0.3f), p.Y / 0.9f)).Mottle(0.04f, seed);

    /// <summary>The tree of deep woods: darker than those that can be felled, and of few triangles, since it comes in hundreds.</summary>
    private static Sculpt Pine(int seed)
    {
        // The trunk starts 0.1 below the ground, so that no gap shows on uneven land.
        var pine = Tube([V(0, -0.1f, 0), V(0, 1, 0)], [0.22f, 0.16f], 4, Palette.Bark);
        for (var tier = 0; tier < 4; tier++)
        {
            // Must stay even: tips and notches alternate, and an odd count would put two tips side
            // by side where the ring closes.
            const int points = 14;
            // Radii go 1.3, 1.05, 0.8, 0.55 and lower edges 0.6, 1.45, 2.3, 3.15. Each skirt peaks
            // 1.5 above its edge, so the first ends at 2.1 and hides the start of the second.
            float radius = 1.3f - (tier * 0.25f), bottom = 0.6f + (tier * 0.85f);
            // Even steps are long, low tips and odd ones are notches at 0.72 of the radius, 0.22
            // higher. The remainder in the noise makes step 14 equal step 0, or the skirt would
            // not close. Adding the tier turns each skirt by one step, so its tips stand over the
            // notches below.
            Vertex Edge(int k) => new(
                Round((k + tier + (seed * 0.4f)) * Tau / points, radius * (k % 2 == 0 ? 0.9f + (0.22f * Noise.Value(k % points, tier, seed)) : 0.72f), bottom + (k % 2 * 0.22f)),
                k % 2 == 0 ? Mix(Palette.Fir, Palette.Oak, 0.2f + (tier * 0.08f)) : Palette.Fir * 0.92f);
            // Snowy finds the branches by this finish and takes the third vertex of each triangle
            // for the peak. Another finish or order here would lose or misplace the snow.
            var skirt = new Sculpt { Finish = Finish.Leaf };
            for (var k = 0; k < points; k++)
                skirt.Triangle(Edge(k), Edge(k + 1), new Vertex(V(tier * 0.03f, bottom + 1.5f, 0), Palette.Fir * (0.66f + (tier * 0.1f))));
            pine.Add(skirt);
        }
        return pine;
    }

    /// <summary>
    /// The leaves are gathered and painted in a Sculpt of their own before they join the trunk,
    /// which keeps the bark's colour. The gradient runs from 0 at height 1.5 to 1 at 3.7.
    /// </summary>
    private static Sculpt Maple(int seed, Vector3 leaves) => Tube([V(0, -0.1f, 0), V(0.05f, 0.4f, 0), V(-0.05f, 2, 0)], [0.36f, 0.2f, 0.14f], 5, Palette.Bark).Add(new Sculpt()
        .Add(Clump(2f, 2.1f, seed, leaves, 22), V(0, 2.9f, 0)).Add(Clump(1.4f, 1.25f, seed + 1, leaves, 16), V(0.75f, 2.1f, 0.3f)).Add(Clump(1.45f, 1.3f, seed + 2, leaves, 16), V(-0.7f, 2.15f, -0.1f))
        .Paint((p, c) => Mix(Mix(c, Palette.HideRed, 0.6f), Mix(c, Palette.Straw, 0.35f), (p.Y - 1.5f) / 2.2f)).Mottle(0.04f, seed));

    private static Sculpt ShoreStone(Vector3 colour, int seed) => new Sculpt()
        .Add(Rock(1.1f, 0.95f, 0.95f, seed, colour), V(0, 0.2f, 0)).Add(Rock(0.6f, 0.6f, 0.55f, seed + 1, colour * 1.05f, 10), V(0.62f, 0.06f, 0.25f));

    /// <summary>Level with the ground, since feet don't climb. It leads from left to right.</summary>
    private static Sculpt Footbridge()
    {
        var bridge = new Sculpt();
        // Fourteen planks, 0.4 wide and 0.44 apart, run from x -2.86 to 2.86. Length, colour and
        // skew each use another noise seed, so that they vary independently.
        for (var i = 0; i < 14; i++)
            bridge.Add(Block(0.4f, 0.14f, 2.1f + (0.25f * Noise.Value(i, 3)), 0.03f, Mix(Palette.Wood, Palette.WoodCut, Noise.Value(i, 5) * 0.8f)), V(-2.86f + (i * 0.44f), -0.02f, 0), (Noise.Value(i, 4) - 0.5f) * 0.1f);
        // The beams lie at 0.85 of z, under the planks, while the posts stand at the full 1.08 and
        // lean slightly outwards.
        foreach (var z in new[] { -1.08f, 1.08f })
        {
            bridge.Add(Log(V(-3.1f, -0.12f, z * 0.85f), V(3.1f, -0.12f, z * 0.85f), 0.14f, Palette.Bark));
            for (var i = 0; i < 4; i++)
            {
                // The outer posts are lower. Since next is the height of the following post, it
                // must be kept in step with top: post 2 is followed by post 3, hence 0.75.
                float x = -2.7f + (i * 1.8f), top = i is 0 or 3 ? 0.75f : 0.95f, next = i == 2 ? 0.75f : 0.95f;
                bridge.Add(Pole(V(x, -0.4f, z), V(x, top + 0.15f, z * 1.05f), 0.11f, Palette.Bark)).Add(Binding(V(x, top - 0.05f, z * 1.04f), Vector3.UnitY, 0.13f));
                // The last post has no neighbour to tie to. The rope hangs 0.2 below the average
                // of its ends: between 0.75 and 0.95 its middle is at 0.65. The 1.8 is the
                // distance between posts.
                if (i < 3)
                    bridge.Add(Tube([V(x, top, z * 1.04f), V(x + 0.9f, ((top + next) / 2) - 0.2f, z * 1.04f), V(x + 1.8f, next, z * 1.04f)], [0.05f, 0.05f, 0.05f], 4, Palette.StrawSun));
            }
        }
        return bridge;
    }

    private static Sculpt Fern(int seed)
    {
        var fern = new Sculpt { Finish = Finish.Blade };
        for (var i = 0; i < 7; i++)
        {
            float angle = (i * 2.4f) + seed, reach = 0.42f + (0.14f * Noise.Value(i, seed));
            // Adding 1.57, a quarter turn, gives the direction across the frond. The middle is at
            // 0.34 and the tip at 0.2, so the frond arches and droops.
            Vector3 side = Round(angle + 1.57f, 0.11f, 0), root = Round(angle, 0.04f, 0), middle = Round(angle, reach * 0.6f, 0.34f), tip = Round(angle, reach * 1.15f, 0.2f);
            Vertex a = new(root, Palette.GrassDeep * 0.9f), b = new(middle - side, Palette.GrassDeep), c = new(middle + side, Palette.GrassDeep), d = new(tip, Mix(Palette.Oak, Palette.GrassSun, 0.3f));
            // Two triangles make the frond, and the same two in reverse order make its other side,
            // so it can be seen from both.
            fern.Triangle(a, b, c).Triangle(b, d, c).Triangle(c, b, a).Triangle(c, d, b);
        }
        return fern;
    }

    /// <summary>A flat crown over a slanting trunk, as it stands in dry land.</summary>
    private static Sculpt Acacia(int seed)
    {
        // Noise of 0.3 gives an upright tree; less leans it left and more leans it right. Trunk,
        // branch and crown all use this value, so the leaves stay above the wood.
        var lean = 0.4f * (Noise.Value(seed, 2) - 0.3f);
        // Both tubes pass through the same point at height 1, which makes the fork.
        var tree = Tube([V(0, -0.1f, 0), V(lean * 0.4f, 1.0f, 0), V(lean + 0.2f, 2.2f, 0)], [0.24f, 0.15f, 0.11f], 6, Palette.Bark).Add(Tube([V(lean * 0.4f, 1.0f, 0), V(lean - 0.7f, 2.1f, 0.2f)], [0.12f, 0.07f], 5, Palette.Bark));
        var crown = new Sculpt().Add(Clump(2.5f, 0.75f, seed, Palette.Oak, 22), V(lean + 0.3f, 2.55f, 0)).Add(Clump(1.6f, 0.55f, seed + 1, Palette.Oak, 20), V(lean - 0.85f, 2.3f, 0.25f));
        // The paint ignores the clumps' own colour and goes by height alone, from 2.1 to 2.9.
        return tree.Add(crown.Paint((p, _) => Mix(Mix(Palette.Oak, Palette.Soil, 0.3f), Mix(Palette.GrassSun, Palette.Straw, 0.3f), (p.Y - 2.1f) / 0.8f)).Mottle(0.05f, seed));
    }

    /// <summary>Each skirt of branches wears a smaller one of snow.</summary>
    private static Sculpt Snowy(Sculpt tree)
    {
        // Snow is gathered apart, because adding to the tree inside the loop would change the list
        // of faces being walked.
        var snow = new Sculpt { Finish = Finish.Leaf };
        foreach (var (left, right, top, _, _, _) in tree.Faces.Where(face => face.Finish == Finish.Leaf))
        {
            // Goes 0.8 of the way from the peak to the edge and then up by 0.14. For the lowest
            // tip, from 2.1 towards 0.6, that is 0.9 and then 1.04, so the snow floats just above
            // the branch and leaves its rim green.
            Vector3 Edge(Vertex low) => Vector3.Lerp(top.Position, low.Position, 0.8f) + V(0, 0.14f, 0);
            snow.Triangle(Edge(left), Edge(right), top.Position + V(0, 0.1f, 0), Mix(Snow, Palette.Sky, 0.08f));
        }
        return tree.Add(snow);
    }

    /// <summary>
    /// The balls are centred at or near the ground, so only their upper halves show as drifts.
    /// </summary>
    private static Sculpt Heap(Vector3 colour, int seed) => Ball(V(0.75f, 0.28f, 0.55f), 1, colour, 40).Roughen(0.06f, seed).Add(Ball(V(0.4f, 0.2f, 0.36f), 1, colour, 40).Roughen(0.04f, seed), V(0.55f, 0.02f, 0.25f));

    private static Sculpt DeadTree(int seed)
    {
        var grey = Mix(Palette.Bark, Palette.Stone, 0.45f);
        var tree = Tube([V(0, -0.1f, 0), V(0.06f, 0.8f, 0), V(-0.05f, 1.7f, 0), V(0.15f, 2.5f, 0)], [0.3f, 0.18f, 0.13f, 0.03f], 6, grey);
        // The branches start on the upright axis, inside the trunk, which hides their ends. They
        // climb from height 0.9 to 2.02, and each bends by 0.4 radians on its way out.
        for (var i = 0; i < 5; i++)
        {
            float a = (i * 2.4f) + seed, y = 0.9f + (0.28f * i);
            tree.Add(Tube([V(0, y, 0), Round(a, 0.4f, y + 0.35f), Round(a + 0.4f, 0.75f, y + 0.85f)], [0.08f, 0.05f, 0.015f], 4, grey));
        }
        return tree;
    }

    private static Sculpt Stones(Vector3 colour, int seed)
    {
        var stones = new Sculpt();
        // From stone to stone the width falls from 0.5 to 0.26, the distance grows from 0.1 to
        // 0.55 and the colour brightens from 0.94 to 1.09, so the largest and darkest lies near
        // the middle.
        for (var i = 0; i < 4; i++)
            stones.Add(Rock(0.5f - (i * 0.08f), 0.38f - (i * 0.05f), 0.42f - (i * 0.06f), seed + i, colour * (0.94f + (0.05f * i)), 10), Round((i * 2.2f) + seed, 0.1f + (i * 0.15f), 0.08f));
        return stones;
    }

    /// <summary>A little hill with a front door.</summary>
    private static Sculpt Mound(int seed) => Ball(V(1.0f, 0.5f, 0.8f), 1, Palette.Grass, 50).Roughen(0.06f, seed).Paint((p, c) => Mix(c, Palette.GrassSun, p.Y * 1.3f))
        .Add(Ball(V(0.22f, 0.2f, 0.12f), 1, Palette.Dark, 60), V(0.1f, 0.12f, 0.72f)).Add(Ball(V(0.34f, 0.09f, 0.2f), 0, Palette.Earth, 60), V(0.1f, 0, 0.9f)).Add(Tuft(seed, Palette.GrassSun, 0.28f), V(-0.3f, 0.42f, 0.1f)).Add(Flowers(1), V(0.5f, 0.22f, -0.1f));
}
