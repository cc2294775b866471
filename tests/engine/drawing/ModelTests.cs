/*
 * Checks how a glTF file becomes a Model and how its parts and anchors are handed to scene
 * objects. Cart builds a small file in memory, and the tests read it through the asset reader and
 * compare places with those written there. Reading turns the sign of x, so a node at x 5 is
 * expected at -5. A ModelView shows the parts that no ModelPart has taken over, and the tests
 * follow this through the bounds of both.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;

namespace Engine.Tests;

public sealed class ModelTests : IDisposable
{
    private readonly TestWorld _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Files_come_out_unmirrored_with_parts_and_anchors()
    {
        // Cart is passed as a function, not as bytes, so the file is built when the asset is read.
        var model = _test.World.Assets.Read<Model>(new AssetFile("cart.glb", "cart.glb", Cart));
        var body = model.Parts.Single(part => part.Name == "body");
        var wheel = model.Parts.Single(part => part.Name == "wheel");
        Assert.Equal("painted", body.Material);
        Assert.Equal("cloth", wheel.Material);

        // The file's corner to the left of a figure that looks along z, and still on its left.
        Assert.Equal(new Vector3(-1, 0, 0), body.Mesh.Vertices[1]);
        // The wheel was written at (5, 1, 2) and the smoke at (3, 4, 0); only x changes its sign.
        Assert.Equal(new Vector3(-5, 1, 2), wheel.Place.Translation);
        Assert.Equal(new Vector3(-3, 4, 0), model.Anchors["smoke"].Translation);

        // Triangles still face the way that the file's normals do.
        var (a, b, c) = (body.Mesh.Triangles[0], body.Mesh.Triangles[1], body.Mesh.Triangles[2]);
        // Turning one axis also turns the winding of a triangle. Unless the reader swaps corners
        // to make up for it, this cross product points against the normal.
        var facing = Vector3.Cross(body.Mesh.Vertices[b] - body.Mesh.Vertices[a], body.Mesh.Vertices[c] - body.Mesh.Vertices[a]);
        Assert.True(Vector3.Dot(facing, body.Mesh.Normals[a]) > 0);
    }

    [Fact]
    public void Parts_and_anchors_become_objects_where_somebody_asks()
    {
        var view = new SceneObject("cart") { Position = new Vector3(10, 0, 0) }.Add<ModelView>();
        view.Model = _test.World.Assets.Read<Model>(new AssetFile("cart.glb", "cart.glb", Cart));
        // The wheel stands at -5 and its triangle reaches 1 further, so the least x is 10 - 5 - 1
        // = 4.
        Assert.Equal(4, view.Bounds.Min.X, 3);

        // No part is named here: the name of the object is enough to find the wheel.
        var wheel = new SceneObject("wheel", view.Object).Add<Engine.ModelPart>();
        var smoke = new SceneObject("steam", view.Object);
        // The object's name matches no anchor. It is switched off so that Anchor is set before the
        // component wakes up and looks for its place.
        smoke.SetActive(false);
        smoke.Add<ModelAnchor>().Anchor = "smoke";
        smoke.SetActive(true);
        Assert.Equal(new Vector3(5, 1, 2), wheel.Object.Position);
        Assert.Equal(new Vector3(7, 4, 0), smoke.Position);
        // With the wheel taken out, only the body is left in the view, and 10 - 1 = 9.
        Assert.Equal(9, view.Bounds.Min.X, 3);
        wheel.Object.Position += Vector3.UnitY;
        // The wheel's triangle begins at its own origin, so its lowest y is 1 from the file plus
        // the 1 just added.
        Assert.Equal(2, wheel.Bounds.Min.Y, 3);

        // Another model: the part goes where it stands there, or shows nothing.
        view.Model = _test.World.Assets.Load<Model>("Huts/none");
        Assert.True(wheel.LocalBounds.IsEmpty);
        view.Model = _test.World.Assets.Read<Model>(new AssetFile("cart.glb", "cart.glb", Cart));
        // The place is taken from the model again, which drops the step upwards made above.
        Assert.Equal(new Vector3(5, 1, 2), wheel.Object.Position);

        // An object outside the view can claim a part through Of; switching it on moves it below
        // the view's object. The left sides of the assignment run in order, so Get finds what Add
        // has just made.
        var aside = new SceneObject("aside");
        aside.SetActive(false);
        (aside.Add<Engine.ModelPart>().Part, aside.Get<Engine.ModelPart>()!.Of) = ("body", view);
        aside.SetActive(true);
        Assert.Same(view.Object, aside.Parent);
        // Body and wheel are now both taken, so nothing is left for the view to show.
        Assert.True(view.LocalBounds.IsEmpty);
    }

    [Fact]
    public void A_missing_model_is_a_box_that_is_reported_once()
    {
        var first = _test.World.Assets.Load<Model>("Huts/none")!;
        Assert.Same(first, _test.World.Assets.Load<Model>("Huts/none"));
        Assert.Single(_test.Lines);
        Assert.Equal(Vector3.One, first.Bounds.Size);
        var mesh = first.Parts[0].Mesh;
        // In a box around its centre, a normal that points outwards has a positive product with
        // the way from the centre to its corner.
        for (var i = 0; i < mesh.Vertices.Length; i++)
            Assert.True(Vector3.Dot(mesh.Normals[i], mesh.Vertices[i] - first.Bounds.Center) > 0);
    }

    /// <summary>A body with a triangle, a wheel aside and a place for smoke.</summary>
    private static byte[] Cart()
    {
        var root = ModelRoot.CreateModel();
        var scene = root.UseScene("cart");
        Add(scene.CreateNode("body"), "painted");
        var wheel = scene.CreateNode("wheel");
        wheel.LocalTransform = Matrix4x4.CreateTranslation(5, 1, 2);
        Add(wheel, "cloth");
        // A node without a mesh comes out as an anchor, not as a part.
        scene.CreateNode("smoke").LocalTransform = Matrix4x4.CreateTranslation(3, 4, 0);
        return root.WriteGLB().ToArray();

        Accessor Points(Vector3[] points)
        {
            var accessor = root.CreateAccessor();
            // The points go in as raw floats, 12 bytes each. A stride of 0 means that they lie
            // close together, which must agree with VEC3 below.
            var view = root.UseBufferView(MemoryMarshal.AsBytes(points.AsSpan()).ToArray(), 0, null, 0, BufferMode.ARRAY_BUFFER);
            accessor.SetVertexData(view, 0, points.Length, new AttributeFormat(DimensionType.VEC3));
            return accessor;
        }

        void Add(Node node, string material)
        {
            node.Mesh = root.CreateMesh(node.Name);
            var primitive = node.Mesh.CreatePrimitive();
            primitive.Material = root.CreateMaterial(material);
            // No indices are written, so by the glTF rules each three points in order are a
            // triangle. The normals along z agree with this winding.
            primitive.SetVertexAccessor("POSITION", Points([Vector3.Zero, Vector3.UnitX, Vector3.UnitY]));
            primitive.SetVertexAccessor("NORMAL", Points([Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ]));
        }
    }
}
