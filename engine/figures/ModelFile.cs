/*
 * Opens a glTF binary and makes either a whole FigureModel or just its first animation as a Clip.
 * The constructor first gives each bone a number by walking the scene, and everything later relies
 * on these numbers: parents, anchors, vertices and the frames of clips. With a skin, only the
 * joints of the first one are bones; without a skin, all nodes of the scene are, below an added
 * first bone that has no node. Places, turns and matrices go through Axes on their way out of the
 * file.
 */
using System.IO;
using System.Numerics;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Engine;

/// <summary>Reads glTF binaries. Nodes "..._geometry" hold slots, slots hold parts, parts hold their levels of detail; plain nodes on bones are anchors.</summary>
internal sealed class ModelFile
{
    private const string GroupEnding = "_geometry";

    private readonly ModelRoot _root;
    private readonly List<Node?> _bones = [];
    /// <summary>
    /// From the index of a node in the file to its place in the list of bones.
    /// </summary>
    private readonly Dictionary<int, int> _boneOf = [];
    private readonly Skin? _skin;

    private ModelFile(byte[] bytes)
    {
        using var stream = new MemoryStream(bytes);
        _root = ModelRoot.ReadGLB(stream, new ReadSettings { Validation = ValidationMode.Skip });
        _skin = _root.LogicalSkins is [var skin, ..] ? skin : null;
        var joints = _skin?.Joints.Select(joint => joint.LogicalIndex).ToHashSet();
        // The first bone carries the whole figure. Files whose nodes move by themselves have none, so they get one.
        if (joints is null)
            _bones.Add(null);
        // Walking from the top down puts parents before their children, as Figure.Place needs when
        // it multiplies by the parent's finished matrix.
        foreach (var node in _root.DefaultScene.VisualChildren)
            AddBones(node, joints);
    }

    public static FigureModel ReadFigure(AssetFile file)
    {
        var model = new ModelFile(file.Bytes);
        // The shaders have room for just this many bones. A count of 0 comes from a skin none of
        // whose joints stand in the scene.
        if (model._bones.Count is 0 or > FigureModel.MostBones)
            throw new InvalidDataException($"a figure has 1 to {FigureModel.MostBones} bones, not {model._bones.Count}.");
        return model.Figure(file.Name);
    }

    /// <summary>The one animation of a file that holds nothing else.</summary>
    public static Clip ReadClip(byte[] bytes, string name)
    {
        var model = new ModelFile(bytes);
        return model._root.LogicalAnimations is [var animation, ..] ? model.ReadClip(animation, name) : throw new InvalidDataException("there is no animation in it.");
    }

    // A file without a skin moves its nodes themselves.
    private void AddBones(Node node, HashSet<int>? joints)
    {
        if (joints is null || joints.Contains(node.LogicalIndex))
        {
            // The number is taken before the node is added, so it is the index the node is about
            // to get.
            _boneOf[node.LogicalIndex] = _bones.Count;
            _bones.Add(node);
        }
        // The walk goes on below nodes that are no joints, so joints further down are found as
        // well.
        foreach (var child in node.VisualChildren)
            AddBones(child, joints);
    }

    private FigureModel Figure(string name)
    {
        // Joints and inverse bind matrices belong together by position; they are keyed by node
        // here because the bones are in another order.
        Dictionary<int, Matrix4x4> binds = _skin is null ? [] : _skin.Joints.Zip(_skin.InverseBindMatrices).ToDictionary(pair => pair.First.LogicalIndex, pair => pair.Second);
        var colours = new Material { Name = name };
        // Materials without a channel's name are passed over, and of two with the same name the
        // later one wins. A strength of 0.25 becomes 0.5, which the painter squares again.
        foreach (var material in _root.LogicalMaterials)
        {
            // Files hold strengths of light, materials what a screen shows.
            if (ChannelOf(material) is >= 0 and var channel && material.FindChannel("BaseColor") is { } colour)
                colours.SetVector(FigureModel.ColourNames[channel], Vector4.SquareRoot(colour.Color) with { W = 1 });
        }
        // A bone without a bind matrix gets the identity. Of clips with the same name the first is
        // kept, because ToDictionary would throw on the second.
        return new FigureModel
        {
            Name = name,
            Bones = BoneNames(),
            Parents = [.. _bones.Select(ParentOf)],
            Rest = [.. _bones.Select(Rest)],
            Unbind = [.. _bones.Select(bone => bone != null && binds.TryGetValue(bone.LogicalIndex, out var bind) ? Axes.FromFile(bind) : Matrix4x4.Identity)],
            Parts = [.. Parts()],
            Anchors = _skin is null ? [] : [.. Anchors()],
            Clips = _root.LogicalAnimations.Select(animation => ReadClip(animation, animation.Name)).DistinctBy(clip => clip.Name).ToDictionary(clip => clip.Name),
            Material = colours,
        };
    }

    /// <summary>
    /// An anchor is a named node without a mesh that hangs directly on a bone and is no bone
    /// itself. Nodes deeper down are left out.
    /// </summary>
    private IEnumerable<FigureAnchor> Anchors() =>
        from node in _root.LogicalNodes
        where node.Mesh is null && node.Name != null && !_boneOf.ContainsKey(node.LogicalIndex)
        where node.VisualParent != null && _boneOf.ContainsKey(node.VisualParent.LogicalIndex)
        select new FigureAnchor(node.Name, _boneOf[node.VisualParent.LogicalIndex], Axes.FromFile(node.LocalMatrix));

    private IEnumerable<FigurePart> Parts()
    {
        var grouped = false;
        foreach (var group in _root.LogicalNodes.Where(node => node.Name?.EndsWith(GroupEnding, StringComparison.Ordinal) == true))
        {
            foreach (var slot in group.VisualChildren)
            {
                foreach (var part in slot.VisualChildren)
                {
                    grouped = true;
                    // A part has either a mesh of its own, as its only level, or one level for
                    // each child with a mesh. Names decide the order and the finest has to come
                    // first; they are compared as text, so "10" stands before "2".
                    Node[] levels = part.Mesh != null ? [part] : [.. part.VisualChildren.Where(level => level.Mesh != null).OrderBy(level => level.Name, StringComparer.Ordinal)];
                    if (levels.Length > 0)
                        yield return new FigurePart(group.Name, slot.Name, part.Name, [.. levels.Select(level => Surface([level]))]);
                }
            }
        }
        // Files without such groups become one part of all their meshes, so that Choose always
        // finds it as the first of its slot.
        if (!grouped && _root.LogicalNodes.Where(node => node.Mesh != null).ToArray() is { Length: > 0 } all)
            yield return new FigurePart("all" + GroupEnding, "all", "all", [Surface(all)]);
    }

    private FigureSurface Surface(IEnumerable<Node> nodes)
    {
        var vertices = new List<FigureVertex>();
        var indices = new List<ushort>();
        foreach (var node in nodes)
        {
            foreach (var primitive in node.Mesh.Primitives)
            {
                // Indices count from 0 in each primitive and are shifted by the vertices already
                // there: with 100 before it, index 3 becomes 103.
                var first = vertices.Count;
                AddVertices(primitive, node, vertices);
                // Checked before the indices are cast, since a larger number would wrap round in a
                // ushort and point to a wrong vertex.
                if (vertices.Count > ushort.MaxValue)
                    throw new InvalidDataException($"{node.Name} has too many vertices.");
                indices.AddRange(primitive.GetIndices().Select(i => (ushort)(first + i)));
            }
        }
        return new FigureSurface([.. vertices], [.. indices]);
    }

    private void AddVertices(MeshPrimitive primitive, Node node, List<FigureVertex> vertices)
    {
        var places = primitive.GetVertexAccessor("POSITION").AsVector3Array();
        var normals = primitive.GetVertexAccessor("NORMAL")?.AsVector3Array();
        var colours = primitive.GetVertexAccessor("COLOR_0")?.AsColorArray();
        var joints = primitive.GetVertexAccessor("JOINTS_0")?.AsVector4Array();
        var weights = primitive.GetVertexAccessor("WEIGHTS_0")?.AsVector4Array();
        // A material that is missing or has another name gives -1, which becomes channel 0.
        var channel = (byte)Math.Max(0, ChannelOf(primitive.Material));
        var skin = node.Skin ?? _skin;
        for (var i = 0; i < places.Count; i++)
        {
            // Without normals the vertex faces up. A unit normal times 127 fits a signed byte.
            var normal = Axes.FromFile(normals?[i] ?? Vector3.UnitY) * 127;
            // Clamped first, so that the cast to a byte can't overflow; vertices without a colour
            // are white.
            var colour = Vector4.Clamp(colours?[i] ?? Vector4.One, Vector4.Zero, Vector4.One) * 255;
            // Without joints or weights the vertex follows the bone of its own node alone, or the
            // first bone if the node is none.
            var (a, b, share) = skin is null || joints is null || weights is null
                ? (_boneOf.GetValueOrDefault(node.LogicalIndex), 0, 0f)
                : Strongest(joints[i], weights[i], skin);
            vertices.Add(new FigureVertex
            {
                Position = Axes.FromFile(places[i]),
                NormalX = (sbyte)MathF.Round(normal.X),
                NormalY = (sbyte)MathF.Round(normal.Y),
                NormalZ = (sbyte)MathF.Round(normal.Z),
                Channel = channel,
                Red = (byte)colour.X,
                Green = (byte)colour.Y,
                Blue = (byte)colour.Z,
                FirstBone = (byte)a,
                SecondBone = (byte)b,
                SecondShare = (byte)MathF.Round(share * 255),
            });
        }
    }

    // Two bones a vertex are enough at the size of these figures.
    private (int First, int Second, float Share) Strongest(Vector4 joints, Vector4 weights, Skin skin)
    {
        // Finds the two largest weights in one pass. For 0.2, 0.5, 0.3 and 0, index 1 takes the
        // lead and pushes 0 to second, then 2 replaces 0. The first round always sets second, so
        // it is never -1 afterwards.
        int first = 0, second = -1;
        for (var i = 1; i < 4; i++)
        {
            if (weights[i] > weights[first])
                (first, second) = (i, first);
            else if (second < 0 || weights[i] > weights[second])
                second = i;
        }
        // A vertex names joints by their position in the skin, so the way to the bone leads over
        // the joint's node.
        int Bone(int i) => _boneOf[skin.Joints[(int)joints[i]].LogicalIndex];
        // The share is measured against the two kept weights only: 0.3 of 0.8 is 0.375. The small
        // minimum gives 0 instead of a division by zero when the weights are all 0.
        return (Bone(first), Bone(second), weights[second] / Math.Max(1e-6f, weights[first] + weights[second]));
    }

    private Clip ReadClip(Animation animation, string name)
    {
        var extras = animation.Extras as JsonObject;
        var length = (float?)extras?["length"] ?? animation.Duration;
        // One more than the steps, so that both ends have a frame. At least 2, because the time
        // below is divided by count - 1; a length of 0 would otherwise give 1.
        var count = Math.Max(2, (int)MathF.Round(length * BoneFrames.Rate) + 1);
        // All bones of one frame lie side by side: with 20 bones, bone 1 of frame 2 is at 41.
        var frames = new Joint[count * _bones.Count];
        for (var bone = 0; bone < _bones.Count; bone++)
        {
            var node = _bones[bone];
            // A bone keeps its resting turn, place or size wherever the animation has no channel
            // for it, and the added first bone keeps all three.
            var rest = Rest(node);
            // Isolated, a sampler decodes its keys once instead of for every frame.
            var turn = node is null ? null : animation.FindRotationChannel(node)?.GetRotationSampler().CreateCurveSampler(isolateMemory: true);
            var place = node is null ? null : animation.FindTranslationChannel(node)?.GetTranslationSampler().CreateCurveSampler(isolateMemory: true);
            var size = node is null ? null : animation.FindScaleChannel(node)?.GetScaleSampler().CreateCurveSampler(isolateMemory: true);
            for (var frame = 0; frame < count; frame++)
            {
                // Spreads the frames evenly, with the first at 0 and the last exactly at the
                // length, even where rounding made the steps a little longer or shorter.
                var time = length * frame / (count - 1);
                frames[(frame * _bones.Count) + bone] = new Joint
                {
                    Turn = turn is null ? rest.Turn : Axes.FromFile(turn.GetPoint(time)),
                    Place = place is null ? rest.Place : Axes.FromFile(place.GetPoint(time)),
                    Size = size?.GetPoint(time) ?? rest.Size,
                };
            }
        }
        // Without a list of events this stays null, and entries that aren't objects are skipped.
        var events = (extras?["events"] as JsonArray)?.OfType<JsonObject>()
            .Select(moment => new ClipEvent((float?)moment["time"] ?? 0, (string?)moment["text"] ?? "", (string?)moment["call"] ?? ClipEvent.UsualOperation));
        // A clip loops unless the file says otherwise. The names go along in the order of the
        // frames, so that MapOf can find the bones in another model.
        return new Clip(name, length, (bool?)extras?["loop"] ?? true, events?.ToArray(), new BoneFrames(BoneNames(), frames));
    }

    private string[] BoneNames() => [.. _bones.Select(bone => bone?.Name ?? "")];

    /// <summary>
    /// The added bone has no parent. Without a skin the top nodes hang on it, at 0; with one, a
    /// joint whose direct parent is no joint gets -1.
    /// </summary>
    private int ParentOf(Node? bone) => bone is null ? -1
        : bone.VisualParent is { } parent && _boneOf.TryGetValue(parent.LogicalIndex, out var i) ? i
        : _skin is null ? 0 : -1;

    private static Joint Rest(Node? node)
    {
        // Turn and size have to be set, since a default Joint would have a size of 0 and a turn
        // that is no rotation.
        if (node is null)
            return new Joint { Turn = Quaternion.Identity, Size = Vector3.One };
        var transform = node.LocalTransform;
        return new Joint { Turn = Axes.FromFile(transform.Rotation), Place = Axes.FromFile(transform.Translation), Size = transform.Scale };
    }

    private static int ChannelOf(SharpGLTF.Schema2.Material? material)
    {
        for (var i = 0; i < FigureModel.Channels.Count; i++)
        {
            if (material?.Name == FigureModel.Channels[i])
                return i;
        }
        return -1;
    }
}
