using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Plans;
using static Tuppets.Content.Scenery.Props;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Roofs and walls. The player looks down on them, so eaves are short and rise over what is to be seen.</summary>
public static class Roofs
{
    private static Sculpt Dyed(Sculpt thatch, Vector3 colour) => colour == Palette.Straw ? thatch : Dye(thatch, colour * 1.08f, 0.88f);

    /// <summary>A round shaggy roof like a hat, whose brim is turned up over the door.</summary>
    public static Sculpt Hat(float radius, float eaves, float top, Vector3 colour, float brow = 0, int courses = 4)
    {
        var outline = Enumerable.Range(0, courses + 1).Select(i => i / (float)courses).Select(t => (radius * (1 - 0.94f * MathF.Pow(t, 1.12f)), eaves + (top - eaves) * t));
        return Dyed(ThatchCone([.. outline], (int)(10 + radius * 9), 0.12f, (int)(top * 7)), colour).Warp(p =>
        {
            var lift = brow * MathF.Exp(-MathF.Pow(MathF.Atan2(p.X, p.Z) / 0.62f, 2)) * MathF.Pow(Math.Clamp((top - p.Y) / (top - eaves), 0, 1.1f), 2);
            return p + V(0, lift, 0);
        });
    }

    /// <summary>The tuft that ties a roof together.</summary>
    public static Sculpt Topknot(float height, Vector3 band) =>
        Sheaf(0.55f, 0.6f, Palette.Straw, Palette.StrawSun).Move(0, height, 0).Add(Lathe([(0.2f, -0.14f), (0.24f, 0), (0.14f, 0.14f), (0, 0.14f)], 7, band, 60).Move(0, height, 0));

    /// <summary>Two bulging slopes with a sagging ridge along x, and crossed poles at both ends.</summary>
    public static Sculpt Saddle(float length, float depth, float eaves, float top, Vector3 colour)
    {
        float l = length / 2, d = depth / 2;
        var roof = Dyed(Pair(z => ThatchSlope(V(-z * l, top, 0), V(z * l, top, 0), V(-z * l, eaves, z * d), V(z * l, eaves, z * d), 3, (int)(length * 3) + 2, 0.14f, (int)(top * 5 + z))), colour);
        roof.Add(Tube([.. Enumerable.Range(0, 5).Select(i => V((i - 2) * (l + 0.05f) / 2, top + 0.08f, 0))], [0.1f, 0.12f, 0.12f, 0.12f, 0.1f], 5, Timber, Palette.WoodCut));
        roof.Add(Pair(x => Pair(z => Tube([.. new[] { 1, 0.5f, 0, -0.3f }.Select(t => V(x * l, top + (eaves - top) * t + 0.05f, z * d * t))], [0.085f, 0.085f, 0.085f, 0.06f], 4, Palette.WoodCut))));
        return roof.Warp(p => p + V(0, 0.22f * (p.X * p.X / (l * l) - 1) + 0.2f * MathF.Sin(MathF.Min(1, MathF.Abs(p.Z) / d) * MathF.PI) * d / 1.3f, 0));
    }

    /// <summary>A roof on four posts whose open gable looks at the viewer.</summary>
    public static Sculpt Gable(float width, float depth, float eaves, float top, Vector3 colour) => Saddle(depth, width, eaves, top, colour).Turn(Tau / 4)
        .Add(Pair(x => Pair(z => Post(eaves + (top - eaves) * 0.2f, 0.12f).Move(x * width * 0.41f, 0, z * depth * 0.38f))));

    /// <summary>Striped cloth on four poles, with a scalloped hem.</summary>
    public static Sculpt Awning(float width, float depth, float height, Vector3 first, Vector3 second, int stripes = 7)
    {
        Vector3 Cloth(float u, float v) => V((u - 0.5f) * width, height + 0.42f * (1 - v * v) + 0.28f * MathF.Sin(u * MathF.PI), (v - 0.5f) * depth);
        return Many(stripes, i =>
        {
            var colour = i % 2 == 0 ? first : second;
            return Sheet((u, v) => Cloth((i + u) / stripes, v), 1, 3, (_, _) => colour)
                .Add(Sheet((u, v) => Cloth((i + 0.5f + (u - 0.5f) * (1 - 0.45f * v * v)) / stripes, 1) + V(0, -0.26f * v, 0.05f * v), 1, 2, (_, _) => colour));
        }).Add(Pair(x => Many(2, v => Cloth(0.5f + x * 0.49f, v) is var top ? Post(top.Y + 0.16f, 0.08f).Move(top.X, 0, top.Z) : new())));
    }

    /// <summary>A round wall through (radius, height) points, coloured facet by facet from the number of its panel and its row.</summary>
    public static Sculpt Panels((float Radius, float Height)[] outline, int sides, Func<int, int, Vector3> colour, float crease = 35) => Many(outline.Length - 1, row =>
        Lathe([outline[row], outline[row + 1]], sides, default, crease, 0.5f).PaintFacets((p, _) => colour((int)((MathF.Atan2(p.X, p.Z) / Tau + 1) * sides + 0.5f) % sides, row)));

    /// <summary>Courses of bricks that bulge one by one.</summary>
    public static Sculpt Brickwork(float below, float above, float height, int courses, Vector3 brick) => Many(courses, row =>
    {
        float Radius(float t) => above + (below - above) * (1 - MathF.Pow((row + t) / courses, 1.4f));
        var step = height / courses;
        return Panels([(Radius(0), row * step), (Radius(0.85f) + 0.02f, (row + 0.9f) * step), (Radius(1) - 0.01f, (row + 1) * step)], 10,
            (i, joint) => joint == 1 ? Mix(brick, Loam, 0.5f) : Mix(brick * (0.9f + i % 2 * 0.14f), Palette.Skin, Noise.Value(i, row) * 0.4f), 0).Turn(row % 2 * Tau / 20);
    });

    /// <summary>A pointed tent of striped cloth that is open towards the viewer.</summary>
    public static Sculpt Marquee(float width, float height, float depth, Vector3 first, Vector3 second, int stripes = 5)
    {
        Vector3 Skin(float side, float down, float along) => V(side * width / 2 * MathF.Pow(down, 1.35f), height * (1 - down) - 0.16f * MathF.Sin(along * MathF.PI) * (1 - down), (along - 0.5f) * depth);
        return Pair(s => Many(stripes, i => Sheet((u, v) => Skin(1, v, 1 - (i + u) / stripes), 1, 4, (_, _) => i % 2 == 0 ? first : second)).Scale(s, 1, 1)
            .Add(Tube([.. Enumerable.Range(0, 5).Select(i => Skin(s, i / 4f, 1))], [0.08f, 0.08f, 0.08f, 0.08f, 0.08f], 4, Palette.Ochre))).Add(Post(height + 0.25f).Move(0, 0, -depth / 2));
    }

    /// <summary>A pointed tent with painted bands; its poles stick out above.</summary>
    public static Sculpt Cone(float radius, float height, Vector3 first, Vector3 second, Vector3 band) =>
        Panels([(radius, 0), (radius * 0.9f, height * 0.13f), (radius * 0.52f, height * 0.56f), (radius * 0.43f, height * 0.65f), (0.14f, height)], 12, (i, row) => row is 0 or 2 ? band : i % 2 == 0 ? first : second)
            .Add(Many(5, i => Pole(V(0, height - 0.35f, 0), Round(i * Tau / 5, 0.42f, height + 0.55f + 0.12f * (i % 2)), 0.06f, Timber, 4))).Add(Binding(V(0, height, 0), Vector3.UnitY, 0.22f, band));

    /// <summary>Upright planks along x, highest in the middle.</summary>
    public static Sculpt Boards(float width, float sides, float middle)
    {
        var count = (int)(width / 0.34f);
        return Many(count, i => middle + (sides - middle) * MathF.Abs(2f * i / (count - 1) - 1) + 0.08f * Noise.Value(i, count) is var tall
            ? Block(width / count - 0.02f, tall, 0.1f, 0, Mix(Timber, Palette.WoodCut, i % 2 * 0.6f)).Move(((i + 0.5f) / count - 0.5f) * width, tall / 2, i % 2 * 0.02f)
            : new());
    }

    /// <summary>A door or the mouth of an oven, with a thick rim.</summary>
    public static Sculpt Portal(float width, float height, Vector3 rim, float depth = 0.5f, float thick = 0.11f)
    {
        Vector3[] way = [V(-width / 2, 0, depth / 2), .. Enumerable.Range(0, 7).Select(i => V(-MathF.Cos(i * Tau / 12) * width / 2, height + (MathF.Sin(i * Tau / 12) - 1) * width * 0.45f, depth / 2)), V(width / 2, 0, depth / 2)];
        var front = Doorway(width, height, depth).PaintFacets((p, c) => p.Z > depth * 0.49f ? c : rim);
        return front.Add(Tube(way, [.. way.Select(_ => thick)], 5, rim));
    }

    public static Sculpt Window(float radius, Vector3 frame) => Daubs.Dot(radius * 1.35f, frame).Add(Shining(Daubs.Dot(radius, Mix(Palette.Glow, Palette.Flame, 0.3f))).Move(0, 0, 0.03f));

    public static Sculpt Chimney(float from, float to, float radius, Vector3 colour) =>
        Panels([(radius * 1.25f, from), (radius * 0.9f, to - 0.25f), (radius * 1.2f, to - 0.18f), (radius * 1.15f, to), (radius * 0.7f, to), (0, to - 0.15f)], 7, (_, row) => row == 4 ? Palette.Dark : colour)
            .Anchor("smoke", V(0, to, 0));

    /// <summary>A dome of clay with a fire in its mouth.</summary>
    public static Sculpt Kiln(float radius, float height, Vector3 clay, Vector3 rim) =>
        Lathe([(radius * 0.95f, 0), (radius, height * 0.3f), (radius * 0.86f, height * 0.63f), (radius * 0.5f, height * 0.9f), (0, height)], 12, clay, 60).Add(Mouth(radius * 0.75f, rim), V(0, 0, radius * 0.82f));

    public static Sculpt Mouth(float size, Vector3 rim) => Portal(size, size * 0.95f, rim, size * 0.6f, size * 0.13f).Add(Flames(size * 0.7f), V(0, 0.02f, size * 0.36f)).Anchor("light", V(0, size * 0.35f, size * 0.6f));
}
