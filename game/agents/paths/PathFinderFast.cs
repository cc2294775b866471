/*
 * Searches a grid for a path with A*, taking the open cell with the lowest sum of cost and
 * estimate next. FindPath checks both ends, Search spreads out from the start, and CollectPath
 * follows the parents back from the end. Node states, heap and path list are kept and used again
 * by each search, so a lock lets only one run at a time. Cells are handled as single indices,
 * which IndexOf packs and Search unpacks.
 */
using System.Numerics;
using System.Threading;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Agents;

/// <summary>Finds paths on a grid that it shares with its park: changes count from the next search on.</summary>
public class PathFinderFast : IPathFinder
{
    /// <summary>
    /// The closed marker is even and grows by two; after 254 it would no longer fit in a byte.
    /// </summary>
    private const byte LastMarker = 254;

    /// <summary>
    /// The four straight steps have to come first: OpenNeighbours stops after them without
    /// Diagonals, and takes any index above 3 as diagonal.
    /// </summary>
    private static readonly (int X, int Y)[] _directions = [(0, -1), (1, 0), (0, 1), (-1, 0), (1, -1), (1, 1), (-1, 1), (-1, -1)];

    private readonly Lock _searching = new();
    private readonly PathNetwork.PathGroups[,] _grid;
    private readonly int _width;
    private readonly int _height;
    private readonly int _columnBits;
    private readonly NodeState[] _nodes;
    private readonly PriorityQueueB<int> _open;
    private readonly List<PathFinderNode> _path = [];

    // Nodes are never cleared between searches: each one marks the cells it opens and closes with its own two numbers.
    private byte _openMarker = 1;
    private byte _closedMarker = 2;
    /// <summary>
    /// Volatile because FindPathStop sets it without the lock, possibly from another thread during
    /// a search.
    /// </summary>
    private volatile bool _stop;
    private Func<int, int, int, int, int>? _extraCost;

    public PathFinderFast(PathNetwork.PathGroups[,]? grid)
    {
        _grid = grid ?? throw new ArgumentException("Grid cannot be null");
        _width = grid.GetLength(0);
        _height = grid.GetLength(1);
        // Search splits an index with a mask and a shift, which works only if the width is a power
        // of two. A size of zero is refused here too.
        if (!BitOperations.IsPow2(_width) || !BitOperations.IsPow2(_height))
            throw new ArgumentException("Invalid Grid, size in X and Y must be power of 2");
        _columnBits = BitOperations.Log2((uint)_width);
        _nodes = new NodeState[_width * _height];
        // The comparer reads this same array, so it must be cleared in place and never replaced.
        _open = new PriorityQueueB<int>(new ComparePFNodeMatrix(_nodes));
    }

    public event PathFinderDebugHandler? PathFinderDebug;

    public bool Stopped { get; private set; } = true;

    public HeuristicFormula Formula { get; set; } = HeuristicFormula.Manhattan;

    public bool Diagonals { get; set; } = true;

    public bool HeavyDiagonals { get; set; }

    /// <summary>
    /// A straight step costs 1, so an estimate of 2 per cell can exceed the true remaining cost.
    /// That leads the search faster towards the end, but the path need not be the cheapest.
    /// </summary>
    public int HeuristicEstimate { get; set; } = 2;

    public bool PunishChangeDirection { get; set; }

    public bool TieBreaker { get; set; }

    public int SearchLimit { get; set; } = 2000;

    public double CompletedTime { get; set; }

    public bool DebugProgress { get; set; }

    public bool DebugFoundPath { get; set; }

    /// <summary>
    /// Ends only a search already under way, as FindPath resets the flag when it begins.
    /// </summary>
    public void FindPathStop() => _stop = true;

    public List<PathFinderNode>? FindPath(Cell start, Cell end, PathNetwork.PathGroups pathGroup) => FindPath(start, end, pathGroup, null);

    /// <param name="extraCost">Of the step from one x and y to the next.</param>
    public List<PathFinderNode>? FindPath(Cell start, Cell end, PathNetwork.PathGroups pathGroup, Func<int, int, int, int, int>? extraCost)
    {
        lock (_searching)
        {
            _extraCost = extraCost;
            Stopped = false;
            _stop = false;
            // An end off the grid gives null before any node is touched.
            var found = IsOnGrid(start.X, start.Y) && IsOnGrid(end.X, end.Y) && Search(start, end, pathGroup);
            Stopped = true;
            // The path is collected inside the lock, while the nodes still belong to this search.
            return found ? CollectPath(end) : null;
        }
    }

    private bool Search(Cell start, Cell end, PathNetwork.PathGroups pathGroup)
    {
        NextMarkers();
        _open.Clear();
        Report(start.X, start.Y, PathFinderNodeType.Start, -1, -1);
        Report(end.X, end.Y, PathFinderNodeType.End, -1, -1);
        var startIndex = IndexOf(start.X, start.Y);
        var endIndex = IndexOf(end.X, end.Y);
        // The start is its own parent, which is where CollectPath stops.
        _nodes[startIndex] = new NodeState(HeuristicEstimate, 0, start.X, start.Y, _openMarker);
        _open.Push(startIndex);
        var closed = 0;
        while (_open.Count > 0 && !_stop)
        {
            var index = _open.Pop();
            ref var node = ref _nodes[index];
            // A cell can be in the heap more than once, if a cheaper way to it was found. The
            // first time it is popped closes it, and leftovers are dropped here.
            if (node.Status == _closedMarker)
                continue;
            // Undoes IndexOf: with a width of 64, index 197 gives x = 197 & 63 = 5 and y = 197 >>
            // 6 = 3.
            var (x, y) = (index & (_width - 1), index >> _columnBits);
            Report(x, y, PathFinderNodeType.Current, -1, -1);
            // The end is tested when popped, not when opened, so a cheaper way to it can still be
            // found while it waits.
            if (index == endIndex)
            {
                node.Status = _closedMarker;
                return true;
            }
            if (closed > SearchLimit)
                return false;
            OpenNeighbours(x, y, node, start, end, pathGroup);
            closed++;
            node.Status = _closedMarker;
            Report(x, y, PathFinderNodeType.Close, node.F, node.G);
        }
        return false;
    }

    private void OpenNeighbours(int x, int y, NodeState node, Cell start, Cell end, PathNetwork.PathGroups pathGroup)
    {
        // Not zero if the step into this cell changed x. The start is its own parent and gives 0.
        var horizontal = PunishChangeDirection ? x - node.PX : 0;
        for (var i = 0; i < (Diagonals ? 8 : 4); i++)
        {
            var (newX, newY) = (x + _directions[i].X, y + _directions[i].Y);
            // The bounds are checked first because they guard the grid access. A cell is open to
            // the search if it shares at least one flag with pathGroup.
            if (!IsOnGrid(newX, newY) || (_grid[newX, newY] & pathGroup) == 0)
                continue;
            var cost = node.G + (HeavyDiagonals && i > 3 ? 2 : 1) + (_extraCost?.Invoke(x, y, newX, newY) ?? 0);
            // A turn costs the remaining distance in x and y: turning into a cell 3 and 4 away
            // from the end adds 7.
            if (PunishChangeDirection && ((newX != x && horizontal == 0) || (newY != y && horizontal != 0)))
                cost += Math.Abs(newX - end.X) + Math.Abs(newY - end.Y);
            var index = IndexOf(newX, newY);
            ref var neighbour = ref _nodes[index];
            // Numbers left by earlier searches don't count, as their markers differ. An equal cost
            // is no gain and is skipped, but a lower one opens even a closed cell again.
            if ((neighbour.Status == _openMarker || neighbour.Status == _closedMarker) && neighbour.G <= cost)
                continue;
            var estimate = Estimate(Math.Abs(newX - end.X), Math.Abs(newY - end.Y));
            if (TieBreaker)
            {
                // Zero when the current cell lies on the straight line from start to end, and
                // larger the farther it strays.
                var cross = Math.Abs((x - end.X) * (start.Y - end.Y) - (start.X - end.X) * (y - end.Y));
                // The cast drops the fraction, so a cross of 1500 adds 1 and one below 1000 adds
                // nothing.
                estimate = (int)(estimate + cross * 0.001);
            }
            // The node is written before the push, because the heap compares by the F stored here.
            neighbour = new NodeState(cost + estimate, cost, x, y, _openMarker);
            _open.Push(index);
            if (DebugProgress)
                PathFinderDebug?.Invoke(x, y, newX, newY, PathFinderNodeType.Open, neighbour.F, neighbour.G);
        }
    }

    private int Estimate(int dx, int dy)
    {
        // For dx 3, dy 4 and a HeuristicEstimate of 2, the formulas give 14, 8, 14, 10, 50 and 22
        // in the order below. Any other value gives 0, which leaves the cost alone to decide.
        switch (Formula)
        {
            case HeuristicFormula.Manhattan:
                return HeuristicEstimate * (dx + dy);
            case HeuristicFormula.MaxDXDY:
                return HeuristicEstimate * Math.Max(dx, dy);
            case HeuristicFormula.DiagonalShortCut:
                var shared = Math.Min(dx, dy);
                return HeuristicEstimate * 2 * shared + HeuristicEstimate * (dx + dy - 2 * shared);
            case HeuristicFormula.Euclidean:
                return (int)(HeuristicEstimate * Math.Sqrt(dx * dx + dy * dy));
            case HeuristicFormula.EuclideanNoSQR:
                return HeuristicEstimate * (dx * dx + dy * dy);
            case HeuristicFormula.Custom1:
                var straight = Math.Abs(dx - dy);
                return HeuristicEstimate * (Math.Abs((dx + dy - straight) / 2) + straight + dx + dy);
            default:
                return 0;
        }
    }

    /// <summary>
    /// Valid only after a search that reached the end. Both ends are in the list, so a path from a
    /// cell to itself has one node.
    /// </summary>
    private List<PathFinderNode> CollectPath(Cell end)
    {
        _path.Clear();
        var (x, y) = (end.X, end.Y);
        while (true)
        {
            var node = _nodes[IndexOf(x, y)];
            _path.Add(new PathFinderNode(node.F, node.G, 0, x, y, node.PX, node.PY));
            if (DebugFoundPath)
                PathFinderDebug?.Invoke(node.PX, node.PY, x, y, PathFinderNodeType.Path, node.F, node.G);
            if (node.PX == x && node.PY == y)
                return _path;
            (x, y) = (node.PX, node.PY);
        }
    }

    private void NextMarkers()
    {
        if (_closedMarker == LastMarker)
        {
            // Clearing sets each status to 0, which is never a marker, so the numbers can start
            // over.
            Array.Clear(_nodes);
            (_openMarker, _closedMarker) = (1, 2);
            return;
        }
        _openMarker += 2;
        _closedMarker += 2;
    }

    private int IndexOf(int x, int y) => (y << _columnBits) + x;

    /// <summary>
    /// As uint, a negative number becomes a huge one, so one comparison covers both bounds.
    /// </summary>
    private bool IsOnGrid(int x, int y) => (uint)x < (uint)_width && (uint)y < (uint)_height;

    private void Report(int x, int y, PathFinderNodeType type, int totalCost, int cost)
    {
        if (DebugProgress)
            PathFinderDebug?.Invoke(0, 0, x, y, type, totalCost, cost);
    }

    private struct NodeState(int f, int g, int px, int py, byte status)
    {
        public readonly int F = f;
        public readonly int G = g;
        /// <summary>
        /// Parents are kept in 16 bits, enough for coordinates up to 65535.
        /// </summary>
        public readonly ushort PX = (ushort)px;
        public readonly ushort PY = (ushort)py;
        public byte Status = status;
    }

    private sealed class ComparePFNodeMatrix(NodeState[] nodes) : IComparer<int>
    {
        public int Compare(int x, int y) => nodes[x].F.CompareTo(nodes[y].F);
    }
}
