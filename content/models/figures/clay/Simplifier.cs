using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>Removes edges, cheapest first, measured by how far the surface would move. Rims of painted regions are held in place.</summary>
public sealed class Simplifier
{
    readonly Clay clay;
    readonly Vector3[] points;
    readonly (int First, int Second, float Share)[] hold;
    readonly Quadric[] quadrics;
    readonly List<int>[] fans;
    readonly int[] stamps;
    readonly (int A, int B, int C, int Paint)[] triangles;
    readonly bool[] gone;
    readonly PriorityQueue<(int U, int V, int Stamp, Vector3 Target), double> queue = new();
    int alive;

    public Simplifier(Clay clay, Surface surface)
    {
        this.clay = clay;
        points = [.. surface.Points];
        triangles = [.. surface.Triangles];
        alive = triangles.Length;
        gone = new bool[triangles.Length];
        stamps = new int[points.Length];
        quadrics = new Quadric[points.Length];
        fans = new List<int>[points.Length];
        hold = new (int, int, float)[points.Length];
        for (int i = 0; i < points.Length; i++) { fans[i] = new List<int>(8); hold[i] = clay.Hold(points[i]); }
        for (int i = 0; i < triangles.Length; i++)
        {
            var t = triangles[i];
            fans[t.A].Add(i); fans[t.B].Add(i); fans[t.C].Add(i);
            var cross = Vector3.Cross(points[t.B] - points[t.A], points[t.C] - points[t.A]);
            float area = cross.Length() * 0.5f;
            if (area < 1e-12f) continue;
            var q = Quadric.Plane(cross / (area * 2), points[t.A], area, area);
            quadrics[t.A] += q; quadrics[t.B] += q; quadrics[t.C] += q;
        }
        for (int i = 0; i < triangles.Length; i++)
            foreach (var (u, v) in Edges(triangles[i]))
                if (IsRim(u, v, out bool open)) HoldRim(i, u, v, open ? 0.4 : 2.5);
        for (int i = 0; i < triangles.Length; i++)
            foreach (var (u, v) in Edges(triangles[i])) if (u < v || OnlyOne(u, v)) Offer(u, v);
    }

    static (int, int)[] Edges((int A, int B, int C, int Paint) t) => [(t.A, t.B), (t.B, t.C), (t.C, t.A)];
    bool OnlyOne(int u, int v) => Shared(u, v).Count() == 1;
    IEnumerable<int> Shared(int u, int v) => fans[u].Where(t => !gone[t] && (triangles[t].A == v || triangles[t].B == v || triangles[t].C == v));

    bool IsRim(int u, int v, out bool open)
    {
        int paint = -1, count = 0; bool mixed = false;
        foreach (int t in Shared(u, v)) { count++; if (paint >= 0 && paint != triangles[t].Paint) mixed = true; paint = triangles[t].Paint; }
        open = count == 1;
        return open || mixed;
    }

    void HoldRim(int triangle, int u, int v, double strength)
    {
        var t = triangles[triangle];
        var edge = points[v] - points[u];
        var normal = Vector3.Cross(edge, Vector3.Cross(points[t.B] - points[t.A], points[t.C] - points[t.A]));
        float length = normal.Length();
        if (length < 1e-12f) return;
        var q = Quadric.Plane(normal / length, points[u], edge.LengthSquared() * strength);
        quadrics[u] += q; quadrics[v] += q;
    }

    bool IsMiddle(int v) => clay.IsSymmetric && points[v].X == 0;

    void Offer(int u, int v)
    {
        var q = quadrics[u] + quadrics[v];
        bool middle = IsMiddle(u) || IsMiddle(v);
        Vector3 a = points[u], b = points[v], mid = (a + b) / 2;
        if (middle) { if (!IsMiddle(u)) a.X = 0; if (!IsMiddle(v)) b.X = 0; mid.X = 0; }
        Vector3 target = mid; double error = q.Error(mid);
        void Try(Vector3 p) { double e = q.Error(p); if (e < error) { error = e; target = p; } }
        if (IsMiddle(u) || !middle) Try(a);
        if (IsMiddle(v) || !middle) Try(b);
        float length = Vector3.Distance(points[u], points[v]);
        if (q.Best(middle, out var best) && Vector3.Distance(best, mid) < length * 1.2f && (!clay.IsSymmetric || best.X >= 0)) Try(best);
        double bend = Apart(hold[u], hold[v]);
        double cost = error / Math.Max(q.Area, 1e-9) + length * length * (0.0004 + bend * bend * 0.06);
        queue.Enqueue((u, v, stamps[u] + stamps[v], target), cost);
    }

    static float Apart((int First, int Second, float Share) a, (int First, int Second, float Share) b)
    {
        float common = 0;
        common += Math.Min(1 - a.Share, a.First == b.First ? 1 - b.Share : a.First == b.Second ? b.Share : 0);
        if (a.Second != a.First) common += Math.Min(a.Share, a.Second == b.First ? 1 - b.Share : a.Second == b.Second ? b.Share : 0);
        return 1 - Math.Min(common, 1);
    }

    /// <summary>Goes on until the next step would move the surface by more than the given error.</summary>
    public Surface Reduce(float error)
    {
        double limit = (double)error * error;
        while (queue.TryPeek(out var step, out double cost) && cost <= limit && alive > 8)
        {
            queue.Dequeue();
            var (u, v, stamp, target) = step;
            if (stamps[u] < 0 || stamps[v] < 0 || stamps[u] + stamps[v] != stamp || !Allowed(u, v, target)) continue;
            Join(u, v, target);
        }
        return Result();
    }

    bool Allowed(int u, int v, Vector3 target)
    {
        var shared = Shared(u, v).ToList();
        if (shared.Count is 0 or > 2) return false;
        var around = Neighbours(u); around.IntersectWith(Neighbours(v));
        if (around.Count != shared.Count) return false;
        if (shared.Count == 2 && IsOpen(u) && IsOpen(v)) return false;
        return KeepsShape(u, v, target) && KeepsShape(v, u, target);
    }

    bool IsOpen(int v) => Neighbours(v).Any(n => OnlyOne(v, n));

    HashSet<int> Neighbours(int v)
    {
        var set = new HashSet<int>();
        foreach (int t in fans[v]) if (!gone[t]) { set.Add(triangles[t].A); set.Add(triangles[t].B); set.Add(triangles[t].C); }
        set.Remove(v);
        return set;
    }

    bool KeepsShape(int moved, int other, Vector3 target)
    {
        foreach (int i in fans[moved])
        {
            if (gone[i]) continue;
            var t = triangles[i];
            if (t.A == other || t.B == other || t.C == other) continue;
            Vector3 a = points[t.A], b = points[t.B], c = points[t.C];
            var before = Vector3.Cross(b - a, c - a);
            if (t.A == moved) a = target; else if (t.B == moved) b = target; else c = target;
            var after = Vector3.Cross(b - a, c - a);
            float size = after.Length();
            if (size < 1e-9f || Vector3.Dot(before, after) < 0.35f * before.Length() * size) return false;
            float longest = Math.Max((b - a).LengthSquared(), Math.Max((c - b).LengthSquared(), (a - c).LengthSquared()));
            if (size < 0.09f * longest && size < before.Length() * 0.9f) return false;
        }
        return true;
    }

    void Join(int u, int v, Vector3 target)
    {
        foreach (int t in Shared(u, v).ToList()) { gone[t] = true; alive--; }
        foreach (int i in fans[v])
        {
            if (gone[i]) continue;
            var t = triangles[i];
            triangles[i] = (t.A == v ? u : t.A, t.B == v ? u : t.B, t.C == v ? u : t.C, t.Paint);
            fans[u].Add(i);
        }
        fans[u].RemoveAll(t => gone[t]);
        fans[v].Clear();
        points[u] = target; quadrics[u] += quadrics[v]; hold[u] = clay.Hold(target);
        stamps[v] = int.MinValue / 2; stamps[u]++;
        foreach (int n in Neighbours(u)) Offer(u, n);
    }

    Surface Result()
    {
        var surface = new Surface();
        var index = new Dictionary<int, int>();
        int Use(int v)
        {
            if (!index.TryGetValue(v, out int i)) { index[v] = i = surface.Points.Count; surface.Points.Add(points[v]); }
            return i;
        }
        for (int i = 0; i < triangles.Length; i++)
            if (!gone[i]) surface.Triangles.Add((Use(triangles[i].A), Use(triangles[i].B), Use(triangles[i].C), triangles[i].Paint));
        return surface;
    }
}
