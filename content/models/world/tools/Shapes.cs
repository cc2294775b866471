/*
 * Builds coloured triangle meshes, returned as Sculpt values, from points, radii, outlines and
 * seeds. Three routes carry much of the work: Tube sweeps rings along a path for Log, Pole,
 * Binding, Bone and Tusk; Hull wraps a set of points for Block, Clump and Rock; Thatch lays one
 * course of roof strands, which ThatchCone and ThatchSlope stack with overlap. Nothing is kept
 * between calls, and uneven forms take their variation from a seed. Closed bodies list the corners
 * of a face counter-clockwise as seen from outside, so a changed corner order turns the face the
 * other way.
 */
using System.Numerics;
using Engine;

namespace Tuppets.Content.Scenery;

/// <summary>The clean basic forms from which every model is put together.</summary>
public static class Shapes
{
    public const float Tau = MathF.Tau;

    public static Vector3 V(float x, float y, float z) => new(x, y, z);
    /// <summary>
    /// Angle 0 points along +Z and a quarter turn along +X, so Round(Tau / 4, 2, 1) gives about (2,
    /// 1, 0). Lathe and ThatchCone rely on this direction of turning for faces that point outwards.
    /// </summary>
    public static Vector3 Round(float angle, float radius, float y) => new(MathF.Sin(angle) * radius, y, MathF.Cos(angle) * radius);
    /// <summary>
    /// The clamp lets a caller pass a t that runs past 1; Tusk does so to finish its colour change
    /// well before the tip.
    /// </summary>
    public static Vector3 Mix(Vector3 a, Vector3 b, float t) => Vector3.Lerp(a, b, Math.Clamp(t, 0, 1));

    /// <summary>
    /// Calls make in rising order of i; a count of 0 gives an empty Sculpt.
    /// </summary>
    public static Sculpt Many(int count, Func<int, Sculpt> make) => Enumerable.Range(0, count).Aggregate(new Sculpt(), (all, i) => all.Add(make(i)));

    /// <summary>One for the left side (-1) and one for the right (1).</summary>
    public static Sculpt Pair(Func<float, Sculpt> make) => Many(2, i => make(i * 2 - 1));

    /// <summary>A pipe along a path: logs, bones, tusks, ropes.</summary>
    public static Sculpt Tube(Vector3[] path, float[] radii, int sides, Vector3 colour, Vector3? cut = null, float crease = 60, Finish finish = Finish.Solid, float twist = 0)
    {
        var tube = new Sculpt { Crease = crease, Finish = finish };
        var rings = new Vector3[path.Length][];
        // The path needs at least two points and the first two must differ, because a zero vector
        // normalizes to NaN and side carries that into every ring. radii needs an entry for each
        // point.
        var along = Vector3.Normalize(path[1] - path[0]);
        // Y serves as the helper axis unless the path starts almost upright; there the cross
        // product with Y would shrink towards zero, so X takes over.
        var side = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        for (var i = 0; i < path.Length; i++)
        {
            // At an inner point the direction runs from the point before to the point after, which
            // tilts the ring midway into the bend. The clamped indices leave the two ends with
            // their single neighbouring segment.
            along = Vector3.Normalize(path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)]);
            // Carries the last side vector on and removes only its part along the new direction.
            // Computing it afresh for each ring could make it jump, and the quads that join point
            // k to point k of the next ring would then wring the pipe.
            side = Vector3.Normalize(side - along * Vector3.Dot(side, along));
            var other = Vector3.Cross(along, side);
            rings[i] = new Vector3[sides];
            for (var k = 0; k < sides; k++)
            {
                // twist is measured in sides, not radians: with 6 sides, 0.5 turns the rings by 30
                // degrees.
                var (sin, cos) = MathF.SinCos((k + twist) * Tau / sides);
                rings[i][k] = path[i] + (side * cos + other * sin) * radii[i];
            }
        }
        for (var i = 0; i + 1 < path.Length; i++)
            for (var k = 0; k < sides; k++)
            {
                var n = (k + 1) % sides;
                tube.Quad(rings[i][k], rings[i][n], rings[i + 1][n], rings[i + 1][k], colour);
            }
        // Ends that are finer than a few points on the screen stay open.
        for (var k = 1; k + 1 < sides; k++)
        {
            // Each cap is a fan from ring point 0, so 6 sides give 4 triangles. The start cap
            // takes k + 1 before k and the end cap the reverse, which makes both face away from
            // the pipe.
            if (radii[0] > 0.042f) tube.Triangle(rings[0][0], rings[0][k + 1], rings[0][k], cut ?? colour);
            if (radii[^1] > 0.042f) tube.Triangle(rings[^1][0], rings[^1][k], rings[^1][k + 1], cut ?? colour);
        }
        return tube;
    }

    /// <summary>A trunk with bark and light cut ends, never quite straight.</summary>
    public static Sculpt Log(Vector3 a, Vector3 b, float radius, Vector3? bark = null, int sides = 6, int seed = 0, float taper = 0.88f)
    {
        // Only the middle point is shifted, by jitter scaled to a quarter of the radius, so both
        // ends stay exactly at a and b for whatever is joined there.
        var middle = (a + b) / 2 + Noise.Jitter(a + b, seed) * radius * 0.25f;
        // With the default taper the radii are 1, 0.94 and 0.88 times radius from a to b. The seed
        // also turns the ring corners, so logs with different seeds show different edges.
        return Tube([a, middle, b], [radius, radius * (1 + taper) / 2, radius * taper], sides, bark ?? Palette.Wood, Palette.WoodCut, 70, twist: seed * 0.37f);
    }

    /// <summary>A thin straight stick: fewer faces than a log.</summary>
    public static Sculpt Pole(Vector3 a, Vector3 b, float radius, Vector3? colour = null, int sides = 5, float taper = 0.8f) =>
        Tube([a, b], [radius, radius * taper], sides, colour ?? Palette.Wood, Palette.WoodCut, 70);

    /// <summary>A winding of rope or sinew around a pole.</summary>
    public static Sculpt Binding(Vector3 at, Vector3 along, float radius, Vector3? colour = null)
    {
        // The length of along does not matter, only its direction, which must not be zero. The
        // winding reaches 0.55 radius to each side of at, 1.1 radius in all.
        var half = Vector3.Normalize(along) * radius * 0.55f;
        return Tube([at - half, at + half], [radius, radius], 6, colour ?? Palette.Straw, crease: 70);
    }

    /// <summary>
    /// A pipe that is thinner in its middle, with two knobs at each end. The knobs sit outside the
    /// span from a to b, so the bone is longer than the distance between the two points.
    /// </summary>
    public static Sculpt Bone(Vector3 a, Vector3 b, float radius)
    {
        var along = Vector3.Normalize(b - a);
        var across = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var bone = Tube([a, Vector3.Lerp(a, b, 0.3f), Vector3.Lerp(a, b, 0.7f), b], [radius * 1.1f, radius * 0.75f, radius * 0.75f, radius * 1.1f], 6, Palette.Bone, crease: 80);
        // outward is -1 at a and 1 at b, which pushes the knobs half a radius beyond either end;
        // sign sets them 0.95 radius to each side of the axis, so that the two overlap in the
        // middle.
        foreach (var (end, outward) in new[] { (a, -1f), (b, 1f) })
            foreach (var sign in new[] { -1f, 1f })
                bone.Add(Ball(Vector3.One * radius * 1.35f, 0, Palette.Bone, 80), end + across * sign * radius * 0.95f + along * outward * radius * 0.5f);
        return bone;
    }

    /// <summary>A curved tusk or horn that starts at a, swings by bow and ends in a point at b.</summary>
    public static Sculpt Tusk(Vector3 a, Vector3 b, Vector3 bow, float radius, int parts = 6, int sides = 6, Vector3? colour = null)
    {
        var path = new Vector3[parts + 1];
        var radii = new float[parts + 1];
        for (var i = 0; i <= parts; i++)
        {
            var t = i / (float)parts;
            // The factor 4t(1 - t) is 0 at both ends and 1 at t = 0.5, so bow is the full offset
            // of the middle from the straight line. With parts = 1 there is no inner point and the
            // bow has no effect.
            path[i] = Vector3.Lerp(a, b, t) + bow * (4 * t * (1 - t));
            // The floor of 0.06 keeps the last ring from collapsing into one point. Tube leaves
            // that end open unless radius is above 0.7, since 0.06 * 0.7 is its limit of 0.042.
            radii[i] = radius * MathF.Max(0.06f, MathF.Pow(1 - t, 0.55f));
        }
        var tusk = Tube(path, radii, sides, colour ?? Palette.Bone, crease: 80);
        var length = Vector3.Distance(a, b);
        // At a the colour is 65% straw; it reaches the tusk's own colour at 1 / 2.2, about 45% of
        // the straight length, and Mix holds it there. a and b must differ, as length is a
        // divisor.
        return tusk.Paint((p, c) => Mix(Mix(Palette.Straw, c, 0.35f), c, Vector3.Distance(p, a) / length * 2.2f));
    }

    /// <summary>A block with chamfered edges; where they would be finer than a point on the screen it has none.</summary>
    public static Sculpt Block(float width, float height, float depth, float bevel, Vector3 colour, float crease = 0)
    {
        if (bevel <= 0.031f)
            return Hull([.. from x in new[] { -0.5f, 0.5f } from y in new[] { -0.5f, 0.5f } from z in new[] { -0.5f, 0.5f } select V(x * width, y * height, z * depth)], colour, crease);
        // inner is the half size less the bevel: a width of 1 with a bevel of 0.1 gives 0.5 and
        // 0.4. The bevel must stay below half the shortest side, or inner turns negative and the
        // points cross over.
        Vector3 half = V(width, height, depth) / 2, inner = half - Vector3.One * bevel;
        var points = new List<Vector3>();
        foreach (var sx in new[] { -1, 1 })
            foreach (var sy in new[] { -1, 1 })
                foreach (var sz in new[] { -1, 1 })
                {
                    var s = V(sx, sy, sz);
                    // Each corner of the box becomes three points, one on each adjoining side, 24
                    // in all. Hull then closes the flats, the chamfers and the small corner
                    // triangles between them.
                    points.Add(V(half.X, inner.Y, inner.Z) * s);
                    points.Add(V(inner.X, half.Y, inner.Z) * s);
                    points.Add(V(inner.X, inner.Y, half.Z) * s);
                }
        return Hull(points, colour, crease);
    }

    /// <summary>A ball from triangles of equal size; detail 0 has 20 faces, each step four times more.</summary>
    public static Sculpt Ball(Vector3 radii, int detail, Vector3 colour, float crease = 0, Finish finish = Finish.Solid)
    {
        var t = (1 + MathF.Sqrt(5)) / 2;
        // The 12 corners of an icosahedron; f lists its 20 faces as index triples that all wind
        // the same way.
        Vector3[] p = [V(-1, t, 0), V(1, t, 0), V(-1, -t, 0), V(1, -t, 0), V(0, -1, t), V(0, 1, t), V(0, -1, -t), V(0, 1, -t), V(t, 0, -1), V(t, 0, 1), V(-t, 0, -1), V(-t, 0, 1)];
        int[] f = [0, 11, 5, 0, 5, 1, 0, 1, 7, 0, 7, 10, 0, 10, 11, 1, 5, 9, 5, 11, 4, 11, 10, 2, 10, 7, 6, 7, 1, 8, 3, 9, 4, 3, 4, 2, 3, 2, 6, 3, 6, 8, 3, 8, 9, 4, 9, 5, 2, 4, 11, 6, 2, 10, 8, 6, 7, 9, 8, 1];
        var ball = new Sculpt { Crease = crease, Finish = finish };
        // Works on the unit ball and applies radii only when a triangle is emitted, so an uneven
        // size does not disturb the splitting. detail must be 0 or more, because the recursion
        // stops only at exactly 0.
        void Split(Vector3 a, Vector3 b, Vector3 c, int level)
        {
            (a, b, c) = (Vector3.Normalize(a), Vector3.Normalize(b), Vector3.Normalize(c));
            if (level == 0) { ball.Triangle(a * radii, b * radii, c * radii, colour); return; }
            // The sums need no halving, since the next call normalizes them onto the ball.
            // Neighbouring triangles get the same point from a shared edge, which keeps the skin
            // closed.
            Vector3 ab = a + b, bc = b + c, ca = c + a;
            Split(a, ab, ca, level - 1);
            Split(ab, b, bc, level - 1);
            Split(ca, bc, c, level - 1);
            Split(ab, bc, ca, level - 1);
        }
        for (var i = 0; i < f.Length; i += 3) Split(p[f[i]], p[f[i + 1]], p[f[i + 2]], detail);
        return ball;
    }

    /// <summary>A bead: the smallest round thing, with eight faces.</summary>
    public static Sculpt Bead(float width, float height, Vector3 colour, Finish finish = Finish.Solid) =>
        Lathe([(0, -height / 2), (width / 2, 0), (0, height / 2)], 4, colour, 90, finish: finish);

    /// <summary>A lump of leaves with broad flat facets.</summary>
    public static Sculpt Clump(float width, float height, int seed, Vector3 colour, int points = 24)
    {
        var corners = new Vector3[points];
        for (var i = 0; i < points; i++)
        {
            // Heights fall in even steps and stay off the poles: 24 points run from about 0.958 to
            // -0.958. Together with a turn of about 137.5 degrees per point this spreads the
            // corners evenly over a ball.
            var y = 1 - 2 * (i + 0.5f) / points;
            var (sin, cos) = MathF.SinCos(i * 2.39996f + seed);
            var around = MathF.Sqrt(1 - y * y);
            // Jitter is added before scaling, so the bumps grow with the clump. The division by 2
            // makes width and height full diameters.
            corners[i] = (V(cos * around, y, sin * around) + Noise.Jitter(V(i, seed, 7), seed) * 0.11f) * V(width, height, width) / 2;
        }
        var clump = new Sculpt { Finish = Finish.Leaf };
        // Hull takes no finish, so its faces are copied into a Sculpt that has the leaf finish;
        // their corners bring the colour along.
        foreach (var face in Hull(corners, colour).Faces) clump.Triangle(face.A, face.B, face.C);
        return clump;
    }

    /// <summary>A bundle of straw or feathers that opens upwards.</summary>
    public static Sculpt Sheaf(float width, float height, Vector3 colour, Vector3 tip, int seed = 0)
    {
        var sheaf = new Sculpt();
        for (var i = 0; i < 6; i++)
        {
            // Later blades lean further out and stay lower: from the first to the sixth, outward
            // goes from 0.35 to 0.9 width and tall from 1.05 to 0.7 height.
            float angle = i * 2.4f + seed, outward = width * (0.35f + 0.11f * i), tall = height * (1.05f - 0.07f * i);
            Vector3 root = Round(angle, width * 0.16f, 0), end = Round(angle, outward, tall), side = Round(angle + Tau / 4, width * 0.2f, 0), middle = Vector3.Lerp(root, end, 0.6f);
            Vector3[] spine = [root - side * 0.5f, middle - side, end, middle + side, root + side * 0.5f];
            for (var k = 1; k < 4; k++)
            {
                Vertex At(int n) => new(spine[n], n == 2 ? tip : colour);
                // Each blade is a fan of three triangles from spine[0], and each triangle is added
                // again in reverse order so that the blade shows from both sides.
                sheaf.Triangle(At(0), At(k), At(k + 1)).Triangle(At(k + 1), At(k), At(0));
            }
        }
        return sheaf;
    }

    /// <summary>Turns an outline of (radius, height) points around the upright axis.</summary>
    public static Sculpt Lathe((float Radius, float Height)[] outline, int sides, Vector3 colour, float crease = 40, float twist = 0, Finish finish = Finish.Solid)
    {
        var body = new Sculpt { Crease = crease, Finish = finish };
        for (var i = 0; i + 1 < outline.Length; i++)
            for (var k = 0; k < sides; k++)
            {
                float a = (k + twist) * Tau / sides, b = (k + 1 + twist) * Tau / sides;
                var (low, high) = (outline[i], outline[i + 1]);
                // Faces point outwards only if the outline runs from bottom to top. The ends get
                // no caps; a radius of 0 there closes the body, as in Bead.
                body.Quad(Round(a, low.Radius, low.Height), Round(b, low.Radius, low.Height), Round(b, high.Radius, high.Height), Round(a, high.Radius, high.Height), colour);
            }
        return body;
    }

    /// <summary>A chiselled stone: the hull of points strewn over an egg.</summary>
    public static Sculpt Rock(float width, float height, float depth, int seed, Vector3? colour = null, int points = 14)
    {
        var corners = new List<Vector3>();
        for (var i = 0; i < points; i++)
        {
            var y = 1 - 2 * (i + 0.5f) / points;
            var angle = i * 2.39996f + seed;
            var around = MathF.Sqrt(1 - y * y);
            // Spreads points as Clump does but with stronger jitter. Points that end up inside the
            // hull are dropped by it, so a rock may have fewer corners than points.
            var p = V(MathF.Cos(angle) * around, y, MathF.Sin(angle) * around) + Noise.Jitter(V(i, seed, 3), seed) * 0.24f;
            corners.Add(p * V(width, height, depth) / 2);
        }
        return Hull(corners, colour ?? Palette.Stone).Mottle(0.05f, seed);
    }

    /// <summary>The tightest skin around a set of points.</summary>
    public static Sculpt Hull(IReadOnlyList<Vector3> points, Vector3 colour, float crease = 0)
    {
        var faces = new List<(int A, int B, int C)>();
        var centre = Vector3.Zero;
        foreach (var p in points) centre += p / points.Count;

        // Positive when p lies on the side the face points to. The small margin counts points in
        // the plane of a face as not above it, so rounding does not raise slivers on flat sides.
        bool Above((int A, int B, int C) f, Vector3 p) =>
            Vector3.Dot(Vector3.Cross(points[f.B] - points[f.A], points[f.C] - points[f.A]), p - points[f.A]) > 1e-7f;

        // Picks a wide first tetrahedron: the point farthest from point 0, then the one that spans
        // the largest triangle with that line, then the one farthest from that plane. At least
        // four points are needed, not all in one plane.
        int far = 1, third = 2, fourth = 3;
        for (var i = 1; i < points.Count; i++)
            if (Vector3.Distance(points[i], points[0]) > Vector3.Distance(points[far], points[0])) far = i;
        float Area(int i) => Vector3.Cross(points[far] - points[0], points[i] - points[0]).Length();
        for (var i = 1; i < points.Count; i++) if (Area(i) > Area(third)) third = i;
        var normal = Vector3.Cross(points[far] - points[0], points[third] - points[0]);
        float Height(int i) => MathF.Abs(Vector3.Dot(normal, points[i] - points[0]));
        for (var i = 1; i < points.Count; i++) if (Height(i) > Height(fourth)) fourth = i;

        int[] start = [0, far, third, fourth];
        for (var skip = 0; skip < 4; skip++)
        {
            var s = start.Where((_, i) => i != skip).ToArray();
            var f = (s[0], s[1], s[2]);
            // The corner left out must lie behind the face; if it lies above, two corners are
            // swapped. The later steps depend on all faces pointing outwards.
            faces.Add(Above(f, points[start[skip]]) ? (s[0], s[2], s[1]) : f);
        }
        for (var i = 1; i < points.Count; i++)
        {
            if (start.Contains(i)) continue;
            // Faces that the new point can see must go. If it sees none, it lies inside or on the
            // hull and adds nothing.
            var seen = faces.Where(f => Above(f, points[i])).ToList();
            if (seen.Count == 0) continue;
            // An edge between two seen faces turns up once in each direction and cancels out,
            // leaving the rim of the hole. Seen faces (a, b, c) and (a, c, d) leave ab, bc, cd and
            // da, which become four new faces; each keeps its edge direction and so faces
            // outwards.
            var edges = new HashSet<(int, int)>();
            foreach (var (a, b, c) in seen)
                foreach (var edge in new[] { (a, b), (b, c), (c, a) })
                    if (!edges.Remove((edge.Item2, edge.Item1))) edges.Add(edge);
            faces.RemoveAll(seen.Contains);
            foreach (var (a, b) in edges) faces.Add((a, b, i));
        }
        var hull = new Sculpt { Crease = crease };
        foreach (var (a, b, c) in faces) hull.Triangle(points[a], points[b], points[c], colour);
        return hull;
    }

    /// <summary>A cloth, hide or leaf seen from both sides; shape maps (0..1, 0..1) to space.</summary>
    public static Sculpt Sheet(Func<float, float, Vector3> shape, int across, int down, Func<float, float, Vector3> colour, float crease = 50, Finish finish = Finish.Solid, float thickness = 0.02f)
    {
        var sheet = new Sculpt { Crease = crease, Finish = finish };
        for (var i = 0; i < across; i++)
            for (var k = 0; k < down; k++)
            {
                Vertex At(int di, int dk)
                {
                    float u = (i + di) / (float)across, v = (k + dk) / (float)down;
                    // Neighbouring cells work out shared corners again, so shape and colour must
                    // return the same result for the same u and v, or seams open.
                    return new Vertex(shape(u, v), colour(u, v));
                }
                Vertex a = At(0, 0), b = At(1, 0), c = At(1, 1), d = At(0, 1);
                sheet.Quad(a, d, c, b);
                // The cross product of the diagonals points away from the front face, so the
                // second layer lies thickness behind it. Its corners run in the opposite order and
                // its colour is darkened to 80%.
                var back = Vector3.Normalize(Vector3.Cross(c.Position - a.Position, d.Position - b.Position)) * thickness;
                Vertex Back(Vertex x) => new(x.Position + back, x.Colour * 0.8f);
                sheet.Quad(Back(a), Back(b), Back(c), Back(d));
            }
        return sheet;
    }

    /// <summary>
    /// One course of thatch between an upper and a lower line: strands of uneven length that overhang the course below.
    /// </summary>
    public static Sculpt Thatch(Func<float, Vector3> upper, Func<float, Vector3> lower, int strands, Vector3 outward, float thickness, int seed, bool isEaves, bool closed = false, Func<float, Vector3>? facing = null)
    {
        var course = new Sculpt { Crease = 0 };
        Vector3 Out(float t) => facing?.Invoke(t) ?? outward;
        Vector3 Tip(int i)
        {
            var t = i / (float)strands;
            // In a closed course the last tip is the first one again, so its number wraps to 0 and
            // both get the same length. strands must then be even, or the long and short tips fail
            // to alternate at the seam.
            var n = closed ? i % strands : i;
            Vector3 high = upper(t), low = lower(t);
            var longer = (n & 1) == 0 ? 0.07f : -0.07f;
            // Even tips reach 7% of the strand length past the lower line and odd ones stop 7%
            // short, before noise shifts them.
            return low + (low - high) * (longer + (Noise.Value(n, seed) - 0.5f) * 0.10f);
        }
        for (var i = 0; i < strands; i++)
        {
            float t0 = i / (float)strands, t1 = (i + 1) / (float)strands;
            Vector3 a = upper(t0), b = upper(t1), c = Tip(i + 1), d = Tip(i);
            var tone = Noise.Value(i, seed, 5);
            var strand = tone < 0.22f ? Mix(Palette.Straw, Tones.StrawOld, 0.45f) : tone > 0.72f ? Mix(Palette.Straw, Palette.StrawSun, 0.6f) : Palette.Straw;
            Vector3 root = strand * 0.86f, tip = Mix(strand, Palette.StrawSun, 0.35f);
            course.Quad(new Vertex(d, tip), new Vertex(c, tip), new Vertex(b, root), new Vertex(a, root));
            // Further up so little is seen of the thickness that it would be a row of dark dots from afar.
            if (!isEaves) continue;
            Vector3 inC = c - Out(t1) * thickness, inD = d - Out(t0) * thickness;
            course.Quad(inD, inC, c, d, Tones.StrawOld);
        }
        return course;
    }

    /// <summary>A round shaggy roof. The outline goes from the eaves up; each step is one course.</summary>
    public static Sculpt ThatchCone((float Radius, float Height)[] outline, int strands, float thickness, int seed, float overlap = 0.3f)
    {
        var roof = new Sculpt();
        for (var i = 0; i + 1 < outline.Length; i++)
        {
            var (low, high) = (outline[i], outline[i + 1]);
            if (i > 0)
            {
                var below = outline[i - 1];
                // Stretches the course down over the one below and lifts it clear. With below (3,
                // 0), low (2, 1), overlap 0.3 and thickness 0.1, low becomes (2.355, 0.735).
                low = (low.Radius + (below.Radius - low.Radius) * overlap + thickness * 0.55f, low.Height + (below.Height - low.Height) * overlap + thickness * 0.35f);
            }
            // Holds the negated outward normal as radius and height; the facing function below
            // flips it back. From (2, 0) to (1, 1) that gives 0.71 outwards and 0.71 up.
            var slope = Vector2.Normalize(new Vector2(low.Height - high.Height, high.Radius - low.Radius));
            // Narrower courses get fewer strands by the square root of their radius: 40 strands
            // become 20 at a quarter of the radius. Halving and doubling as integers rounds down
            // to the even number that a closed course needs.
            var count = Math.Max(6, (int)(strands * MathF.Sqrt(low.Radius / outline[0].Radius)) / 2 * 2);
            // Shifts each course by half a strand against the one below, so that the gaps do not
            // line up.
            var offset = i * 0.5f;
            roof.Add(Thatch(
                t => Round((t + offset / count) * Tau, high.Radius, high.Height),
                t => Round((t + offset / count) * Tau, low.Radius, low.Height),
                count, default, thickness, seed + i, i == 0, true,
                t => Round((t + offset / count) * Tau, -slope.X, -slope.Y)));
        }
        return roof;
    }

    /// <summary>One slope of a shaggy roof from the ridge line (a to b) down to the eaves (c below a, d below b).</summary>
    public static Sculpt ThatchSlope(Vector3 a, Vector3 b, Vector3 c, Vector3 d, int courses, int strands, float thickness, int seed)
    {
        var roof = new Sculpt();
        // Points away from the roof only for this corner order: a ridge along +X with eaves
        // towards +Z gives up and +Z.
        var outward = Vector3.Normalize(Vector3.Cross(c - a, b - a));
        for (var i = 0; i < courses; i++)
        {
            // Courses start at the ridge here, and all but the last reach 0.35 of a course further
            // down: with 4 courses, the second runs from 0.25 to 0.5875.
            float from = i / (float)courses, to = (i + 1) / (float)courses + (i + 1 < courses ? 0.35f / courses : 0);
            // Higher courses lie further out, the last at 0. under sinks the upper edge and raises
            // the lower one, so the tips rest on top of the roots of the next course.
            var lift = outward * thickness * (0.6f * (courses - 1 - i) / courses);
            Vector3 under = outward * thickness * 0.4f;
            roof.Add(Thatch(
                t => Vector3.Lerp(Vector3.Lerp(a, c, from), Vector3.Lerp(b, d, from), t) + lift - under,
                t => Vector3.Lerp(Vector3.Lerp(a, c, to), Vector3.Lerp(b, d, to), t) + lift + under,
                strands, outward, thickness, seed + i, i + 1 == courses));
        }
        return roof;
    }
}
