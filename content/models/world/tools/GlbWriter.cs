using System.Numerics;
using System.Runtime.InteropServices;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;

namespace Tuppets.Content.Scenery;

/// <summary>
/// Writes a baked sculpt as a glTF binary: a node for each part, a material for each finish, an empty node for each
/// anchor. A sculpt's front looks towards the viewer, and so it does in the game.
/// </summary>
public static class GlbWriter
{
    public static void Write(string path, string name, BakedSculpt baked)
    {
        var root = ModelRoot.CreateModel();
        var scene = root.UseScene(name);
        var materials = new Dictionary<string, Material>();
        foreach (var part in baked.Parts)
        {
            var node = scene.CreateNode(part.Name.Length > 0 ? part.Name : name);
            node.LocalTransform = Matrix4x4.CreateTranslation(Turned(part.Pivot));
            node.Mesh = root.CreateMesh(node.Name);
            foreach (var piece in part.Pieces)
            {
                if (!materials.TryGetValue(piece.Material, out var material))
                {
                    materials[piece.Material] = material = root.CreateMaterial(piece.Material);
                    material.InitializePBRMetallicRoughness();
                }
                WritePiece(root, node.Mesh.CreatePrimitive(), piece, part.Pivot, material);
            }
        }
        foreach (var (anchor, place) in baked.Anchors)
            scene.CreateNode(anchor).LocalTransform = Matrix4x4.CreateTranslation(Turned(place));
        root.SaveGLB(path);
    }

    private static Vector3 Turned(Vector3 v) => new(-v.X, v.Y, -v.Z);

    private static void WritePiece(ModelRoot root, MeshPrimitive primitive, BakedPiece piece, Vector3 pivot, Material material)
    {
        var count = piece.Positions.Length;
        primitive.Material = material;
        primitive.DrawPrimitiveType = PrimitiveType.TRIANGLES;
        primitive.SetVertexAccessor("POSITION", Vertices(root, Bytes([.. piece.Positions.Select(p => Turned(p - pivot))]), count, DimensionType.VEC3));
        primitive.SetVertexAccessor("NORMAL", Vertices(root, Bytes([.. piece.Normals.Select(Turned)]), count, DimensionType.VEC3));
        // Colours travel as amounts of light, which need more than a byte in the dark.
        var colours = piece.Colours.SelectMany(c => new[] { c.X * c.X, c.Y * c.Y, c.Z * c.Z, c.W }).Select(part => (ushort)(part * 65535 + 0.5f)).ToArray();
        primitive.SetVertexAccessor("COLOR_0", Vertices(root, Bytes(colours), count, DimensionType.VEC4, EncodingType.UNSIGNED_SHORT, true));

        var indices = root.CreateAccessor();
        var view = root.UseBufferView(Bytes(piece.Indices.Select(i => checked((ushort)i)).ToArray()), 0, null, 0, BufferMode.ELEMENT_ARRAY_BUFFER);
        indices.SetIndexData(view, 0, piece.Indices.Length, IndexEncodingType.UNSIGNED_SHORT);
        primitive.SetIndexAccessor(indices);
    }

    private static byte[] Bytes<T>(T[] data)
        where T : unmanaged => MemoryMarshal.AsBytes(data.AsSpan()).ToArray();

    private static Accessor Vertices(ModelRoot root, byte[] data, int count, DimensionType dimensions, EncodingType encoding = EncodingType.FLOAT, bool normalised = false)
    {
        var accessor = root.CreateAccessor();
        var view = root.UseBufferView(data, 0, null, 0, BufferMode.ARRAY_BUFFER);
        accessor.SetVertexData(view, 0, count, new AttributeFormat(dimensions, encoding, normalised));
        return accessor;
    }
}
