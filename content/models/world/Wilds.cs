using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>What makes each land look like itself: trees, stones and grass of the snow, the steppe, the mud and the ash.</summary>
public sealed class Wilds : IModelFamily
{
    static readonly Vector3 Snow = Mix(Palette.White, Palette.Mist, 0.25f), Ash = Mix(Palette.StoneDeep, Palette.Dark, 0.35f), Dry = Mix(Palette.Straw, Palette.GrassSun, 0.35f);

    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("fern-0", () => Fern(1)), ("fern-1", () => Fern(4)),
        ("dry-tuft-0", () => Tuft(2, Dry, 0.55f, 8)), ("dry-tuft-1", () => Tuft(5, Dry, 0.75f, 9)),
        ("acacia-0", () => Acacia(1)), ("acacia-1", () => Acacia(3)),
        ("snow-fir-0", () => Snowy(Plants.Fir(1), 0.55f)), ("snow-fir-1", () => Snowy(Plants.Fir(2), 0.55f)),
        ("snow-heap-0", () => Heap(Snow, 2)), ("snow-heap-1", () => Heap(Snow, 6)),
        ("dead-tree-0", () => DeadTree(1)), ("dead-tree-1", () => DeadTree(5)),
        ("white-stones", () => Stones(Mix(Palette.White, Palette.StoneSun, 0.4f), 3)),
        ("red-stones", () => Stones(Mix(Palette.Ochre, Palette.HideRed, 0.5f), 5)),
        ("black-stones", () => Stones(Ash, 7)),
        ("green-stones", () => Stones(Mix(Palette.Stone, Palette.Fir, 0.5f), 9)),
        ("bone-bits", () => Bone(V(-0.3f, 0.06f, 0), V(0.25f, 0.08f, 0.1f), 0.06f).Add(Tusk(V(0.1f, -0.05f, -0.2f), V(0.3f, 0.5f, -0.1f), V(0.12f, 0, 0), 0.06f, 5)).Add(Tusk(V(0.3f, -0.05f, -0.28f), V(0.5f, 0.42f, -0.15f), V(0.12f, 0, 0), 0.055f, 5))),
        ("puddle-0", () => Puddle(1)), ("puddle-1", () => Puddle(5)),
        ("mound-0", () => Mound(1)), ("mound-1", () => Mound(4)),
        ("crag-0", () => Crag(2)), ("crag-1", () => Crag(7)),
        ("volcano", Volcano),
    ];

    static Sculpt Fern(int seed)
    {
        var fern = new Sculpt { Finish = Finish.Blade };
        for (var i = 0; i < 7; i++)
        {
            float angle = (i * 2.4f) + seed, reach = 0.42f + (0.14f * Noise.Value(i, seed));
            Vector3 side = Round(angle + 1.57f, 0.11f, 0), root = Round(angle, 0.04f, 0), middle = Round(angle, reach * 0.6f, 0.34f), tip = Round(angle, reach * 1.15f, 0.2f);
            Corner a = new(root, Palette.GrassDeep * 0.9f), b = new(middle - side, Palette.GrassDeep), c = new(middle + side, Palette.GrassDeep), d = new(tip, Mix(Palette.Oak, Palette.GrassSun, 0.3f));
            fern.Triangle(a, b, c).Triangle(b, d, c).Triangle(c, b, a).Triangle(c, d, b);
        }
        return fern;
    }

    /// <summary>A flat crown over a slanting trunk, as it stands in dry land.</summary>
    static Sculpt Acacia(int seed)
    {
        var lean = 0.4f * (Noise.Value(seed, 2) - 0.3f);
        var tree = Tube([V(0, -0.1f, 0), V(lean * 0.4f, 1.0f, 0), V(lean + 0.2f, 2.2f, 0)], [0.24f, 0.15f, 0.11f], 6, Palette.Bark).Add(Tube([V(lean * 0.4f, 1.0f, 0), V(lean - 0.7f, 2.1f, 0.2f)], [0.12f, 0.07f], 5, Palette.Bark));
        var crown = new Sculpt().Add(Clump(2.5f, 0.75f, seed, Palette.Oak, 22), V(lean + 0.3f, 2.55f, 0)).Add(Clump(1.6f, 0.55f, seed + 1, Palette.Oak, 20), V(lean - 0.85f, 2.3f, 0.25f));
        return tree.Add(crown.Paint((p, _) => Mix(Mix(Palette.Oak, Palette.Soil, 0.3f), Mix(Palette.GrassSun, Palette.Straw, 0.3f), (p.Y - 2.1f) / 0.8f)).Mottle(0.05f, seed));
    }

    static Sculpt Snowy(Sculpt tree, float from) => tree.PaintFacets((p, c) => Noise.Jitter(p, 5).X > -0.35f && p.Y > from && c.Y > c.X ? Mix(c, Snow, 0.88f) : c);

    static Sculpt Heap(Vector3 colour, int seed) => Ball(V(0.75f, 0.28f, 0.55f), 1, colour, 40).Roughen(0.06f, seed).Add(Ball(V(0.4f, 0.2f, 0.36f), 1, colour, 40).Roughen(0.04f, seed), V(0.55f, 0.02f, 0.25f));

    static Sculpt DeadTree(int seed)
    {
        var grey = Mix(Palette.Bark, Palette.Stone, 0.45f);
        var tree = Tube([V(0, -0.1f, 0), V(0.06f, 0.8f, 0), V(-0.05f, 1.7f, 0), V(0.15f, 2.5f, 0)], [0.3f, 0.18f, 0.13f, 0.03f], 6, grey);
        for (var i = 0; i < 5; i++)
        {
            float a = (i * 2.4f) + seed, y = 0.9f + (0.28f * i);
            tree.Add(Tube([V(0, y, 0), Round(a, 0.4f, y + 0.35f), Round(a + 0.4f, 0.75f, y + 0.85f)], [0.08f, 0.05f, 0.015f], 4, grey));
        }
        return tree;
    }

    static Sculpt Stones(Vector3 colour, int seed)
    {
        var stones = new Sculpt();
        for (var i = 0; i < 4; i++)
            stones.Add(Rock(0.5f - (i * 0.08f), 0.38f - (i * 0.05f), 0.42f - (i * 0.06f), seed + i, colour * (0.94f + (0.05f * i)), 10), Round((i * 2.2f) + seed, 0.1f + (i * 0.15f), 0.08f));
        return stones;
    }

    static Sculpt Puddle(int seed)
    {
        var puddle = new Sculpt { Finish = Finish.Blade };
        Vector3 wet = Mix(Palette.Soil, Palette.WaterLight, 0.45f), rim = Mix(Palette.Soil, Palette.Earth, 0.2f);
        foreach (var (inner, outer, from, to) in new[] { (0f, 0.7f, Mix(wet, Palette.Mist, 0.3f), wet), (0.7f, 1f, wet, rim) })
            for (var i = 0; i < 12; i++)
            {
                Vector3 P(int k, float share) => Round(k * Tau / 12, share * (0.62f + (0.13f * MathF.Sin((k % 12 * 1.9f) + seed))), 0.03f) * V(1.35f, 1, 0.8f);
                puddle.Quad(new Corner(P(i, inner), from), new Corner(P(i, outer), to), new Corner(P(i + 1, outer), to), new Corner(P(i + 1, inner), from));
            }
        return puddle;
    }

    /// <summary>A little hill with a front door.</summary>
    static Sculpt Mound(int seed) => Ball(V(1.0f, 0.5f, 0.8f), 1, Palette.Grass, 50).Roughen(0.06f, seed).Paint((p, c) => Mix(c, Palette.GrassSun, p.Y * 1.3f))
        .Add(Ball(V(0.22f, 0.2f, 0.12f), 1, Palette.Dark, 60), V(0.1f, 0.12f, 0.72f)).Add(Ball(V(0.34f, 0.09f, 0.2f), 0, Palette.Earth, 60), V(0.1f, 0, 0.9f)).Add(Tuft(seed, Palette.GrassSun, 0.28f), V(-0.3f, 0.42f, 0.1f)).Add(Flowers(1), V(0.5f, 0.22f, -0.1f));

    static Sculpt Crag(int seed) => Mossy(new Sculpt()
        .Add(Rock(2.3f, 2.6f, 1.9f, seed, Palette.Stone, 20), V(0, 0.8f, 0)).Add(Rock(1.5f, 1.5f, 1.4f, seed + 1, Palette.StoneSun, 16), V(1.3f, 0.35f, 0.4f)).Add(Rock(1.1f, 1.0f, 1.0f, seed + 2, Palette.Stone, 14), V(-1.2f, 0.2f, 0.5f)), 1.65f);

    /// <summary>The smoking mountain, seen from everywhere in the south-east.</summary>
    static Sculpt Volcano()
    {
        var cone = Lathe([(13.5f, -0.2f), (11.6f, 0.7f), (9.2f, 2.4f), (6.6f, 5.4f), (4.4f, 8.8f), (3.1f, 11.2f), (2.3f, 11.0f), (1.6f, 9.8f), (0, 9.6f)], 22, Ash, 20)
            .Warp(p => p + (Noise.Jitter(V(MathF.Round(MathF.Atan2(p.X, p.Z) * 7), 0, 0), 3) * V(0, MathF.Min(0.5f, p.Y * 0.1f), 0))).Roughen(0.35f, 6);
        cone.PaintFacets((p, c) =>
        {
            var round = new Vector2(p.X, p.Z).Length();
            if (p.Y > 9 && round < 2.6f)
                return Mix(Palette.Flame, Palette.Ochre, 0.3f);
            return p.Y < 1.6f ? Mix(Mix(Palette.GrassDeep, Ash, 0.4f), Ash, p.Y / 1.6f) : Mix(c, Palette.StoneDeep, 0.5f + (0.4f * Noise.Jitter(p, 8).X));
        });
        var lava = new Sculpt { Finish = Finish.Glow };
        foreach (var (angle, length, seed) in new[] { (0.25f, 0.9f, 1), (-0.55f, 0.6f, 2), (1.3f, 0.5f, 3) })
            for (var i = 0; i < 9; i++)
            {
                Vector3 P(int k, float side)
                {
                    float t = k / 9f * length, r = 2.9f + (t * 8.5f), a = angle + (0.12f * MathF.Sin((k * 1.3f) + seed)), y = 11.35f * MathF.Pow(1 - (t * 0.86f), 1.55f);
                    return Round(a + (side * (0.16f - (t * 0.08f))), r, y + 0.45f);
                }
                var hot = Mix(Palette.Glow, Palette.Ochre, i / 9f);
                lava.Quad(new Corner(P(i + 1, -1), hot), new Corner(P(i + 1, 1), hot), new Corner(P(i, 1), hot), new Corner(P(i, -1), hot));
            }
        return cone.Add(lava).Anchor("smoke", V(0, 10.5f, 0));
    }
}
