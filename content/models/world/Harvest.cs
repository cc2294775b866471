using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Crafts;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>What villagers gather. Parts named after a level vanish while little is left.</summary>
public sealed class Harvest : IModelFamily
{
    static readonly Vector3 Ice = Mix(Palette.WaterLight, Palette.White, 0.55f);

    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("berrybush-0", () => Bush(1, i => i % 4 == 0 ? Palette.Pink : Palette.Ochre)),
        ("berrybush-1", () => Bush(2, i => i % 4 == 0 ? Palette.Pink : Palette.Ochre)),
        ("hazelbush-0", () => Bush(4, _ => Mix(Palette.Hide, Palette.Wood, 0.4f), 0.3f)),
        ("hazelbush-1", () => Bush(6, _ => Mix(Palette.Hide, Palette.Wood, 0.4f), 0.3f)),
        ("tallgrass-0", () => TallGrass(1)),
        ("tallgrass-1", () => TallGrass(5)),
        ("rockpile-0", () => Pile(2, Mix(Palette.Stone, Palette.StoneSun, 0.4f))),
        ("rockpile-1", () => Pile(7, Palette.Stone)),
        ("flintrock", Flint),
        ("salt-rock", Salt),
        ("marble-rock", Marble),
        ("obsidian-rock", Obsidian),
        ("copper-vein", CopperVein),
        ("amber-drift", AmberDrift),
        ("ochre-bank", OchreBank),
        ("claypit", ClayPit),
        ("tusk-bog", TuskBog),
        ("bone-heap", BoneHeap),
        ("beehive", Beehive),
        ("mushroom-ring", MushroomRing),
        ("fish-swarm", FishSwarm),
    ];

    static Sculpt Bush(int seed, Func<int, Vector3> fruit, float brown = 0)
    {
        var bush = new Sculpt().Add(Clump(1.25f, 1.15f, seed, Palette.Oak, 24), V(0, 0.62f, 0)).Add(Clump(0.95f, 0.85f, seed + 1, Palette.Oak, 24), V(0.42f, 0.42f, 0.22f)).Add(Clump(0.95f, 0.8f, seed + 2, Palette.Oak, 24), V(-0.42f, 0.4f, 0.1f));
        bush.Paint((p, _) => Mix(Palette.GrassDeep * 0.75f, Mix(Mix(Palette.Oak, Palette.GrassDeep, 0.3f), Palette.Hide, brown), MathF.Pow(Math.Clamp(p.Y / 1.15f, 0, 1), 0.9f)));
        Sculpt[] parts = [new(), new(), new()];
        for (var i = 0; i < 18; i++)
        {
            var direction = Vector3.Normalize(Round((i * 2.4f) + seed, 1, (0.15f + (0.8f * Noise.Value(i, seed))) * 1.4f));
            parts[i % 3].Add(Bead(0.21f, 0.22f, fruit(i)), V(0, 0.55f, 0) + (direction * V(0.8f, 0.6f, 0.64f)));
        }
        return bush.Add(parts[0]).AddPart("level2", parts[1]).AddPart("level3", parts[2]);
    }

    static Sculpt TallGrass(int seed)
    {
        var grass = Tuft(seed, Mix(Palette.Grass, Palette.GrassDeep, 0.3f), 0.85f, 9);
        Sculpt More(int s, float x, float z) => Tuft(s, Mix(Palette.Grass, Palette.GrassSun, 0.4f), 0.95f, 9).Move(x, 0, z);
        for (var i = 0; i < 4; i++)
            grass.Add(Stalk(Round((i * 1.9f) + seed, 0.12f, 0), Round((i * 1.9f) + seed, 0.3f, 1.05f), Tones.Willow)).Add(Bead(0.09f, 0.3f, Palette.StrawSun, Finish.Leaf), Round((i * 1.9f) + seed, 0.31f, 1.12f));
        return grass.AddPart("level2", More(seed + 3, 0.24f, 0.16f)).AddPart("level3", More(seed + 6, -0.24f, 0.1f).Add(More(seed + 8, 0.05f, -0.25f)));
    }

    static Sculpt Pile(int seed, Vector3 colour) => new Sculpt()
        .Add(Rock(0.85f, 0.7f, 0.75f, seed, colour, 14), V(-0.35f, 0.22f, 0)).Add(Rock(0.32f, 0.22f, 0.3f, seed + 4, colour, 9), V(0.15f, 0.06f, 0.4f))
        .AddPart("level2", new Sculpt().Add(Rock(0.72f, 0.6f, 0.7f, seed + 1, colour, 13), V(0.45f, 0.2f, 0.05f)))
        .AddPart("level3", new Sculpt().Add(Rock(0.62f, 0.5f, 0.6f, seed + 2, Mix(colour, Palette.StoneSun, 0.4f), 13), V(0.06f, 0.62f, -0.02f)));

    /// <summary>A large rock with smaller ones that go first.</summary>
    static Sculpt Crag(int seed, Vector3 colour, Func<Vector3, Vector3, Vector3> paint, float size = 1)
    {
        var crag = new Sculpt().Add(Rock(1.5f * size, 1.35f * size, 1.3f * size, seed, colour, 30), V(0, 0.45f * size, -0.1f)).PaintFacets(paint);
        crag.AddPart("level2", new Sculpt().Add(Rock(0.85f, 0.8f, 0.8f, seed + 1, colour, 18), V(0.72f * size, 0.25f, 0.3f)).PaintFacets(paint));
        return crag.AddPart("level3", new Sculpt().Add(Rock(0.7f, 0.65f, 0.6f, seed + 2, colour, 16), V(-0.7f * size, 0.18f, 0.42f)).Add(Rock(0.35f, 0.28f, 0.3f, seed + 3, colour, 9), V(0.05f, 0.08f, 0.85f)).PaintFacets(paint));
    }

    static Sculpt Shards(int count, float reach, float tall, Func<int, Vector3> colour, int seed)
    {
        var shards = new Sculpt();
        for (var i = 0; i < count; i++)
        {
            var high = tall * (0.55f + (0.6f * Noise.Value(i, seed)));
            var shard = Hull([V(-0.16f, -0.1f, 0.1f), V(0.17f, -0.1f, 0.08f), V(0, -0.1f, -0.18f), V(-0.13f, high * 0.7f, 0.06f), V(0.1f, high * 0.82f, 0.05f), V(0.02f, high, -0.04f)], colour(i));
            shards.Add(shard.Lean(0.3f * (Noise.Value(i, seed, 2) - 0.5f), 0.75f * (Noise.Value(i, seed, 3) - 0.5f)), Round((i * 2.4f) + seed, reach * MathF.Sqrt((i + 0.3f) / count), 0), i * 1.7f);
        }
        return shards;
    }

    public static Sculpt Flint()
    {
        var dark = Mix(Palette.StoneDeep, Palette.Dark, 0.35f);
        return Shards(5, 0.5f, 1.25f, i => i % 2 == 0 ? dark : Palette.StoneDeep, 2).Add(Rock(1.3f, 0.55f, 1.1f, 4, Palette.StoneSun, 14), V(0, 0.05f, 0))
            .AddPart("level2", Shards(3, 0.4f, 0.85f, _ => dark, 5).Move(0.55f, 0, 0.35f)).AddPart("level3", Shards(3, 0.4f, 0.75f, _ => Palette.StoneDeep, 8).Move(-0.55f, 0, 0.4f));
    }

    public static Sculpt Salt() => Crag(3, Palette.Stone, (p, c) => p.Y > 0.45f + (0.15f * MathF.Sin((p.X * 5) + (p.Z * 3))) ? Mix(c, Palette.White, 0.9f) : Mix(c, Palette.StoneSun, 0.25f));

    public static Sculpt Marble() => Crag(6, Palette.White, (p, c) => MathF.Abs(MathF.Sin((p.X * 2.6f) + (p.Y * 3.4f) + p.Z)) < 0.3f ? Mix(c, Palette.StoneDeep, 0.4f) : Mix(c, Palette.Mist, 0.25f), 1.15f);

    public static Sculpt Obsidian()
    {
        var glass = Mix(Palette.Dark, Palette.WaterDeep, 0.22f);
        Sculpt Glass(int count, float reach, float tall, int seed) => Shards(count, reach, tall, _ => glass, seed).Paint((p, c) => Mix(c, Palette.Mist, Math.Clamp((p.Y * 0.55f) - 0.25f, 0, 0.6f)));
        return Glass(6, 0.5f, 1.55f, 3).AddPart("level2", Glass(4, 0.35f, 1.0f, 6).Move(0.6f, 0, 0.3f)).AddPart("level3", Glass(4, 0.35f, 0.9f, 9).Move(-0.6f, 0, 0.35f));
    }

    public static Sculpt CopperVein() => Crag(9, Palette.Stone, (p, c) => MathF.Abs(p.Y - 0.55f - (p.X * 0.35f)) < 0.17f ? Mix(Palette.Fir, Palette.WaterLight, 0.45f) : MathF.Abs(p.Y - 0.55f - (p.X * 0.35f)) < 0.26f ? Mix(c, Palette.Flame, 0.5f) : c, 1.2f);

    public static Sculpt AmberDrift()
    {
        var bank = Ball(V(0.95f, 0.24f, 0.46f), 1, Palette.Sand, 40).Roughen(0.03f, 3);
        Sculpt Gems(int count, int seed)
        {
            var gems = new Sculpt();
            for (var i = 0; i < count; i++)
                gems.Add(Shining(Rock(0.24f, 0.2f, 0.22f, i + seed, Mix(Palette.Glow, Palette.Flame, 0.3f + (0.3f * Noise.Value(i, seed))), 9)), V((Noise.Value(i, seed, 2) - 0.5f) * 1.4f, 0.22f, (Noise.Value(i, seed, 3) - 0.3f) * 0.45f));
            return gems;
        }
        return bank.Add(Gems(3, 1)).Add(Pole(V(-0.8f, 0.1f, 0.3f), V(0.1f, 0.25f, 0.42f), 0.05f, Palette.Bone, 5)).AddPart("level2", Gems(3, 5)).AddPart("level3", Gems(3, 9));
    }

    public static Sculpt OchreBank()
    {
        Vector3[] layers = [Mix(Palette.HideRed, Palette.Soil, 0.3f), Palette.Ochre, Mix(Palette.Ochre, Palette.Flame, 0.5f), Palette.HideRed, Palette.Sand];
        var bank = new Sculpt();
        for (var i = 0; i < 5; i++)
            bank.Add(Lathe([(0.98f - (i * 0.1f), (i * 0.2f) - 0.05f), (0.94f - (i * 0.1f), ((i + 1) * 0.2f) - 0.03f), (0.8f - (i * 0.1f), ((i + 1) * 0.2f) - 0.05f)], 11, layers[i], 20, i * 0.3f).Roughen(0.05f, i + 2).Scale(1, 1, 0.8f));
        bank.Add(Lathe([(0.62f, 0.93f), (0.55f, 1.04f), (0, 1.12f)], 11, Palette.Grass, 30).Roughen(0.04f, 4).Scale(1, 1, 0.8f)).Add(Tuft(2), V(-0.2f, 1.05f, 0.05f)).Add(Tuft(4), V(0.25f, 1.03f, -0.1f));
        Sculpt Lumps(int seed, float x) => new Sculpt().Add(Rock(0.5f, 0.38f, 0.45f, seed, Mix(Palette.Ochre, Palette.HideRed, 0.3f), 10), V(x, 0.12f, 0.65f)).Add(Rock(0.32f, 0.24f, 0.3f, seed + 1, Palette.Ochre, 9), V(x * 0.6f, 0.07f, 0.85f));
        return bank.AddPart("level2", Lumps(3, 0.6f)).AddPart("level3", Lumps(6, -0.6f));
    }

    /// <summary>A hollow that reaches into the ground only to the eye.</summary>
    static Sculpt Hollow(float wide, float deep, Vector3 middle, Vector3 rim)
    {
        var hollow = new Sculpt { Finish = Finish.Blade };
        foreach (var (inner, outer, from, to) in new[] { (0f, 0.5f, middle * 0.85f, middle), (0.5f, 0.82f, middle, Mix(middle, rim, 0.4f)), (0.82f, 1f, Mix(middle, rim, 0.4f), rim) })
            for (var i = 0; i < 16; i++)
            {
                Vector3 P(int k, float share) => Round(k * Tau / 16, share * (1 + (0.09f * MathF.Sin(k % 16 * 2.4f))), 0.045f) * V(wide, 1, deep);
                hollow.Quad(new Corner(P(i, inner), from), new Corner(P(i, outer), to), new Corner(P(i + 1, outer), to), new Corner(P(i + 1, inner), from));
            }
        return hollow;
    }

    public static Sculpt ClayPit()
    {
        var clay = Mix(Palette.Earth, Palette.HideRed, 0.4f);
        var pit = Hollow(1.35f, 0.9f, Mix(Palette.Soil, clay, 0.4f), clay).Add(Hollow(0.6f, 0.3f, Mix(Palette.Soil, Palette.WaterLight, 0.35f), Mix(Palette.Soil, Palette.Mist, 0.5f)), V(-0.2f, 0.015f, 0.1f));
        for (var i = 0; i < 7; i++)
            pit.Add(Rock(0.42f, 0.26f, 0.36f, i, Mix(clay, Palette.Earth, 0.4f), 10), Round((i * Tau / 7) + 0.3f, 1, 0.06f) * V(1.35f, 1, 0.92f));
        Sculpt Lump(float x, float z, int seed) => Ball(V(0.32f, 0.22f, 0.28f), 1, clay, 40).Roughen(0.04f, seed).Move(x, 0.14f, z);
        return pit.AddPart("level2", Lump(0.65f, 0.15f, 2)).AddPart("level3", Lump(0.3f, -0.35f, 4).Add(Lump(0.9f, -0.3f, 6)));
    }

    public static Sculpt TuskBog()
    {
        var bog = Hollow(1.4f, 0.92f, Mix(Palette.Soil, Palette.WaterDeep, 0.35f), Ice);
        for (var i = 0; i < 8; i++)
            bog.Add(Rock(0.4f, 0.24f, 0.36f, i, i % 2 == 0 ? Ice : Palette.StoneSun, 10), Round(i * Tau / 8, 1, 0.05f) * V(1.4f, 1, 0.95f));
        return bog.Add(Tusk(V(-0.5f, -0.1f, -0.1f), V(-0.2f, 1.45f, 0.1f), V(-0.45f, 0.1f, 0), 0.15f, 7))
            .AddPart("level2", Tusk(V(0.35f, -0.1f, 0.05f), V(0.75f, 1.2f, -0.1f), V(0.4f, 0.1f, 0), 0.14f, 7)).AddPart("level3", Tusk(V(0.0f, -0.1f, 0.35f), V(0.35f, 0.85f, 0.45f), V(0.3f, 0.05f, 0.1f), 0.11f, 6).Add(Skull(0.4f), V(-0.75f, 0.15f, 0.45f)));
    }

    public static Sculpt BoneHeap()
    {
        Sculpt Ribs(float x, float size)
        {
            var ribs = new Sculpt();
            foreach (var s in new[] { -1f, 1f })
                ribs.Add(Tusk(V(x, 0.05f, s * 0.75f), V(x + 0.12f, 1.85f * size, s * 0.1f), V(0, 0.25f, s * 0.3f), 0.1f, 7));
            return ribs;
        }
        var heap = Tube([V(-1.1f, 0.1f, 0), V(-0.2f, 0.2f, 0.05f), V(0.9f, 0.12f, 0)], [0.14f, 0.17f, 0.12f], 6, Palette.Bone).Add(Ribs(-0.55f, 0.95f)).Add(Skull(0.48f), V(1.0f, 0.35f, 0.35f), 0.6f);
        return heap.AddPart("level2", Ribs(0.0f, 1)).AddPart("level3", Ribs(0.5f, 0.85f).Add(Bone(V(-0.9f, 0.1f, 0.75f), V(-0.1f, 0.12f, 0.85f), 0.08f))).Add(Tuft(3), V(-1.1f, 0, 0.5f));
    }

    public static Sculpt Beehive()
    {
        var trunk = Tube([V(0, -0.1f, 0), V(0, 0.35f, 0), V(0.05f, 1.1f, 0), V(-0.02f, 1.75f, 0)], [0.46f, 0.32f, 0.27f, 0.24f], 8, Palette.Bark, Palette.WoodCut).Add(Tube([V(0.05f, 1.2f, 0), V(0.5f, 1.62f, 0.12f)], [0.11f, 0.08f], 5, Palette.Bark, Palette.WoodCut));
        var nest = new Sculpt();
        for (var i = 0; i < 5; i++)
            nest.Add(Lathe([(0.34f - (0.065f * MathF.Abs(i - 1.6f)), 0.84f + (i * 0.13f)), (0.38f - (0.065f * MathF.Abs(i - 1.6f)), 0.9f + (i * 0.13f)), (0.32f - (0.065f * MathF.Abs(i - 1.6f)), 0.97f + (i * 0.13f))], 10, i % 2 == 0 ? Palette.Straw : Palette.StrawSun, 40));
        trunk.Add(nest, V(0.12f, 0, 0.28f)).Add(Ball(V(0.09f, 0.1f, 0.05f), 0, Palette.Dark, 80), V(0.12f, 0.98f, 0.63f));
        Sculpt Bee(float x, float y, float z) => Ball(V(0.06f, 0.055f, 0.085f), 0, Palette.Glow, 80).Add(Ball(V(0.075f, 0.014f, 0.04f), 0, Palette.White, 80), V(0, 0.055f, 0)).Move(x, y, z);
        return trunk.Add(Bee(0.6f, 1.2f, 0.5f)).AddPart("level2", Bee(-0.3f, 1.45f, 0.6f)).AddPart("level3", Bee(0.3f, 0.65f, 0.75f).Add(Ball(V(0.13f, 0.2f, 0.05f), 0, Palette.Flame, 80), V(0.05f, 0.72f, 0.52f)));
    }

    public static Sculpt MushroomRing()
    {
        Sculpt[] parts = [new(), new(), new()];
        for (var i = 0; i < 12; i++)
            parts[i % 3].Add(Mushroom(0.15f + (0.09f * Noise.Value(i, 3)), Mix(Palette.Hide, Palette.Wood, 0.3f)), Round(i * Tau / 12, 0.72f + (0.08f * Noise.Value(i, 5)), 0));
        return parts[0].Add(Tuft(1, Palette.GrassSun, 0.2f), V(0.1f, 0, 0)).AddPart("level2", parts[1]).AddPart("level3", parts[2]);
    }

    public static Sculpt FishSwarm()
    {
        var pond = Ornaments.Pool(0.85f, 10, Palette.Water, Palette.WaterDeep, 4).Add(Plants.Reeds(1).Scale(0.7f, 0.7f, 0.7f), V(-0.72f, 0, -0.6f)).Add(Plants.Ripples(1).Scale(0.7f, 1, 0.7f), V(0.1f, 0.06f, -0.35f));
        Sculpt Back(float a) => new Sculpt().Add(Fish(0.62f, Mix(Palette.Flame, Palette.Pink, 0.4f)), Round(a, 0.42f, 0.07f), a);
        return pond.Add(Back(0.4f)).AddPart("level2", Back(2.5f)).AddPart("level3", Back(4.6f));
    }
}
