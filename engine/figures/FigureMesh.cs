namespace Engine;

/// <summary>Chosen parts of a model, merged to one mesh for each level of detail. A level reaches the GPU when it is first drawn.</summary>
internal sealed class FigureMesh(FigureModel model, string[] names) : IDisposable
{
    private readonly FigurePart[] _parts = [.. names.Select(model.Part).OfType<FigurePart>()];
    private readonly Dictionary<int, Geometry> _levels = [];

    /// <summary>The frame in which it was last drawn.</summary>
    public long LastUse { get; set; }

    public Geometry? Level(int level)
    {
        if (_parts.Length == 0)
            return null;
        level = Math.Min(level, _parts.Max(part => part.Levels.Length) - 1);
        if (!_levels.TryGetValue(level, out var geometry))
            _levels[level] = geometry = Merge(level);
        return geometry;
    }

    public void Dispose()
    {
        foreach (var geometry in _levels.Values)
            geometry.Dispose();
        _levels.Clear();
    }

    private Geometry Merge(int level)
    {
        var vertices = new List<FigureVertex>();
        var indices = new List<ushort>();
        foreach (var part in _parts)
        {
            // Small things have fewer levels and aren't seen from far away.
            if (level >= part.Levels.Length && part.Levels.Length > 1)
                continue;
            var surface = part.Levels[Math.Min(level, part.Levels.Length - 1)];
            if (vertices.Count + surface.Vertices.Length > Geometry.MostVertices)
                break;
            var first = vertices.Count;
            vertices.AddRange(surface.Vertices);
            foreach (var index in surface.Indices)
                indices.Add((ushort)(first + index));
        }
        return Geometry.Of(vertices.ToArray(), indices.ToArray());
    }
}
