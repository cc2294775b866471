using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

public sealed class Decorations : IModelFamily
{
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("totem", Totem),
        ("fence", Fence),
        ("bone-gate", BoneGate),
        ("drying-rack", DryingRack),
        ("drum", Drum),
        ("painted-stone", PaintedStone),
        ("bones", Bones),
        ("supplies", Supplies),
        ("banner", Banner),
        ("idol", Idol),
        ("bridge", Bridge),
        ("canoe", Canoe),
        ("log-pile", () => LogPile(4, 1.5f, 0.17f)),
        ("torch", () => Torch()),
    ];

    public static Sculpt Totem()
    {
        var totem = new Sculpt();
        Vector3[] colours = [Palette.Wood, Palette.HideRed, Palette.WoodCut];
        for (var i = 0; i < 3; i++)
        {
            var head = Block(0.78f - i * 0.07f, 0.78f, 0.7f - i * 0.06f, 0.13f, colours[i]).Mottle(0.04f, i);
            foreach (var s in new[] { -1f, 1f })
            {
                head.Add(Ball(V(0.12f, 0.12f, 0.05f), 0, Palette.Bone, 80), V(0.17f * s, 0.12f, 0.34f - i * 0.03f));
                head.Add(Ball(V(0.055f, 0.06f, 0.04f), 0, Palette.Dark, 80), V(0.17f * s, 0.11f, 0.385f - i * 0.03f));
            }
            head.Add(Hull([V(-0.07f, 0.05f, 0.3f), V(0.07f, 0.05f, 0.3f), V(0, -0.14f, 0.5f), V(-0.1f, -0.12f, 0.3f), V(0.1f, -0.12f, 0.3f)], Palette.Flame));
            head.Add(Block(0.42f, 0.07f, 0.06f, 0.015f, Palette.Dark), V(0, -0.23f, 0.34f - i * 0.03f));
            totem.Add(head, V(0, 0.4f + i * 0.78f, 0), (i - 1) * 0.05f);
        }
        foreach (var s in new[] { -1f, 1f })
            totem.Add(Tusk(V(0.28f * s, 2.05f, 0), V(1.05f * s, 2.75f, 0), V(0.12f * s, -0.22f, 0), 0.11f, 5));
        totem.Add(Sheaf(0.75f, 0.85f, Palette.Ochre, Palette.Glow, 1), V(0, 2.28f, -0.05f));
        return totem;
    }

    public static Sculpt Fence()
    {
        var fence = new Sculpt();
        for (var i = 0; i < 4; i++)
        {
            var x = -0.75f + i * 0.5f;
            var tall = 0.78f + 0.14f * Noise.Value(i, 5);
            fence.Add(Tube([V(x, -0.1f, 0), V(x, tall, 0), V(x, tall + 0.16f, 0)], [0.09f, 0.085f, 0.012f], 5, i % 2 == 0 ? Palette.Wood : Palette.Bark));
        }
        fence.Add(Pole(V(-1.02f, 0.36f, 0.08f), V(1.02f, 0.42f, 0.08f), 0.05f, Palette.WoodCut, 5, 1));
        fence.Add(Pole(V(-1.02f, 0.68f, 0.08f), V(1.02f, 0.62f, 0.08f), 0.045f, Palette.Wood, 5, 1));
        return fence;
    }

    public static Sculpt BoneGate()
    {
        var gate = new Sculpt();
        foreach (var s in new[] { -1f, 1f })
        {
            gate.Add(Tusk(V(1.3f * s, -0.1f, 0), V(0.12f * s, 3.1f, 0), V(0.75f * s, 0.35f, 0), 0.24f, 9, 7));
            gate.Add(Rock(0.8f, 0.6f, 0.7f, (int)s + 3, Palette.Stone), V(1.32f * s, 0.1f, 0.05f));
            gate.Add(Rock(0.45f, 0.36f, 0.4f, (int)s + 5, Palette.StoneSun, 10), V(1.75f * s, 0.08f, 0.3f));
        }
        gate.Add(Skull(0.62f), V(0, 2.55f, 0.12f));
        return gate;
    }

    public static Sculpt DryingRack()
    {
        var rack = new Sculpt();
        foreach (var x in new[] { -0.85f, 0.85f })
            foreach (var s in new[] { -1f, 1f })
                rack.Add(Pole(V(x, -0.05f, 0.45f * s), V(x, 1.72f, -0.1f * s), 0.055f, Palette.Bark));
        rack.Add(Pole(V(-1.1f, 1.55f, 0), V(1.1f, 1.55f, 0), 0.05f, Palette.Wood, 5, 1));
        for (var i = 0; i < 3; i++)
        {
            var tone = i == 1 ? Palette.HideRed : i == 0 ? Palette.Hide : Mix(Palette.Hide, Palette.Sand, 0.5f);
            rack.Add(Sheet((u, v) => V(-0.72f + i * 0.5f + u * 0.42f, 1.6f - v * (0.85f + 0.12f * (i % 2)), 0.07f + 0.05f * MathF.Sin(v * 3 + i)), 1, 3, (_, v) => Mix(tone, tone * 0.85f, v)));
        }
        return rack;
    }

    public static Sculpt Drum()
    {
        var drum = Lathe([(0.36f, 0), (0.5f, 0.35f), (0.42f, 0.78f)], 10, Palette.HideRed, 40);
        drum.Add(Lathe([(0.45f, 0.7f), (0.47f, 0.8f), (0, 0.83f)], 10, Palette.Bone, 30));
        for (var i = 0; i < 8; i++)
            drum.Add(Pole(Round(i * Tau / 8, 0.38f, 0.05f), Round((i + 0.5f) * Tau / 8, 0.455f, 0.72f), 0.022f, Palette.Sand, 3));
        return drum;
    }

    public static Sculpt PaintedStone()
    {
        var stone = Rock(1.3f, 2.3f, 0.8f, 9, Mix(Palette.Stone, Palette.StoneSun, 0.6f), 18).Move(0, 0.85f, 0);
        for (var i = 0; i < 7; i++)
        {
            var turn = i * 1.05f;
            var reach = 0.06f * i;
            stone.Add(Bead(0.17f, 0.17f, Palette.Ochre), V(MathF.Sin(turn) * reach, 1.05f + MathF.Cos(turn) * reach, 0.38f - reach * 0.1f));
        }
        return stone.Add(Tuft(1), V(0.55f, 0, 0.35f)).Add(Tuft(2), V(-0.6f, 0, 0.2f));
    }

    public static Sculpt Supplies() => new Sculpt()
        .Add(Basket(1, Palette.Ochre), V(0, 0, 0)).Add(Basket(0.85f, Palette.Glow), V(0.72f, 0, 0.25f))
        .Add(Pot(0.95f), V(0.35f, 0, -0.55f)).Add(Pot(0.7f, Palette.Hide), V(-0.42f, 0, -0.5f));

    /// <summary>A painted hide on a bent pole.</summary>
    public static Sculpt Banner()
    {
        var banner = Tube([V(0, -0.1f, 0), V(0, 2.2f, 0), V(0.12f, 2.75f, 0), V(0.5f, 3.0f, 0)], [0.07f, 0.06f, 0.05f, 0.03f], 5, Palette.Bark);
        banner.Add(Sheet((u, v) => V(0.1f + u * 0.62f, 2.62f + 0.22f * u - v * 1.25f, 0.05f * MathF.Sin(v * 4 + u)), 2, 5,
            (u, v) => MathF.Abs(v - 0.45f) < 0.12f ? Palette.Bone : Palette.Ochre, finish: Finish.Leaf));
        return banner.Add(Rock(0.6f, 0.4f, 0.55f, 3, Palette.Stone, 11), V(0.05f, 0.05f, 0.05f));
    }

    /// <summary>A round mother figure of stone.</summary>
    public static Sculpt Idol()
    {
        var idol = Lathe([(0.62f, -0.05f), (0.66f, 0.3f), (0.4f, 0.42f), (0.6f, 0.85f), (0.5f, 1.3f), (0.26f, 1.5f)], 9, Palette.StoneSun, 30);
        idol.Add(Ball(V(0.38f, 0.36f, 0.36f), 1, Palette.Stone, 30), V(0, 1.78f, 0));
        foreach (var s in new[] { -1f, 1f }) idol.Add(Bead(0.12f, 0.14f, Palette.Dark), V(0.14f * s, 1.82f, 0.32f));
        return idol.Add(Lathe([(0.56f, 0.98f), (0.6f, 1.05f), (0.55f, 1.12f)], 9, Palette.Ochre, 30)).Mottle(0.04f);
    }

    /// <summary>A foot bridge of split logs, six units long, across x.</summary>
    public static Sculpt Bridge()
    {
        var bridge = new Sculpt();
        float Arch(float x) => 0.42f - 0.045f * x * x;
        foreach (var z in new[] { -0.55f, 0.55f })
            bridge.Add(Tube([V(-3.1f, Arch(3.1f) - 0.1f, z), V(-1.1f, Arch(1.1f) - 0.1f, z), V(1.1f, Arch(1.1f) - 0.1f, z), V(3.1f, Arch(3.1f) - 0.1f, z)], [0.14f, 0.14f, 0.14f, 0.14f], 6, Palette.Bark, Palette.WoodCut));
        for (var i = 0; i < 14; i++)
        {
            var x = -2.93f + i * 0.45f;
            bridge.Add(Block(0.4f, 0.12f, 1.55f + 0.14f * Noise.Value(i, 3), 0.03f, i % 3 == 0 ? Palette.WoodCut : Palette.Wood).Lean(0, -0.09f * x), V(x, Arch(x) + 0.06f, 0), (Noise.Value(i, 4) - 0.5f) * 0.1f);
        }
        foreach (var z in new[] { -0.72f, 0.72f })
        {
            for (var i = 0; i < 4; i++)
            {
                var x = -2.8f + i * 1.87f;
                bridge.Add(Pole(V(x, -0.4f, z), V(x, Arch(x) + 0.82f, z), 0.075f, Palette.Bark));
                if (i == 3) continue;
                var next = x + 1.87f;
                bridge.Add(Tube([V(x, Arch(x) + 0.72f, z), V((x + next) / 2, Arch((x + next) / 2) + 0.52f, z), V(next, Arch(next) + 0.72f, z)], [0.035f, 0.035f, 0.035f], 4, Palette.StrawSun));
            }
        }
        return bridge;
    }

    public static Sculpt Canoe()
    {
        var boat = new Sculpt { Crease = 40 };
        const int parts = 8;
        Vector3 Rim(int i, float side, float inset, float y)
        {
            var t = i / (float)parts * 2 - 1;
            var wide = (0.48f - inset) * MathF.Sqrt(MathF.Max(0, 1 - t * t * t * t));
            return V(t * (1.55f - inset), y + 0.22f * t * t, side * wide);
        }
        for (var i = 0; i < parts; i++)
            foreach (var side in new[] { -1f, 1f })
            {
                void Strip(float insetA, float yA, float insetB, float yB, Vector3 colour)
                {
                    Vector3 a = Rim(i, side, insetA, yA), b = Rim(i + 1, side, insetA, yA), c = Rim(i + 1, side, insetB, yB), d = Rim(i, side, insetB, yB);
                    if (side > 0) boat.Quad(a, b, c, d, colour); else boat.Quad(d, c, b, a, colour);
                }
                Strip(0.2f, -0.12f, 0, 0.22f, Palette.Wood);
                Strip(0, 0.22f, 0.09f, 0.23f, Palette.WoodCut);
                Strip(0.09f, 0.23f, 0.22f, 0.0f, Palette.Bark);
                Strip(0.22f, 0.0f, 0.47f, 0.0f, Palette.Bark);
            }
        boat.Add(Block(0.2f, 0.07f, 0.75f, 0.02f, Palette.WoodCut), V(-0.4f, 0.2f, 0));
        return boat.Add(Pole(V(-0.9f, 0.28f, -0.5f), V(0.9f, 0.2f, 0.5f), 0.04f, Palette.WoodCut)).Add(Block(0.4f, 0.04f, 0.2f, 0.01f, Palette.Wood), V(0.95f, 0.2f, 0.53f), -0.5f);
    }

    public static Sculpt Bones()
    {
        var pile = new Sculpt();
        for (var i = 0; i < 4; i++)
        {
            var a = i * 1.1f;
            pile.Add(Bone(Round(a, 0.6f, 0.12f + i * 0.08f), Round(a + 2.9f, 0.55f, 0.12f + i * 0.1f), 0.085f));
        }
        return pile.Add(Skull(0.45f), V(0.1f, 0.55f, 0.05f), 0.4f);
    }
}
