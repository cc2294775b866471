/*
 * Keeps a curve of changing width and tells how far a place is from its edge. The constructor, in
 * which Parse ends too, has Smooth bend a line through the given points, then puts a box around
 * the whole and a circle around each stretch between two given points. Distance uses both to pass
 * over what is too far off before it measures single pieces.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A river, a path or a range of hills: a soft line through points of the map, each with its own half width.</summary>
public sealed class Ribbon
{
    // Straight pieces from one given point to the next.
    private const int Pieces = 6;

    /// <summary>
    /// Neighbouring pieces share an entry: 3 given points make 2 * 6 + 1 = 13 entries and 2
    /// stretches.
    /// </summary>
    private readonly (Vector2 At, float Half)[] _line;
    private readonly (Vector2 Middle, float Radius)[] _stretches;
    private readonly Vector2 _low;
    private readonly Vector2 _high;

    public Ribbon(params Vector3[] points)
    {
        // A lone point is doubled, which gives pieces of no length and so a disc. At least one
        // point is needed, as Smooth reads the last.
        _line = Smooth(points.Length == 1 ? [points[0], points[0]] : points);
        _low = _line.Select(p => p.At - new Vector2(p.Half)).Aggregate(Vector2.Min);
        _high = _line.Select(p => p.At + new Vector2(p.Half)).Aggregate(Vector2.Max);
        _stretches = new (Vector2, float)[_line.Length / Pieces];
        for (var i = 0; i < _stretches.Length; i++)
        {
            var middle = _line[(i * Pieces) + (Pieces / 2)].At;
            // Takes 7 entries, both ends included, with their half widths, so the circle holds the
            // whole stretch. Only therefore may Distance skip it.
            _stretches[i] = (middle, _line.Skip(i * Pieces).Take(Pieces + 1).Max(p => Vector2.Distance(p.At, middle) + p.Half));
        }
    }

    /// <summary>Reads "x y half, x y half".</summary>
    public static Ribbon Parse(string text)
    {
        var points = text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(point =>
        {
            var parts = point.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
            return parts.Length == 3 ? new Vector3(parts[0], parts[1], parts[2]) : throw new FormatException($"\"{point}\" should be x, y and half the width.");
        });
        return new Ribbon([.. points]);
    }

    /// <summary>Negative inside, positive outside, in units; never more than the limit.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Distance(Vector2 at, float limit = 8)
    {
        var away = Vector2.Max(_low - at, at - _high);
        if (MathF.Max(away.X, away.Y) > limit)
            return limit;
        var best = limit;
        for (var stretch = 0; stretch < _stretches.Length; stretch++)
        {
            if (Vector2.Distance(at, _stretches[stretch].Middle) - _stretches[stretch].Radius > best)
                continue;
            for (var i = stretch * Pieces; i < (stretch + 1) * Pieces; i++)
            {
                var (a, b) = (_line[i], _line[i + 1]);
                var along = b.At - a.At;
                // The least divisor keeps pieces of no length from dividing zero by zero. From (0,
                // 0) with half 1 to (4, 0) with half 2, the place (2, 3) gets t = 8 / 16 = 0.5 and
                // the distance 3 - 1.5 = 1.5.
                var t = Math.Clamp(Vector2.Dot(at - a.At, along) / MathF.Max(1e-6f, along.LengthSquared()), 0, 1);
                best = MathF.Min(best, Vector2.Distance(at, a.At + (along * t)) - (a.Half + ((b.Half - a.Half) * t)));
            }
        }
        return best;
    }

    private static (Vector2, float)[] Smooth(Vector3[] points)
    {
        var line = new List<(Vector2, float)>();
        Vector3 P(int i) => points[Math.Clamp(i, 0, points.Length - 1)];
        for (var i = 0; i + 1 < points.Length; i++)
        {
            for (var k = 0; k < Pieces; k++)
            {
                var t = k / (float)Pieces;
                Vector3 a = P(i - 1), b = P(i), c = P(i + 1), d = P(i + 2);
                // A Catmull-Rom curve, with the half width smoothed as Z. At t = 0 it is exactly
                // b; t ends at 5/6, so c comes from the next round, or after the loop.
                var p = 0.5f * ((2 * b) + ((c - a) * t) + (((2 * a) - (5 * b) + (4 * c) - d) * t * t) + (((3 * b) - a - (3 * c) + d) * t * t * t));
                line.Add((new Vector2(p.X, p.Y), p.Z));
            }
        }
        var end = points[^1];
        line.Add((new Vector2(end.X, end.Y), end.Z));
        return [.. line];
    }
}
