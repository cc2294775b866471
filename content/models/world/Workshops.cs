using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Crafts;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Where things of wood, hide, cloth and stone are made. Parts named after a stage are added with it.</summary>
public sealed class Workshops : IModelFamily
{
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("workbench", Workbench),
        ("repair-bench", RepairBench),
        ("hunters-hut", HuntersHut),
        ("tannery", Tannery),
        ("woodyard", Woodyard),
        ("weaver", Weaver),
        ("tailor", Tailor),
        ("dyehouse", Dyehouse),
        ("mason", Mason),
        ("jeweller", Jeweller),
    ];

    static Sculpt Chips(int count, float reach, Vector3 colour, int seed)
    {
        var chips = new Sculpt();
        for (var i = 0; i < count; i++)
            chips.Add(Hull([V(-0.11f, 0, 0.04f), V(0.1f, 0.01f, 0.06f), V(0, 0.05f, -0.03f), V(0.06f, 0, -0.08f)], colour), Round(i * 2.4f, reach * MathF.Sqrt((i + 1f) / count), 0.01f), i + seed);
        return chips;
    }

    /// <summary>A low table full of chips, and the hammer that made them.</summary>
    public static Sculpt Workbench()
    {
        var bench = Table(2.3f, 0.95f, 0.72f, 1).Move(-0.2f, 0, 0.15f);
        bench.Add(Chips(12, 1.5f, Palette.WoodCut, 2), V(0, 0, 0.5f));
        bench.Add(Rock(0.42f, 0.26f, 0.3f, 3, Palette.StoneSun, 10), V(-0.75f, 0.86f, 0.2f)).Add(Rock(0.3f, 0.16f, 0.2f, 5, Palette.StoneDeep, 9), V(-0.35f, 0.84f, 0.3f));
        bench.Add(Pole(V(0.05f, 0.85f, 0.35f), V(0.8f, 0.86f, 0.02f), 0.05f, Palette.Wood)).Add(Block(0.5f, 0.09f, 0.2f, 0.02f, Palette.WoodCut), V(0.35f, 0.83f, -0.12f), 0.4f);
        bench.Add(Log(V(1.42f, -0.05f, 0.75f), V(1.42f, 0.62f, 0.75f), 0.38f, Palette.Bark, 8, 4, 0.95f)).Add(Hammer(0.85f).Lean(0.1f, -2.2f), V(1.3f, 1.12f, 0.78f), 0.5f);
        bench.Add(LogPile(3, 1.1f, 0.14f), V(-1.35f, 0, -0.85f), 0.2f).Add(Basket(0.7f, Palette.Stone), V(-1.6f, 0, 0.85f));
        bench.AddPart("stage1", Shed(3.3f, 1.9f, 2.35f, 1.65f, Palette.Hide, 0.35f, 4).Move(-0.1f, 0, -0.1f));
        var wall = LogWall(V(-1.4f, 0, -0.86f), V(1.3f, 0, -0.86f), 1.5f, 5);
        for (var i = 0; i < 3; i++)
            wall.Add(i == 1 ? Hammer(0.55f) : Axe(0.5f), V(-0.7f + (i * 0.7f), 1.1f, -0.66f));
        return bench.AddPart("stage2", wall.Add(Torch(1.6f), V(1.75f, 0, -0.2f)));
    }

    /// <summary>Nothing here is straight, but everything holds again afterwards.</summary>
    public static Sculpt RepairBench()
    {
        var bench = Table(1.9f, 0.85f, 0.82f, 7).Lean(0, 0.05f).Move(0, 0, 0.1f);
        bench.Add(Pot(0.5f, Palette.Hide, Palette.Glow), V(0.62f, 0.88f, 0.05f)).Add(Pole(V(0.62f, 1.1f, 0.05f), V(0.78f, 1.5f, 0), 0.025f, Palette.WoodCut, 4));
        bench.Add(Pole(V(-0.6f, 0.9f, 0.3f), V(-0.1f, 0.95f, -0.15f), 0.075f, Palette.WoodCut)).Add(Binding(V(-0.35f, 0.92f, 0.08f), V(0.5f, 0, -0.45f), 0.11f));
        foreach (var x in new[] { -0.7f, 0.15f })
            bench.Add(Block(0.12f, 0.42f, 0.12f, 0.02f, Palette.Bark), V(x, 0.98f, 0.42f)).Add(Block(0.32f, 0.1f, 0.12f, 0.02f, Palette.Wood), V(x + 0.08f, 1.16f, 0.42f));
        bench.Add(Axe(0.62f).Lean(0, 1.9f), V(-0.95f, 0.35f, 0.95f), 0.4f).Add(Hammer(0.62f).Lean(0.2f, 0.35f), V(1.1f, 0.5f, 0.35f));
        bench.Add(Basket(0.72f, Palette.WoodCut), V(-1.05f, 0, 0.2f)).Add(PlankStack(2, 1.0f, 2), V(0.5f, 0, 1.1f), 0.15f);
        bench.Add(Pole(V(-1.0f, -0.05f, -0.72f), V(-0.95f, 2.0f, -0.72f), 0.08f, Palette.Bark)).Add(Pole(V(1.0f, -0.05f, -0.72f), V(0.95f, 2.15f, -0.72f), 0.08f, Palette.Bark));
        return bench.Add(Sheet((u, v) => V(-1.15f + (u * 2.3f), 2.0f + (u * 0.15f) - (v * 0.45f) - (0.14f * MathF.Sin(u * MathF.PI)), -0.8f + (v * 1.35f)), 4, 2, (u, v) => Mix(Palette.Hide, Palette.HideRed, (MathF.Sin(u * 9) * 0.3f) + 0.3f)));
    }

    /// <summary>The hunters' tent between two giant spears, with antlers over the entrance.</summary>
    public static Sculpt HuntersHut()
    {
        var hut = Tent(Palette.HideRed, Mix(Palette.HideRed, Palette.Bark, 0.4f), Palette.Hide, false).Scale(1, 0.92f, 1);
        foreach (var s in new[] { -1f, 1f })
        {
            hut.Add(Tusk(V(0.12f * s, 1.95f, 1.25f), V(0.85f * s, 2.9f, 1.35f), V(0.3f * s, -0.15f, 0.1f), 0.1f, 6)).Add(Tusk(V(0.55f * s, 2.2f, 1.32f), V(0.62f * s, 2.85f, 1.5f), V(0.08f * s, 0, 0), 0.07f, 4));
            hut.Add(Pole(V(1.55f * s, -0.1f, 1.35f), V(1.45f * s, 3.0f, 1.25f), 0.07f, Palette.Wood, 6, 1)).Add(Hull([V(-0.17f, 0, 0), V(0.17f, 0, 0), V(0, -0.12f, 0.05f), V(0, -0.12f, -0.05f), V(0, 0.62f, 0), V(0.12f, 0.2f, 0.05f), V(-0.12f, 0.2f, -0.05f)], Palette.StoneDeep), V(1.45f * s, 3.05f, 1.25f));
            hut.Add(Binding(V(1.45f * s, 2.92f, 1.25f), V(0, 1, 0), 0.12f, Palette.Ochre)).Add(Sheaf(0.22f, 0.35f, Palette.Ochre, Palette.Glow), V(1.45f * s, 2.62f, 1.3f));
        }
        hut.Add(Skull(0.3f), V(0, 1.95f, 1.3f)).Add(Bone(V(-1.3f, 0.1f, 1.75f), V(-0.7f, 0.1f, 1.9f), 0.08f));
        hut.AddPart("stage1", HideFrame(Palette.Hide, 1.15f, 2).Turn(-0.6f).Move(1.62f, 0, 0.35f));
        var rack = new Sculpt();
        foreach (var s in new[] { -1f, 1f })
            rack.Add(Pole(V(s * 0.7f, -0.05f, 0), V(s * 0.66f, 1.25f, 0), 0.06f, Palette.Bark));
        rack.Add(Pole(V(-0.8f, 0.95f, 0.02f), V(0.8f, 0.98f, 0.02f), 0.045f, Palette.Wood));
        for (var i = 0; i < 4; i++)
            rack.Add(Pole(V(-0.5f + (i * 0.33f), 0, 0.28f), V(-0.52f + (i * 0.33f), 1.75f, -0.05f), 0.035f, Palette.WoodCut, 4)).Add(Bead(0.14f, 0.34f, Palette.StoneSun), V(-0.52f + (i * 0.33f), 1.85f, -0.07f));
        return hut.AddPart("stage2", rack.Turn(0.6f).Move(-1.55f, 0, 0.55f));
    }

    /// <summary>Stretched hides and two vats that nobody wants to fall into.</summary>
    public static Sculpt Tannery()
    {
        var yard = new Sculpt();
        yard.Add(HideFrame(Palette.Hide, 1.35f, 1), V(-1.05f, 0, -1.15f), 0.12f).Add(HideFrame(Palette.HideRed, 1.35f, 4), V(0.75f, 0, -1.25f), -0.1f);
        yard.Add(Tub(0.62f, 0.72f, Mix(Palette.Soil, Palette.Flame, 0.3f), null, true), V(-0.95f, 0, 0.75f)).Add(Tub(0.56f, 0.66f, Mix(Palette.Bone, Palette.Earth, 0.4f), Palette.Bark, true), V(0.45f, 0, 0.95f));
        yard.Add(Pole(V(-0.75f, 0.5f, 0.8f), V(-0.25f, 1.65f, 0.6f), 0.045f, Palette.WoodCut));
        yard.Add(Log(V(1.55f, 0.42f, 0.1f), V(1.55f, 0.42f, 1.35f), 0.22f, Palette.Wood, 8, 3)).Add(Sheet((u, v) => V(1.22f + (u * 0.68f), 0.66f - (MathF.Abs(u - 0.5f) * 0.7f), 0.35f + (v * 0.75f)), 4, 2, (_, _) => Mix(Palette.Hide, Palette.Sand, 0.5f)));
        foreach (var z in new[] { 0.2f, 1.25f })
            yard.Add(Pole(V(1.35f, -0.05f, z), V(1.65f, 0.5f, z), 0.06f, Palette.Bark)).Add(Pole(V(1.75f, -0.05f, z), V(1.45f, 0.5f, z), 0.06f, Palette.Bark));
        yard.AddPart("stage1", Shed(3.7f, 1.5f, 2.5f, 1.9f, Palette.HideRed, 0.4f, 6).Move(0, 0, -1.15f));
        return yard.AddPart("stage2", new Sculpt().Add(Tub(0.45f, 0.6f, Palette.HideRed, null, true), V(-0.2f, 0, 1.55f)).Add(ClothesLine(1.5f, 1.5f, Palette.HideRed, Palette.Hide), V(-1.5f, 0, 1.65f), 0.35f).Add(Torch(1.6f), V(1.8f, 0, -0.35f)));
    }

    /// <summary>Saw horse, planks and shavings under a roof of bark.</summary>
    public static Sculpt Woodyard()
    {
        var yard = Shed(2.9f, 1.9f, 2.45f, 1.75f, Palette.Bark, 0.5f, 5).Move(-0.85f, 0, -0.8f);
        yard.Add(PlankStack(5, 2.0f, 3), V(-0.95f, 0, -0.75f), 0.03f).Add(LogPile(4, 1.5f, 0.19f), V(1.65f, 0, -0.95f), 0.12f);
        foreach (var x in new[] { 0.15f, 1.35f })
            foreach (var s in new[] { -1f, 1f })
                yard.Add(Pole(V(x, -0.05f, 0.9f + (s * 0.36f)), V(x, 0.95f, 0.9f - (s * 0.2f)), 0.065f, Palette.Bark));
        yard.Add(Log(V(-0.35f, 0.82f, 0.9f), V(1.95f, 0.82f, 0.95f), 0.2f, Palette.Wood, 8, 2));
        yard.Add(Block(0.95f, 0.24f, 0.03f, 0.005f, Palette.StoneSun).Lean(0, 0.5f), V(0.85f, 1.12f, 0.95f), 1.57f).Add(Pole(V(0.85f, 1.32f, 0.42f), V(0.85f, 1.32f, 0.62f), 0.06f, Palette.HideRed));
        for (var i = 0; i < 8; i++)
            yard.Add(Tube([.. Enumerable.Range(0, 5).Select(k => V(MathF.Cos(k * 1.3f) * 0.09f, 0.08f + (MathF.Sin(k * 1.3f) * 0.07f), k * 0.05f))], [0.022f, 0.022f, 0.022f, 0.022f, 0.012f], 3, Palette.WoodCut), Round(i * 2.4f, 0.35f + (0.1f * i), 0) + V(0.8f, 0, 1.0f), i);
        yard.Add(Log(V(-1.6f, -0.05f, 1.2f), V(-1.6f, 0.5f, 1.2f), 0.4f, Palette.Bark, 8, 4, 0.95f)).Add(Axe(0.75f).Lean(0, -2.4f), V(-1.4f, 0.98f, 1.2f), 0.3f);
        yard.AddPart("stage1", new Sculpt().Add(PlankStack(4, 1.5f, 2), V(1.75f, 0, 0.2f), 0.1f).Add(Torch(1.7f), V(0.85f, 0, -1.5f)));
        return yard.AddPart("stage2", Axe(1.25f).Lean(0.1f, -0.5f).Move(-0.9f, 3.35f, 0.05f));
    }

    /// <summary>An open tent with a loom as tall as two villagers.</summary>
    public static Sculpt Weaver()
    {
        var cloth = Mix(Palette.Sand, Palette.White, 0.4f);
        var tent = new Sculpt();
        foreach (var s in new[] { -1f, 1f })
        {
            tent.Add(Log(V(s * 1.6f, -0.1f, -0.75f), V(s * 1.5f, 2.9f, -0.75f), 0.1f, Palette.Bark, 6, (int)s + 2)).Add(Log(V(s * 1.7f, -0.1f, 0.15f), V(s * 1.62f, 2.35f, 0.1f), 0.09f, Palette.Wood, 6, (int)s + 5));
            tent.Add(Log(V(s * 0.72f, -0.05f, 0.42f), V(s * 0.68f, 2.35f, 0.32f), 0.09f, Palette.WoodCut, 6, (int)s + 8));
        }
        tent.Add(Sheet((u, v) => V(-1.85f + (u * 3.7f), 3.0f - (v * 0.7f) - (0.3f * MathF.Sin(u * MathF.PI) * (0.5f + (0.5f * v))), -1.35f + (v * 1.45f)), 8, 4, (u, v) => (int)(u * 7.99f) % 2 == 0 ? cloth : Mix(Palette.Ochre, cloth, 0.35f), 30));
        tent.Add(Pole(V(-0.95f, 2.3f, 0.33f), V(0.95f, 2.3f, 0.33f), 0.08f, Palette.Wood)).Add(Pole(V(-0.9f, 0.5f, 0.44f), V(0.9f, 0.5f, 0.44f), 0.07f, Palette.Wood));
        for (var i = 0; i < 9; i++)
            tent.Add(Pole(V(-0.56f + (i * 0.14f), 2.28f, 0.37f), V(-0.56f + (i * 0.14f), 0.5f, 0.47f), 0.012f, Palette.Bone, 3, 1));
        tent.Add(Sheet((u, v) => V((u - 0.5f) * 1.2f, 1.75f - (v * 1.22f), 0.5f), 2, 6, (_, v) => ((int)(v * 5.99f) % 3) switch { 0 => Palette.Ochre, 1 => Palette.StrawSun, _ => Palette.Sky }));
        Vector3[] yarn = [Palette.Ochre, Palette.StrawSun, Palette.Sky, Palette.Bone, Palette.Oak];
        for (var i = 0; i < 5; i++)
            tent.Add(Ball(V(0.2f, 0.2f, 0.2f) * (1 + (0.2f * (i % 3))), 1, yarn[i], 30).Mottle(0.12f, i), V(-1.2f + (i * 0.42f), 0.2f, 1.05f + (0.18f * (i % 2))));
        tent.Add(Log(V(0.15f, -0.05f, 1.15f), V(0.15f, 0.42f, 1.15f), 0.3f, Palette.Bark, 8, 3, 0.95f));
        tent.AddPart("stage1", ClothesLine(1.6f, 1.6f, Palette.Ochre, cloth, Palette.Sky).Turn(-0.35f).Move(1.0f, 0, 1.7f));
        return tent.AddPart("stage2", new Sculpt().Add(Basket(0.85f, Palette.Ochre), V(1.45f, 0, 0.3f)).Add(Basket(0.75f, Palette.Sky), V(1.75f, 0, 0.85f)).Add(Banner(Palette.Sky), V(-1.85f, 0, 1.2f)));
    }

    static Sculpt Banner(Vector3 colour) => Pole(V(0, -0.1f, 0), V(0, 2.6f, 0), 0.06f, Palette.Bark)
        .Add(Sheet((u, v) => V(0.04f + (u * 0.6f), 2.5f - (v * 1.1f), 0.05f * MathF.Sin((v * 4) + u)), 2, 4, (u, v) => MathF.Abs(v - 0.45f) < 0.13f ? Palette.Bone : colour, finish: Finish.Leaf));

    /// <summary>A clothes line, and a mannequin of stone that never complains.</summary>
    public static Sculpt Tailor()
    {
        var shop = Shed(3.5f, 1.8f, 2.5f, 1.85f, Palette.Pink, 0.3f, 8).Move(0, 0, -0.95f);
        shop.Add(LogWall(V(-1.5f, 0, -1.6f), V(1.5f, 0, -1.6f), 1.6f, 5)).Add(Table(1.8f, 0.75f, 0.8f, 4), V(-0.55f, 0, -0.65f));
        shop.Add(Sheet((u, v) => V(-1.2f + (u * 1.1f), 0.87f - (MathF.Max(0, v - 0.6f) * 0.9f), -0.95f + (MathF.Min(v, 0.62f) * 1.05f)), 2, 4, (_, v) => Mix(Palette.Ochre, Palette.HideRed, v * 0.4f)));
        var figure = Lathe([(0.16f, 0), (0.14f, 0.5f), (0.3f, 0.62f), (0.27f, 0.9f), (0.34f, 1.25f), (0.12f, 1.42f), (0.1f, 1.5f), (0.2f, 1.62f), (0.2f, 1.8f), (0, 1.92f)], 9, Palette.StoneSun, 35).Scale(1, 1, 0.75f);
        figure.Add(Lathe([(0.38f, 0.52f), (0.3f, 0.92f), (0.37f, 1.24f), (0.16f, 1.4f)], 9, Palette.Sky, 35).Scale(1, 1, 0.8f)).Add(Lathe([(0.32f, 0.88f), (0.34f, 0.94f), (0.31f, 1.0f)], 9, Palette.Bone, 35).Scale(1, 1, 0.82f));
        shop.Add(figure, V(1.1f, 0, 0.2f)).Add(Rock(0.7f, 0.16f, 0.6f, 2, Palette.Stone), V(1.1f, 0.02f, 0.2f));
        shop.Add(ClothesLine(2.9f, 1.65f, Palette.Ochre, Palette.StrawSun, Palette.Bone, Palette.Oak), V(-0.2f, 0, 1.5f), 0.06f);
        shop.AddPart("stage1", new Sculpt().Add(Basket(0.8f, Palette.Pink), V(-1.65f, 0, 0.4f)).Add(Sack(0.7f, Palette.Sky), V(-1.2f, 0, 0.6f)).Add(Torch(1.6f), V(1.85f, 0, -0.1f)));
        return shop.AddPart("stage2", Pole(V(0, 0, 0), V(0, 1.7f, 0), 0.055f, Palette.Bone, 6, 0.2f).Add(Lathe([(0.06f, 1.5f), (0.14f, 1.62f), (0.06f, 1.74f)], 6, Palette.Bone)).Lean(0, 0.6f).Move(0.5f, 2.75f, -0.35f));
    }

    /// <summary>Six tubs with six colours, and the proof of each on the line.</summary>
    public static Sculpt Dyehouse()
    {
        Vector3[] dyes = [Palette.Ochre, Palette.StrawSun, Palette.Sky, Palette.Oak, Mix(Palette.Dark, Palette.Violet, 0.25f), Palette.Pink];
        var yard = new Sculpt();
        for (var i = 0; i < 6; i++)
            yard.Add(Tub(0.46f, 0.5f + (0.06f * (i % 2)), dyes[i], i % 2 == 0 ? Palette.Wood : Palette.Bark), V(-1.2f + (i % 3 * 1.15f), 0, 0.25f + (i / 3 * 1.15f)));
        yard.Add(ClothesLine(3.5f, 2.1f, dyes[0], dyes[1], dyes[2]), V(0, 0, -0.75f)).Add(ClothesLine(3.5f, 2.5f, dyes[3], dyes[5], dyes[4]), V(0.05f, 0, -1.5f));
        yard.Add(Pole(V(-0.05f, 0.3f, 0.3f), V(0.35f, 1.35f, 0.15f), 0.045f, Palette.WoodCut)).Add(Ball(V(0.3f, 0.02f, 0.22f), 0, dyes[2], 80), V(0.55f, 0.02f, 0.85f)).Add(Ball(V(0.24f, 0.02f, 0.2f), 0, dyes[0], 80), V(-1.75f, 0.02f, 0.9f));
        return yard.AddPart("stage1", Pavilion(1.25f, 2.1f, 3.6f, Palette.Violet, 5, 3, 0.35f).Scale(0.95f, 1, 0.8f).Move(-0.05f, 0, 0.8f));
    }

    /// <summary>Blocks on rollers and a crane that is proud of itself.</summary>
    public static Sculpt Mason()
    {
        var yard = new Sculpt();
        for (var i = 0; i < 4; i++)
            yard.Add(Pole(V(-1.95f + (i * 0.42f), 0.11f, 0.45f), V(-1.95f + (i * 0.42f), 0.11f, 1.6f), 0.11f, Palette.WoodCut, 7, 1));
        yard.Add(Block(1.35f, 0.75f, 0.85f, 0.08f, Palette.StoneSun).Mottle(0.04f), V(-1.3f, 0.6f, 1.02f), 0.04f);
        (float X, float Y, float Z, float S)[] blocks = [(1.5f, 0.32f, -1.1f, 0.95f), (0.55f, 0.3f, -1.2f, 0.85f), (1.05f, 0.93f, -1.15f, 0.85f), (1.95f, 0.28f, 0.1f, 0.7f)];
        foreach (var b in blocks)
            yard.Add(Block(b.S, 0.62f, b.S * 0.75f, 0.07f, b.Y > 0.5f ? Palette.StoneSun : Palette.Stone).Mottle(0.05f, (int)(b.X * 9)), V(b.X, b.Y, b.Z), (b.X - 1) * 0.2f);
        yard.Add(Log(V(-0.9f, -0.1f, -1.1f), V(-0.55f, 3.4f, -0.75f), 0.15f, Palette.Bark, 7, 1)).Add(Log(V(0.05f, -0.1f, -1.05f), V(-0.4f, 3.4f, -0.75f), 0.15f, Palette.Wood, 7, 2)).Add(Log(V(-0.45f, -0.1f, -0.1f), V(-0.47f, 3.45f, -0.72f), 0.12f, Palette.Bark, 7, 3));
        yard.Add(Log(V(-1.9f, 2.35f, 0.1f), V(1.15f, 4.1f, -1.0f), 0.12f, Palette.WoodCut, 7, 5)).Add(Binding(V(-0.47f, 3.2f, -0.7f), V(0, 1, 0), 0.3f));
        yard.Add(Pole(V(-1.72f, 2.42f, 0.05f), V(-1.6f, 1.15f, 0.9f), 0.03f, Palette.StrawSun, 4, 1)).Add(Rock(0.62f, 0.55f, 0.5f, 4, Palette.Stone, 12), V(1.1f, 3.7f, -1.0f));
        yard.Add(Chips(10, 1.1f, Palette.StoneSun, 1), V(0.5f, 0, 0.7f)).Add(StandingStone(0.62f, 1.15f, 3, Palette.StoneSun), V(0.75f, 0, 0.55f), -0.3f).Add(Hammer(0.7f).Lean(0.15f, 0.5f), V(1.35f, 0.52f, 0.85f));
        yard.AddPart("stage1", new Sculpt().Add(Table(1.4f, 0.8f, 0.75f, 3), V(1.6f, 0, 1.35f)).Add(Rock(0.4f, 0.3f, 0.35f, 2, Palette.Pink, 10), V(1.5f, 0.95f, 1.35f)));
        return yard.AddPart("stage2", new Sculpt().Add(Shed(2.3f, 1.5f, 2.2f, 1.7f, Palette.Stone, 0.5f, 3), V(1.25f, 0, -1.1f)));
    }

    /// <summary>Beads on strings, a stone table and the lens that finds every flaw.</summary>
    public static Sculpt Jeweller()
    {
        var shop = Block(1.7f, 0.18f, 0.95f, 0.06f, Palette.StoneSun).Mottle(0.04f).Move(0, 0.82f, 0.25f);
        foreach (var x in new[] { -0.55f, 0.55f })
            shop.Add(Rock(0.5f, 0.85f, 0.7f, (int)(x * 4) + 5, Palette.Stone, 13), V(x, 0.36f, 0.25f));
        Vector3[] gems = [Palette.Glow, Palette.Ochre, Palette.Sky, Palette.Violet, Palette.Oak];
        for (var i = 0; i < 5; i++)
            shop.Add(Bead(0.17f, 0.2f, gems[i], i == 0 ? Finish.Glow : Finish.Solid), V(-0.65f + (i * 0.22f), 1.0f, 0.45f - (0.1f * (i % 2))));
        shop.Add(Pole(V(0.55f, 0.9f, 0.2f), V(0.55f, 1.55f, 0.2f), 0.04f, Palette.Flame, 5, 1)).Add(Lathe([(0.28f, -0.05f), (0.34f, 0), (0.28f, 0.05f)], 12, Palette.Flame, 60).Lean(1.35f, 0), V(0.55f, 1.82f, 0.22f)).Add(Lathe([(0.28f, 0), (0, 0.06f)], 12, Palette.WaterLight, 70).Lean(1.35f, 0), V(0.55f, 1.82f, 0.22f));
        foreach (var s in new[] { -1f, 1f })
            shop.Add(Pole(V(s * 1.15f, -0.05f, -0.85f), V(s * 1.12f, 2.35f, -0.85f), 0.08f, Palette.Bark));
        shop.Add(Pole(V(-1.25f, 2.2f, -0.85f), V(1.25f, 2.2f, -0.85f), 0.06f, Palette.Wood, 5, 1));
        for (var i = 0; i < 6; i++)
            for (var k = 0; k < 6; k++)
                shop.Add(Bead(0.13f, 0.15f, gems[(i + k) % 5]), V(-0.95f + (i * 0.38f), 2.05f - (k * 0.19f), -0.83f));
        shop.Add(Basket(0.6f, Palette.Sky), V(-1.1f, 0, 0.95f)).Add(Log(V(0.2f, -0.05f, 1.15f), V(0.2f, 0.45f, 1.15f), 0.28f, Palette.Bark, 8, 3, 0.95f));
        return shop.AddPart("stage1", new Sculpt().Add(Sheet((u, v) => V(-1.4f + (u * 2.8f), 2.5f - (v * 0.25f) - (0.12f * MathF.Sin(u * 9.4f) * v), -1.35f + (v * 0.95f)), 7, 2, (u, _) => (int)(u * 6.99f) % 2 == 0 ? Palette.Violet : Palette.Bone)).Add(Torch(1.5f), V(1.3f, 0, 0.7f)));
    }
}
