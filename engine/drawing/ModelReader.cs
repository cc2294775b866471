/*
 * Turns the bytes of a glTF binary into a Model, node by node. A node with a mesh yields one piece
 * for each group of primitives that NameOf gives the same name, and their vertices are joined into
 * one mesh. Positions, normals and matrices all go through Axes.FromFile, so that they agree. Sway
 * and glow travel in the picture coordinates of pieces without a picture. StandIn builds a box in
 * code instead.
 */
using System.IO;
using System.Numerics;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Engine;

/// <summary>
/// Reads glTF binaries. Nodes with a mesh are parts, the others anchors. Materials whose names begin with leaf, grass or
/// glow move in the wind, grass-tall the most, or shine by themselves; all other names are kept, so that the game can recolour them.
/// </summary>
internal sealed class ModelReader : IAssetReader<Model>
{
    private static readonly string[] Finishes = ["painted", "leaf", "grass", "glow"];

    public IReadOnlyList<string> Endings { get; } = [".glb"];

    public Model Read(AssetFile file, World world)
    {
        using var stream = new MemoryStream(file.Bytes);
        var root = ModelRoot.ReadGLB(stream, new ReadSettings { Validation = ValidationMode.Skip });
        var parts = new List<ModelPiece>();
        var anchors = new Dictionary<string, Matrix4x4>();
        foreach (var node in root.LogicalNodes)
        {
            var place = Axes.FromFile(node.WorldMatrix);
            // Of several anchors with one name the first is kept. A nameless node counts as "".
            if (node.Mesh is null)
                anchors.TryAdd(node.Name ?? "", place);
            else
                parts.AddRange(ReadPart(node, place));
        }
        return new Model(parts, anchors);
    }

    /// <summary>A box with pink and dark sides, as tall as a child.</summary>
    public Model StandIn(string path, World world)
    {
        var mesh = new Mesh { Name = path };
        var (vertices, colours, triangles) = (new List<Vector3>(), new List<Color>(), new List<int>());
        for (var side = 0; side < 6; side++)
        {
            // Sides 0 and 1 look along x, 2 and 3 along y, 4 and 5 along z; even ones to plus, odd
            // ones to minus. Side 3 gives (0, -1, 0).
            var out0 = new Vector3(side / 2 == 0 ? 1 : 0, side / 2 == 1 ? 1 : 0, side / 2 == 2 ? 1 : 0) * (side % 2 == 0 ? 1 : -1);
            var along = new Vector3(MathF.Abs(out0.Y), MathF.Abs(out0.Z), MathF.Abs(out0.X));
            // Taken from the outward direction, this flips with it, so the corners run the same
            // way round on opposite sides and the normals point outwards.
            var across = Vector3.Cross(out0, along);
            foreach (var corner in new[] { -along - across, along - across, along + across, -along + across })
            {
                // Halving gives a box from -0.5 to 0.5; the lift stands it on the ground, from y =
                // 0 to 1.
                vertices.Add(((out0 + corner) / 2) + new Vector3(0, 0.5f, 0));
                colours.Add(side % 2 == 0 ? new Color(240, 127, 155) : new Color(53, 35, 31));
            }
            triangles.AddRange(new[] { 0, 1, 2, 0, 2, 3 }.Select(i => (side * 4) + i));
        }
        (mesh.Vertices, mesh.Colours, mesh.Triangles) = ([.. vertices], [.. colours], [.. triangles]);
        mesh.RecalculateNormals();
        return new Model([new ModelPiece("missing", "painted", mesh, Matrix4x4.Identity, null)], new Dictionary<string, Matrix4x4>());
    }

    private static IEnumerable<ModelPiece> ReadPart(Node node, Matrix4x4 place)
    {
        // Lines, points, strips and fans are left out. A node with two material names gives two
        // pieces that share the node's name and place.
        foreach (var group in node.Mesh.Primitives.Where(p => p.DrawPrimitiveType == PrimitiveType.TRIANGLES).GroupBy(NameOf))
        {
            var mesh = new Mesh { Name = node.Name ?? "" };
            var (vertices, normals, uvs, colours, triangles) = (new List<Vector3>(), new List<Vector3>(), new List<Vector2>(), new List<Color>(), new List<int>());
            Texture? picture = null;
            foreach (var primitive in group)
            {
                picture ??= PictureOf(primitive.Material);
                // Indices count from zero in each primitive, so they are shifted by the vertices
                // already joined: after 100 vertices, index 2 becomes 102.
                var first = vertices.Count;
                var places = primitive.GetVertexAccessor("POSITION").AsVector3Array();
                vertices.AddRange(places.Select(Axes.FromFile));
                normals.AddRange(primitive.GetVertexAccessor("NORMAL")?.AsVector3Array().Select(Axes.FromFile) ?? Enumerable.Repeat(Vector3.UnitY, places.Count));
                // With a picture these are its coordinates with v turned over, 0.25 to 0.75, or
                // zeros if the file has none; without one they hold sway and glow.
                uvs.AddRange(picture is null ? Traits(primitive, places) : primitive.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array()
                    .Select(uv => new Vector2(uv.X, 1 - uv.Y)) ?? new Vector2[places.Count]);
                colours.AddRange(Colours(primitive, places.Count));
                // The mirrored x turns each triangle around.
                foreach (var (a, b, c) in primitive.GetTriangleIndices())
                    triangles.AddRange([first + a, first + c, first + b]);
            }
            (mesh.Vertices, mesh.Normals, mesh.Uvs, mesh.Colours, mesh.Triangles) = ([.. vertices], [.. normals], [.. uvs], [.. colours], [.. triangles]);
            yield return new ModelPiece(node.Name ?? "", group.Key, mesh, place, picture);
        }
    }

    /// <summary>Pieces that differ only in how they take the light are drawn as one.</summary>
    private static string NameOf(MeshPrimitive primitive)
    {
        var name = primitive.Material?.Name ?? "";
        // A finish without a picture may merge into "painted" because Traits still reads each
        // primitive's own material name. With a picture, the name stays.
        return name.Length == 0 || (Finishes.Any(finish => name.StartsWith(finish, StringComparison.Ordinal)) && PictureOf(primitive.Material) is null) ? "painted" : name;
    }

    private static IEnumerable<Vector2> Traits(MeshPrimitive primitive, IEnumerable<Vector3> places)
    {
        var name = primitive.Material?.Name ?? "";
        // The longer name is tested first, since "grass-tall" also begins with "grass".
        var sway = name.StartsWith("grass-tall", StringComparison.Ordinal) ? 4 : name.StartsWith("leaf", StringComparison.Ordinal) || name.StartsWith("grass", StringComparison.Ordinal) ? 1 : 0;
        var glows = name.StartsWith("glow", StringComparison.Ordinal) ? 1 : 0;
        // Sway grows with height in the part's own space: tall grass at 0.5 gets 2, a leaf there
        // 0.5. The lower limit keeps it above zero at the foot, as Light.Shine tells leaves from
        // solid surfaces by that.
        return places.Select(place => new Vector2(sway * MathF.Max(0.01f, place.Y), glows));
    }

    private static IEnumerable<Color> Colours(MeshPrimitive primitive, int count)
    {
        var own = primitive.Material?.FindChannel("BaseColor")?.Color ?? Vector4.One;
        var painted = primitive.GetVertexAccessor("COLOR_0")?.AsColorArray();
        for (var i = 0; i < count; i++)
        {
            var light = (painted?[i] ?? Vector4.One) * own;
            // Light.Shine squares the colours again, so the root is stored: 0.25 becomes 0.5.
            // Alpha is no colour and stays as it is.
            yield return Color.Of(MathF.Sqrt(light.X), MathF.Sqrt(light.Y), MathF.Sqrt(light.Z), light.W);
        }
    }

    private static Texture? PictureOf(SharpGLTF.Schema2.Material? material)
    {
        var content = material?.FindChannel("BaseColor")?.Texture?.PrimaryImage?.Content;
        return content is { IsEmpty: false } image ? Texture.FromFile(image.Content.ToArray()) : null;
    }
}
