using System.Numerics;
using Engine;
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

    public static Sculpt PlankStack(int layers, float length, int across = 3)
    {
        var stack = new Sculpt();
        for (var y = 0; y < layers; y++)
            for (var i = 0; i < across; i++)
                stack.Add(Block(length * (0.94f + (0.1f * Noise.Value(i, y))), 0.1f, 0.26f, 0.02f, (i + y) % 2 == 0 ? Palette.WoodCut : Palette.Wood), V((Noise.Value(i, y, 3) - 0.5f) * 0.12f, 0.06f + (y * 0.11f), (i - ((across - 1) / 2f)) * 0.29f), (Noise.Value(i, y, 5) - 0.5f) * 0.07f);
        return stack;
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

    public static Sculpt Bread(float size) => new Sculpt()
        .Add(Ball(V(0.3f, 0.17f, 0.2f), 1, Palette.Hide, 60).Paint((p, c) => p.Y > 0.02f ? Mix(c, Palette.Straw, 0.5f) : c * 0.85f))
        .Add(Block(0.34f, 0.03f, 0.04f, 0.01f, Palette.StrawSun), V(0, 0.165f, 0)).Scale(size, size, size);
}
