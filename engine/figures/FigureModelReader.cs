/*
 * Gets figure models from .glb files through ModelFile, and can build a simple figure in code that
 * needs no file. That one is a stack of rings joined by triangles, with a single bone, a single
 * part and no clips.
 */
using System.Numerics;

namespace Engine;

internal sealed class FigureModelReader : IAssetReader<FigureModel>
{
    public IReadOnlyList<string> Endings { get; } = [".glb"];

    public FigureModel Read(AssetFile file, World world) => ModelFile.ReadFigure(file);

    /// <summary>A pink peg with a head, which nobody takes for a villager.</summary>
    public FigureModel StandIn(string path, World world)
    {
        var vertices = new List<FigureVertex>();
        var indices = new List<ushort>();
        // Radius over height.
        (float Height, float Radius)[] outline = [(0, 0.3f), (0.9f, 0.22f), (1.05f, 0.08f), (1.15f, 0.24f), (1.4f, 0.3f), (1.65f, 0.2f), (1.7f, 0)];
        const int sides = 8;
        foreach (var (height, radius) in outline)
        {
            for (var side = 0; side < sides; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
                // The bone fields stay 0, so each vertex hangs wholly on bone 0, the only one
                // there is. Channel 0 likewise takes the first colour of the material.
                vertices.Add(new FigureVertex
                {
                    Position = new Vector3(sin * radius, height, cos * radius),
                    NormalX = (sbyte)(sin * 120),
                    NormalY = 40,
                    NormalZ = (sbyte)(cos * 120),
                    Red = 255,
                    Green = 110,
                    Blue = 170
                });
            }
        }
        // Each ring is joined to the one above it, so seven rings make six bands and the last ring
        // starts none.
        for (var ring = 0; ring + 1 < outline.Length; ring++)
        {
            for (var side = 0; side < sides; side++)
            {
                // The remainder closes the ring: in ring 1, side 7 has a = 15 and b = 8, the first
                // vertex of the same ring. Adding 8 to either gives the vertex straight above.
                int a = (ring * sides) + side, b = (ring * sides) + ((side + 1) % sides);
                indices.AddRange([(ushort)a, (ushort)(a + sides), (ushort)b, (ushort)b, (ushort)(a + sides), (ushort)(b + sides)]);
            }
        }
        return new FigureModel
        {
            Name = path,
            Bones = ["root"],
            Parents = [-1],
            Rest = [new Joint { Turn = Quaternion.Identity, Size = Vector3.One }],
            Unbind = [Matrix4x4.Identity],
            Parts = [new FigurePart("all_geometry", "all", "all", [new FigureSurface([.. vertices], [.. indices])])],
            Anchors = [],
            Clips = new Dictionary<string, Clip>(),
            Material = new Material { Name = path },
        };
    }
}
