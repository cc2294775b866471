/*
 * Builds a complete glTF model in memory and saves it as a GLB file, so that tests need no model
 * from outside. `Write` makes the bones and the skin first, since `AddPart` binds each mesh to
 * that skin, then the parts, then three animations. What glTF has no field for, such as loops,
 * length and events, goes into the extras of an animation through `Animate`.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;

namespace Engine.Tests;

/// <summary>Writes a figure of three bones and a few triangles, in the axes of model files: z forward, x to the figure's left.</summary>
internal static class SmallFigure
{
    public static void Write(string path)
    {
        var model = ModelRoot.CreateModel();
        var scene = model.UseScene("scene");
        var root = scene.CreateNode("root");
        var hips = root.CreateNode("hips");
        hips.LocalTransform = new(null, null, new Vector3(0, 1, 0));
        var hand = hips.CreateNode("hand_r");
        // x points to the figure's left, so a right hand has a negative x. Places are relative to
        // the parent: the hand ends up at (-0.5, 1, 0).
        hand.LocalTransform = new(null, null, new Vector3(-0.5f, 0, 0));
        // The grip is a node below the hand but not among the joints of the skin, so no vertex can
        // be bound to it.
        hand.CreateNode("grip_r").LocalTransform = new(null, null, new Vector3(0, 0, 0.1f));
        var skin = model.CreateSkin("skin");
        // The order here gives the joints their numbers: root 0, hips 1, hand 2. The bytes of
        // `JOINTS_0` in `AddPart` refer to them, so another order would bind the vertices to other
        // bones.
        skin.BindJoints(root, hips, hand);

        var figure = scene.CreateNode("figure");
        var body = figure.CreateNode("body_geometry");
        AddPart(model, skin, body.CreateNode("body"), "body_a", "skin", 1);
        // Finds the slot made one line above instead of creating a second node of that name, so
        // `body_a` and `body_b` share one slot.
        AddPart(model, skin, body.Children("body"), "body_b", "skin", 2);
        AddPart(model, skin, body.CreateNode("cloth"), "cloth_a", "cloth", 1.2f);
        var face = figure.CreateNode("face_geometry").CreateNode("hair");
        AddPart(model, skin, face, "hair_a", "hair", 1.5f);
        AddPart(model, skin, face, "hair_b", "hair", 1.6f);

        var walk = Animate(model, "walk", 1, true, (0.5f, "type|sfx#filenames|step#"));
        // The root itself moves one unit forward in a second, while the hips rise by 0.2 and sink
        // again. The walk thus has a way to travel as well as a pose.
        walk.CreateTranslationChannel(root, new Dictionary<float, Vector3> { [0] = Vector3.Zero, [1] = new(0, 0, 1) }, true);
        walk.CreateTranslationChannel(hips, new Dictionary<float, Vector3> { [0] = new(0, 1, 0), [0.5f] = new(0, 1.2f, 0), [1] = new(0, 1, 0) }, true);
        // The second event lies exactly at the length of 0.5 s, the edge where an event is easily
        // lost.
        var wave = Animate(model, "wave", 0.5f, false, (0.25f, "type|staging#identifier|high#"), (0.5f, "type|staging#identifier|end#"));
        wave.CreateRotationChannel(hand, new Dictionary<float, Quaternion> { [0] = Quaternion.Identity, [0.5f] = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2) }, true);
        var turn = Animate(model, "turn", 1, false);
        // A negative angle about y takes z towards negative x, so the figure turns 90 degrees to
        // its right.
        turn.CreateRotationChannel(root, new Dictionary<float, Quaternion> { [0] = Quaternion.Identity, [1] = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -MathF.PI / 2) }, true);
        model.SaveGLB(path);
    }

    /// <summary>
    /// Takes the first direct child of that name and throws if there is none; it does not look
    /// further down.
    /// </summary>
    private static Node Children(this Node node, string name) => node.VisualChildren.First(child => child.Name == name);

    /// <summary>
    /// With no events given, as for `turn`, the list is still written, as an empty array.
    /// </summary>
    private static Animation Animate(ModelRoot model, string name, float length, bool loops, params (float Time, string Text)[] events)
    {
        var animation = model.CreateAnimation(name);
        var list = new JsonArray([.. events.Select(moment => new JsonObject { ["time"] = moment.Time, ["text"] = moment.Text })]);
        animation.Extras = new JsonObject { ["loop"] = loops, ["length"] = length, ["events"] = list };
        return animation;
    }

    /// <summary>
    /// Hangs one skinned triangle below `slot`, as a node `name` with a child `name_lod0` that
    /// carries the mesh. `height` sets the third corner, so parts can differ in size.
    /// </summary>
    private static void AddPart(ModelRoot model, Skin skin, Node slot, string name, string channel, float height)
    {
        var node = slot.CreateNode(name).CreateNode(name + "_lod0");
        var mesh = model.CreateMesh(name);
        var primitive = mesh.CreatePrimitive();
        Vector3[] places = [new(0, 0, 0), new(0.5f, 0, 0), new(0, height, 0)];
        Add("POSITION", places.SelectMany(p => new[] { p.X, p.Y, p.Z }), DimensionType.VEC3);
        Add("NORMAL", places.SelectMany(_ => new[] { 0f, 0, 1 }), DimensionType.VEC3);
        Add("COLOR_0", places.SelectMany(_ => new[] { 1f, 1, 1, 1 }), DimensionType.VEC4);
        // The whole weight lies on the first of four joints, so each corner follows a single bone.
        Add("WEIGHTS_0", places.SelectMany(_ => new[] { 1f, 0, 0, 0 }), DimensionType.VEC4);
        var joints = model.CreateAccessor();
        // Three corners with four joint numbers of one byte each make twelve bytes, hence the
        // stride of 4.
        joints.SetVertexData(model.UseBufferView(new byte[] { 0, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0 }, 0, null, 4, BufferMode.ARRAY_BUFFER),
            0, 3, new AttributeFormat(DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, false));
        primitive.SetVertexAccessor("JOINTS_0", joints);
        var indices = model.CreateAccessor();
        indices.SetIndexData(model.UseBufferView(new byte[] { 0, 0, 1, 0, 2, 0 }, 0, null, 0, BufferMode.ELEMENT_ARRAY_BUFFER), 0, 3, IndexEncodingType.UNSIGNED_SHORT);
        primitive.SetIndexAccessor(indices);
        // Materials are shared by name: both body parts get the one `skin`. A new one has no base
        // colour channel until it is initialised, while a found one is left as it is.
        var material = model.LogicalMaterials.FirstOrDefault(known => known.Name == channel) ?? model.CreateMaterial(channel);
        if (material.FindChannel("BaseColor") is null)
            material.InitializePBRMetallicRoughness();
        primitive.Material = material;
        node.Mesh = mesh;
        node.Skin = skin;

        // Packs the floats without gaps and works out the stride from the number of corners: nine
        // floats are 36 bytes, or 12 a corner, and twelve floats give 16. `values` must therefore
        // hold the same number of floats for every corner.
        void Add(string attribute, IEnumerable<float> values, DimensionType type)
        {
            var bytes = values.SelectMany(BitConverter.GetBytes).ToArray();
            var accessor = model.CreateAccessor();
            accessor.SetVertexData(model.UseBufferView(bytes, 0, null, bytes.Length / places.Length, BufferMode.ARRAY_BUFFER), 0, places.Length, new AttributeFormat(type, EncodingType.FLOAT, false));
            primitive.SetVertexAccessor(attribute, accessor);
        }
    }
}
