/*
 * Collects quads in painting order, in arrays that are reused after Clear and grow when full. Each
 * quad has four vertices and one stamp, and a new run starts wherever the texture changes, so that
 * a painter can draw a run in one call. Add returns the vertices for the caller to fill; CopyTo
 * and AreSame let a later frame be compared with this one.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The interface of one frame as quads, in the order in which they are painted.</summary>
internal sealed class QuadList
{
    /// <summary>As many as indices of 16 bits can reach.</summary>
    public const int Most = 16383;

    private readonly List<Run> _runs = [];
    private UiVertex[] _vertices = new UiVertex[1024 * 4];
    private int[] _stamps = new int[1024];

    public int Count { get; private set; }

    public ReadOnlySpan<UiVertex> Vertices => _vertices.AsSpan(0, Count * 4);

    /// <summary>For each quad what its texture showed.</summary>
    public ReadOnlySpan<int> Stamps => _stamps.AsSpan(0, Count);

    /// <summary>Neighbours that share a texture.</summary>
    public IReadOnlyList<Run> Runs => _runs;

    public void Clear()
    {
        Count = 0;
        _runs.Clear();
    }

    /// <summary>
    /// The vertices may hold values from an earlier use, so the caller must set all four, and do so
    /// before the next Add, which may move the list to larger arrays.
    /// </summary>
    public Span<UiVertex> Add(Texture texture)
    {
        // A full list hands out vertices that belong to nothing: the caller can write as usual,
        // but the quad is not painted.
        if (Count == Most)
            return new UiVertex[4];
        if (Count == _stamps.Length)
        {
            Array.Resize(ref _vertices, _vertices.Length * 2);
            Array.Resize(ref _stamps, _stamps.Length * 2);
        }
        if (_runs.Count == 0 || _runs[^1].Texture != texture)
            _runs.Add(new Run(texture, Count));
        _stamps[Count] = texture.Stamp;
        return _vertices.AsSpan(Count++ * 4, 4);
    }

    public int EndOf(int run) => run + 1 < _runs.Count ? _runs[run + 1].First : Count;

    /// <summary>
    /// Runs are not copied, so the other list serves for comparison, not for painting.
    /// </summary>
    public void CopyTo(QuadList other)
    {
        if (other._stamps.Length < Count)
            (other._vertices, other._stamps) = (new UiVertex[_vertices.Length], new int[_stamps.Length]);
        Vertices.CopyTo(other._vertices);
        Stamps.CopyTo(other._stamps);
        other.Count = Count;
    }

    public PixelBox BoundsOf(int quad)
    {
        var box = PixelBox.Nothing;
        for (var i = 0; i < 4; i++)
            box = box.With(new System.Numerics.Vector2(_vertices[(quad * 4) + i].X, _vertices[(quad * 4) + i].Y));
        return box;
    }

    /// <summary>True if both quads paint the same pixels.</summary>
    public static bool AreSame(QuadList a, int quadA, QuadList b, int quadB) =>
        a._stamps[quadA] == b._stamps[quadB] &&
        MemoryMarshal.AsBytes(a._vertices.AsSpan(quadA * 4, 4)).SequenceEqual(MemoryMarshal.AsBytes(b._vertices.AsSpan(quadB * 4, 4)));

    public readonly record struct Run(Texture Texture, int First);
}
