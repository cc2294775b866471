using System.Numerics;
using System.Threading.Tasks;

namespace Tuppets.Content.Scenery;

/// <param name="Colours">Red, green, blue and the share of the sky that the vertex sees.</param>
public sealed record BakedPiece(string Material, Vector3[] Positions, Vector3[] Normals, Vector4[] Colours, int[] Indices);

public sealed record BakedPart(string Name, Vector3 Pivot, List<BakedPiece> Pieces);

public sealed record BakedSculpt(List<BakedPart> Parts, List<(string Name, Vector3 Place)> Anchors)
{
    public int Triangles => Parts.Sum(part => part.Pieces.Sum(piece => piece.Indices.Length / 3));
}

/// <summary>
/// Turns a sculpt into an indexed mesh: shades normals by crease angle, drops triangles that nobody can ever see,
/// and stores in the alpha channel of each vertex how much of the sky it sees.
/// </summary>
public static class SculptMesher
{
    private const int Rays = 320;
    private const float Reach = 1.6f;

    private static readonly Vector3[] sphere = [.. Enumerable.Range(0, Rays).Select(i =>
    {
        var y = 1 - 2 * (i + 0.5f) / Rays;
        var (sin, cos) = MathF.SinCos(i * 2.399963f);
        return new Vector3(cos * MathF.Sqrt(1 - y * y), y, sin * MathF.Sqrt(1 - y * y));
    })];

    public static BakedSculpt Bake(Sculpt sculpt, bool onGround = true)
    {
        var tree = new TriangleTree(sculpt.Faces);
        var visible = new bool[sculpt.Faces.Count];
        Parallel.For(0, visible.Length, i => visible[i] = !IsBuried(sculpt.Faces[i], tree));
        var faces = sculpt.Faces.Where((_, i) => visible[i]).ToList();

        var normals = faces.Select(f => Vector3.Normalize(Vector3.Cross(f.B.Position - f.A.Position, f.C.Position - f.A.Position))).ToArray();
        var around = new Dictionary<(int, int, int), List<int>>();
        static (int, int, int) Key(Vector3 p) => ((int)MathF.Round(p.X * 2000), (int)MathF.Round(p.Y * 2000), (int)MathF.Round(p.Z * 2000));
        for (var i = 0; i < faces.Count; i++)
            foreach (var vertex in new[] { faces[i].A, faces[i].B, faces[i].C })
                (around.TryGetValue(Key(vertex.Position), out var list) ? list : around[Key(vertex.Position)] = []).Add(i);

        var vertices = new (Vector3 Normal, float Sky)[faces.Count * 3];
        Parallel.For(0, faces.Count, i =>
        {
            var face = faces[i];
            var middle = (face.A.Position + face.B.Position + face.C.Position) / 3;
            Span<Vertex> three = [face.A, face.B, face.C];
            for (var k = 0; k < 3; k++)
            {
                var normal = normals[i];
                if (face.Crease > 0)
                {
                    var limit = MathF.Cos(face.Crease * MathF.PI / 180);
                    var sum = Vector3.Zero;
                    foreach (var other in around[Key(three[k].Position)])
                        if (Vector3.Dot(normals[other], normals[i]) >= limit)
                            sum += normals[other] * Angle(faces[other], three[k].Position);
                    if (sum.LengthSquared() > 1e-6f) normal = Vector3.Normalize(sum);
                }
                if (face.Finish is Finish.Blade or Finish.TallBlade)
                {
                    vertices[i * 3 + k] = (Vector3.UnitY, 0.9f);
                    continue;
                }
                var start = Vector3.Lerp(three[k].Position, middle, 0.12f) + normals[i] * 0.012f;
                vertices[i * 3 + k] = (normal, Sky(start, normals[i], tree, onGround));
            }
            var seen = Enumerable.Range(i * 3, 3).Select(k => vertices[k].Sky).Where(s => s >= 0).DefaultIfEmpty(0.3f).Average();
            for (var k = i * 3; k < i * 3 + 3; k++)
                if (vertices[k].Sky < 0) vertices[k].Sky = seen;
        });
        ShareSky(faces, vertices);
        var parts = Enumerable.Range(0, faces.Count).GroupBy(i => faces[i].Part).Select(part => new BakedPart(
            part.Key,
            sculpt.Pivots.GetValueOrDefault(part.Key),
            [.. part.GroupBy(i => faces[i].Finish).OrderBy(finish => finish.Key).Select(finish => Weld(NameOf(finish.Key), [.. finish], faces, vertices))]));
        return new BakedSculpt([.. parts.OrderBy(part => part.Name, StringComparer.Ordinal)], Numbered(sculpt.Anchors));
    }

    /// <summary>Vertices that differ in nothing but how much sky they see get the same share of it, so that their triangles can have them in common.</summary>
    private static void ShareSky(List<Face> faces, (Vector3 Normal, float Sky)[] vertices)
    {
        var same = new Dictionary<(Vector3, Vector3, Vector3, string, Finish), (float Sum, int Count)>();
        (Vector3, Vector3, Vector3, string, Finish) KeyOf(int i)
        {
            var face = faces[i / 3];
            var vertex = (i % 3) switch { 0 => face.A, 1 => face.B, _ => face.C };
            // Nearly equal directions shine alike.
            var normal = Vector3.Normalize(new Vector3(MathF.Round(vertices[i].Normal.X * 24), MathF.Round(vertices[i].Normal.Y * 24), MathF.Round(vertices[i].Normal.Z * 24)));
            return (vertex.Position, normal, vertex.Colour, face.Part, face.Finish);
        }
        for (var i = 0; i < vertices.Length; i++)
        {
            var (sum, count) = same.GetValueOrDefault(KeyOf(i));
            same[KeyOf(i)] = (sum + vertices[i].Sky, count + 1);
        }
        var shared = Enumerable.Range(0, vertices.Length).Select(i => (KeyOf(i).Item2, same[KeyOf(i)].Sum / same[KeyOf(i)].Count)).ToArray();
        shared.CopyTo(vertices, 0);
    }

    private static string NameOf(Finish finish) => finish switch { Finish.Leaf => "leaf", Finish.Blade => "grass", Finish.TallBlade => "grass-tall", Finish.Glow => "glow", _ => "painted" };

    /// <summary>A second "fire" becomes "fire_2".</summary>
    private static List<(string, Vector3)> Numbered(List<(string Name, Vector3 Place)> anchors) =>
        [.. anchors.GroupBy(anchor => anchor.Name).SelectMany(group => group.Select((anchor, i) => (i == 0 ? anchor.Name : $"{anchor.Name}_{i + 1}", anchor.Place)))];

    private static BakedPiece Weld(string material, int[] chosen, List<Face> faces, (Vector3 Normal, float Sky)[] vertices)
    {
        var known = new Dictionary<(Vector3, Vector3, Vector4), int>();
        var indices = new List<int>();
        foreach (var i in chosen)
        {
            Span<Vertex> three = [faces[i].A, faces[i].B, faces[i].C];
            for (var k = 0; k < 3; k++)
            {
                var (normal, sky) = vertices[i * 3 + k];
                var colour = new Vector4(Vector3.Clamp(three[k].Colour, Vector3.Zero, Vector3.One), sky);
                colour = new Vector4(MathF.Round(colour.X * 255), MathF.Round(colour.Y * 255), MathF.Round(colour.Z * 255), MathF.Round(colour.W * 51) * 5) / 255;
                var key = (three[k].Position, normal, colour);
                if (!known.TryGetValue(key, out var index)) known[key] = index = known.Count;
                indices.Add(index);
            }
        }
        var keys = known.OrderBy(pair => pair.Value).Select(pair => pair.Key).ToList();
        return new BakedPiece(material, [.. keys.Select(k => k.Item1)], [.. keys.Select(k => k.Item2)], [.. keys.Select(k => k.Item3)], [.. indices]);
    }

    private static float Angle(Face face, Vector3 vertex)
    {
        Vector3[] others = [.. new[] { face.A, face.B, face.C }.Select(c => c.Position).Where(p => Vector3.DistanceSquared(p, vertex) > 1e-7f)];
        if (others.Length < 2) return 0.01f;
        var cos = Vector3.Dot(Vector3.Normalize(others[0] - vertex), Vector3.Normalize(others[1] - vertex));
        return MathF.Acos(Math.Clamp(cos, -1, 1));
    }

    /// <summary>0 to 1, or -1 for a point inside another solid.</summary>
    private static float Sky(Vector3 start, Vector3 normal, TriangleTree tree, bool onGround)
    {
        float open = 0, total = 0;
        int back = 0, hits = 0;
        foreach (var direction in sphere)
        {
            var weight = Vector3.Dot(direction, normal);
            if (weight <= 0.03f) continue;
            total += weight;
            var (distance, fromBehind) = tree.Hit(start, direction, Reach);
            if (distance < Reach) { hits++; if (fromBehind) back++; }
            if (onGround && direction.Y < 0)
            {
                var down = start.Y / -direction.Y;
                if (down < distance) distance = Math.Min(Reach, Math.Max(0, down) + 0.45f * Reach);
            }
            open += weight * MathF.Sqrt(distance / Reach);
        }
        return hits > 0 && back > hits * 0.6f && back > 20 ? -1 : open / total;
    }

    private static bool IsBuried(Face face, TriangleTree tree)
    {
        var middle = (face.A.Position + face.B.Position + face.C.Position) / 3;
        var normal = Vector3.Normalize(Vector3.Cross(face.B.Position - face.A.Position, face.C.Position - face.A.Position));
        foreach (var vertex in new[] { middle, face.A.Position, face.B.Position, face.C.Position })
        {
            var start = Vector3.Lerp(vertex, middle, 0.04f) + normal * 0.01f;
            for (var i = 0; i < sphere.Length; i += 9)
            {
                if (Vector3.Dot(sphere[i], normal) < 0.05f) continue;
                var (distance, fromBehind) = tree.Hit(start, sphere[i], 100);
                if (distance >= 100 || !fromBehind) return false;
            }
        }
        return true;
    }
}

/// <summary>Finds the nearest triangle along a ray.</summary>
internal sealed class TriangleTree
{
    private readonly record struct Node(Vector3 Low, Vector3 High, int First, int Count, int Right);

    private readonly List<Node> nodes = [];
    private readonly (Vector3 A, Vector3 AB, Vector3 AC)[] triangles;

    public TriangleTree(IReadOnlyList<Face> faces)
    {
        triangles = [.. faces.Select(f => (f.A.Position, f.B.Position - f.A.Position, f.C.Position - f.A.Position))];
        if (triangles.Length > 0) Build(0, triangles.Length);
    }

    private int Build(int first, int count)
    {
        Vector3 low = new(1e9f), high = new(-1e9f);
        for (var i = first; i < first + count; i++)
        {
            var (a, ab, ac) = triangles[i];
            low = Vector3.Min(low, Vector3.Min(a, Vector3.Min(a + ab, a + ac)));
            high = Vector3.Max(high, Vector3.Max(a, Vector3.Max(a + ab, a + ac)));
        }
        var index = nodes.Count;
        nodes.Add(default);
        if (count <= 4) { nodes[index] = new Node(low, high, first, count, 0); return index; }
        var size = high - low;
        var axis = size.X > size.Y && size.X > size.Z ? Vector3.UnitX : size.Y > size.Z ? Vector3.UnitY : Vector3.UnitZ;
        Array.Sort(triangles, first, count, Comparer<(Vector3 A, Vector3 AB, Vector3 AC)>.Create((p, q) =>
            Vector3.Dot(p.A * 3 + p.AB + p.AC, axis).CompareTo(Vector3.Dot(q.A * 3 + q.AB + q.AC, axis))));
        Build(first, count / 2);
        nodes[index] = new Node(low, high, 0, 0, Build(first + count / 2, count - count / 2));
        return index;
    }

    public (float Distance, bool FromBehind) Hit(Vector3 start, Vector3 direction, float reach)
    {
        var (best, behind) = (reach, false);
        var inverse = Vector3.One / direction;
        Span<int> stack = stackalloc int[64];
        var depth = 0;
        if (nodes.Count > 0) stack[depth++] = 0;
        while (depth > 0)
        {
            var index = stack[--depth];
            var node = nodes[index];
            Vector3 a = (node.Low - start) * inverse, b = (node.High - start) * inverse;
            Vector3 near = Vector3.Min(a, b), far = Vector3.Max(a, b);
            var enter = MathF.Max(near.X, MathF.Max(near.Y, near.Z));
            var leave = MathF.Min(far.X, MathF.Min(far.Y, far.Z));
            if (leave < MathF.Max(enter, 0) || enter > best) continue;
            if (node.Count == 0) { stack[depth++] = node.Right; stack[depth++] = index + 1; continue; }
            for (var i = node.First; i < node.First + node.Count; i++)
            {
                var (vertex, ab, ac) = triangles[i];
                var cross = Vector3.Cross(direction, ac);
                var facing = Vector3.Dot(ab, cross);
                if (MathF.Abs(facing) < 1e-9f) continue;
                var from = start - vertex;
                var u = Vector3.Dot(from, cross) / facing;
                if (u < 0 || u > 1) continue;
                var q = Vector3.Cross(from, ab);
                var v = Vector3.Dot(direction, q) / facing;
                if (v < 0 || u + v > 1) continue;
                var distance = Vector3.Dot(ac, q) / facing;
                if (distance > 1e-4f && distance < best) (best, behind) = (distance, facing < 0);
            }
        }
        return (best, behind);
    }
}
