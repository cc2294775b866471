using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A river, a path or a range of hills: a soft line through points of the map, each with its own half width.</summary>
public sealed class Ribbon
{
    private readonly (Vector2 At, float Half)[] _line;
    private readonly Vector2 _low;
    private readonly Vector2 _high;

    public Ribbon(params Vector3[] points)
    {
        _line = Smooth(points);
        _low = new Vector2(points.Min(p => p.X - p.Z), points.Min(p => p.Y - p.Z));
        _high = new Vector2(points.Max(p => p.X + p.Z), points.Max(p => p.Y + p.Z));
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

    /// <summary>Negative inside, positive outside, in units. Farther away than the limit it may be less than the truth.</summary>
    public float Distance(Vector2 at, float limit = 8)
    {
        var away = Vector2.Max(_low - at, at - _high);
        var outside = MathF.Max(away.X, away.Y);
        if (outside > limit)
            return outside;
        var best = float.MaxValue;
        if (_line.Length == 1)
            return Vector2.Distance(at, _line[0].At) - _line[0].Half;
        for (var i = 0; i + 1 < _line.Length; i++)
        {
            var (a, b) = (_line[i], _line[i + 1]);
            var along = b.At - a.At;
            var t = Math.Clamp(Vector2.Dot(at - a.At, along) / MathF.Max(1e-6f, along.LengthSquared()), 0, 1);
            best = MathF.Min(best, Vector2.Distance(at, a.At + (along * t)) - (a.Half + ((b.Half - a.Half) * t)));
        }
        return best;
    }

    private static (Vector2, float)[] Smooth(Vector3[] points)
    {
        var line = new List<(Vector2, float)>();
        Vector3 P(int i) => points[Math.Clamp(i, 0, points.Length - 1)];
        for (var i = 0; i + 1 < points.Length; i++)
        {
            for (var k = 0; k < 6; k++)
            {
                var t = k / 6f;
                Vector3 a = P(i - 1), b = P(i), c = P(i + 1), d = P(i + 2);
                var p = 0.5f * ((2 * b) + ((c - a) * t) + (((2 * a) - (5 * b) + (4 * c) - d) * t * t) + (((3 * b) - a - (3 * c) + d) * t * t * t));
                line.Add((new Vector2(p.X, p.Y), p.Z));
            }
        }
        var end = points[^1];
        line.Add((new Vector2(end.X, end.Y), end.Z));
        return [.. line];
    }
}
