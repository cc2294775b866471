using System.Numerics;

namespace Tuppets.Content.Figures;

public readonly record struct ClayVertex(Vector3 Position, Vector3 Normal, Vector3 Colour, byte First, byte Second, byte Share);

/// <summary>The finished triangles of one part at one level of detail, sorted by colour channel.</summary>
public sealed class PartMesh
{
    public Dictionary<Channel, (List<ClayVertex> Vertices, List<int> Indices)> Layers { get; } = [];
    private readonly Dictionary<(Channel, long, long, long), int> _known = [];

    public int TriangleCount => Layers.Values.Sum(l => l.Indices.Count) / 3;
    /// <summary>A speck inside the body, so that a part which shows nothing can be chosen like any other.</summary>
    public static PartMesh Nothing(Rig rig)
    {
        var mesh = new PartMesh();
        mesh.Add(Channel.Fixed, new ClayVertex(rig.Place(1), Vector3.UnitY, Vector3.One, 1, 1, 0));
        mesh.Layers[Channel.Fixed].Indices.AddRange([0, 0, 0]);
        return mesh;
    }

    public int Add(Channel channel, ClayVertex c)
    {
        if (!Layers.TryGetValue(channel, out var layer))
            Layers[channel] = layer = ([], []);
        static long Pack(Vector3 v, float scale) => ((long)MathF.Round(v.X * scale) & 0xFFFFF) | ((long)MathF.Round(v.Y * scale) & 0xFFFFF) << 20 | ((long)MathF.Round(v.Z * scale) & 0xFFFFF) << 40;
        var key = (channel, Pack(c.Position, 5000), Pack(c.Normal, 40), Pack(c.Colour, 60) ^ (long)c.First << 8 ^ (long)c.Second << 16);
        if (_known.TryGetValue(key, out var i))
            return i;
        _known[key] = i = layer.Vertices.Count;
        layer.Vertices.Add(c);
        return i;
    }
}
