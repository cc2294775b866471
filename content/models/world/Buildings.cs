using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>All buildings stand with the middle of their footprint at the origin and look towards +z, the viewer.</summary>
public sealed class Buildings : IModelFamily
{
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("grass-hut", GrassHut),
        ("fire-place", FirePlace),
        ("wood-workshop", WoodWorkshop),
        ("food-store", FoodStore),
        ("altar", Altar),
        ("watch-tower", WatchTower),
        ("cave-entrance", CaveEntrance),
        ("stone-house", StoneHouse),
        ("hide-tent", () => Tent(Palette.HideRed, Palette.Hide, Mix(Palette.Hide, Palette.Sand, 0.4f))),
        ("tusk-hall", TuskHall),
    ];

    /// <summary>A round hut under a big shaggy bell of straw, with a gate of tusks.</summary>
    public static Sculpt GrassHut()
    {
        var hut = new Sculpt();
        hut.Add(Lathe([(1.42f, -0.05f), (1.48f, 0.35f), (1.4f, 1.45f)], 14, Mix(Palette.Earth, Palette.Sand, 0.35f), 50));
        for (var i = 0; i < 11; i++)
        {
            var angle = (i + 1) * Tau / 12;
            hut.Add(Pole(Round(angle, 1.49f, -0.05f), Round(angle, 1.43f, 1.5f), 0.08f, i % 2 == 0 ? Palette.Wood : Palette.Bark));
        }
        hut.Add(ThatchCone([(2.15f, 1.02f), (1.72f, 1.62f), (1.22f, 2.3f), (0.72f, 3.02f), (0.2f, 3.72f)], 26, 0.13f, 3));
        hut.Add(ThatchCone([(0.36f, 3.42f), (0.12f, 3.9f)], 8, 0.08f, 9));
        hut.Add(Lathe([(0.15f, 3.74f), (0.2f, 3.82f), (0.15f, 3.9f)], 8, Palette.HideRed, 60));
        hut.Add(Sheaf(0.62f, 0.62f, Palette.Straw, Palette.StrawSun), V(0, 3.86f, 0));
        hut.Add(Doorway(0.98f, 1.5f), V(0, 0, 1.42f));
        hut.Add(Sheet((u, v) => V(-0.5f + u * (0.62f - 0.34f * v), 1.34f - v * 1.25f, 1.64f + 0.05f * MathF.Sin(u * 7 + v)), 2, 3, (u, _) => Mix(Palette.HideRed, Palette.Hide, u)));
        foreach (var s in new[] { -1f, 1f })
            hut.Add(Tusk(V(0.72f * s, -0.05f, 1.75f), V(0.08f * s, 1.88f, 2.0f), V(0.42f * s, 0.18f, 0.12f), 0.17f, 7));
        hut.Add(Rock(1.1f, 0.22f, 0.7f, 4, Palette.StoneSun), V(0, 0.03f, 1.95f));
        hut.Add(Pot(0.95f), V(1.55f, 0, 1.15f));
        hut.Add(Pot(0.65f, Palette.Hide), V(1.72f, 0, 0.6f));
        return hut.Anchor("smoke", V(0, 4, 0));
    }

    /// <summary>The heart of the village: a fire in a ring of stones, a roast and seats.</summary>
    public static Sculpt FirePlace()
    {
        var place = new Sculpt();
        for (var i = 0; i < 9; i++)
            place.Add(Rock(0.46f, 0.4f, 0.4f, i, i % 2 == 0 ? Palette.Stone : Palette.StoneSun, 11), Round(i * Tau / 9, 0.78f, 0.1f), i);
        place.Add(Lathe([(0.72f, 0.03f), (0, 0.09f)], 9, Palette.Dark));
        for (var i = 0; i < 5; i++)
            place.Add(Log(Round(i * Tau / 5, 0.55f, 0.08f), Round(i * Tau / 5 + 2.9f, 0.12f, 0.6f), 0.09f, Palette.Bark, 5, i));
        place.Add(Flames(1.25f), V(0, 0.14f, 0));
        foreach (var s in new[] { -1f, 1f })
        {
            place.Add(Pole(V(1.05f * s, -0.05f, 0), V(1.05f * s, 1.4f, 0), 0.075f, Palette.Bark));
            place.Add(Pole(V(1.05f * s, 1.2f, 0), V(1.05f * s, 1.58f, 0.17f), 0.05f, Palette.Bark));
            place.Add(Pole(V(1.05f * s, 1.2f, 0), V(1.05f * s, 1.58f, -0.17f), 0.05f, Palette.Bark));
        }
        place.Add(Pole(V(-1.3f, 1.42f, 0), V(1.3f, 1.42f, 0), 0.05f, Palette.Wood, 5, 1));
        place.Add(Ball(V(0.5f, 0.3f, 0.3f), 1, Palette.HideRed, 50).Paint((p, c) => Mix(Palette.HideRed, Palette.Hide, p.Y * 2 + 0.3f)).Roughen(0.02f), V(0, 1.4f, 0));
        place.Add(Bone(V(-0.82f, 1.42f, 0), V(-0.4f, 1.42f, 0), 0.075f));
        place.Add(Bone(V(0.4f, 1.42f, 0), V(0.82f, 1.42f, 0), 0.075f));
        place.Add(Log(V(-0.75f, 0.2f, 1.5f), V(0.65f, 0.2f, 1.62f), 0.22f, Palette.Wood, 7, 3));
        place.Add(Log(V(-1.62f, 0.2f, 0.6f), V(-1.5f, 0.2f, -0.65f), 0.2f, Palette.Bark, 7, 5));
        return place.Anchor("fire", V(0, 0.5f, 0)).Anchor("smoke", V(0, 1.5f, 0));
    }

    /// <summary>A shed that opens towards the viewer, full of timber, under a giant stone axe.</summary>
    public static Sculpt WoodWorkshop()
    {
        var shop = new Sculpt();
        foreach (var x in new[] { -2.1f, 0, 2.1f })
        {
            shop.Add(Log(V(x, -0.1f, 0.55f), V(x, 2.75f, 0.55f), 0.16f, Palette.Bark, 7, (int)(x * 3)));
            shop.Add(Log(V(x, -0.1f, -1.7f), V(x, 1.75f, -1.7f), 0.15f, Palette.Bark, 7, (int)(x * 5)));
            shop.Add(Binding(V(x, 2.5f, 0.55f), V(0, 1, 0), 0.2f, Palette.StrawSun));
        }
        shop.Add(Log(V(-2.6f, 2.72f, 0.6f), V(2.6f, 2.72f, 0.6f), 0.13f, Palette.Wood, 6, 2));
        for (var i = 0; i < 6; i++)
            shop.Add(Log(V(-2.2f, 0.16f + i * 0.29f, -1.72f), V(2.2f, 0.16f + i * 0.29f, -1.72f), 0.15f, i % 2 == 0 ? Palette.Wood : Palette.Bark, 6, i));
        shop.Add(Dye(ThatchSlope(V(2.55f, 2.98f, 0.92f), V(-2.55f, 2.98f, 0.92f), V(2.55f, 1.62f, -2.2f), V(-2.55f, 1.62f, -2.2f), 5, 13, 0.16f, 8), Palette.Bark, 0.45f));
        shop.Add(Log(V(-2.7f, 2.9f, 0.98f), V(2.7f, 2.9f, 0.98f), 0.14f, Palette.Wood, 7, 3));
        foreach (var x in new[] { -1.5f, 0.1f, 1.6f })
            shop.Add(Pole(V(x, 3.22f, 1.12f), V(x + 0.06f, 1.98f, -2.1f), 0.06f, Palette.Bark));

        shop.Add(Block(1.7f, 0.15f, 0.75f, 0.03f, Palette.WoodCut), V(1.05f, 0.82f, 0.25f));
        foreach (var x in new[] { 0.45f, 1.65f }) shop.Add(Log(V(x, 0, 0.25f), V(x, 0.78f, 0.25f), 0.16f, Palette.Bark, 6, 1));
        shop.Add(Block(1.25f, 0.1f, 0.22f, 0.02f, Palette.Wood), V(1.05f, 0.95f, 0.32f), 0.22f);
        shop.Add(LogPile(4, 1.7f, 0.2f), V(-1.1f, 0, -0.75f));
        shop.Add(Log(V(-1.0f, 0, 1.35f), V(-1.0f, 0.55f, 1.35f), 0.36f, Palette.Bark, 8, 4, 0.95f));
        shop.Add(Axe(0.72f).Lean(0, -2.45f), V(-0.78f, 1.02f, 1.35f), 0.4f);
        for (var i = 0; i < 4; i++)
            shop.Add(Block(1.5f, 0.09f, 0.26f, 0.02f, i % 2 == 0 ? Palette.WoodCut : Palette.Wood), V(1.35f, 0.07f + i * 0.1f, 1.75f), 0.05f * i - 0.1f);
        shop.Add(Axe(1.3f).Lean(0.1f, -0.5f), V(-0.2f, 3.95f, 0.85f), 0.1f);
        return shop;
    }

    /// <summary>A woven granary on legs, out of reach of mice, with baskets and drying fish.</summary>
    public static Sculpt FoodStore()
    {
        var store = new Sculpt();
        for (var i = 0; i < 6; i++)
        {
            var a = (i + 0.5f) * Tau / 6;
            store.Add(Log(Round(a, 1.25f, -0.1f), Round(a, 1.1f, 1.05f), 0.14f, Palette.Bark, 6, i));
            store.Add(Rock(0.5f, 0.16f, 0.5f, i, Palette.StoneSun, 9), Round(a, 1.15f, 0.95f));
        }
        store.Add(Lathe([(0, 1.02f), (1.5f, 1.02f), (1.52f, 1.16f), (1.3f, 1.17f)], 12, Palette.Wood, 30).Mottle(0.1f));
        store.Add(Lathe([(1.22f, 1.12f), (1.36f, 1.5f), (1.36f, 1.95f), (1.22f, 2.4f)], 14, Mix(Palette.Straw, Palette.Earth, 0.35f), 30).Mottle(0.14f, 3));
        foreach (var y in new[] { 1.38f, 1.85f })
            store.Add(Lathe([(1.33f, y - 0.07f), (1.44f, y), (1.33f, y + 0.07f)], 14, Palette.HideRed, 30));
        store.Add(Dye(ThatchCone([(1.85f, 2.05f), (1.4f, 2.6f), (0.85f, 3.2f), (0.12f, 3.85f)], 22, 0.13f, 5), Palette.Flame, 0.42f));
        store.Add(Ball(V(0.17f, 0.22f, 0.17f), 1, Palette.Ochre, 50), V(0, 3.98f, 0));
        store.Add(Doorway(0.72f, 0.95f, 0.2f), V(0, 1.2f, 1.32f));
        store.Add(Ladder(V(0, 0, 2.12f), V(0, 1.15f, 1.5f), 0.55f, 4));
        store.Add(Basket(1.0f, Palette.Ochre), V(1.25f, 0, 1.5f));
        store.Add(Basket(0.85f, Palette.Flame), V(1.72f, 0, 0.95f));
        store.Add(Pot(0.9f), V(-1.1f, 0, 1.55f));
        foreach (var z in new[] { -0.65f, 0.75f })
            store.Add(Pole(V(-1.82f, -0.05f, z), V(-1.82f, 1.62f, z), 0.06f, Palette.Bark));
        store.Add(Pole(V(-1.82f, 1.5f, -0.9f), V(-1.82f, 1.5f, 1.0f), 0.04f, Palette.Wood, 4, 1));
        for (var i = 0; i < 4; i++)
        {
            var fish = Ball(V(0.05f, 0.26f, 0.11f), 0, Mix(Palette.Pink, Palette.Hide, 0.5f), 60);
            fish.Add(Hull([V(-0.02f, -0.2f, 0), V(0.02f, -0.2f, 0), V(0, -0.42f, 0.13f), V(0, -0.42f, -0.13f)], Palette.Hide));
            store.Add(fish, V(-1.82f, 1.2f, -0.5f + i * 0.38f));
        }
        return store;
    }

    /// <summary>Standing stones around a mammoth skull, painted with ochre.</summary>
    public static Sculpt Altar()
    {
        var shrine = new Sculpt();
        shrine.Add(Lathe([(1.85f, -0.05f), (1.8f, 0.2f), (1.35f, 0.24f), (1.3f, 0.46f), (0, 0.47f)], 11, Palette.StoneSun).Roughen(0.045f, 2).Mottle(0.07f));
        for (var i = 0; i < 5; i++)
        {
            var a = MathF.PI + (i - 2) * 0.62f;
            var tall = i == 2 ? 3.1f : 2.25f - 0.28f * MathF.Abs(i - 2);
            var stone = Block(0.72f, tall, 0.42f, 0.11f, Palette.Stone).Warp(p => V(p.X * (1 - 0.16f * (p.Y / tall + 0.5f)), p.Y, p.Z)).Roughen(0.045f, i).Mottle(0.05f, i);
            stone.Move(0, tall / 2, 0).Paint((p, c) => Mix(c * 0.86f, Mix(c, Palette.StoneSun, 0.55f), p.Y / tall));
            for (var k = 0; k < 3; k++)
                stone.Add(Bead(0.24f - k * 0.04f, 0.26f - k * 0.04f, Palette.Ochre), V(0, tall - 0.45f - k * 0.3f, 0.19f));
            shrine.Add(stone, Round(a, 1.32f, 0.1f), a + MathF.PI);
        }
        shrine.Add(Rock(1.25f, 0.8f, 0.9f, 7, Palette.Stone), V(0, 0.62f, -0.1f));
        shrine.Add(Skull(0.95f), V(0, 1.38f, 0.05f));
        foreach (var s in new[] { -1f, 1f })
        {
            shrine.Add(Torch(1.35f), V(1.5f * s, 0.15f, 0.75f));
            shrine.Add(Pot(0.6f, Palette.Hide), V(0.72f * s, 0.46f, 0.75f));
        }
        shrine.Add(Flowers(0), V(0.2f, 0.46f, 0.95f)).Add(Flowers(3), V(-0.3f, 0.46f, 0.9f));
        return shrine;
    }

    public static Sculpt WatchTower()
    {
        var tower = new Sculpt();
        Vector3 Leg(int i, float y)
        {
            var spread = 1.22f - y * 0.115f;
            return V((i is 0 or 3 ? -1 : 1) * spread, y, (i < 2 ? 1 : -1) * spread);
        }
        for (var i = 0; i < 4; i++)
        {
            var n = (i + 1) % 4;
            tower.Add(Log(Leg(i, -0.1f), Leg(i, 5.0f), 0.14f, Palette.Bark, 7, i));
            tower.Add(Pole(Leg(i, 0.35f), Leg(n, 1.75f), 0.075f, Palette.Wood)).Add(Pole(Leg(n, 0.35f), Leg(i, 1.75f), 0.075f, Palette.Wood));
            tower.Add(Log(Leg(i, 1.95f), Leg(n, 1.95f), 0.09f, Palette.Wood, 6, i));
            tower.Add(Pole(Leg(i, 2.05f), Leg(n, 3.15f), 0.065f, Palette.Wood)).Add(Pole(Leg(n, 2.05f), Leg(i, 3.15f), 0.065f, Palette.Wood));
            tower.Add(Binding(Leg(i, 1.95f), V(0, 1, 0), 0.18f)).Add(Binding(Leg(i, 3.2f), V(0, 1, 0), 0.18f));
            Vector3 a = Leg(i, 4.05f) * V(1.32f, 1, 1.32f), b = Leg(n, 4.05f) * V(1.32f, 1, 1.32f);
            tower.Add(Bone(a, b, 0.085f));
            for (var k = 0; k < 4; k++)
            {
                var at = Vector3.Lerp(a, b, (k + 0.5f) / 4);
                tower.Add(Pole(at - V(0, 0.68f, 0), at + V(0, 0.1f, 0), 0.06f, k % 2 == 0 ? Palette.Wood : Palette.WoodCut));
            }
        }
        for (var i = 0; i < 7; i++)
            tower.Add(Block(0.33f, 0.14f, 2.5f, 0.03f, i % 2 == 0 ? Palette.Wood : Palette.WoodCut), V(-1.08f + i * 0.36f, 3.34f, 0));
        tower.Add(Dye(ThatchCone([(1.5f, 4.75f), (1.02f, 5.3f), (0.52f, 5.9f), (0.07f, 6.45f)], 20, 0.11f, 4), Palette.Ochre, 0.5f));
        tower.Add(Ladder(V(0, 0, 1.85f), V(0, 3.4f, 1.25f), 0.55f, 9));
        tower.Add(Pole(V(0, 6.3f, 0), V(0, 7.5f, 0), 0.045f, Palette.Bark));
        tower.AddPart("flag", Sheet((u, v) => V(0.03f + u * 0.95f, 7.4f - v * 0.55f * (1 - u * 0.75f) - u * 0.16f, 0.09f * MathF.Sin(u * 5)), 4, 1, (u, v) => Mix(Palette.Ochre, Palette.Flame, u * 0.35f), finish: Finish.Leaf));
        tower.Add(Tusk(V(0.75f, 3.5f, 0.95f), V(1.35f, 4.45f, 1.35f), V(0.1f, -0.25f, 0.2f), 0.13f, 5));
        return tower;
    }

    /// <summary>A hill of boulders with a dark mouth framed by tree trunks.</summary>
    public static Sculpt CaveEntrance()
    {
        var cave = new Sculpt();
        (float X, float Y, float Z, float W, float H, float D)[] rocks =
        [
            (0, 1.6f, -1.1f, 5.2f, 4.3f, 3.4f), (-1.95f, 0.95f, 0.15f, 2.1f, 2.9f, 2.4f), (1.95f, 0.9f, 0.1f, 2.2f, 2.6f, 2.3f),
            (0.15f, 2.95f, 0.15f, 3.2f, 1.35f, 1.9f), (-2.6f, 0.4f, -1.3f, 1.7f, 1.7f, 1.9f), (2.6f, 0.4f, -1.2f, 1.6f, 1.5f, 1.7f), (0.7f, 3.5f, -1.2f, 2.3f, 1.6f, 1.9f),
        ];
        for (var i = 0; i < rocks.Length; i++)
        {
            var r = rocks[i];
            cave.Add(Rock(r.W, r.H, r.D, i + 3, i % 2 == 0 ? Palette.Stone : Mix(Palette.Stone, Palette.StoneSun, 0.5f), 20), V(r.X, r.Y, r.Z));
        }
        cave.Paint((p, c) => Mix(c * 0.82f, c, p.Y / 1.6f));
        cave.Paint((p, c) => p.Y > 3.2f ? Mix(c, Palette.Grass, (p.Y - 3.2f) * 1.6f) : c);
        cave.Add(Doorway(1.85f, 2.2f, 1.5f), V(0.05f, 0, 0.6f));
        foreach (var s in new[] { -1f, 1f })
        {
            cave.Add(Log(V(1.12f * s + 0.05f, -0.1f, 1.42f), V(0.98f * s + 0.05f, 2.35f, 1.35f), 0.2f, Palette.Bark, 7, (int)s + 2));
            cave.Add(Tusk(V(1.5f * s, 0, 1.75f), V(0.75f * s, 3.35f, 1.75f), V(0.85f * s, 0.1f, 0.25f), 0.2f, 8));
            cave.Add(Torch(1.5f), V(1.95f * s, 0, 1.95f));
        }
        cave.Add(Log(V(-1.5f, 2.38f, 1.4f), V(1.6f, 2.38f, 1.4f), 0.21f, Palette.Wood, 7, 4));
        cave.Add(Skull(0.62f), V(0.05f, 2.75f, 1.45f));
        for (var i = 0; i < 5; i++)
            cave.Add(Sheet((u, v) => V(-0.75f + i * 0.33f + u * 0.3f, 2.25f - v * (0.42f + 0.16f * (i % 3)), 1.42f + 0.05f * MathF.Sin(v * 3 + i)), 1, 2, (u, v) => i % 2 == 0 ? Palette.Hide : Palette.HideRed));
        cave.Add(Plants.Fir(3), V(-1.0f, 3.3f, -1.5f), 0, 0.42f);
        cave.Add(Plants.BerryBush(2), V(1.5f, 3.55f, -1.3f), 1, 0.5f);
        return cave;
    }

    /// <summary>Thick walls of round boulders under a turf roof.</summary>
    public static Sculpt StoneHouse()
    {
        var house = new Sculpt();
        const float wide = 1.95f, deep = 1.6f;
        for (var row = 0; row < 4; row++)
        {
            var count = 15;
            for (var i = 0; i < count; i++)
            {
                var a = (i + row * 0.5f) * Tau / count;
                if (row < 3 && MathF.Abs(MathF.IEEERemainder(a, Tau)) < 0.24f) continue;
                var shrink = 1 - row * 0.03f;
                var at = V(MathF.Sin(a) * wide * shrink, 0.22f + row * 0.46f, MathF.Cos(a) * deep * shrink);
                var tone = Noise.Value(i, row);
                var colour = tone < 0.3f ? Palette.StoneSun : tone > 0.75f ? Mix(Palette.Stone, Palette.StoneDeep, 0.4f) : Mix(Palette.Stone, Palette.StoneSun, 0.4f);
                house.Add(Rock(0.92f, 0.62f, 0.62f, i + row * 20, colour, 11), at, a);
            }
        }
        house.Add(Lathe([(1, 0), (1, 1.8f)], 12, Palette.StoneDeep).Scale(wide - 0.08f, 1, deep - 0.08f));
        house.Add(Doorway(1.0f, 1.5f, 0.7f), V(0, 0, deep - 0.1f));
        house.Add(Rock(1.9f, 0.42f, 0.75f, 3, Palette.StoneSun, 16), V(0, 1.66f, deep + 0.08f));
        var turf = new Sculpt();
        turf.Add(ThatchCone([(1.32f, 1.62f), (1.08f, 2.2f), (0.72f, 2.72f), (0.05f, 3.08f)], 24, 0.12f, 6));
        turf.Scale(1.78f, 1, 1.52f);
        turf.Paint((p, c) => p.Y > 2.15f ? Mix(c, Mix(Palette.Grass, Palette.GrassDeep, Noise.Value((int)(p.X * 9), (int)(p.Z * 9)) * 0.7f), (p.Y - 2.15f) * 3.5f) : c);
        house.Add(turf);
        for (var i = 0; i < 7; i++)
            house.Add(Tuft(i, Palette.Grass, 0.35f), V(MathF.Sin(i * 2.4f) * 0.22f * (i + 1), 2.98f - 0.075f * i, MathF.Cos(i * 2.4f) * 0.19f * (i + 1)));
        house.Add(Flowers(1), V(-0.85f, 2.66f, 0.62f));
        for (var i = 0; i < 4; i++)
            for (var k = 0; k < 5; k++)
                house.Add(Rock(0.38f, 0.32f, 0.34f, i * 5 + k, k % 2 == 0 ? Palette.Stone : Palette.StoneSun, 9), V(1.05f, 2.35f + i * 0.27f, -0.45f) + Round((k + i * 0.5f) * Tau / 5, 0.25f, 0));
        house.Add(Lathe([(0.2f, 2.3f), (0.2f, 3.32f), (0, 3.2f)], 6, Palette.Dark), V(1.05f, 0, -0.45f));
        house.Add(LogPile(3, 1.1f, 0.15f).Turn(1.2f), V(-1.95f, 0, 1.35f));
        house.Add(Rock(1.2f, 0.2f, 0.7f, 8, Palette.StoneSun), V(0, 0.02f, deep + 0.55f));
        return house;
    }

    /// <summary>The chief's hall: a dome of hides held by a cage of mammoth tusks.</summary>
    public static Sculpt TuskHall()
    {
        var hall = new Sculpt();
        var dome = new Sculpt { Crease = 30 };
        const int around = 16, up = 5;
        Vector3 Skin(float i, float k)
        {
            var rise = k / up * MathF.PI * 0.5f;
            var sag = 1 - 0.06f * ((int)i % 2);
            return Round((i + 0.5f) * Tau / around, 2.3f * MathF.Cos(rise) * sag + 0.02f, 2.85f * MathF.Sin(rise));
        }
        for (var k = 0; k < up; k++)
            for (var i = 0; i < around; i++)
            {
                var tone = Noise.Value(i / 2, k / 2, 3);
                var colour = tone < 0.34f ? Palette.HideRed : tone < 0.7f ? Palette.Hide : Mix(Palette.Hide, Palette.Sand, 0.45f);
                var n = (i + 1) % around;
                dome.Quad(Skin(i, k), Skin(n, k), Skin(n, k + 1), Skin(i, k + 1), colour);
            }
        hall.Add(dome);
        for (var i = 1; i < 8; i++)
        {
            var a = i * Tau / 8;
            hall.Add(Tusk(Round(a, 2.5f, -0.05f), Round(a + 0.15f, 0.25f, 3.35f), Round(a, 0.85f, 0.62f), 0.19f, 8));
            hall.Add(Rock(0.7f, 0.5f, 0.6f, i, i % 2 == 0 ? Palette.Stone : Palette.StoneSun, 11), Round(a + 0.38f, 2.42f, 0.12f));
        }
        hall.Add(Doorway(1.25f, 1.75f, 0.6f), V(0, 0, 2.2f));
        foreach (var s in new[] { -1f, 1f })
        {
            hall.Add(Tusk(V(0.95f * s, -0.05f, 2.5f), V(0.05f * s, 2.55f, 2.6f), V(0.62f * s, 0.2f, 0.25f), 0.22f, 8));
            hall.Add(Torch(1.5f), V(1.45f * s, 0, 2.75f));
        }
        hall.Add(Skull(0.85f), V(0, 2.45f, 2.35f));
        hall.Add(Lathe([(0.5f, 2.72f), (0.42f, 3.05f), (0.3f, 3.05f), (0.28f, 2.85f), (0, 2.85f)], 10, Palette.Dark));
        return hall.Anchor("smoke", V(0, 3, 0));
    }
}
