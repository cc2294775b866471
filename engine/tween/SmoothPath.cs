/*
 * Lays a curve through the given points and finds places on it by distance, not by curve
 * parameter. The constructor does the costly work once: Bend samples each stretch between
 * neighbours, and the samples become a line with the running length up to each. At only searches
 * those lengths and blends two samples.
 */
using System.Numerics;

namespace Engine;

/// <summary>A smooth curve through all of its points, walked at an even pace.</summary>
public sealed class SmoothPath
{
    private const int StepsPerPart = 16;

    private readonly Vector3[] _line;
    private readonly float[] _lengths;

    public SmoothPath(IReadOnlyList<Vector3> points)
    {
        if (points.Count == 0)
            throw new ArgumentException("A path has one point at least.", nameof(points));
        // Each part adds its end but not its start, which is already there; three points give 33
        // samples.
        var line = new List<Vector3> { points[0] };
        for (var part = 0; part + 1 < points.Count; part++)
        {
            for (var step = 1; step <= StepsPerPart; step++)
                line.Add(Bend(points, part, step / (float)StepsPerPart));
        }
        _line = [.. line];
        _lengths = new float[_line.Length];
        for (var i = 1; i < _line.Length; i++)
            _lengths[i] = _lengths[i - 1] + Vector3.Distance(_line[i - 1], _line[i]);
    }

    public float Length => _lengths[^1];

    /// <summary>The point after that share of the way.</summary>
    public Vector3 At(float share)
    {
        var way = Math.Clamp(share, 0, 1) * Length;
        // A miss gives the complement of the first larger entry. With lengths 0, 1, 3 and way 2,
        // next becomes 2 and the blend is (2 - 1) / 2 = 0.5.
        var next = Array.BinarySearch(_lengths, way);
        if (next < 0)
            next = ~next;
        if (next <= 0 || next >= _line.Length)
            return _line[Math.Clamp(next, 0, _line.Length - 1)];
        var part = _lengths[next] - _lengths[next - 1];
        // Repeated points make parts of no length; the 1 avoids dividing zero by zero.
        return Vector3.Lerp(_line[next - 1], _line[next], part > 0 ? (way - _lengths[next - 1]) / part : 1);
    }

    private static Vector3 Bend(IReadOnlyList<Vector3> points, int part, float t)
    {
        var (from, to) = (points[part], points[part + 1]);
        // An end point has no outer neighbour, so one is mirrored across it. With two points both
        // slopes become to - from and the path is straight.
        var before = part > 0 ? points[part - 1] : (2 * from) - to;
        var after = part + 2 < points.Count ? points[part + 2] : (2 * to) - from;
        var (leaving, arriving) = ((to - before) / 2, (after - from) / 2);
        float t2 = t * t, t3 = t2 * t;
        return (((2 * t3) - (3 * t2) + 1) * from) + ((t3 - (2 * t2) + t) * leaving) + (((3 * t2) - (2 * t3)) * to) + ((t3 - t2) * arriving);
    }
}
