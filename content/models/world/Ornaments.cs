using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Crafts;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Things that are only pretty, and one or two that are only funny.</summary>
public sealed class Ornaments : IModelFamily
{
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("flower-patch", FlowerPatch),
        ("stump-seat", StumpSeat),
        ("mushroom-circle", MushroomCircle),
        ("lily-pond", LilyPond),
        ("blossom-tree", () => Plants.Blossom(1)),
        ("boulder-pile", BoulderPile),
        ("scarecrow", Scarecrow),
        ("clay-jars", ClayJars),
        ("swing", Swing),
        ("stone-bench", StoneBench),
        ("wind-chime", WindChime),
        ("herb-bed", HerbBed),
        ("bee-stand", BeeStand),
        ("flag-line", () => ClothesLine(3.8f, 1.9f, Palette.Ochre, Palette.StrawSun, Palette.Sky, Palette.Oak, Palette.Pink, Palette.Flame)),
        ("fish-statue", FishStatue),
        ("sundial", Sundial),
        ("marble-ball", MarbleBall),
        ("bread-statue", BreadStatue),
        ("amber-lamp", AmberLamp),
        ("dancing-stones", DancingStones),
        ("pumpkin-lantern", PumpkinLantern),
        ("black-mirror", BlackMirror),
        ("snow-villager", SnowVillager),
        ("copper-gong", CopperGong),
        ("archery-dummy", ArcheryDummy),
    ];

    static readonly Vector3 Copper = Mix(Palette.Flame, Palette.HideRed, 0.4f);

    static Sculpt Base(float radius, float height, Vector3? colour = null) =>
        Lathe([(radius, -0.05f), (radius * 0.97f, height), (0, height + 0.02f)], 10, colour ?? Palette.Stone, 25).Roughen(0.02f, 3).Mottle(0.05f);

    public static Sculpt FlowerPatch()
    {
        var patch = new Sculpt();
        Vector3[] petals = [Palette.Ochre, Palette.White, Palette.Sky];
        for (var i = 0; i < 9; i++)
        {
            var at = Round(i * 2.4f, 0.12f * MathF.Sqrt(i * 1.6f), 0);
            var height = 0.3f + (0.16f * Noise.Value(i, 4));
            var flower = new Sculpt { Finish = Finish.Blade };
            flower.Triangle(V(-0.03f, 0, 0), V(0.03f, 0, 0), V(0, height, 0), Palette.GrassDeep).Triangle(V(0.02f, 0, 0), V(0.19f, height * 0.55f, 0.06f), V(0.07f, 0, 0.06f), Palette.Grass);
            for (var k = 0; k < 6; k++)
                flower.Triangle(new Corner(V(0, height, 0), Palette.Glow), new Corner(Round(k * Tau / 6, 0.14f, height + 0.05f), petals[i % 3]), new Corner(Round((k + 1) * Tau / 6, 0.14f, height + 0.05f), petals[i % 3]));
            patch.Add(flower, at, i);
        }
        return patch.Add(Tuft(2, Palette.Grass, 0.25f), V(0.25f, 0, -0.2f)).Add(Tuft(4, Palette.Grass, 0.25f), V(-0.3f, 0, 0.15f));
    }

    public static Sculpt StumpSeat() => Tube([V(0, -0.05f, 0), V(0, 0.18f, 0), V(0, 0.52f, 0)], [0.46f, 0.34f, 0.32f], 9, Palette.Bark, Palette.WoodCut)
        .Add(Tube([V(0, 0.51f, 0), V(0, 0.54f, 0)], [0.19f, 0.19f], 8, Palette.Wood)).Add(Block(0.3f, 0.03f, 0.05f, 0.01f, Palette.Bark), V(0.08f, 0.545f, 0.1f), 0.6f);

    public static Sculpt MushroomCircle()
    {
        var ring = new Sculpt();
        for (var i = 0; i < 11; i++)
            ring.Add(Mushroom(0.13f + (0.07f * Noise.Value(i, 3)), i % 3 == 0 ? Palette.Hide : Palette.Ochre), Round(i * Tau / 11, 0.72f + (0.08f * Noise.Value(i, 5)), 0));
        return ring.Add(Tuft(1, Palette.GrassSun, 0.2f)).Add(Tuft(3, Palette.GrassSun, 0.22f), V(0.25f, 0, 0.1f));
    }

    /// <summary>Water that lies on the ground: rings of colour and a rim of stones.</summary>
    public static Sculpt Pool(float radius, int stones, Vector3 shallow, Vector3 deep, int seed = 0)
    {
        var pool = new Sculpt { Finish = Finish.Blade };
        foreach (var (inner, outer, from, to) in new[] { (0f, 0.55f, deep, Mix(deep, shallow, 0.4f)), (0.55f, 0.88f, Mix(deep, shallow, 0.4f), shallow), (0.88f, 1f, shallow, Mix(shallow, Palette.White, 0.6f)) })
            for (var i = 0; i < 18; i++)
            {
                Vector3 P(int k, float share) => Round(k * Tau / 18, radius * share * (1 + (0.05f * MathF.Sin((k % 18 * 2.1f) + seed))), 0.05f);
                pool.Quad(new Corner(P(i, inner), from), new Corner(P(i, outer), to), new Corner(P(i + 1, outer), to), new Corner(P(i + 1, inner), from));
            }
        for (var i = 0; i < stones; i++)
            pool.Add(Rock(0.42f + (0.2f * Noise.Value(i, seed)), 0.3f, 0.4f, i + seed, i % 3 == 0 ? Palette.StoneSun : Palette.Stone, 10), Round((i + (0.3f * Noise.Value(i, seed, 2))) * Tau / stones, radius * 1.05f, 0.06f));
        return pool;
    }

    /// <summary>A small pond with lilies and one frog who thinks it is his.</summary>
    public static Sculpt LilyPond()
    {
        var pond = Pool(1.5f, 13, Palette.Water, Palette.WaterDeep, 2);
        pond.Add(Plants.Lilies(), V(-0.4f, 0.05f, 0.35f)).Add(Plants.Lilies(), V(0.55f, 0.05f, -0.45f), 2, 0.85f).Add(Plants.Reeds(1), V(-1.15f, 0, -0.95f)).Add(Plants.Reeds(2), V(1.2f, 0, -0.75f));
        var frog = Ball(V(0.17f, 0.12f, 0.19f), 1, Palette.Oak, 50).Add(Ball(V(0.12f, 0.09f, 0.1f), 1, Palette.Oak, 50), V(0, 0.08f, 0.14f));
        foreach (var s in new[] { -1f, 1f })
            frog.Add(Bead(0.09f, 0.1f, Palette.White), V(s * 0.08f, 0.19f, 0.18f)).Add(Bead(0.04f, 0.05f, Palette.Dark), V(s * 0.08f, 0.2f, 0.22f)).Add(Ball(V(0.07f, 0.07f, 0.13f), 0, Palette.GrassDeep, 80), V(s * 0.17f, -0.04f, -0.02f));
        return pond.Add(frog, V(0.45f, 0.16f, 0.75f), 0.3f).Add(Ball(V(0.28f, 0.03f, 0.28f), 0, Tones.Willow, 80), V(0.45f, 0.06f, 0.75f));
    }

    public static Sculpt BoulderPile() => Mossy(new Sculpt()
        .Add(Rock(1.6f, 1.1f, 1.4f, 2, Palette.Stone, 16), V(0, 0.42f, 0)).Add(Rock(1.15f, 0.85f, 1.05f, 5, Palette.StoneSun, 15), V(0.08f, 1.28f, 0.02f))
        .Add(Rock(0.72f, 0.6f, 0.7f, 8, Palette.Stone, 13), V(-0.06f, 1.95f, 0)), 2.05f).Add(Rock(0.5f, 0.4f, 0.45f, 3, Palette.Stone, 10), V(0.85f, 0.1f, 0.5f)).Add(Flowers(3), V(-0.8f, 0, 0.55f));

    /// <summary>The straw body that scares birds, is shot at, and never minds.</summary>
    static Sculpt StrawFigure(Vector3 cloth)
    {
        var figure = Pole(V(0, -0.05f, 0), V(0, 1.9f, 0), 0.05f, Palette.Bark).Add(Pole(V(-0.75f, 1.3f, 0), V(0.75f, 1.36f, 0), 0.045f, Palette.Bark, 5, 1));
        figure.Add(Lathe([(0.3f, 0.62f), (0.34f, 0.7f), (0.24f, 1.05f), (0.29f, 1.4f), (0.1f, 1.5f)], 8, cloth, 40).Scale(1, 1, 0.75f));
        figure.Add(Ball(V(0.26f, 0.27f, 0.24f), 1, Palette.Straw, 40).Mottle(0.08f), V(0, 1.72f, 0.02f));
        foreach (var s in new[] { -1f, 1f })
        {
            figure.Add(Tube([V(s * 0.18f, 1.36f, 0), V(s * 0.6f, 1.35f, 0)], [0.13f, 0.1f], 6, cloth)).Add(Sheaf(0.22f, 0.3f, Palette.Straw, Palette.StrawSun, (int)s + 2).Lean(0, -s * 1.5f), V(s * 0.58f, 1.35f, 0));
            figure.Add(Bead(0.07f, 0.08f, Palette.Dark), V(s * 0.1f, 1.78f, 0.24f)).Add(Sheaf(0.2f, 0.4f, Palette.Straw, Palette.StrawSun, 4).Lean(3.14f, 0), V(s * 0.14f, 0.66f, 0));
        }
        return figure.Add(Tube([V(-0.1f, 1.64f, 0.24f), V(0, 1.59f, 0.26f), V(0.1f, 1.64f, 0.24f)], [0.02f, 0.025f, 0.02f], 4, Palette.Dark));
    }

    public static Sculpt Scarecrow()
    {
        var figure = StrawFigure(Palette.HideRed);
        figure.Add(Lathe([(0.46f, 1.86f), (0.28f, 1.92f), (0.2f, 2.2f), (0, 2.26f)], 9, Tones.StrawOld, 30));
        var bird = Ball(V(0.13f, 0.11f, 0.18f), 1, Palette.Sky, 50).Add(Ball(V(0.09f, 0.09f, 0.09f), 1, Palette.Sky, 50), V(0, 0.11f, 0.12f)).Add(Hull([V(-0.03f, 0.1f, 0.2f), V(0.03f, 0.1f, 0.2f), V(0, 0.14f, 0.2f), V(0, 0.09f, 0.32f)], Palette.Flame)).Add(Bead(0.03f, 0.03f, Palette.Dark), V(0.05f, 0.14f, 0.19f));
        return figure.Add(bird, V(0.5f, 1.55f, 0), 0.4f).Add(Tuft(2), V(0.2f, 0, 0.2f));
    }

    public static Sculpt ArcheryDummy()
    {
        var dummy = StrawFigure(Palette.Sand);
        for (var i = 0; i < 3; i++)
            dummy.Add(Lathe([(0.24f - (i * 0.08f), 0), (0, 0.02f)], 10, i % 2 == 0 ? Palette.Ochre : Palette.Bone).Lean(1.57f, 0), V(0, 1.1f, 0.23f + (i * 0.012f)));
        for (var i = 0; i < 5; i++)
        {
            Vector3 hit = V(-0.16f + (i * 0.09f), 0.95f + (0.14f * (i % 3)), 0.2f), end = hit + V(0.1f * (i - 2), 0.22f, 0.6f);
            dummy.Add(Pole(hit, end, 0.016f, Palette.WoodCut, 3, 1)).Add(Sheaf(0.07f, 0.16f, Palette.Ochre, Palette.White, i).Lean(1.2f, 0), end - V(0, 0.04f, 0.1f));
        }
        return dummy;
    }

    public static Sculpt ClayJars()
    {
        var jars = new Sculpt();
        Vector3[] tones = [Palette.HideRed, Palette.Hide, Mix(Palette.Ochre, Palette.Earth, 0.4f), Palette.HideRed];
        for (var i = 0; i < 4; i++)
            jars.Add(Pot(1.25f - (i * 0.22f), tones[i]), V(-0.68f + (i * 0.5f) - (0.02f * i * i), 0, 0));
        return jars;
    }

    static Sculpt SwingFrame(float width, float height)
    {
        var frame = new Sculpt();
        foreach (var s in new[] { -1f, 1f })
            foreach (var z in new[] { -0.7f, 0.7f })
                frame.Add(Log(V(s * width / 2, -0.1f, z), V(s * width * 0.44f, height, 0), 0.1f, z < 0 ? Palette.Bark : Palette.Wood, 6, (int)((s * 2) + z + 5)));
        return frame.Add(Log(V(-width * 0.52f, height, 0), V(width * 0.52f, height + 0.05f, 0), 0.12f, Palette.Bark, 7, 2));
    }

    public static Sculpt Swing()
    {
        var swing = SwingFrame(2.5f, 2.6f);
        var seat = Block(0.95f, 0.08f, 0.36f, 0.02f, Palette.WoodCut).Move(0, 0.62f, 0);
        foreach (var s in new[] { -1f, 1f })
            seat.Add(Pole(V(s * 0.42f, 0.62f, 0), V(s * 0.42f, 2.55f, 0), 0.025f, Palette.StrawSun, 4, 1));
        return swing.AddPart("seat", seat, V(0, 2.55f, 0)).Add(Flowers(0), V(1.0f, 0, 0.5f)).Add(Tuft(3), V(-0.9f, 0, 0.6f));
    }

    public static Sculpt StoneBench() => Block(1.8f, 0.2f, 0.7f, 0.07f, Palette.StoneSun).Roughen(0.02f, 2).Mottle(0.04f).Move(0, 0.52f, 0)
        .Add(Rock(0.55f, 0.6f, 0.6f, 3, Palette.Stone, 13), V(-0.58f, 0.2f, 0)).Add(Rock(0.55f, 0.6f, 0.6f, 6, Palette.Stone, 13), V(0.58f, 0.2f, 0)).Add(Tuft(2), V(0.95f, 0, 0.2f));

    public static Sculpt WindChime()
    {
        var chime = Tube([V(-0.15f, -0.1f, 0), V(-0.18f, 1.5f, 0), V(-0.05f, 2.15f, 0), V(0.35f, 2.3f, 0)], [0.08f, 0.065f, 0.045f, 0.025f], 6, Palette.Bark);
        var bones = Lathe([(0.2f, 2.0f), (0.22f, 2.05f), (0, 2.08f)], 8, Palette.WoodCut, 40).Move(0.32f, 0, 0);
        bones.Add(Pole(V(0.32f, 2.05f, 0), V(0.33f, 2.3f, 0), 0.012f, Palette.Straw, 3));
        for (var i = 0; i < 5; i++)
        {
            var at = V(0.32f, 0, 0) + Round(i * Tau / 5, 0.17f, 2.0f);
            bones.Add(Pole(at, at - V(0, 0.25f, 0), 0.01f, Palette.Straw, 3)).Add(Bone(at - V(0, 0.25f, 0), at - V(0, 0.62f + (0.1f * (i % 2)), 0), 0.04f));
        }
        return chime.AddPart("bones", bones, V(0.33f, 2.3f, 0)).Add(Rock(0.5f, 0.3f, 0.45f, 3, Palette.Stone, 10), V(-0.12f, 0.05f, 0.05f));
    }

    public static Sculpt HerbBed()
    {
        var bed = Block(1.6f, 0.2f, 1.6f, 0.05f, Palette.Soil).Move(0, 0.08f, 0);
        for (var i = 0; i < 16; i++)
        {
            var side = i / 4;
            var along = -0.62f + (i % 4 * 0.42f);
            bed.Add(Block(0.4f, 0.26f, 0.2f, 0.05f, Mix(Palette.HideRed, Palette.Earth, Noise.Value(i, 2) * 0.6f)), side switch { 0 => V(along, 0.12f, 0.82f), 1 => V(along, 0.12f, -0.82f), 2 => V(0.82f, 0.12f, along), _ => V(-0.82f, 0.12f, along) }, side > 1 ? 1.57f : 0);
        }
        for (var i = 0; i < 9; i++)
            bed.Add(i % 2 == 0 ? Tuft(i, Palette.Oak, 0.4f, 7) : Flowers(2), V(-0.45f + (i % 3 * 0.45f), 0.17f, -0.45f + (i / 3 * 0.45f)), i);
        return bed;
    }

    static Sculpt Bees(int count, float reach)
    {
        var bees = new Sculpt();
        for (var i = 0; i < count; i++)
            bees.Add(Ball(V(0.045f, 0.04f, 0.065f), 0, i % 2 == 0 ? Palette.Glow : Palette.Flame, 80).Add(Ball(V(0.06f, 0.012f, 0.035f), 0, Palette.White, 80), V(0, 0.045f, 0)), Round(i * 2.4f, reach * (0.6f + (0.4f * Noise.Value(i, 3))), 0.25f * MathF.Sin(i * 1.7f)), i);
        return bees;
    }

    public static Sculpt BeeStand()
    {
        var stand = Block(1.75f, 0.1f, 0.6f, 0.02f, Palette.WoodCut).Move(0, 0.55f, 0);
        foreach (var s in new[] { -1f, 1f })
            stand.Add(Log(V(s * 0.7f, -0.05f, 0), V(s * 0.66f, 0.55f, 0), 0.11f, Palette.Bark, 6, 2 + (int)s));
        for (var i = 0; i < 3; i++)
            stand.Add(Tube([V(0, 0, -0.32f), V(0, 0, 0.32f)], [0.25f, 0.25f], 9, i == 1 ? Palette.Wood : Palette.Bark, Palette.WoodCut), V(-0.55f + (i * 0.55f), 0.85f, 0)).Add(Ball(V(0.07f, 0.06f, 0.03f), 0, Palette.Dark, 80), V(-0.55f + (i * 0.55f), 0.82f, 0.33f));
        return stand.AddPart("bees", Bees(7, 0.75f).Move(0, 1.3f, 0.25f), V(0, 1.3f, 0.25f));
    }

    public static Sculpt FishStatue()
    {
        var statue = Fish(2.6f, Palette.Wood).Mottle(0.05f).Move(0.15f, 1.15f, 0);
        foreach (var x in new[] { -0.5f, 0.6f })
            statue.Add(Log(V(x, -0.05f, 0), V(x, 0.9f, 0), 0.09f, Palette.Bark, 6, 2)).Add(Log(V(x - 0.3f, 0.06f, 0), V(x + 0.3f, 0.06f, 0), 0.09f, Palette.Bark, 6, 4));
        for (var i = 0; i < 4; i++)
            statue.Add(Lathe([(0.13f, 0), (0, 0.03f)], 7, Palette.WoodCut).Lean(1.57f, 0), V(-0.3f + (i * 0.27f), 1.2f, 0.2f));
        return statue.Add(Hull([V(-0.1f, 1.5f, 0), V(0.5f, 1.5f, 0), V(0.05f, 1.85f, 0.02f), V(0.05f, 1.85f, -0.02f), V(0.2f, 1.45f, 0.05f)], Palette.HideRed));
    }

    public static Sculpt Sundial()
    {
        var dial = Base(0.72f, 0.32f).Add(Lathe([(0.92f, -0.07f), (0.95f, 0.05f), (0, 0.07f)], 16, Palette.StoneSun, 30).Mottle(0.04f).Lean(0.22f, 0), V(0, 0.52f, 0));
        for (var i = 0; i < 12; i++)
            dial.Add(Bead(i % 3 == 0 ? 0.15f : 0.09f, 0.06f, Palette.Ochre).Move(MathF.Sin(i * Tau / 12) * 0.74f, 0.08f, MathF.Cos(i * Tau / 12) * 0.74f).Lean(0.22f, 0), V(0, 0.52f, 0));
        return dial.Add(Tusk(V(0, 0.55f, 0.12f), V(0, 1.45f, -0.42f), V(0, 0.08f, 0.05f), 0.09f, 4)).Add(Flowers(3), V(0.85f, 0, 0.45f));
    }

    public static Sculpt MarbleBall() => Base(0.42f, 0.2f).Add(Lathe([(0.2f, 0.2f), (0.42f, 0.36f), (0.36f, 0.38f)], 10, Palette.StoneSun, 30)).Add(Ball(V(0.4f, 0.4f, 0.4f), 2, Palette.White, 60).Paint((p, c) => Mix(c, Palette.StoneSun, Math.Clamp(MathF.Sin((p.X * 9) + (p.Y * 5)) - 0.6f, 0, 1))), V(0, 0.72f, 0));

    public static Sculpt BreadStatue() => Base(0.85f, 0.42f).Add(Bread(2.6f), V(0, 0.85f, 0), 0.25f).Add(Tuft(2, Palette.Straw, 0.5f), V(0.8f, 0, 0.5f)).Add(Tuft(4, Palette.Straw, 0.5f), V(-0.8f, 0, 0.45f));

    public static Sculpt AmberLamp()
    {
        var lamp = Pole(V(0, -0.05f, 0), V(0, 1.55f, 0), 0.07f, Palette.Bark, 6).Add(Lathe([(0.05f, 1.5f), (0.17f, 1.58f), (0.15f, 1.64f)], 7, Palette.Wood, 40));
        lamp.Add(Shining(Rock(0.42f, 0.5f, 0.42f, 4, Mix(Palette.Glow, Palette.Flame, 0.35f), 12)), V(0, 1.86f, 0));
        for (var i = 0; i < 6; i++)
            lamp.Add(Tube([Round(i * Tau / 6, 0.16f, 1.6f), Round((i + 0.5f) * Tau / 6, 0.27f, 1.85f), Round((i + 1) * Tau / 6, 0.08f, 2.15f)], [0.018f, 0.018f, 0.018f], 3, Palette.Straw));
        return lamp.Anchor("light", V(0, 1.9f, 0));
    }

    public static Sculpt DancingStones()
    {
        var ring = new Sculpt();
        for (var i = 0; i < 7; i++)
        {
            var stone = StandingStone(0.62f, 1.5f + (0.35f * (i % 3)), i + 4, i % 2 == 0 ? Palette.Stone : Palette.StoneSun);
            stone.Add(Ball(V(0.13f, 0.2f, 0.05f), 0, Palette.Ochre, 80), V(0, 0.3f, 0.2f));
            for (var k = 0; k < 4; k++)
                stone.Add(Bead(0.08f, 0.08f, Palette.Ochre), V(-0.12f + (k * 0.08f), 0.58f - (0.015f * k), 0.2f));
            ring.Add(stone.Lean(0, i % 2 == 0 ? 0.22f : -0.22f), Round(i * Tau / 7, 1.45f, 0), (i * Tau / 7) + 0.4f);
        }
        return ring.Add(Flowers(0), V(0.3f, 0, 0.2f)).Add(Flowers(1), V(-0.3f, 0, -0.1f));
    }

    public static Sculpt PumpkinLantern()
    {
        var post = Log(V(0, -0.05f, 0), V(0, 0.85f, 0), 0.1f, Palette.Bark, 6, 2);
        var pumpkin = new Sculpt { Crease = 30 };
        for (var k = 0; k < 6; k++)
            for (var i = 0; i < 14; i++)
            {
                Vector3 P(int a, int b)
                {
                    var rise = (b / 6f * MathF.PI) - (MathF.PI / 2);
                    var r = MathF.Cos(rise) * (a % 2 == 0 ? 0.47f : 0.41f);
                    return Round(a * Tau / 14, r, 1.2f + (MathF.Sin(rise) * 0.36f));
                }
                pumpkin.Quad(P(i, k), P((i + 1) % 14, k), P((i + 1) % 14, k + 1), P(i, k + 1), i % 2 == 0 ? Palette.Flame : Mix(Palette.Flame, Palette.Ochre, 0.25f));
            }
        post.Add(pumpkin).Add(Tube([V(0, 1.5f, 0), V(0.05f, 1.68f, 0), V(0.16f, 1.74f, 0)], [0.07f, 0.05f, 0.04f], 5, Palette.GrassDeep));
        foreach (var s in new[] { -1f, 1f })
            post.Add(Shining(Hull([V(-0.09f, -0.07f, 0), V(0.09f, -0.07f, 0), V(s * 0.03f, 0.1f, 0), V(0, 0, 0.04f)], Palette.Glow)), V(s * 0.16f, 1.3f, 0.44f));
        return post.Add(Shining(Tube([V(-0.24f, 1.1f, 0.4f), V(-0.1f, 1.0f, 0.46f), V(0.1f, 1.0f, 0.46f), V(0.24f, 1.1f, 0.4f)], [0.035f, 0.055f, 0.055f, 0.035f], 5, Palette.Glow))).Anchor("light", V(0, 1.2f, 0.4f));
    }

    public static Sculpt BlackMirror()
    {
        var glass = Mix(Palette.Dark, Palette.WaterDeep, 0.2f);
        var mirror = Block(0.62f, 1.85f, 0.12f, 0.05f, glass).Paint((p, c) => Mix(c, Palette.Mist, Math.Clamp(1 - (MathF.Abs(p.X + (p.Y * 0.5f) - 0.2f) * 4), 0, 0.55f))).Move(0, 1.12f, 0);
        foreach (var s in new[] { -1f, 1f })
            mirror.Add(Log(V(s * 0.38f, -0.05f, 0), V(s * 0.38f, 2.15f, 0), 0.075f, Palette.Wood, 6, 3 + (int)s)).Add(Log(V(s * 0.38f, 0.08f, -0.45f), V(s * 0.38f, 0.08f, 0.45f), 0.07f, Palette.Bark, 6, 5));
        return mirror.Add(Log(V(-0.5f, 2.08f, 0), V(0.5f, 2.08f, 0), 0.075f, Palette.Wood, 6, 2)).Add(Binding(V(-0.38f, 2.08f, 0), V(0, 1, 0), 0.12f)).Add(Binding(V(0.38f, 2.08f, 0), V(0, 1, 0), 0.12f));
    }

    public static Sculpt SnowVillager()
    {
        var snow = Mix(Palette.White, Palette.Mist, 0.3f);
        var villager = Ball(V(0.48f, 0.42f, 0.46f), 1, snow, 40).Move(0, 0.34f, 0).Add(Ball(V(0.34f, 0.32f, 0.33f), 1, snow, 40), V(0, 0.95f, 0)).Add(Ball(V(0.25f, 0.25f, 0.25f), 1, snow, 40), V(0, 1.42f, 0));
        villager.Add(Tusk(V(0, 1.42f, 0.22f), V(0.05f, 1.38f, 0.55f), V(0, 0, 0), 0.055f, 3, 6, Palette.Flame)).Add(Bone(V(-0.3f, 1.7f, 0), V(0.3f, 1.73f, 0), 0.07f));
        foreach (var s in new[] { -1f, 1f })
            villager.Add(Bead(0.06f, 0.07f, Palette.Dark), V(s * 0.09f, 1.5f, 0.22f)).Add(Pole(V(s * 0.3f, 1.0f, 0), V(s * 0.72f, 1.28f, 0.05f), 0.03f, Palette.Bark, 4));
        for (var i = 0; i < 3; i++)
            villager.Add(Bead(0.08f, 0.08f, Palette.Dark), V(0, 1.1f - (i * 0.13f), 0.31f));
        return villager.Add(Lathe([(0.24f, 1.2f), (0.28f, 1.25f), (0.23f, 1.3f)], 9, Palette.Ochre, 40)).Add(Lathe([(0.75f, 0.01f), (0.4f, 0.06f)], 10, snow, 60));
    }

    public static Sculpt CopperGong()
    {
        var gong = new Sculpt();
        foreach (var s in new[] { -1f, 1f })
            gong.Add(Log(V(s * 0.8f, -0.05f, 0), V(s * 0.75f, 1.95f, 0), 0.1f, Palette.Bark, 6, 3 + (int)s));
        gong.Add(Log(V(-0.98f, 1.9f, 0), V(0.98f, 1.94f, 0), 0.1f, Palette.Wood, 6, 2));
        var disc = Lathe([(0.58f, -0.05f), (0.6f, 0), (0.46f, 0.05f), (0.2f, 0.05f), (0, 0.11f)], 16, Copper, 35).Paint((p, c) => Mix(c, Palette.Glow, Math.Clamp(0.6f - MathF.Abs(p.X - (p.Z * 0.6f)), 0, 0.6f))).Lean(1.57f, 0).Move(0, 1.05f, 0);
        foreach (var s in new[] { -1f, 1f })
            disc.Add(Pole(V(s * 0.3f, 1.55f, 0), V(s * 0.32f, 1.9f, 0), 0.02f, Palette.Straw, 4));
        return gong.AddPart("disc", disc, V(0, 1.9f, 0)).Add(Pole(V(0.9f, 0, 0.25f), V(0.72f, 0.95f, 0.12f), 0.035f, Palette.WoodCut)).Add(Ball(V(0.12f, 0.14f, 0.12f), 1, Palette.Hide, 50), V(0.7f, 1.0f, 0.12f));
    }
}
