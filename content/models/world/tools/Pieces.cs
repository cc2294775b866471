using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Small things that turn up on many models.</summary>
public static class Pieces
{
    public static Sculpt Doorway(float width, float height, float depth = 0.3f)
    {
        var arch = new List<Vector3>();
        for (var i = 0; i <= 8; i++)
        {
            var angle = MathF.PI * i / 8;
            var p = V(-MathF.Cos(angle) * width / 2, height - width * 0.45f + MathF.Sin(angle) * width * 0.45f, 0);
            arch.Add(p + V(0, 0, depth / 2));
            arch.Add(p - V(0, 0, depth / 2));
        }
        foreach (var x in new[] { -width / 2, width / 2 })
            foreach (var z in new[] { -depth / 2, depth / 2 })
                arch.Add(V(x, 0, z));
        return Hull(arch, Palette.Dark).Paint((p, c) => Mix(c * 1.25f, c * 0.8f, p.Y / height));
    }

    /// <summary>Gives a roof its own colour, so that each trade can be told from afar.</summary>
    public static Sculpt Dye(Sculpt roof, Vector3 colour, float strength) =>
        roof.Paint((_, c) => Mix(c, colour * (c.X + c.Y + c.Z) / 2.1f, strength));

    public static Sculpt Flames(float size, int seed = 0)
    {
        var fire = new Sculpt { Finish = Finish.Glow };
        void Tongue(Vector3 at, float width, float height, Vector3 low, Vector3 high, float twist)
        {
            var tongue = new Sculpt { Finish = Finish.Glow };
            for (var i = 0; i < 5; i++)
            {
                Vector3 a = Round((i + twist) * Tau / 5, width, height * 0.28f), b = Round((i + 1 + twist) * Tau / 5, width, height * 0.28f);
                Vector3 tip = V(width * 0.25f * MathF.Sin(twist * 5), height, 0);
                tongue.Triangle(new Vertex(V(0, 0, 0), low), new Vertex(b, low), new Vertex(a, low));
                tongue.Triangle(new Vertex(a, low), new Vertex(b, low), new Vertex(tip, high));
            }
            fire.Add(tongue, at);
        }
        Tongue(V(0, 0, 0), 0.24f * size, 1.05f * size, Palette.Flame, Palette.Ochre, 0.1f + seed);
        for (var i = 0; i < 4; i++)
            Tongue(Round(i * Tau / 4 + 0.5f + seed, 0.19f * size, 0), 0.14f * size, (0.5f + 0.14f * (i % 3)) * size, Palette.Glow, Palette.Flame, i * 0.3f);
        return fire;
    }

    public static Sculpt Torch(float height = 1.6f) => new Sculpt()
        .Add(Pole(V(0, -0.05f, 0), V(0, height, 0), 0.07f, Palette.Bark, 5, 1.1f))
        .Add(Lathe([(0.02f, height - 0.22f), (0.15f, height - 0.05f), (0.17f, height + 0.08f), (0, height + 0.05f)], 6, Tones.StrawOld))
        .Add(Flames(0.52f), V(0, height + 0.02f, 0));

    public static Sculpt Skull(float size)
    {
        var head = Ball(V(0.5f, 0.46f, 0.5f), 1, Palette.Bone, 40).Move(0, 0.25f, -0.05f);
        head.Add(Hull([V(-0.3f, 0.15f, 0.3f), V(0.3f, 0.15f, 0.3f), V(-0.2f, -0.45f, 0.5f), V(0.2f, -0.45f, 0.5f), V(-0.36f, 0.25f, 0), V(0.36f, 0.25f, 0), V(-0.24f, -0.35f, 0.15f), V(0.24f, -0.35f, 0.15f), V(0, -0.02f, 0.58f)], Palette.Bone));
        foreach (var s in new[] { -1f, 1f })
        {
            head.Add(Ball(V(0.13f, 0.15f, 0.08f), 0, Palette.Dark, 80), V(0.24f * s, 0.22f, 0.37f));
            head.Add(Tusk(V(0.17f * s, -0.3f, 0.42f), V(0.62f * s, 0.3f, 1.25f), V(0.3f * s, -0.5f, 0.1f), 0.13f, 6));
        }
        head.Add(Ball(V(0.09f, 0.13f, 0.05f), 0, Palette.Dark, 80), V(0, -0.03f, 0.53f));
        return head.Scale(size, size, size);
    }

    public static Sculpt Pot(float size, Vector3? colour = null, Vector3? filling = null) => new Sculpt()
        .Add(Lathe([(0.2f, 0), (0.36f, 0.2f), (0.36f, 0.38f), (0.23f, 0.58f), (0.28f, 0.66f), (0.2f, 0.64f), (0.18f, 0.56f), (0, 0.56f)], 8, colour ?? Palette.HideRed, 45)
            .Paint((p, c) => p.Y > 0.3f && p.Y < 0.5f ? Mix(c, Palette.Sand, 0.55f) : filling != null && p.Y > 0.55f && MathF.Abs(p.X) + MathF.Abs(p.Z) < 0.02f ? filling.Value : c))
        .Scale(size, size, size);

    public static Sculpt Basket(float size, Vector3 filling)
    {
        var basket = Lathe([(0.26f, 0), (0.36f, 0.34f), (0.4f, 0.36f), (0.32f, 0.36f), (0.3f, 0.26f), (0, 0.26f)], 9, Palette.Straw, 30).Mottle(0.12f);
        for (var i = 0; i < 7; i++)
            basket.Add(Bead(0.24f, 0.24f, filling * (0.92f + 0.08f * (i % 2))), i == 0 ? V(0, 0.43f, 0) : Round(i * Tau / 6, 0.18f, 0.36f));
        return basket.Scale(size, size, size);
    }

    public static Sculpt LogPile(int rows, float length, float radius)
    {
        var pile = new Sculpt();
        for (var row = 0; row < rows; row++)
            for (var i = 0; i < rows - row; i++)
            {
                var at = V(0, radius * (0.95f + row * 1.72f), (i - (rows - row - 1) / 2f) * radius * 2.02f);
                var shift = V((Noise.Value(row, i) - 0.5f) * 0.2f, 0, 0);
                pile.Add(Log(at + shift - V(length / 2, 0, 0), at + shift + V(length / 2, 0, 0), radius, (row + i) % 2 == 0 ? Palette.Wood : Palette.Bark, 7, row * 3 + i, 0.96f));
            }
        return pile;
    }

    public static Sculpt Axe(float size)
    {
        var axe = Pole(V(0, -1.0f, 0), V(0, 0.75f, 0), 0.085f, Palette.Wood, 6, 0.85f);
        axe.Add(Hull([V(-0.3f, 0.62f, 0.1f), V(-0.3f, 0.62f, -0.1f), V(-0.3f, 0.3f, 0.1f), V(-0.3f, 0.3f, -0.1f), V(0.3f, 0.7f, 0.09f), V(0.3f, 0.7f, -0.09f), V(0.3f, 0.22f, 0.09f), V(0.3f, 0.22f, -0.09f), V(0.66f, 0.78f, 0), V(0.72f, 0.46f, 0), V(0.64f, 0.12f, 0)], Palette.StoneSun).Mottle(0.05f));
        axe.Add(Binding(V(0, 0.46f, 0), V(0, 1, 0), 0.15f));
        return axe.Scale(size, size, size);
    }

    public static Sculpt Ladder(Vector3 foot, Vector3 top, float width, int rungs)
    {
        var across = Vector3.Normalize(Vector3.Cross(top - foot, V(0, 0, 1)));
        if (MathF.Abs(across.X) < 0.5f) across = V(1, 0, 0);
        var ladder = new Sculpt();
        foreach (var s in new[] { -0.5f, 0.5f })
            ladder.Add(Pole(foot + across * width * s, top + across * width * s + (top - foot) * 0.06f, 0.055f, Palette.Wood, 4));
        for (var i = 0; i < rungs; i++)
        {
            var at = Vector3.Lerp(foot, top, (i + 0.6f) / rungs);
            ladder.Add(Pole(at - across * width * 0.62f, at + across * width * 0.62f, 0.042f, Palette.WoodCut, 4, 1));
        }
        return ladder;
    }

    public static Sculpt Mushroom(float size, Vector3 cap)
    {
        var mushroom = Tube([V(0, 0, 0), V(0, size * 1.1f, 0)], [size * 0.4f, size * 0.28f], 5, Palette.Bone);
        mushroom.Add(Lathe([(size * 0.2f, size * 0.85f), (size * 0.95f, size * 0.9f), (size * 0.72f, size * 1.4f), (0, size * 1.65f)], 7, cap));
        for (var i = 0; i < 4; i++)
            mushroom.Add(Bead(size * 0.3f, size * 0.24f, Palette.Bone), Round(i * 1.7f + 0.5f, size * 0.62f, size * 1.38f));
        return mushroom;
    }

    public static Sculpt Flowers(int seed)
    {
        Vector3[] colours = [Palette.Pink, Palette.Bone, Palette.Violet, Palette.Glow];
        var petals = colours[seed % colours.Length];
        var flowers = new Sculpt();
        for (var i = 0; i < 6; i++)
        {
            var at = Round(i * 2.4f + seed, 0.14f + 0.07f * i, 0);
            var height = 0.2f + 0.16f * Noise.Value(i, seed);
            var flower = new Sculpt { Finish = Finish.Blade };
            flower.Triangle(V(-0.03f, 0, 0), V(0.03f, 0, 0), V(0, height, 0), Palette.GrassDeep);
            flower.Triangle(V(0.02f, 0, 0), V(0.16f, height * 0.5f, 0.05f), V(0.06f, 0, 0.05f), Palette.Grass);
            for (var k = 0; k < 5; k++)
            {
                Vector3 a = Round(k * Tau / 5, 0.105f, height + 0.03f), b = Round((k + 1) * Tau / 5, 0.105f, height + 0.03f);
                flower.Triangle(new Vertex(V(0, height, 0), Palette.Glow), new Vertex(a, petals), new Vertex(b, petals));
            }
            flowers.Add(flower, at, i * 1.3f);
        }
        return flowers;
    }

    public static Sculpt Tuft(int seed, Vector3? colour = null, float height = 0.42f, int blades = 7)
    {
        var tuft = new Sculpt { Finish = Finish.Blade };
        var tone = colour ?? Palette.Grass;
        for (var i = 0; i < blades; i++)
        {
            var angle = i * 2.4f + seed;
            var tall = height * (0.65f + 0.5f * Noise.Value(i, seed));
            Vector3 root = Round(angle, 0.05f + 0.012f * i, 0), side = Round(angle + 1.57f, 0.035f + height * 0.06f, 0), tip = root + Round(angle, 0.1f + tall * 0.32f, tall);
            Vertex l = new(root - side, tone * 0.86f), r = new(root + side, tone * 0.86f), t = new(tip, Mix(tone, Palette.GrassSun, 0.55f));
            tuft.Triangle(l, r, t).Triangle(r, l, t);
        }
        return tuft;
    }

    public static Sculpt Mossy(Sculpt stones, float above) => stones.Paint((p, c) => p.Y > above ? Mix(c, Mix(Palette.Grass, Palette.GrassDeep, 0.35f), (p.Y - above) * 4) : Mix(c * 0.88f, Mix(c, Palette.StoneSun, 0.3f), p.Y / above));

    /// <summary>The stalk of a high grass: too thin to be round.</summary>
    public static Sculpt Stalk(Vector3 root, Vector3 top, Vector3 colour)
    {
        var stalk = new Sculpt { Finish = Finish.Blade };
        foreach (var side in new[] { V(0.035f, 0, 0), V(0, 0, 0.035f) })
            stalk.Triangle(root - side, root + side, top, colour).Triangle(root + side, root - side, top, colour);
        return stalk;
    }

    /// <summary>A shape that shines by itself.</summary>
    public static Sculpt Shining(Sculpt shape)
    {
        var shining = new Sculpt { Finish = Finish.Glow };
        foreach (var face in shape.Faces)
            shining.Triangle(face.A, face.B, face.C);
        return shining;
    }
}
