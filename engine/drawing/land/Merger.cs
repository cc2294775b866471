using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Where the triangles of one thing stand in the merged pieces.</summary>
internal readonly record struct MergedRange(int Piece, int First, int Count);

/// <summary>Triangles of one merged piece, ready for the GPU.</summary>
internal sealed record MergedPiece(LitVertex[] Vertices, ushort[] Indices, int Seen, Bounds Bounds);

/// <summary>
/// Collects lit vertices and cuts them into pieces. The park's camera never turns, so
/// triangles that look away from every place where it can be come last: only the sun needs them.
/// </summary>
internal sealed class Merger
{
    // Larger arrays would lie on the heap of large objects, which is seldom swept. A single mesh may have more.
    private const int PieceSize = 4096;

    private static readonly Vector3[] TowardsCamera =
        [.. from up in new[] { 20f, 45, 68 } from side in new[] { -30f, 0, 30 } select Direction(up, side)];

    private readonly List<LitVertex> _vertices = [];
    private readonly List<ushort> _seen = [];
    private readonly List<ushort> _unseen = [];
    private readonly List<(object Owner, bool IsSeen, int First, int Count)> _open = [];
    private Bounds _bounds = Bounds.Empty;

    public List<MergedPiece> Pieces { get; } = [];

    public Dictionary<object, List<MergedRange>> Ranges { get; } = new(ReferenceEqualityComparer.Instance);

    /// <param name="triangles">Vertices go around as the GPU wants it.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Add(ReadOnlySpan<LitVertex> lit, ReadOnlySpan<ushort> triangles, object? owner = null)
    {
        if (_vertices.Count + lit.Length > PieceSize)
            Flush();
        var (first, seen, unseen) = (_vertices.Count, _seen.Count, _unseen.Count);
        foreach (ref readonly var vertex in lit)
            _bounds = _bounds.With(vertex.Position);
        _vertices.AddRange(lit);
        for (var i = 0; i < triangles.Length; i += 3)
        {
            Vector3 a = lit[triangles[i]].Position, b = lit[triangles[i + 1]].Position, c = lit[triangles[i + 2]].Position;
            var list = CanBeSeen(Vector3.Cross(c - a, b - a)) ? _seen : _unseen;
            for (var k = 0; k < 3; k++)
                list.Add((ushort)(first + triangles[i + k]));
        }
        if (owner is null)
            return;
        if (_seen.Count > seen)
            _open.Add((owner, true, seen, _seen.Count - seen));
        if (_unseen.Count > unseen)
            _open.Add((owner, false, unseen, _unseen.Count - unseen));
    }

    public void Flush()
    {
        if (_vertices.Count == 0)
            return;
        foreach (var (owner, isSeen, first, count) in _open)
        {
            if (!Ranges.TryGetValue(owner, out var ranges))
                Ranges[owner] = ranges = [];
            ranges.Add(new MergedRange(Pieces.Count, isSeen ? first : first + _seen.Count, count));
        }
        Pieces.Add(new MergedPiece(CollectionsMarshal.AsSpan(_vertices).ToArray(), [.. _seen, .. _unseen], _seen.Count, _bounds));
        _bounds = Bounds.Empty;
        _vertices.Clear();
        _seen.Clear();
        _unseen.Clear();
        _open.Clear();
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static bool CanBeSeen(Vector3 normal)
    {
        foreach (var direction in TowardsCamera)
        {
            if (Vector3.Dot(normal, direction) > 0)
                return true;
        }
        return false;
    }

    private static Vector3 Direction(float up, float side)
    {
        var (y, flat) = MathF.SinCos(up * Angles.ToRadians);
        var (x, z) = MathF.SinCos(side * Angles.ToRadians);
        return new Vector3(x * flat, y, -z * flat);
    }
}
