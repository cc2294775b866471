/*
 * Turns a Figure into one binary glTF file through SharpGLTF. Write first creates the bone nodes
 * and binds the skin, then one material per channel, then builds each part and gathers its
 * vertices and indices into two shared lists. Only when these lists are complete can they become
 * buffer views, so primitives wait in a pending list with their ranges and get their accessors at
 * the end. Pack squeezes each vertex into the byte layout that those accessors describe.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;

namespace Tuppets.Content.Figures;

/// <summary>Writes a model file: bones with their anchors, and below "..._geometry" the slots, their parts and the levels of each part.</summary>
public static class FigureWriter
{
    /// <summary>
    /// The bytes go into the file as they lie in memory, so field order and packing must agree with
    /// Stride and the attribute offsets below.
    /// </summary>
    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    private struct Vertex
    {
        public Vector3 Position, Normal;
        public uint Colour, Joints, Weights;
    }

    /// <summary>
    /// Two vectors of 12 bytes and three packed values of 4 make 36.
    /// </summary>
    private const int Stride = 36;

    public static void Write(Figure figure, string path)
    {
        var model = ModelRoot.CreateModel();
        var scene = model.UseScene("scene");
        var top = scene.CreateNode(figure.Name);

        var bones = new Node[figure.Rig.Count];
        // Parents must have lower indices than their children, because bones[parent] has to exist
        // already. A negative parent hangs the bone on the top node.
        for (var i = 0; i < bones.Length; i++)
        {
            var parent = figure.Rig.Parent(i);
            bones[i] = (parent < 0 ? top : bones[parent]).CreateNode(figure.Rig.Name(i));
            bones[i].LocalTransform = new(null, null, figure.Rig.FinishedOffset(i));
        }
        // The place is made relative to the bone and zoomed; Shift is not needed, as it cancels
        // out in the difference.
        foreach (var anchor in figure.Anchors)
            bones[figure.Rig[anchor.Bone]].CreateNode(anchor.Name).LocalTransform = new(null, anchor.Turn, (anchor.Place - figure.Rig.Place(anchor.Bone)) * figure.Rig.Zoom);
        var skin = model.CreateSkin(figure.Name);
        // Binding records the bones' transforms at this moment, so they carry no scale yet. The
        // sizes set just after it therefore reshape the skinned mesh; set earlier, they would be
        // cancelled by the bind matrices.
        skin.BindJoints(bones);
        for (var i = 0; i < bones.Length; i++)
            bones[i].LocalTransform = new(figure.Rig.Size(i), null, figure.Rig.FinishedOffset(i));

        var materials = new Dictionary<Channel, Material>();
        foreach (var channel in Enum.GetValues<Channel>())
        {
            var material = model.CreateMaterial(channel.ToString().ToLowerInvariant());
            material.InitializePBRMetallicRoughness();
            // A channel without a colour gets white. glTF multiplies this by the vertex colour,
            // which is why paint on a channel acts as a multiplier.
            var colour = figure.Colours.GetValueOrDefault(channel, Vector3.One);
            var baseColour = material.FindChannel("BaseColor")!.Value;
            baseColour.Color = new Vector4(colour, 1);
            materials[channel] = material;
        }

        var vertices = new List<Vertex>();
        var indices = new List<ushort>();
        var pending = new List<(MeshPrimitive Primitive, int FirstVertex, int Vertices, int FirstIndex, int Indices)>();
        var groups = new Dictionary<string, Node>();
        foreach (var part in figure.Parts)
        {
            if (!groups.TryGetValue(part.Group, out var group))
                groups[part.Group] = group = top.CreateNode(part.Group);
            // Slots share the dictionary with groups, and the group in the key keeps slots of the
            // same name in two groups apart.
            var slotKey = part.Group + "/" + part.Slot;
            if (!groups.TryGetValue(slotKey, out var slot))
                groups[slotKey] = slot = group.CreateNode(part.Slot);
            var variant = slot.CreateNode(part.Name);
            var levels = figure.Build(part);
            for (var level = 0; level < levels.Length; level++)
            {
                // An empty level gets no node. PartMesh.Nothing still passes, since its three
                // equal indices count as one triangle.
                if (levels[level].TriangleCount == 0)
                    continue;
                var node = variant.CreateNode($"{part.Name}_lod{level}");
                var mesh = model.CreateMesh(node.Name);
                // Sorting by channel gives a fixed order of primitives, whatever order the layers
                // were filled in.
                foreach (var (channel, layer) in levels[level].Layers.OrderBy(l => l.Key))
                {
                    var primitive = mesh.CreatePrimitive();
                    primitive.Material = materials[channel];
                    pending.Add((primitive, vertices.Count, layer.Vertices.Count, indices.Count, layer.Indices.Count));
                    // Shift and uniform Zoom bring positions into the finished scale; normals keep
                    // their direction under both.
                    vertices.AddRange(layer.Vertices.Select(c => Pack(c with { Position = (c.Position - figure.Rig.Shift) * figure.Rig.Zoom })));
                    // Indices count from the start of their own layer, because each accessor
                    // begins at its first vertex. The 16-bit limit thus holds per layer, not per
                    // file.
                    indices.AddRange(layer.Indices.Select(i => (ushort)i));
                }
                node.Mesh = mesh;
                node.Skin = skin;
            }
        }

        var vertexView = model.UseBufferView(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(vertices)).ToArray(), 0, null, Stride, BufferMode.ARRAY_BUFFER);
        var indexView = model.UseBufferView(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(indices)).ToArray(), 0, null, 0, BufferMode.ELEMENT_ARRAY_BUFFER);
        foreach (var (primitive, firstVertex, vertexCount, firstIndex, indexCount) in pending)
        {
            // Points one attribute at its bytes within the interleaved vertices. For a primitive
            // starting at vertex 100, NORMAL begins at 100 * 36 + 12 = 3612. Normalized bytes are
            // read as 0 to 1; joints must stay whole numbers.
            void Attribute(string name, int offset, DimensionType dimensions, EncodingType encoding, bool normalized)
            {
                var accessor = model.CreateAccessor();
                accessor.SetVertexData(vertexView, firstVertex * Stride + offset, vertexCount, new AttributeFormat(dimensions, encoding, normalized));
                primitive.SetVertexAccessor(name, accessor);
            }
            Attribute("POSITION", 0, DimensionType.VEC3, EncodingType.FLOAT, false);
            Attribute("NORMAL", 12, DimensionType.VEC3, EncodingType.FLOAT, false);
            Attribute("COLOR_0", 24, DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, true);
            Attribute("JOINTS_0", 28, DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, false);
            Attribute("WEIGHTS_0", 32, DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, true);
            var index = model.CreateAccessor();
            index.SetIndexData(indexView, firstIndex * 2, indexCount, IndexEncodingType.UNSIGNED_SHORT);
            primitive.SetIndexAccessor(index);
        }

        model.SaveGLB(path);
    }

    private static Vertex Pack(ClayVertex c)
    {
        uint Byte(float v) => (uint)Math.Clamp(MathF.Round(v * 255), 0, 255);
        // One bone takes the full 255 and leaves the other slots at zero. Otherwise the two
        // weights add up to exactly 255, such as 170 and 85.
        var single = c.First == c.Second || c.Share == 0;
        return new Vertex
        {
            Position = c.Position,
            Normal = Vector3.Normalize(c.Normal),
            Colour = Byte(c.Colour.X) | Byte(c.Colour.Y) << 8 | Byte(c.Colour.Z) << 16 | 255u << 24,
            Joints = single ? c.First : c.First | (uint)c.Second << 8,
            Weights = single ? 255u : (uint)(255 - c.Share) | (uint)c.Share << 8
        };
    }
}
