using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Furniture and tools of workshops. All stand on the ground with their middle at the origin and look towards the viewer.</summary>
public static class Crafts
{
    /// <summary>An open tub of staves with something in it.</summary>
    public static Sculpt Tub(float radius, float height, Vector3 liquid, Vector3? wood = null, bool bubbles = false)
    {
        var tub = Lathe([(radius * 0.88f, 0), (radius, height * 0.5f), (radius * 0.94f, height), (radius * 0.8f, height), (radius * 0.78f, height * 0.82f)], 10, wood ?? Palette.Wood, 20).Mottle(0.08f, (int)(radius * 90));
        tub.Add(Lathe([(radius * 0.79f, height * 0.82f), (0, height * 0.85f)], 10, liquid));
        foreach (var y in new[] { 0.22f, 0.76f })
            tub.Add(Lathe([(radius * 0.97f, height * (y - 0.05f)), (radius * 1.04f, height * y), (radius * 0.97f, height * (y + 0.05f))], 10, Tones.StrawOld, 40));
        for (var i = 0; bubbles && i < 4; i++)
            tub.Add(Ball(V(0.09f, 0.08f, 0.09f) * (1 + (0.3f * (i % 2))), 0, Mix(liquid, Palette.White, 0.4f), 80), Round(i * 1.9f, radius * 0.42f, height * 0.86f));
        return tub;
    }

    /// <summary>A dome of clay with a glowing mouth.</summary>
    public static Sculpt Oven(float radius, float height, Vector3 clay, float chimney = 0)
    {
        var oven = Lathe([(radius * 1.04f, -0.05f), (radius, height * 0.35f), (radius * 0.82f, height * 0.68f), (radius * 0.46f, height * 0.92f), (0, height)], 12, clay, 45).Roughen(0.03f, 3).Mottle(0.04f);
        oven.Paint((p, c) => Mix(c * 0.86f, c, p.Y / height * 1.8f));
        var mouth = new Sculpt();
        for (var i = 0; i <= 6; i++)
        {
            var a = MathF.PI * i / 6;
            mouth.Add(Rock(0.3f, 0.24f, 0.34f, i, i % 2 == 0 ? Palette.Stone : Palette.StoneSun, 9), V(-MathF.Cos(a) * radius * 0.44f, 0.1f + (MathF.Sin(a) * height * 0.46f), radius * 0.92f));
        }
        oven.Add(mouth).Add(Ball(V(radius * 0.4f, height * 0.42f, 0.12f), 1, Palette.Dark, 80), V(0, 0.12f, radius * 0.9f));
        oven.Add(Flames(height * 0.38f), V(0, 0.1f, radius * 0.97f));
        if (chimney <= 0)
            return oven.Anchor("fire", V(0, 0.3f, radius));
        oven.Add(Lathe([(0.25f, height * 0.86f), (0.21f, height + chimney), (0.13f, height + chimney), (0.12f, height + chimney - 0.2f), (0, height + chimney - 0.2f)], 8, Mix(clay, Palette.Dark, 0.2f), 40).Roughen(0.02f), V(0, 0, -radius * 0.25f));
        return oven.Anchor("smoke", V(0, height + chimney, -radius * 0.25f)).Anchor("fire", V(0, 0.3f, radius));
    }

    public static Sculpt Table(float width, float depth, float height = 0.8f, int seed = 0)
    {
        var table = new Sculpt();
        var planks = Math.Max(2, (int)(depth / 0.3f));
        for (var i = 0; i < planks; i++)
            table.Add(Block(width * (0.96f + (0.06f * Noise.Value(i, seed))), 0.1f, (depth / planks) - 0.02f, 0.025f, i % 2 == 0 ? Palette.WoodCut : Palette.Wood), V((Noise.Value(i, seed, 2) - 0.5f) * 0.06f, height, (i - ((planks - 1) / 2f)) * depth / planks));
        foreach (var x in new[] { -1f, 1f })
            foreach (var z in new[] { -1f, 1f })
                table.Add(Pole(V(x * width * 0.44f, -0.04f, z * depth * 0.4f), V(x * width * 0.38f, height, z * depth * 0.32f), 0.08f, Palette.Bark, 5, 1));
        return table;
    }

    /// <summary>A hide stretched in a frame of poles.</summary>
    public static Sculpt HideFrame(Vector3 hide, float size = 1.3f, int seed = 0)
    {
        var frame = new Sculpt();
        foreach (var s in new[] { -1f, 1f })
            frame.Add(Pole(V(s * size * 0.5f, -0.05f, 0.12f), V(s * size * 0.47f, size * 1.25f, -0.1f), 0.06f, Palette.Bark));
        foreach (var y in new[] { 0.12f, 1.12f })
            frame.Add(Pole(V(-size * 0.6f, size * y, 0), V(size * 0.6f, size * (y + 0.02f), 0), 0.05f, Palette.Wood, 5, 1));
        frame.Add(Sheet(
            (u, v) => V((u - 0.5f) * size * (0.86f - (0.28f * MathF.Sin(v * MathF.PI))), size * (1.06f - (v * 0.88f)), 0.03f + (0.03f * MathF.Sin((u * 5) + seed))), 4, 4,
            (u, v) => Mix(hide, Palette.Bone, 0.55f * MathF.Sin(u * MathF.PI) * MathF.Sin(v * MathF.PI))));
        return frame;
    }

    /// <summary>Cloth over a rope between two poles along x.</summary>
    public static Sculpt ClothesLine(float width, float height, params Vector3[] colours)
    {
        var line = new Sculpt();
        float Sag(float t) => height - 0.08f - (0.5f * t * (1 - t));
        foreach (var s in new[] { -0.5f, 0.5f })
            line.Add(Pole(V(s * width, -0.05f, 0), V(s * width * 1.03f, height + 0.14f, 0), 0.07f, Palette.Bark));
        line.Add(Tube([.. Enumerable.Range(0, 6).Select(i => V(((i / 5f) - 0.5f) * width, Sag(i / 5f), 0))], [.. Enumerable.Repeat(0.022f, 6)], 3, Palette.StrawSun));
        for (var i = 0; i < colours.Length; i++)
        {
            float middle = (i + 0.5f) / colours.Length, half = 0.38f / colours.Length, drop = 0.62f + (0.2f * (i % 2));
            var colour = colours[i];
            line.Add(Sheet(
                (u, v) =>
                {
                    var t = middle + ((u - 0.5f) * 2 * half);
                    return V((t - 0.5f) * width, Sag(t) + 0.02f - (v * drop), (0.08f * MathF.Sin((u * 4) + i) * v) + 0.02f);
                }, 2, 3, (_, v) => Mix(colour, colour * 0.86f, v), finish: Finish.Leaf));
        }
        return line;
    }

    public static Sculpt PlankStack(int layers, float length, int across = 3)
    {
        var stack = new Sculpt();
        for (var y = 0; y < layers; y++)
            for (var i = 0; i < across; i++)
                stack.Add(Block(length * (0.94f + (0.1f * Noise.Value(i, y))), 0.1f, 0.26f, 0.02f, (i + y) % 2 == 0 ? Palette.WoodCut : Palette.Wood), V((Noise.Value(i, y, 3) - 0.5f) * 0.12f, 0.06f + (y * 0.11f), (i - ((across - 1) / 2f)) * 0.29f), (Noise.Value(i, y, 5) - 0.5f) * 0.07f);
        return stack;
    }

    public static Sculpt Sack(float size, Vector3 colour) => new Sculpt()
        .Add(Lathe([(0.3f, 0), (0.42f, 0.18f), (0.38f, 0.46f), (0.14f, 0.64f), (0.2f, 0.78f), (0, 0.74f)], 8, colour, 45).Roughen(0.03f, (int)(size * 10)))
        .Add(Binding(V(0, 0.65f, 0), V(0, 1, 0), 0.16f)).Scale(size, size, size);

    /// <summary>Posts and a shaggy round roof over an open place.</summary>
    public static Sculpt Pavilion(float radius, float eaves, float top, Vector3 dye, int posts = 6, int seed = 0, float opening = 0.6f)
    {
        var pavilion = new Sculpt();
        for (var i = 0; i < posts; i++)
        {
            var a = (i + 0.5f) * Tau / posts;
            pavilion.Add(Log(Round(a, radius * 0.8f, -0.1f), Round(a, radius * 0.76f, eaves + 0.25f), 0.12f, i % 2 == 0 ? Palette.Bark : Palette.Wood, 6, i));
        }
        var rise = top - eaves;
        pavilion.Add(Dye(ThatchCone([(radius, eaves), (radius * 0.74f, eaves + (rise * 0.36f)), (radius * 0.46f, eaves + (rise * 0.7f)), (radius * 0.1f, top)], 22, 0.13f, seed), dye, opening));
        return pavilion.Add(Sheaf(0.5f, 0.5f, Palette.Straw, Palette.StrawSun, seed), V(0, top - 0.08f, 0));
    }

    /// <summary>A slope of thatch on posts that opens towards the viewer.</summary>
    public static Sculpt Shed(float width, float depth, float front, float back, Vector3 dye, float strength = 0.45f, int seed = 0)
    {
        var shed = new Sculpt();
        float w = width / 2, d = depth / 2;
        foreach (var x in new[] { -1f, 1f })
        {
            shed.Add(Log(V(x * w * 0.9f, -0.1f, d * 0.72f), V(x * w * 0.9f, front, d * 0.72f), 0.13f, Palette.Bark, 6, seed + (int)x));
            shed.Add(Log(V(x * w * 0.9f, -0.1f, -d * 0.82f), V(x * w * 0.9f, back, -d * 0.82f), 0.13f, Palette.Bark, 6, seed + 3 + (int)x));
            shed.Add(Binding(V(x * w * 0.9f, front - 0.2f, d * 0.72f), V(0, 1, 0), 0.18f, Palette.StrawSun));
        }
        shed.Add(Log(V(-w, front, d * 0.74f), V(w, front, d * 0.74f), 0.1f, Palette.Wood, 6, seed + 5));
        shed.Add(Dye(ThatchSlope(V(w, front + 0.24f, d), V(-w, front + 0.24f, d), V(w, back + 0.05f, -d), V(-w, back + 0.05f, -d), 4, Math.Max(7, (int)(width * 2.6f)), 0.15f, seed), dye, strength));
        return shed.Add(Log(V(-w - 0.08f, front + 0.18f, d + 0.04f), V(w + 0.08f, front + 0.18f, d + 0.04f), 0.12f, Palette.Wood, 6, seed + 7));
    }

    /// <summary>A wall of upright or lying logs between two points.</summary>
    public static Sculpt LogWall(Vector3 from, Vector3 to, float height, int rows)
    {
        var wall = new Sculpt();
        for (var i = 0; i < rows; i++)
        {
            var y = (i + 0.5f) * height / rows;
            wall.Add(Log(from + V(0, y, 0), to + V(0, y, 0), height / rows * 0.52f, i % 2 == 0 ? Palette.Wood : Palette.Bark, 6, i));
        }
        return wall;
    }

    /// <summary>A print of a hand on a surface that looks towards the viewer.</summary>
    public static Sculpt HandPrint(float size, Vector3 colour)
    {
        var hand = Ball(V(0.5f, 0.55f, 0.1f), 0, colour, 80);
        for (var i = 0; i < 5; i++)
        {
            var a = (i - 2) * 0.5f;
            hand.Add(Ball(V(0.14f, 0.36f, 0.09f), 0, colour, 80).Lean(0, -a), V(MathF.Sin(a) * 0.8f, 0.1f + (MathF.Cos(a) * 0.72f), 0));
        }
        return hand.Scale(size, size, size * 0.5f);
    }

    /// <summary>A standing stone, a little narrower above.</summary>
    public static Sculpt StandingStone(float width, float height, int seed, Vector3? colour = null)
    {
        var tone = colour ?? Palette.Stone;
        return Block(width, height, width * 0.6f, width * 0.15f, tone)
            .Warp(p => V(p.X * (1 - (0.16f * ((p.Y / height) + 0.5f))), p.Y, p.Z)).Roughen(0.045f, seed).Mottle(0.05f, seed)
            .Move(0, height / 2, 0).Paint((p, c) => Mix(c * 0.86f, Mix(c, Palette.StoneSun, 0.5f), p.Y / height));
    }

    public static Sculpt Fish(float size, Vector3 colour)
    {
        var fish = Ball(V(0.32f, 0.15f, 0.08f), 1, colour, 60).Paint((p, c) => Mix(Mix(c, Palette.White, 0.5f), c, (p.Y * 4) + 0.6f));
        fish.Add(Hull([V(-0.26f, 0, 0.02f), V(-0.26f, 0, -0.02f), V(-0.52f, 0.17f, 0), V(-0.52f, -0.17f, 0), V(-0.42f, 0, 0.01f)], colour * 0.9f));
        return fish.Add(Bead(0.05f, 0.05f, Palette.Dark), V(0.2f, 0.04f, 0.07f)).Scale(size, size, size);
    }

    public static Sculpt Hammer(float size)
    {
        var hammer = Pole(V(0, -0.8f, 0), V(0, 0.5f, 0), 0.07f, Palette.Wood, 6, 0.9f);
        hammer.Add(Tusk(V(-0.5f, 0.4f, 0), V(0.55f, 0.62f, 0), V(0, 0.1f, 0), 0.17f, 4, 6)).Add(Binding(V(0, 0.42f, 0), V(0, 1, 0), 0.16f));
        return hammer.Scale(size, size, size);
    }

    public static Sculpt Bread(float size) => new Sculpt()
        .Add(Ball(V(0.3f, 0.17f, 0.2f), 1, Palette.Hide, 60).Paint((p, c) => p.Y > 0.02f ? Mix(c, Palette.Straw, 0.5f) : c * 0.85f))
        .Add(Block(0.34f, 0.03f, 0.04f, 0.01f, Palette.StrawSun), V(0, 0.165f, 0)).Scale(size, size, size);
}
