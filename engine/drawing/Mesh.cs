using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Triangles made at run time or read from a model, shared by all who show them. Their vertices go clockwise seen from
/// outside. Call <see cref="Changed"/> after writing into the lists.
/// </summary>
public sealed class Mesh
{
    private Geometry? _geometry;
    private Bounds? _bounds;

    public string Name { get; set; } = "";

    public Vector3[] Vertices { get; set; } = [];

    public Vector3[] Normals { get; set; } = [];

    /// <summary>Places in a picture. In painted models: how far a vertex sways and whether it glows.</summary>
    public Vector2[] Uvs { get; set; } = [];

    /// <summary>Colours of the vertices; alpha is the share of the sky that a vertex of a painted model sees.</summary>
    public Color[] Colours { get; set; } = [];

    public int[] Triangles { get; set; } = [];

    public Bounds Bounds => _bounds ??= Bounds.Of(Vertices);

    /// <summary>Its triangles on the GPU; only while there is a window.</summary>
    internal Geometry Geometry => _geometry ??= Upload();

    public void RecalculateNormals()
    {
        var normals = new Vector3[Vertices.Length];
        for (var i = 0; i < Triangles.Length; i += 3)
        {
            var (a, b, c) = (Triangles[i], Triangles[i + 1], Triangles[i + 2]);
            var normal = Vector3.Cross(Vertices[b] - Vertices[a], Vertices[c] - Vertices[a]);
            normals[a] += normal;
            normals[b] += normal;
            normals[c] += normal;
        }
        for (var i = 0; i < normals.Length; i++)
            normals[i] = normals[i].LengthSquared() < 1e-12f ? Vector3.UnitY : Vector3.Normalize(normals[i]);
        Normals = normals;
        Changed();
    }

    public void Changed()
    {
        _bounds = null;
        Release();
    }

    public void Release()
    {
        if (Raylib.IsWindowReady())
            _geometry?.Dispose();
        _geometry = null;
    }

    /// <summary>How far along the ray its nearest triangle is met, from whichever side.</summary>
    internal float? Hit(Ray ray, in Matrix4x4 place)
    {
        if (!Matrix4x4.Invert(place, out var inverse))
            return null;
        // Not made one long again, so that distances stay those of the world.
        var origin = Vector3.Transform(ray.Origin, inverse);
        var along = Vector3.TransformNormal(ray.Direction, inverse);
        float? nearest = null;
        for (var i = 0; i + 2 < Triangles.Length; i += 3)
        {
            var vertex = Vertices[Triangles[i]];
            var (side, other) = (Vertices[Triangles[i + 1]] - vertex, Vertices[Triangles[i + 2]] - vertex);
            var across = Vector3.Cross(along, other);
            var flat = Vector3.Dot(side, across);
            if (MathF.Abs(flat) < 1e-12f)
                continue;
            var from = origin - vertex;
            var u = Vector3.Dot(from, across) / flat;
            var around = Vector3.Cross(from, side);
            var v = Vector3.Dot(along, around) / flat;
            if (u < 0 || v < 0 || u + v > 1)
                continue;
            var distance = Vector3.Dot(other, around) / flat;
            if (distance >= 0 && !(distance >= nearest))
                nearest = distance;
        }
        return nearest;
    }

    internal Vector3 NormalAt(int vertex) => vertex < Normals.Length ? Normals[vertex] : Vector3.UnitY;

    internal Color ColourAt(int vertex) => vertex < Colours.Length ? Colours[vertex] : Color.White;

    internal Vector2 UvAt(int vertex) => vertex < Uvs.Length ? Uvs[vertex] : Vector2.Zero;

    private Geometry Upload()
    {
        if (Vertices.Length > Geometry.MostVertices)
            throw new InvalidOperationException($"The mesh {Name} has {Vertices.Length} vertices; {Geometry.MostVertices} is the most.");
        var vertices = new RawVertex[Vertices.Length];
        for (var i = 0; i < vertices.Length; i++)
            vertices[i] = new RawVertex(Vertices[i], ColourAt(i), PackNormal(NormalAt(i)), UvAt(i));
        var order = new ushort[Triangles.Length];
        for (var i = 0; i + 2 < order.Length; i += 3)
        {
            // In the GPU's picture the front goes the other way round.
            order[i] = (ushort)Triangles[i];
            order[i + 1] = (ushort)Triangles[i + 2];
            order[i + 2] = (ushort)Triangles[i + 1];
        }
        return Geometry.Of(vertices, order);
    }

    private static int PackNormal(Vector3 normal)
    {
        static int Byte(float part) => (byte)(sbyte)MathF.Round(Math.Clamp(part, -1, 1) * 127);
        return Byte(normal.X) | (Byte(normal.Y) << 8) | (Byte(normal.Z) << 16);
    }
}
