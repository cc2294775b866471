using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Leaves, blossoms, fruit, water and paint. They take light as the ground does, so that they stay bright however they are turned.</summary>
public static class Trimmings
{
    /// <summary>For the sources of the families that use them.</summary>
    public const string Source = "models/world/Trimmings.cs";

    public static readonly Vector3
        Berry = Mix(Palette.Ochre, Palette.Pink, 0.12f) * V(1.12f, 0.72f, 0.9f),
        Fresh = Mix(Palette.Oak, Palette.Grass, 0.3f),
        Lush = Mix(Palette.Oak, Palette.Fir, 0.55f),
        Timber = Mix(Palette.Wood, Palette.WoodCut, 0.4f);

    public static Sculpt As(Finish finish, Sculpt shape)
    {
        var changed = new Sculpt();
        changed.Faces.AddRange(shape.Faces.Select(face => face with { Finish = finish }));
        return changed;
    }

    public static Sculpt At(this Sculpt shape, Vector3 place) => shape.Move(place.X, place.Y, place.Z);

    /// <summary>A smooth ball of these radii.</summary>
    public static Sculpt Egg(float x, float y, float z, Vector3 colour) => Ball(V(x, y, z), MathF.Max(x, MathF.Max(y, z)) > 0.14f ? 1 : 0, colour, 80);

    /// <summary>Points at the viewer, lifted by rise.</summary>
    public static Sculpt Leaf(float length, float width, Vector3 colour, float rise)
    {
        Vertex root = new(default, colour * 0.72f), tip = new(V(0, -0.1f * length, length), Mix(colour, Palette.GrassSun, 0.25f));
        Vertex left = new(V(-width / 2, 0.06f * length, 0.55f * length), colour * 1.05f), right = new(V(width / 2, 0.06f * length, 0.55f * length), colour * 0.84f);
        var leaf = new Sculpt { Finish = Finish.Blade }.Triangle(root, tip, right).Triangle(root, left, tip);
        if (rise > 0.55f)
            leaf.Triangle(root, right, tip).Triangle(root, tip, left);
        return leaf.Lean(-rise, 0);
    }

    public static Sculpt Rosette(int leaves, float length, float width, Vector3 colour, float rise, int seed = 0) =>
        Many(leaves, i => Leaf(length * (0.85f + (0.3f * Noise.Value(i, seed))), width, colour, rise + (i % 2 * 0.12f)).Turn((i * Tau / leaves) + seed));

    /// <summary>A blossom that looks up.</summary>
    public static Sculpt Bloom(float radius, Vector3 colour, Vector3? heart = null, int petals = 5)
    {
        var bloom = new Sculpt { Finish = Finish.Blade };
        for (var i = 0; i < petals; i++)
        {
            Vertex Rim(float step, float share) => new(Round((i + step) * Tau / petals, radius * share, radius * 0.15f), colour);
            Vertex middle = new(default, colour * 0.82f);
            bloom.Triangle(middle, Rim(-0.5f, 0.68f), Rim(-0.2f, 1)).Triangle(middle, Rim(-0.2f, 1), Rim(0.32f, 1));
        }
        return bloom.Add(Lathe([(radius * 0.36f, radius * 0.12f), (0, radius * 0.24f)], 5, heart ?? Palette.Glow, finish: Finish.Blade));
    }

    /// <summary>Three blossoms in their leaves.</summary>
    public static Sculpt Posy(Vector3 colour, int seed = 0) =>
        Rosette(5, 0.27f, 0.17f, Lush, 0.4f, seed).Add(Many(3, i => Bloom(0.125f, colour, colour == Palette.Glow ? Palette.Flame : null).Lean(0.3f, 0).At(Round((i * 2.1f) + seed, 0.12f, 0.2f + (0.05f * i)))));

    /// <summary>Small and round, with the sun's gleam painted on.</summary>
    public static Sculpt Fruit(float radius, Vector3 colour) => Ball(new Vector3(radius), 0, colour, 80, Finish.Blade).Paint((p, c) =>
        Vector3.Dot(p / radius, V(-0.45f, 0.75f, 0.48f)) is var sun && sun > 0.85f ? Mix(c, Palette.White, 0.38f) : c * (0.8f + (0.24f * sun)));

    /// <summary>A ribbed pumpkin that lies on the ground.</summary>
    public static Sculpt Gourd(float radius) => Lathe([(0.6f, 0), (1, 0.5f), (0.85f, 1.15f), (0.4f, 1.42f), (0, 1.3f)], 12, Palette.Flame, 80, finish: Finish.Leaf)
        .Paint((p, c) => MathF.Cos(MathF.Atan2(p.X, p.Z) * 6) < 0 ? Mix(c, Palette.Ochre, 0.6f) : c)
        .Add(Pole(V(0, 1.25f, 0), V(0.15f, 1.8f, 0), 0.17f, Lush, 4)).Scale(radius, radius, radius);

    public static Sculpt Rushes(int seed) => Rosette(6, 0.8f, 0.12f, Lush, 1.15f, seed).Add(Many(3, i =>
    {
        var top = Round((i * 2.1f) + seed, 0.14f, 0.72f + (0.13f * i));
        return Pieces.Stalk(default, top * 1.1f, Fresh).Add(Tube([top, top * 1.28f], [0.055f, 0.05f], 4, Palette.Wood));
    }));

    /// <summary>A rounded stone that lies on the ground, light where the sun dries it.</summary>
    public static Sculpt Cobble(float width, float height, float depth, int seed, Vector3? colour = null, int points = 12) =>
        Rock(width, height * 1.25f, depth, seed, colour, points).Move(0, height * 0.38f, 0).Paint((p, c) => Mix(c * 0.92f, Mix(c, Palette.White, 0.22f), p.Y / height));

    /// <summary>A place on an oval; the higher the power above 2, the more it fills its corners.</summary>
    public static Vector3 Oval(float angle, float wide, float deep, float power = 2)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return V(sin * wide, 0, cos * deep) / MathF.Pow(MathF.Pow(MathF.Abs(sin), power) + MathF.Pow(MathF.Abs(cos), power), 1 / power);
    }

    /// <summary>Rings of colour from the middle outwards, each with its share of the way and its height: water, mud, a bank.</summary>
    public static Sculpt Patch(float wide, float deep, int seed, params (float Share, float Height, Vector3 Colour)[] rings)
    {
        const int sides = 16;
        var patch = new Sculpt { Finish = Finish.Blade };
        Vertex On(int ring, int side) =>
            new((Oval(side * Tau / sides, wide, deep, 2.4f) * rings[ring].Share * (1 - (0.07f * Noise.Value(side % sides, seed)))) + V(0, rings[ring].Height, 0), rings[ring].Colour);
        for (var ring = 0; ring + 1 < rings.Length; ring++)
            for (var side = 0; side < sides; side++)
                patch.Quad(On(ring, side), On(ring + 1, side), On(ring + 1, side + 1), On(ring, side + 1));
        return patch;
    }

    /// <summary>Water inside a bank.</summary>
    public static Sculpt Pond(float wide, float deep, Vector3 middle, Vector3 shallow, Vector3 bank, int seed = 0) =>
        Patch(wide, deep, seed, (0, 0.05f, middle), (0.5f, 0.05f, Mix(middle, shallow, 0.35f)), (0.8f, 0.05f, shallow), (0.86f, 0.05f, Mix(shallow, Palette.White, 0.7f)))
            .Add(Patch(wide, deep, seed, (0.85f, 0.04f, bank * 0.62f), (0.91f, 0.12f, bank), (1, -0.01f, bank * 0.85f)));

    public static Sculpt LilyPad(float radius) =>
        Many(7, i => new Sculpt { Finish = Finish.Blade }.Triangle(default, Round(0.3f + (i * 0.81f), radius, 0), Round(1.11f + (i * 0.81f), radius, 0), Fresh * (i % 2 == 0 ? 1 : 0.92f)));

    /// <summary>Paint on an upright wall that looks at the viewer: an outline around its own middle, against the clock.</summary>
    public static Sculpt Daub(Vector3 colour, params (float X, float Y)[] outline)
    {
        var middle = V(outline.Average(p => p.X), outline.Average(p => p.Y), 0);
        var daub = new Sculpt { Finish = Finish.Blade };
        for (var i = 0; i < outline.Length; i++)
            daub.Triangle(middle, V(outline[i].X, outline[i].Y, 0), V(outline[(i + 1) % outline.Length].X, outline[(i + 1) % outline.Length].Y, 0), colour);
        return daub;
    }

    public static Sculpt Dot(float wide, float high, Vector3 colour, int sides = 8) =>
        Daub(colour, [.. Enumerable.Range(0, sides).Select(i => (MathF.Cos(i * Tau / sides) * wide, MathF.Sin(i * Tau / sides) * high))]);

    /// <summary>A line of paint through these points.</summary>
    public static Sculpt Stroke(float width, Vector3 colour, params (float X, float Y)[] points) => Many(points.Length - 1, i =>
    {
        Vector3 from = V(points[i].X, points[i].Y, 0), to = V(points[i + 1].X, points[i + 1].Y, 0);
        var along = Vector3.Normalize(to - from) * width / 2;
        var left = V(-along.Y, along.X, 0);
        (from, to) = (from - (along / 2), to + (along / 2));
        return new Sculpt { Finish = Finish.Blade }.Quad(from - left, to - left, to + left, from + left, colour);
    });

    /// <summary>Adds its mirror image behind, for cloth that the player can turn around.</summary>
    public static Sculpt BothWays(this Sculpt paint) => paint.Add(paint.Copy().Scale(1, 1, -1));

    /// <summary>Bends paint around a ball at the origin and lets it look up by this angle.</summary>
    public static Sculpt OnBall(this Sculpt paint, float radius, float up) =>
        paint.Warp(p => V(p.X, p.Y, p.Z + 0.012f + MathF.Sqrt(MathF.Max(0, (radius * radius) - (p.X * p.X) - (p.Y * p.Y))))).Lean(-up, 0);

    public static Sculpt Smile(float width, float line) => Stroke(line, Palette.Dark, (-width, width * 0.4f), (-width * 0.4f, 0), (width * 0.4f, 0), (width, width * 0.4f));

    public static Sculpt Eye(float radius) => Dot(radius, radius * 1.1f, Palette.White).Add(Dot(radius * 0.55f, radius * 0.62f, Palette.Dark, 6), V(0, 0, 0.012f));

    /// <summary>A piece of trunk that shows its rings to the viewer.</summary>
    public static Sculpt Billet(float radius, float length, Vector3 bark) => Tube([V(0, 0, -length / 2), V(0, 0, length / 2)], [radius, radius], 7, bark, Palette.WoodCut)
        .Add(Dot(radius * 0.8f, radius * 0.8f, Palette.WoodCut, 7).Paint((p, c) => p.Length() < 0.01f ? Palette.Wood : c), V(0, 0, (length / 2) + 0.01f));

    /// <summary>What is left of a felled tree.</summary>
    public static Sculpt Stub(float radius, float height, Vector3 bark) => Lathe([(radius * 1.45f, -0.04f), (radius * 1.08f, height * 0.4f), (radius, height), (radius * 0.86f, height)], 8, bark, 50)
        .Add(Lathe([(radius * 0.86f, height), (radius * 0.56f, height), (radius * 0.46f, height), (radius * 0.36f, height), (0, height)], 8, Palette.WoodCut)
            .Paint((p, c) => MathF.Abs(new Vector2(p.X, p.Z).Length() - (radius * 0.46f)) < 0.005f ? Palette.Wood : c));

    /// <summary>Round lumps of leaves, dark below and bright on top.</summary>
    public static Sculpt Crown(Vector3 dark, Vector3 bright, int seed, params (float X, float Y, float Z, float Size)[] lumps) => Many(lumps.Length, i =>
    {
        var (x, y, z, size) = lumps[i];
        return Clump(size, size * 0.86f, seed + i, dark, size > 1 ? 26 : 18).Paint((p, _) => Mix(dark, bright, 0.45f + (p.Y / size * 1.2f))).Mottle(0.035f, seed).Move(x, y, z);
    });

    /// <summary>Things strewn evenly over the upper side of a ball, as far down as the viewer sees it.</summary>
    public static Sculpt Strew(int count, Vector3 middle, Vector3 radii, Func<int, Sculpt> make, int seed = 0) => Many(count, i =>
    {
        var down = MathF.Acos(1 - (0.72f * (i + 0.5f) / count));
        var way = Vector3.Transform(Round((i * 2.4f) + seed, MathF.Sin(down), MathF.Cos(down)), Matrix4x4.CreateRotationX(0.6f));
        return make(i).At(middle + (way * radii));
    });

    public static Sculpt Bee() => As(Finish.Blade, Tube([V(-0.1f, 0, 0), V(-0.04f, 0, 0), V(0.02f, 0, 0), V(0.09f, 0, 0)], [0.02f, 0.07f, 0.07f, 0.045f], 5, Palette.Glow).PaintFacets((p, c) => MathF.Abs(p.X + 0.01f) < 0.03f ? Palette.Dark : c))
        .Add(Pair(side => Leaf(0.15f, 0.1f, Palette.White, 0.5f).Turn(side < 0 ? MathF.PI : 0).Move(0, 0.06f, 0)));

    /// <summary>Bees on their round about the upright axis.</summary>
    public static Sculpt Swarm(int count, float reach, float height, float start = 0) => Many(count, i =>
        Bee().Move(0, height + (0.2f * MathF.Sin(i * 2.2f)), reach * (1 - (0.15f * (i % 2)))).Turn(start + (i * Tau / count)));
}
