/*
 * Shrinks a triangle mesh by merging the two ends of an edge into one point, cheapest merge first.
 * The constructor copies the mesh, gives each point a quadric that measures how far a place is off
 * the planes around it, and queues the edges by cost. Reduce takes steps from the queue, drops
 * outdated ones, tests the others in Allowed and carries them out in Join, which offers the edges
 * around the merged point anew. Removed triangles are only marked until Result packs the rest, so
 * indices stay valid during the run.
 */
using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>Removes edges, cheapest first, measured by how far the surface would move. Rims of painted regions are held in place.</summary>
public sealed class Simplifier
{
    private readonly Clay _clay;
    private readonly Vector3[] _points;
    private readonly (int First, int Second, float Share)[] _hold;
    private readonly Quadric[] _quadrics;
    /// <summary>
    /// The triangles around each point. A list can still name removed triangles, so readers have to
    /// check _gone.
    /// </summary>
    private readonly List<int>[] _fans;
    /// <summary>
    /// Counts the merges into a point and turns negative once the point itself is merged away. An
    /// offer carries the sum of both ends, so a different sum shows that it is outdated.
    /// </summary>
    private readonly int[] _stamps;
    private readonly (int A, int B, int C, int Paint)[] _triangles;
    private readonly bool[] _gone;
    private readonly PriorityQueue<(int U, int V, int Stamp, Vector3 Target), double> _queue = new();
    private int _alive;

    public Simplifier(Clay clay, Surface surface)
    {
        _clay = clay;
        _points = [.. surface.Points];
        _triangles = [.. surface.Triangles];
        _alive = _triangles.Length;
        _gone = new bool[_triangles.Length];
        _stamps = new int[_points.Length];
        _quadrics = new Quadric[_points.Length];
        _fans = new List<int>[_points.Length];
        _hold = new (int, int, float)[_points.Length];
        for (var i = 0; i < _points.Length; i++)
        {
            _fans[i] = new List<int>(8);
            _hold[i] = _clay.Hold(_points[i]);
        }
        for (var i = 0; i < _triangles.Length; i++)
        {
            var t = _triangles[i];
            _fans[t.A].Add(i);
            _fans[t.B].Add(i);
            _fans[t.C].Add(i);
            var cross = Vector3.Cross(_points[t.B] - _points[t.A], _points[t.C] - _points[t.A]);
            var area = cross.Length() * 0.5f;
            if (area < 1e-12f)
                continue;
            var q = Quadric.Plane(cross / (area * 2), _points[t.A], area, area);
            _quadrics[t.A] += q;
            _quadrics[t.B] += q;
            _quadrics[t.C] += q;
        }
        for (var i = 0; i < _triangles.Length; i++)
            foreach (var (u, v) in Edges(_triangles[i]))
                if (IsRim(u, v, out var open))
                    HoldRim(i, u, v, open ? 0.4 : 2.5);
        // An inner edge turns up in two triangles, once in each direction, and u < v picks one of
        // them. An open edge turns up once, perhaps with u above v, so it needs the second test.
        for (var i = 0; i < _triangles.Length; i++)
            foreach (var (u, v) in Edges(_triangles[i]))
                if (u < v || OnlyOne(u, v))
                    Offer(u, v);
    }

    private static (int, int)[] Edges((int A, int B, int C, int Paint) t) => [(t.A, t.B), (t.B, t.C), (t.C, t.A)];
    private bool OnlyOne(int u, int v) => Shared(u, v).Count() == 1;
    private IEnumerable<int> Shared(int u, int v) => _fans[u].Where(t => !_gone[t] && (_triangles[t].A == v || _triangles[t].B == v || _triangles[t].C == v));

    private bool IsRim(int u, int v, out bool open)
    {
        int paint = -1, count = 0;
        var mixed = false;
        foreach (var t in Shared(u, v))
        {
            count++;
            if (paint >= 0 && paint != _triangles[t].Paint)
                mixed = true;
            paint = _triangles[t].Paint;
        }
        open = count == 1;
        return open || mixed;
    }

    private void HoldRim(int triangle, int u, int v, double strength)
    {
        var t = _triangles[triangle];
        var edge = _points[v] - _points[u];
        // This normal lies in the triangle's plane, at right angles to the edge. Its plane stands
        // upright on the surface along the rim, so sliding along the rim adds no error here while
        // leaving it sideways does.
        var normal = Vector3.Cross(edge, Vector3.Cross(_points[t.B] - _points[t.A], _points[t.C] - _points[t.A]));
        var length = normal.Length();
        if (length < 1e-12f)
            return;
        var q = Quadric.Plane(normal / length, _points[u], edge.LengthSquared() * strength);
        _quadrics[u] += q;
        _quadrics[v] += q;
    }

    private bool IsMiddle(int v) => _clay.IsSymmetric && _points[v].X == 0;

    private void Offer(int u, int v)
    {
        var q = _quadrics[u] + _quadrics[v];
        var middle = IsMiddle(u) || IsMiddle(v);
        Vector3 a = _points[u], b = _points[v], mid = (a + b) / 2;
        // A merge that touches the middle plane has to end in it, or the half would come away from
        // its mirror plane. So mid is flattened, and an end is tried below only if it lies in the
        // plane itself.
        if (middle)
        {
            if (!IsMiddle(u))
                a.X = 0;
            if (!IsMiddle(v))
                b.X = 0;
            mid.X = 0;
        }
        Vector3 target = mid;
        var error = q.Error(mid);
        void Try(Vector3 p)
        {
            if (q.Error(p) is var e && e < error)
                (error, target) = (e, p);
        }
        if (IsMiddle(u) || !middle)
            Try(a);
        if (IsMiddle(v) || !middle)
            Try(b);
        var length = Vector3.Distance(_points[u], _points[v]);
        // The best point can lie far from the edge, so it counts only near the midpoint and on the
        // kept side of the middle plane.
        if (q.Best(middle, out var best) && Vector3.Distance(best, mid) < length * 1.2f && (!_clay.IsSymmetric || best.X >= 0))
            Try(best);
        double bend = Apart(_hold[u], _hold[v]);
        // The cost is compared with a squared error in Reduce. The second term favours short edges
        // with like holds: length 0.1 adds 0.000004 at bend 0, but about 0.000154 at bend 0.5.
        var cost = error / Math.Max(q.Area, 1e-9) + length * length * (0.0004 + bend * bend * 0.06);
        _queue.Enqueue((u, v, _stamps[u] + _stamps[v], target), cost);
    }

    private static float Apart((int First, int Second, float Share) a, (int First, int Second, float Share) b)
    {
        // First weighs 1 - Share and Second weighs Share; the sum of the smaller weights is what
        // both holds have in common. For (3, 4, 0.25) and (4, 3, 0.5) that is 0.5 + 0.25, so they
        // are 0.25 apart.
        float common = 0;
        common += Math.Min(1 - a.Share, a.First == b.First ? 1 - b.Share : a.First == b.Second ? b.Share : 0);
        if (a.Second != a.First)
            common += Math.Min(a.Share, a.Second == b.First ? 1 - b.Share : a.Second == b.Second ? b.Share : 0);
        return 1 - Math.Min(common, 1);
    }

    /// <summary>Goes on until the next step would move the surface by more than the given error.</summary>
    public Surface Reduce(float error)
    {
        var limit = (double)error * error;
        while (_queue.TryPeek(out var step, out var cost) && cost <= limit && _alive > 8)
        {
            _queue.Dequeue();
            var (u, v, stamp, target) = step;
            // A refused step is dropped for good, unless a merge into one of its ends offers the
            // edge again.
            if (_stamps[u] < 0 || _stamps[v] < 0 || _stamps[u] + _stamps[v] != stamp || !Allowed(u, v, target))
                continue;
            Join(u, v, target);
        }
        return Result();
    }

    private bool Allowed(int u, int v, Vector3 target)
    {
        var shared = Shared(u, v).ToList();
        if (shared.Count is 0 or > 2)
            return false;
        var around = Neighbours(u);
        around.IntersectWith(Neighbours(v));
        // The ends may have only those neighbours in common that complete their shared triangles.
        // One more, and the merge would fold triangles onto each other.
        if (around.Count != shared.Count)
            return false;
        // Merging an inner edge between two border points would pinch the mesh at one point.
        if (shared.Count == 2 && IsOpen(u) && IsOpen(v))
            return false;
        return KeepsShape(u, v, target) && KeepsShape(v, u, target);
    }

    private bool IsOpen(int v) => Neighbours(v).Any(n => OnlyOne(v, n));

    private HashSet<int> Neighbours(int v)
    {
        var set = new HashSet<int>();
        foreach (var t in _fans[v])
            if (!_gone[t])
            {
                set.Add(_triangles[t].A);
                set.Add(_triangles[t].B);
                set.Add(_triangles[t].C);
            }
        set.Remove(v);
        return set;
    }

    private bool KeepsShape(int moved, int other, Vector3 target)
    {
        foreach (var i in _fans[moved])
        {
            if (_gone[i])
                continue;
            var t = _triangles[i];
            if (t.A == other || t.B == other || t.C == other)
                continue;
            Vector3 a = _points[t.A], b = _points[t.B], c = _points[t.C];
            var before = Vector3.Cross(b - a, c - a);
            if (t.A == moved)
                a = target;
            else
                if (t.B == moved)
                    b = target;
                else
                    c = target;
            var after = Vector3.Cross(b - a, c - a);
            var size = after.Length();
            if (size < 1e-9f || Vector3.Dot(before, after) < 0.35f * before.Length() * size)
                return false;
            var longest = Math.Max((b - a).LengthSquared(), Math.Max((c - b).LengthSquared(), (a - c).LengthSquared()));
            // size is twice the area, so the first test finds triangles whose height is below 0.09
            // of their longest side. They still pass if they keep nine tenths of their former
            // area.
            if (size < 0.09f * longest && size < before.Length() * 0.9f)
                return false;
        }
        return true;
    }

    private void Join(int u, int v, Vector3 target)
    {
        // The shared triangles are marked first, so that the loop below hands only surviving ones
        // to u.
        foreach (var t in Shared(u, v).ToList())
        {
            _gone[t] = true;
            _alive--;
        }
        foreach (var i in _fans[v])
        {
            if (_gone[i])
                continue;
            var t = _triangles[i];
            _triangles[i] = (t.A == v ? u : t.A, t.B == v ? u : t.B, t.C == v ? u : t.C, t.Paint);
            _fans[u].Add(i);
        }
        _fans[u].RemoveAll(t => _gone[t]);
        _fans[v].Clear();
        _points[u] = target;
        _quadrics[u] += _quadrics[v];
        _hold[u] = _clay.Hold(target);
        // The stamps must change before the offers below, which carry the new sum.
        _stamps[v] = int.MinValue / 2; _stamps[u]++;
        foreach (var n in Neighbours(u))
            Offer(u, n);
    }

    private Surface Result()
    {
        var surface = new Surface();
        var index = new Dictionary<int, int>();
        int Use(int v)
        {
            if (!index.TryGetValue(v, out var i))
            {
                index[v] = i = surface.Points.Count;
                surface.Points.Add(_points[v]);
            }
            return i;
        }
        for (var i = 0; i < _triangles.Length; i++)
            if (!_gone[i])
                surface.Triangles.Add((Use(_triangles[i].A), Use(_triangles[i].B), Use(_triangles[i].C), _triangles[i].Paint));
        return surface;
    }
}
