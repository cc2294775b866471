using System.Numerics;

namespace Engine;

/// <summary>
/// Cuts flat ground along the line where a field changes its sign. Gives the triangles of the positive side, few and
/// large away from the line, and the pieces of the border, each with the ground on its left.
/// </summary>
internal sealed class Contour
{
    private readonly Func<float, float, float> _field;
    private readonly float _fine;
    private readonly int _parts;
    private readonly Dictionary<(int, int), float> _known = [];
    private readonly Dictionary<(int, int), bool> _cut = [];

    /// <param name="fine">The size of the cells along the line.</param>
    /// <param name="parts">How many of them make one side of a plain block.</param>
    public Contour(Func<float, float, float> field, Vector2 low, Vector2 high, float fine, int parts, Func<float, float, bool>? hidden = null)
    {
        _field = field;
        _fine = fine;
        _parts = parts;
        var block = fine * parts;
        int x0 = (int)MathF.Floor(low.X / block), x1 = (int)MathF.Ceiling(high.X / block);
        int y0 = (int)MathF.Floor(low.Y / block), y1 = (int)MathF.Ceiling(high.Y / block);
        for (var y = y0; y < y1; y++)
        {
            for (var x = x0; x < x1; x++)
            {
                if (hidden != null && hidden((x + 0.5f) * block, (y + 0.5f) * block))
                    continue;
                if (IsCut(x, y))
                    Cut(x, y);
                else
                    Fill(x, y);
            }
        }
    }

    public List<(Vector2 A, Vector2 B, Vector2 C)> Ground { get; } = [];

    public List<(Vector2 A, Vector2 B)> Border { get; } = [];

    /// <summary>The direction in which the field falls, judged from so far around.</summary>
    public static Vector2 Downhill(Func<float, float, float> field, Vector2 at, float d = 0.35f)
    {
        var slope = new Vector2(field(at.X + d, at.Y) - field(at.X - d, at.Y), field(at.X, at.Y + d) - field(at.X, at.Y - d));
        return slope.LengthSquared() < 1e-9f ? Vector2.UnitY : -Vector2.Normalize(slope);
    }

    private float At(int x, int y) => _known.TryGetValue((x, y), out var value) ? value : _known[(x, y)] = _field(x * _fine, y * _fine);

    private Vector2 Place(int x, int y) => new Vector2(x, y) * _fine;

    private bool IsCut(int x, int y)
    {
        if (_cut.TryGetValue((x, y), out var known))
            return known;
        var sign = At(x * _parts, y * _parts) > 0;
        for (var dy = 0; dy <= _parts; dy++)
        {
            for (var dx = 0; dx <= _parts; dx++)
            {
                if (At((x * _parts) + dx, (y * _parts) + dy) > 0 != sign)
                    return _cut[(x, y)] = true;
            }
        }
        return _cut[(x, y)] = false;
    }

    /// <summary>A plain block: its edge has extra points where the neighbour is cut, so that no gaps open.</summary>
    private void Fill(int x, int y)
    {
        int cx = x * _parts, cy = y * _parts;
        if (At(cx, cy) <= 0)
            return;
        var edge = new List<Vector2>();
        void Side(int fromX, int fromY, int stepX, int stepY, bool detailed)
        {
            for (var i = 0; i < (detailed ? _parts : 1); i++)
                edge.Add(Place(fromX + (stepX * i), fromY + (stepY * i)));
        }
        Side(cx, cy, 0, 1, IsCut(x - 1, y));
        Side(cx, cy + _parts, 1, 0, IsCut(x, y + 1));
        Side(cx + _parts, cy + _parts, 0, -1, IsCut(x + 1, y));
        Side(cx + _parts, cy, -1, 0, IsCut(x, y - 1));
        if (edge.Count == 4)
        {
            Ground.Add((edge[0], edge[1], edge[2]));
            Ground.Add((edge[0], edge[2], edge[3]));
            return;
        }
        var middle = (Place(cx, cy) + Place(cx + _parts, cy + _parts)) / 2;
        for (var i = 0; i < edge.Count; i++)
            Ground.Add((middle, edge[i], edge[(i + 1) % edge.Count]));
    }

    private void Cut(int x, int y)
    {
        for (var part = 0; part < _parts * _parts; part++)
        {
            int cx = (x * _parts) + (part % _parts), cy = (y * _parts) + (part / _parts);
            (int X, int Y)[] corners = [(cx, cy), (cx, cy + 1), (cx + 1, cy + 1), (cx + 1, cy)];
            var shape = new List<Vector2>();
            Vector2? leave = null, enter = null;
            for (var i = 0; i < 4; i++)
            {
                var (a, b) = (corners[i], corners[(i + 1) % 4]);
                float va = At(a.X, a.Y), vb = At(b.X, b.Y);
                if (va > 0)
                    shape.Add(Place(a.X, a.Y));
                if (va > 0 == vb > 0)
                    continue;
                var crossing = va > 0 ? Crossing(a, b) : Crossing(b, a);
                shape.Add(crossing);
                if (va > 0)
                    leave = crossing;
                else
                    enter = crossing;
            }
            for (var i = 2; i < shape.Count; i++)
                Ground.Add((shape[0], shape[i - 1], shape[i]));
            if (leave is { } from && enter is { } to)
                Border.Add((from, to));
        }
    }

    /// <summary>The very same point for both cells beside an edge. Right beside a corner it is the corner itself: splinters would show as hairlines.</summary>
    private Vector2 Crossing((int X, int Y) ground, (int X, int Y) beyond)
    {
        const float splinter = 0.04f;
        float inside = At(ground.X, ground.Y), share = inside / (inside - At(beyond.X, beyond.Y));
        return Vector2.Lerp(Place(ground.X, ground.Y), Place(beyond.X, beyond.Y), share < splinter ? 0 : share > 1 - splinter ? 1 : share);
    }
}
