using Engine;
using Tuppets.Core;

namespace Tuppets.Park;

// Looking for room.
public sealed partial class PathNetwork
{
    // Cells.
    private const int MaxRing = 8;
    private const int LargestPocket = 60;

    /// <summary>The cell itself or the nearest free one around it; the cell itself, too, when nothing is free.</summary>
    public Cell GetNextFreeCell(Cell cell, PathGroups group)
    {
        foreach (var (x, y) in Around(cell))
        {
            if (!IsBlocked(x, y, group))
                return Cell.GetCell(x, y, 0);
        }
        return cell;
    }

    /// <summary>The same, but one from which one gets anywhere: between a hut and a wood some are shut in. None if that is far.</summary>
    public Cell? GetNextOpenCell(Cell cell, PathGroups group)
    {
        foreach (var (x, y) in Around(cell, MaxRing))
        {
            if (!IsBlocked(x, y, group) && !IsShutIn(x, y, group))
                return Cell.GetCell(x, y, 0);
        }
        return null;
    }

    /// <summary>The corner of the nearest place for the whole set, at less than the limit away along an axis; or none.</summary>
    public Cell? GetNextFreeCell(CellSet cellSet, PathGroups groups, int limit)
    {
        if (!IsBlocked(cellSet, groups))
            return cellSet.GetTopLeftCell();
        var bounds = cellSet.Bounds;
        for (var i = 1; i < limit; i++)
        {
            foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(i, 0), (-i, 0), (0, i), (0, -i)])
            {
                if (!IsBlocked(bounds.X + x, bounds.Y + y, bounds.Width, bounds.Height, groups))
                    return Cell.GetCell(bounds.X + x, bounds.Y + y, 0);
            }
        }
        return null;
    }

    /// <summary>A free cell in sight by chance, on request near another; none when there is none.</summary>
    public Cell? GetRandomFreeCell(PathGroups group, Cell? nextTo = null, int maxDistance = 0)
    {
        var (minX, maxX) = nextTo == null ? (0, Width - 1) : GetRange(nextTo.X, maxDistance, Width - 1);
        var (minY, maxY) = nextTo == null ? (0, Height - 1) : GetRange(nextTo.Y, maxDistance, Height - 1);
        if (!HasFreeCell(minX, maxX, minY, maxY, group))
            return null;
        var random = World.Current.Random;
        var (x, y) = (minX, minY);
        for (var i = 0; i < MaxDraws; i++)
        {
            x = random.Next(minX, maxX);
            y = random.Next(minY, maxY);
            if (IsRoom(x, y, group))
                break;
        }
        return Cell.GetCell(x, y, 0);
    }

    /// <summary>The end is no part of the range, unless start and end are the same.</summary>
    private static (int Min, int Max) GetRange(int center, int distance, int last)
    {
        var min = Math.Min(Math.Max(0, center - distance), last);
        return (min, Math.Max(Math.Max(Math.Min(center + distance, last), 0), min + 1));
    }

    private static bool IsRingOnGrid(Cell cell, int ring) =>
        cell.X - ring >= 0 || cell.Y - ring >= 0 || cell.X + ring < Width || cell.Y + ring < Height;

    /// <summary>The cell, then one ring around it after the other.</summary>
    private static IEnumerable<(int X, int Y)> Around(Cell cell, int rings = int.MaxValue)
    {
        yield return (cell.X, cell.Y);
        for (var ring = 1; ring <= rings && IsRingOnGrid(cell, ring); ring++)
        {
            for (var x = cell.X - ring; x <= cell.X + ring; x++)
            {
                yield return (x, cell.Y - ring);
                yield return (x, cell.Y + ring);
            }
            for (var y = cell.Y - ring + 1; y < cell.Y + ring; y++)
            {
                yield return (cell.X - ring, y);
                yield return (cell.X + ring, y);
            }
        }
    }

    private bool HasFreeCell(int minX, int maxX, int minY, int maxY, PathGroups group)
    {
        for (var x = minX; x < maxX; x++)
        {
            for (var y = minY; y < maxY; y++)
            {
                if (IsRoom(x, y, group))
                    return true;
            }
        }
        return false;
    }

    private bool IsShutIn(int x, int y, PathGroups group)
    {
        var seen = new HashSet<(int X, int Y)> { (x, y) };
        var next = new Queue<(int X, int Y)>(seen);
        while (seen.Count < LargestPocket && next.TryDequeue(out var at))
        {
            foreach (var beside in ((int X, int Y)[])[(at.X - 1, at.Y), (at.X + 1, at.Y), (at.X, at.Y - 1), (at.X, at.Y + 1)])
            {
                if (!IsBlocked(beside.X, beside.Y, group) && seen.Add(beside))
                    next.Enqueue(beside);
            }
        }
        return seen.Count < LargestPocket;
    }

    private bool IsRoom(int x, int y, PathGroups group) => !IsBlocked(x, y, group) && !IsHidden(x, y);
}
