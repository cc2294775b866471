using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Crafts;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Where people live and keep what they have. A name with a number is what the building becomes at that stage.</summary>
public sealed class Dwellings : IModelFamily
{
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("grass-hut-1", HideHut),
        ("grass-hut-2", PlankHut),
        ("grass-hut-3", ClayHut),
        ("long-house", LongHouse),
        ("storage-hut", StorageHut),
        ("granary", Granary),
    ];

    /// <summary>Patched hides over a cage of poles, round like its forerunner.</summary>
    public static Sculpt HideHut()
    {
        var hut = new Sculpt();
        const int around = 14, up = 5;
        var skin = new Sculpt { Crease = 25 };
        static Vector3 At(float i, int k)
        {
            var rise = k / (float)up * MathF.PI * 0.46f;
            return Round((i + 0.5f) * Tau / around, (1.78f * MathF.Cos(rise) * (1 - (0.05f * ((int)i % 2)))) + 0.05f, 0.3f + (2.5f * MathF.Sin(rise)));
        }
        for (var k = 0; k < up; k++)
            for (var i = 0; i < around; i++)
            {
                var tone = Noise.Value(i / 2, k / 2, 8);
                var colour = tone < 0.3f ? Palette.HideRed : tone < 0.68f ? Palette.Hide : Mix(Palette.Hide, Palette.Sand, 0.5f);
                skin.Quad(At(i, k), At((i + 1) % around, k), At((i + 1) % around, k + 1), At(i, k + 1), colour);
            }
        hut.Add(skin).Add(Lathe([(1.74f, -0.05f), (1.8f, 0.32f)], 14, Mix(Palette.Earth, Palette.Soil, 0.3f), 40));
        for (var i = 0; i < 7; i++)
        {
            var a = (i + 0.5f) * Tau / 7;
            hut.Add(Tube([Round(a, 1.9f, -0.05f), Round(a, 1.72f, 1.5f), Round(a, 0.95f, 2.55f), Round(a + 0.4f, -0.25f, 3.25f)], [0.085f, 0.075f, 0.065f, 0.04f], 5, i % 2 == 0 ? Palette.Bark : Palette.Wood));
            hut.Add(Rock(0.5f, 0.34f, 0.42f, i, i % 2 == 0 ? Palette.Stone : Palette.StoneSun, 10), Round(a + 0.43f, 1.86f, 0.08f));
        }
        hut.Add(Binding(V(0, 2.98f, 0), V(0, 1, 0), 0.3f, Palette.HideRed));
        hut.Add(Doorway(1.0f, 1.5f, 0.5f), V(0, 0, 1.6f));
        foreach (var s in new[] { -1f, 1f })
            hut.Add(Tusk(V(0.76f * s, -0.05f, 1.86f), V(0.06f * s, 1.95f, 1.86f), V(0.44f * s, 0.16f, 0.12f), 0.17f, 7));
        hut.Add(Sheet((u, v) => V(-0.5f + (u * (0.6f - (0.32f * v))), 1.4f - (v * 1.3f), 1.87f + (0.05f * MathF.Sin((u * 7) + v))), 2, 3, (u, _) => Mix(Palette.Ochre, Palette.HideRed, u)));
        return hut.Add(Pot(0.95f), V(1.55f, 0, 1.35f)).Add(Pot(0.7f, Palette.Hide), V(1.25f, 0, 1.72f)).Anchor("smoke", V(0, 3.2f, 0));
    }

    /// <summary>Upright planks under a pointed roof of bark and straw.</summary>
    public static Sculpt PlankHut()
    {
        var hut = new Sculpt();
        const int planks = 22;
        for (var i = 0; i < planks; i++)
        {
            var a = (i + 0.5f) * Tau / planks;
            if (MathF.Abs(MathF.IEEERemainder(a, Tau)) < 0.3f)
                continue;
            hut.Add(Block(0.46f, 1.62f + (0.1f * Noise.Value(i, 4)), 0.13f, 0.03f, i % 3 == 0 ? Palette.WoodCut : i % 3 == 1 ? Palette.Wood : Mix(Palette.Wood, Palette.Bark, 0.45f)), Round(a, 1.5f, 0.76f), a);
        }
        hut.Add(Lathe([(1.4f, 0), (1.4f, 1.6f)], 11, Palette.Dark));
        foreach (var y in new[] { 0.42f, 1.25f })
            hut.Add(Lathe([(1.56f, y - 0.06f), (1.62f, y), (1.56f, y + 0.06f)], 16, Palette.HideRed, 30));
        hut.Add(Dye(ThatchCone([(2.12f, 1.28f), (1.66f, 1.9f), (1.12f, 2.58f), (0.6f, 3.28f), (0.12f, 4.0f)], 24, 0.14f, 7), Palette.Bark, 0.55f));
        for (var i = 0; i < 5; i++)
            hut.Add(Pole(Round((i + 0.5f) * Tau / 5, 1.95f, 1.5f), Round((i + 0.5f) * Tau / 5, 0.1f, 4.2f), 0.06f, Palette.Wood));
        hut.Add(Skull(0.32f), V(0, 2.02f, 1.95f)).Add(Doorway(1.0f, 1.55f, 0.4f), V(0, 0, 1.45f));
        foreach (var s in new[] { -1f, 1f })
        {
            hut.Add(Log(V(0.62f * s, -0.1f, 1.62f), V(0.6f * s, 1.78f, 1.6f), 0.14f, Palette.Bark, 7, (int)s + 2));
            hut.Add(Torch(1.3f), V(1.1f * s, 0, 1.85f));
        }
        hut.Add(Log(V(-0.82f, 1.72f, 1.64f), V(0.82f, 1.78f, 1.64f), 0.13f, Palette.Wood, 7, 4));
        return hut.Add(PlankStack(2, 1.0f, 2), V(-1.45f, 0, 1.45f), 0.7f).Anchor("smoke", V(0, 4, 0));
    }

    /// <summary>Warm plastered clay with painted hands, a chimney and a door of its own.</summary>
    public static Sculpt ClayHut()
    {
        var clay = Mix(Palette.Skin, Palette.Earth, 0.45f);
        var hut = Lathe([(1.66f, -0.05f), (1.72f, 0.3f), (1.62f, 1.1f), (1.42f, 1.85f)], 18, clay, 50).Roughen(0.025f, 5);
        hut.Paint((p, c) => p.Y < 0.4f ? Mix(Palette.HideRed, c, 0.25f) : c);
        hut.Add(Lathe([(1.68f, 0.98f), (1.71f, 1.06f), (1.66f, 1.14f)], 18, Palette.Ochre, 30));
        hut.Add(ThatchCone([(2.15f, 1.5f), (1.7f, 2.12f), (1.18f, 2.78f), (0.64f, 3.36f), (0.14f, 3.85f)], 26, 0.14f, 11));
        hut.Add(Lathe([(0.16f, 3.72f), (0.22f, 3.82f), (0.16f, 3.92f)], 8, Palette.Ochre, 60)).Add(Sheaf(0.55f, 0.5f, Palette.Straw, Palette.StrawSun), V(0, 3.85f, 0));
        hut.Add(Lathe([(0.34f, 2.2f), (0.27f, 3.7f), (0.33f, 3.76f), (0.33f, 3.9f), (0.2f, 3.9f), (0.19f, 3.6f), (0, 3.6f)], 9, Mix(clay, Palette.HideRed, 0.3f), 40).Roughen(0.02f), V(-0.9f, 0, -0.3f));
        hut.Add(Doorway(1.02f, 1.55f, 0.4f), V(0, 0, 1.55f));
        for (var i = 0; i <= 8; i++)
        {
            var a = MathF.PI * i / 8;
            hut.Add(Rock(0.32f, 0.26f, 0.3f, i, i % 2 == 0 ? Palette.StoneSun : Palette.Stone, 9), V(-MathF.Cos(a) * 0.62f, 0.12f + (MathF.Sin(a) * 1.5f), 1.68f));
        }
        foreach (var s in new[] { -1f, 1f })
        {
            hut.Add(Ball(V(0.22f, 0.24f, 0.08f), 1, Palette.Dark, 80), Round(s * 0.78f, 1.6f, 1.2f), s * 0.78f);
            hut.Add(HandPrint(0.16f, Palette.White), Round(s * 0.5f, 1.72f, 0.78f), s * 0.5f);
        }
        hut.Add(Rock(1.1f, 0.2f, 0.6f, 4, Palette.StoneSun), V(0, 0.02f, 2.0f));
        return hut.Add(Flowers(0), V(1.35f, 0, 1.45f)).Add(Flowers(3), V(-1.4f, 0, 1.4f)).Add(Pot(0.85f, Palette.HideRed), V(1.75f, 0, 0.95f)).Anchor("smoke", V(-0.9f, 3.95f, -0.3f));
    }

    /// <summary>Room for everybody: a long turf roof that the goats like, and later a porch and carved ends.</summary>
    public static Sculpt LongHouse()
    {
        var house = new Sculpt();
        const float half = 2.55f, deep = 1.35f;
        house.Add(LogWall(V(-half, 0, deep), V(-0.62f, 0, deep), 1.5f, 5)).Add(LogWall(V(0.62f, 0, deep), V(half, 0, deep), 1.5f, 5));
        house.Add(LogWall(V(half, 0, -deep), V(-half, 0, -deep), 1.5f, 5));
        foreach (var s in new[] { -1f, 1f })
        {
            house.Add(LogWall(V(s * half, 0, deep), V(s * half, 0, -deep), 1.5f, 5));
            house.Add(Hull([V(s * half, 1.4f, deep), V(s * half, 1.4f, -deep), V(s * half, 2.9f, 0), V(s * (half - 0.1f), 1.4f, deep), V(s * (half - 0.1f), 1.4f, -deep), V(s * (half - 0.1f), 2.9f, 0)], Palette.Earth));
            foreach (var z in new[] { -1f, 1f })
                house.Add(Log(V(s * half, -0.1f, z * deep), V(s * half, 1.75f, z * deep), 0.16f, Palette.Bark, 7, (int)(s + z + 3)));
        }
        foreach (var z in new[] { -1f, 1f })
        {
            var roof = ThatchSlope(V(z * -2.85f, 3.1f, 0), V(z * 2.85f, 3.1f, 0), V(z * -2.85f, 1.35f, z * 1.95f), V(z * 2.85f, 1.35f, z * 1.95f), 5, 18, 0.16f, z > 0 ? 3 : 9);
            house.Add(roof.Paint((p, c) => Mix(c, Mix(Palette.Grass, Palette.GrassDeep, Noise.Value((int)(p.X * 7), (int)(p.Z * 7)) * 0.7f), (p.Y - 1.75f) * 1.7f)));
        }
        house.Add(Log(V(-3.05f, 3.18f, 0), V(3.05f, 3.18f, 0), 0.14f, Palette.Wood, 7, 3));
        for (var i = 0; i < 9; i++)
            house.Add(Tuft(i, Palette.Grass, 0.32f), V(-2.4f + (i * 0.6f), 2.85f - (0.3f * (i % 2)), (i % 2 == 0 ? 0.32f : 0.66f)));
        house.Add(Flowers(1), V(-1.4f, 2.35f, 0.85f)).Add(Flowers(3), V(1.5f, 2.4f, 0.8f));
        house.Add(Doorway(1.1f, 1.55f, 0.5f), V(0, 0, deep)).Add(Block(1.7f, 0.2f, 0.3f, 0.04f, Palette.WoodCut), V(0, 1.62f, deep + 0.1f));
        var porch = new Sculpt();
        foreach (var s in new[] { -1f, 1f })
            porch.Add(Log(V(s * 0.95f, -0.1f, 1.92f), V(s * 0.9f, 1.75f, 1.86f), 0.12f, Palette.Bark, 6, 2 + (int)s)).Add(Torch(1.4f), V(s * 1.5f, 0, 1.9f));
        house.AddPart("stage1", porch.Add(Rock(1.5f, 0.18f, 0.7f, 5, Palette.StoneSun), V(0, 0.02f, 1.85f)));
        var carved = new Sculpt();
        foreach (var s in new[] { -1f, 1f })
            carved.Add(Tusk(V(s * 2.8f, 3.1f, 0), V(s * 2.9f, 4.1f, 0), V(s * 0.3f, 0, 0), 0.14f, 6)).Add(Skull(0.34f), V(s * 2.3f, 1.95f, 1.72f));
        return house.AddPart("stage2", carved).Anchor("smoke", V(-1.7f, 3.2f, 0)).Anchor("smoke", V(1.7f, 3.2f, 0));
    }

    /// <summary>A hut on stilts; the best things lie below it, where everybody can see them.</summary>
    public static Sculpt StorageHut()
    {
        var hut = new Sculpt();
        foreach (var x in new[] { -1.45f, 0, 1.45f })
            foreach (var z in new[] { -0.85f, 0.85f })
                hut.Add(Log(V(x * 1.05f, -0.1f, z * 1.05f), V(x, 1.25f, z), 0.14f, Palette.Bark, 6, (int)((x * 3) + z + 9)));
        for (var i = 0; i < 5; i++)
            hut.Add(Block(3.5f, 0.12f, 0.42f, 0.03f, i % 2 == 0 ? Palette.Wood : Palette.WoodCut), V(0, 1.25f, -0.88f + (i * 0.44f)));
        hut.Add(LogWall(V(-1.5f, 1.3f, 0.75f), V(0.15f, 1.3f, 0.75f), 1.1f, 4)).Add(LogWall(V(1.05f, 1.3f, 0.75f), V(1.5f, 1.3f, 0.75f), 1.1f, 4));
        hut.Add(LogWall(V(1.5f, 1.3f, -0.75f), V(-1.5f, 1.3f, -0.75f), 1.1f, 4));
        foreach (var s in new[] { -1f, 1f })
            hut.Add(LogWall(V(s * 1.5f, 1.3f, 0.75f), V(s * 1.5f, 1.3f, -0.75f), 1.1f, 4));
        hut.Add(Block(0.95f, 1.05f, 0.2f, 0.03f, Palette.Dark), V(0.6f, 1.85f, 0.7f));
        foreach (var z in new[] { -1f, 1f })
            hut.Add(Dye(ThatchSlope(V(z * -2.0f, 3.35f, 0), V(z * 2.0f, 3.35f, 0), V(z * -2.0f, 2.15f, z * 1.42f), V(z * 2.0f, 2.15f, z * 1.42f), 4, 12, 0.15f, z > 0 ? 2 : 5), Palette.StrawSun, 0.35f));
        hut.Add(Log(V(-2.1f, 3.42f, 0), V(2.1f, 3.42f, 0), 0.11f, Palette.Bark, 6, 1));
        foreach (var s in new[] { -1f, 1f })
            hut.Add(Hull([V(s * 1.5f, 2.3f, 0.8f), V(s * 1.5f, 2.3f, -0.8f), V(s * 1.5f, 3.3f, 0), V(s * 1.42f, 2.3f, 0.8f), V(s * 1.42f, 2.3f, -0.8f), V(s * 1.42f, 3.3f, 0)], Palette.Straw));
        hut.Add(Ladder(V(0.6f, 0, 1.62f), V(0.6f, 1.35f, 0.98f), 0.55f, 4));
        hut.Add(Sack(0.85f, Palette.Sand), V(-1.25f, 0, 0.75f)).Add(Sack(0.7f, Mix(Palette.Sand, Palette.Hide, 0.5f)), V(-0.75f, 0, 1.0f)).Add(Sack(0.75f, Palette.Earth), V(-0.8f, 0, 0.45f));
        return hut.Add(Basket(0.85f, Palette.Ochre), V(-1.75f, 0, 1.15f)).Add(Basket(0.8f, Palette.Oak), V(1.6f, 0, 1.1f)).Add(Pot(0.85f), V(1.55f, 0, 0.35f));
    }

    /// <summary>A fat clay tower with a straw hat. The ladder for mice ends early.</summary>
    public static Sculpt Granary()
    {
        var clay = Mix(Palette.Skin, Palette.Earth, 0.6f);
        var tower = new Sculpt();
        for (var i = 0; i < 12; i++)
            tower.Add(Rock(0.95f, 0.6f, 0.75f, i, i % 3 == 0 ? Palette.StoneSun : Palette.Stone, 11), Round(i * Tau / 12, 1.72f, 0.18f), i * Tau / 12);
        tower.Add(Lathe([(1.72f, 0.25f), (1.98f, 1.0f), (1.92f, 2.2f), (1.55f, 3.15f), (1.38f, 3.3f)], 18, clay, 50).Roughen(0.03f, 2).Mottle(0.03f));
        foreach (var (y, r) in new[] { (1.0f, 2.0f), (2.2f, 1.94f), (1.6f, 2.02f) })
            tower.Add(Lathe([(r - 0.03f, y - 0.07f), (r + 0.05f, y), (r - 0.03f, y + 0.07f)], 18, y is 1.6f ? Palette.Ochre : Palette.HideRed, 30));
        tower.Add(ThatchCone([(2.35f, 2.85f), (1.86f, 3.5f), (1.28f, 4.2f), (0.68f, 4.85f), (0.14f, 5.4f)], 26, 0.15f, 4));
        tower.Add(Sheaf(0.8f, 0.8f, Palette.Straw, Palette.StrawSun, 2), V(0, 5.3f, 0));
        tower.Add(Doorway(0.85f, 1.0f, 0.3f), V(0, 1.9f, 1.88f)).Add(Block(1.15f, 0.13f, 0.4f, 0.03f, Palette.Wood), V(0, 1.86f, 2.0f));
        tower.Add(Ladder(V(0, 0, 2.42f), V(0, 1.85f, 2.08f), 0.6f, 5));
        tower.Add(Ladder(V(1.62f, 0, 1.62f), V(1.42f, 0.75f, 1.42f), 0.2f, 4));
        for (var i = 0; i < 3; i++)
            tower.Add(HandPrint(0.17f, Palette.White), Round(-0.6f + (i * 0.14f), 1.98f, 1.3f), -0.6f + (i * 0.14f));
        tower.Add(Sack(0.9f, Palette.Sand), V(-1.7f, 0, 1.75f)).Add(Sack(0.75f, Palette.Earth), V(-2.1f, 0, 1.3f)).Add(Basket(0.9f, Palette.StrawSun), V(-1.15f, 0, 2.15f));
        return tower;
    }
}
