/*
 * Draws flat figures from triangles and projects them onto a model's surface as thin raised coats.
 * Dot, Star and Sun come from Fan, lines and curves from Stroke, and Hand and Mammoth combine
 * both; these figures lie near z = 0 and face +Z. Daub then casts a ray for each corner and adds
 * the landed faces to the model itself. Frieze repeats this around a wall.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Paint: flat figures in x and y that are daubed onto whatever lies behind them. A higher z is a later coat.</summary>
public static class Daubs
{
    /// <summary>
    /// Rays start Away in front of the place and end as far behind it, so only surface within 4
    /// units either way can take paint.
    /// </summary>
    private const float Away = 4, Coat = 0.03f;

    /// <summary>Paints a figure onto the model, as seen from the front (or turned, or from above) with its middle in line with a place.</summary>
    public static Sculpt Daub(this Sculpt model, Sculpt figure, Vector3 at, float turn = 0, float fromAbove = 0)
    {
        // Built from the faces the model has at this call, so paint from earlier calls counts as
        // surface.
        var surface = new TriangleTree(model.Faces);
        // Tilts first, then turns. A turn of a quarter circle looks from +X, a fromAbove of a
        // quarter circle from straight above.
        var view = Matrix4x4.CreateRotationX(-fromAbove) * Matrix4x4.CreateRotationY(turn);
        var outward = Vector3.TransformNormal(Vector3.UnitZ, view);
        Vertex? Landed(Vertex corner)
        {
            var start = at + Vector3.Transform(corner.Position with { Z = Away }, view);
            var (distance, _) = surface.Hit(start, -outward, 2 * Away);
            // Stops short of the surface by Coat plus the corner's own z: a hit at 3.5 with z
            // 0.015 moves 3.455, so the corner stands 0.045 clear.
            return distance < 2 * Away ? corner with { Position = start - outward * (distance - Coat - corner.Position.Z) } : null;
        }
        // A face is dropped whole if any of its corners misses the model, so figures end raggedly
        // at an edge.
        foreach (var face in figure.Faces)
            if (Landed(face.A) is { } a && Landed(face.B) is { } b && Landed(face.C) is { } c)
                model.Faces.Add(face with { A = a, B = b, C = c, Crease = 60 });
        return model;
    }

    /// <summary>
    /// rim is also asked for i = corners, which must return to the place of rim(0) to close the
    /// figure.
    /// </summary>
    private static Sculpt Fan(int corners, Func<int, Vector3> rim, Vector3 colour) => Many(corners, i => new Sculpt().Triangle(default, rim(i), rim(i + 1), colour));

    private static Vector3 Towards(float angle, float reach) => V(-MathF.Sin(angle) * reach, MathF.Cos(angle) * reach, 0);

    public static Sculpt Dot(float radius, Vector3 colour, int sides = 8) => Fan(sides, i => Towards(i * Tau / sides, radius), colour);

    /// <summary>
    /// Even corners are tips and odd ones the waist; doubling rays keeps the count even, so the
    /// last corner meets the first tip.
    /// </summary>
    public static Sculpt Star(float radius, Vector3 colour, int rays = 5, float waist = 0.48f) =>
        Fan(rays * 2, i => Towards(i * Tau / rays / 2, i % 2 == 0 ? radius : radius * waist), colour);

    public static Sculpt Sun(float radius, Vector3 rays, Vector3 middle) => Star(radius, rays, 8, 0.62f).Add(Dot(radius * 0.48f, middle).Move(0, 0, 0.015f));

    /// <summary>A line through points; its width may change along the way.</summary>
    public static Sculpt Stroke(int steps, Func<float, (float X, float Y)> way, Func<float, float> width, Vector3 colour)
    {
        // The clamp repeats the end points, so Side can take its direction from a single segment
        // there. Points next to each other must differ, or the direction is NaN.
        Vector3 On(int i) => way(Math.Clamp(i, 0, steps) / (float)steps) is var (x, y) ? V(x, y, 0) : default;
        Vector3 Side(int i) => Vector3.Cross(Vector3.UnitZ, Vector3.Normalize(On(i + 1) - On(i - 1))) * width(i / (float)steps) / 2;
        return Many(steps, i => new Sculpt().Quad(On(i) - Side(i), On(i + 1) - Side(i + 1), On(i + 1) + Side(i + 1), On(i) + Side(i), colour));
    }

    /// <summary>
    /// Two steps give the line a middle edge, so Daub lands it in three places and it can bend over
    /// a round surface.
    /// </summary>
    public static Sculpt Dash(float x0, float y0, float x1, float y1, float width, Vector3 colour) => Stroke(2, t => (x0 + (x1 - x0) * t, y0 + (y1 - y0) * t), _ => width, colour);

    /// <summary>A smile or a closed eye; with a negative sag, a brow.</summary>
    public static Sculpt Bow(float width, float sag, float thick, Vector3 colour) => Stroke(4, t => ((t - 0.5f) * width, -sag * 4 * t * (1 - t)), _ => thick, colour);

    public static Sculpt Spiral(float radius, Vector3 colour) =>
        Stroke(14, t => (MathF.Cos(t * 10) * radius * (0.12f + 0.88f * t), MathF.Sin(t * 10) * radius * (0.12f + 0.88f * t)), _ => radius * 0.28f, colour);

    /// <summary>
    /// An arc of 4 radians that bulges towards -X; the sine brings the width to 0 at both tips.
    /// </summary>
    public static Sculpt Moon(float radius, Vector3 colour) =>
        Stroke(7, t => (-MathF.Sin(t * 4 - 0.43f) * radius, MathF.Cos(t * 4 - 0.43f) * radius), t => radius * 0.7f * MathF.Sin(t * MathF.PI), colour);

    /// <summary>
    /// Index 4 is the thumb, shorter and swung out to +X; the others fan from 0.6 to -0.6 radians.
    /// Strokes start 0.18 from the palm's centre, inside its radius of 0.27, so no gap shows.
    /// </summary>
    public static Sculpt Hand(float height, Vector3 colour) => Dot(0.27f, colour, 7).Move(0, -0.2f, 0)
        .Add(Many(5, i => (i == 4 ? -1.35f : 0.6f - i * 0.4f) is var a
            ? Stroke(2, t => (-MathF.Sin(a) * (0.18f + t * (i == 4 ? 0.34f : 0.5f)), MathF.Cos(a) * (0.18f + t * (i == 4 ? 0.34f : 0.5f)) - 0.2f), t => 0.135f - 0.03f * t * t, colour)
            : new())).Scale(height, height, 1).Move(0, 0, 0.025f);

    public static Sculpt Mammoth(float length, Vector3 colour) => Dot(0.33f, colour).Scale(1.15f, 0.85f, 1).Add(Dot(0.2f, colour).Move(0.33f, 0.14f, 0))
        .Add(Many(4, i => Dash(-0.27f + i * 0.17f, -0.1f, -0.29f + i * 0.18f, -0.45f, 0.11f, colour)))
        .Add(Stroke(4, t => (0.47f + t * t * 0.2f, 0.12f - MathF.Sin(t * 2.1f) * 0.36f), t => 0.12f - t * 0.05f, colour)).Scale(length, length, 1);

    /// <summary>
    /// The pupils shift towards the middle by 0.15 of size, and their higher z keeps them in front
    /// of the white.
    /// </summary>
    public static Sculpt OpenEyes(float apart, float size) =>
        Pair(s => Dot(size, Palette.White).Add(Dot(size * 0.55f, Palette.Dark, 6).Move(-s * size * 0.15f, 0, 0.015f)).Move(s * apart, 0, 0));

    /// <summary>A row of teeth around a round wall.</summary>
    public static Sculpt Frieze(this Sculpt wall, float height, float size, int count, Vector3 first, Vector3 second, float from = 0.6f)
    {
        // Leaves a gap of twice from, centred on the front. count must not be 1, as count - 1 is a
        // divisor. Daub changes wall in place, so its result can be ignored.
        for (var i = 0; i < count; i++)
            wall.Daub(Dot(size, i % 2 == 0 ? first : second, 3), V(0, height, 0), from + (Tau - 2 * from) * i / (count - 1));
        return wall;
    }
}
