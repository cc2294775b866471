using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Triangles made at run time or read from a model, shared by all who show them. Their corners go clockwise seen from
/// outside. Call <see cref="Changed"/> after writing into the lists.
/// </summary>
public sealed class Mesh
{
    private Geometry? _geometry;
    private Bounds? _bounds;

    public string Name { get; set; } = "";

    public Vector3[] Vertices { get; set; } = [];

    public Vector3[] Normals { get; set; } = [];

    /// <summary>Places in a picture. In painted models: how far a corner sways and whether it glows.</summary>
    public Vector2[] Uvs { get; set; } = [];

    /// <summary>Colours of the corners; alpha is the share of the sky that a corner of a painted model sees.</summary>
    public Color[] Colours { get; set; } = [];

    public int[] Triangles { get; set; } = [];

    public Bounds Bounds => _bounds ??= Bounds.Of(Vertices);

    /// <summary>Its triangles on the graphics card; only while there is a window.</summary>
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
            var corner = Vertices[Triangles[i]];
            var (side, other) = (Vertices[Triangles[i + 1]] - corner, Vertices[Triangles[i + 2]] - corner);
            var across = Vector3.Cross(along, other);
            var flat = Vector3.Dot(side, across);
            if (MathF.Abs(flat) < 1e-12f)
                continue;
            var from = origin - corner;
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

    internal Vector3 NormalAt(int corner) => corner < Normals.Length ? Normals[corner] : Vector3.UnitY;

    internal Color ColourAt(int corner) => corner < Colours.Length ? Colours[corner] : Color.White;

    internal Vector2 UvAt(int corner) => corner < Uvs.Length ? Uvs[corner] : Vector2.Zero;

    private Geometry Upload()
    {
        if (Vertices.Length > Geometry.MostCorners)
            throw new InvalidOperationException($"The mesh {Name} has {Vertices.Length} corners; {Geometry.MostCorners} is the most.");
        var corners = new RawCorner[Vertices.Length];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = new RawCorner(Vertices[i], ColourAt(i), PackNormal(NormalAt(i)), UvAt(i));
        var order = new ushort[Triangles.Length];
        for (var i = 0; i + 2 < order.Length; i += 3)
        {
            // In the card's picture the front goes the other way round.
            order[i] = (ushort)Triangles[i];
            order[i + 1] = (ushort)Triangles[i + 2];
            order[i + 2] = (ushort)Triangles[i + 1];
        }
        return Geometry.Of(corners, order);
    }

    private static int PackNormal(Vector3 normal)
    {
        static int Byte(float part) => (byte)(sbyte)MathF.Round(Math.Clamp(part, -1, 1) * 127);
        return Byte(normal.X) | (Byte(normal.Y) << 8) | (Byte(normal.Z) << 16);
    }
}
