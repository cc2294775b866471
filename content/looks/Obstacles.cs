using System.Numerics;

namespace Tuppets.Content.Looks;

/// <summary>Where models stand in a walker's way, seen from above. The middle of the object's ground is the origin.</summary>
internal sealed class Obstacles
{
    private const float Step = 0.1f, Ankle = 0.25f, Head = 1.4f, Girth = 0.2f;

    /// <summary>What is so near to a spot is what one works at.</summary>
    private const float Reach = 0.35f;

    private static readonly (int X, int Y)[] Neighbours = [(1, 0), (-1, 0), (0, 1), (0, -1)];

    private readonly HashSet<(int X, int Z)> _taken = [];

    /// <param name="corners">Of triangles, three by three.</param>
    public Obstacles(Vector3[] corners)
    {
        for (var first = 0; first < corners.Length; first += 3)
        {
            var (a, b, c) = (corners[first], corners[first + 1], corners[first + 2]);
            Vector3 low = Vector3.Min(a, Vector3.Min(b, c)), high = Vector3.Max(a, Vector3.Max(b, c));
            if (low.Y > Head || high.Y < Ankle)
                continue;
            var steps = (int)((high - low).Length() / Step) + 1;
            for (var i = 0; i <= steps; i++)
                for (var k = 0; i + k <= steps; k++)
                    if (a + ((b - a) * i + (c - a) * k) / steps is { Y: > Ankle and < Head } point)
                        _taken.Add(((int)MathF.Round(point.X / Step), (int)MathF.Round(point.Z / Step)));
        }
    }

    private IEnumerable<Vector2> Points => _taken.Select(point => new Vector2(point.X, point.Z) * Step);

    /// <summary>The middles of the empty cells that can be reached from outside, with those of the ring around the ground.</summary>
    public static Dictionary<(int X, int Y), Vector2> OpenCells(IEnumerable<Obstacles> all, int width, int height)
    {
        Vector2 Middle((int X, int Y) cell) => new(cell.X + 0.5f - width / 2f, height / 2f - cell.Y - 0.5f);
        var points = all.SelectMany(obstacles => obstacles.Points).ToList();
        bool IsOpen((int X, int Y) cell) => cell.X < 0 || cell.Y < 0 || cell.X == width || cell.Y == height
            || !points.Exists(point => Vector2.Abs(point - Middle(cell)) is { X: < 0.45f, Y: < 0.45f });
        var open = new Dictionary<(int X, int Y), Vector2>();
        var next = new Queue<(int X, int Y)>([(-1, -1)]);
        while (next.TryDequeue(out var cell))
            if (cell.X >= -1 && cell.Y >= -1 && cell.X <= width && cell.Y <= height && !open.ContainsKey(cell) && IsOpen(cell))
            {
                open[cell] = Middle(cell);
                foreach (var (x, y) in Neighbours)
                    next.Enqueue((cell.X + x, cell.Y + y));
            }
        return open;
    }

    /// <summary>How much a body brushes on the straight way from a spot.</summary>
    public int Brushes(Vector2 spot, Vector2 to) => Points.Count(point => Vector2.Distance(point, spot) > Reach
        && Vector2.Distance(point, Vector2.Lerp(spot, to, Math.Clamp(Vector2.Dot(point - spot, to - spot) / MathF.Max((to - spot).LengthSquared(), 1e-6f), 0, 1))) < Girth);
}
