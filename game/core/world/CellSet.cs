/*
 * Holds cells in a hash set, together with a bounding box that is worked out on demand. Changes
 * drop the cached box, and the next reading of Bounds calculates and keeps a new one. Questions
 * about two sets compare the boxes first and look at single cells only if those leave the answer
 * open. Because Cell has one object for each place, membership is a test of identity.
 */
using System.Collections;

namespace Tuppets.Core;

/// <summary>A set of cells with cached bounds. Enumerates in the order of adding; a new cell takes the place freed last.</summary>
public sealed partial class CellSet : IReadOnlyCollection<Cell>
{
    // Its order of enumeration decides ties and random draws.
    private readonly HashSet<Cell> _cells;
    /// <summary>
    /// Null means unknown. Code that changes _cells has to reset this, or Bounds goes on describing
    /// the old cells.
    /// </summary>
    private Rectangle2D? _bounds;

    public CellSet(int x, int y, int width, int height, int z, int depth)
    {
        _cells = [];
        Add(x, y, width, height, z, depth);
    }

    /// <summary>
    /// Keeps the given HashSet itself, so the caller must hand over one that nobody else changes.
    /// </summary>
    private CellSet(HashSet<Cell> cells, Rectangle2D? bounds)
    {
        _cells = cells;
        _bounds = bounds;
    }

    public int Count => _cells.Count;

    /// <summary>Shared with copies of the set: read it, don't change it. All zeros for an empty set.</summary>
    public Rectangle2D Bounds => _bounds ?? CalculateBounds();

    public static CellSet FromCells(IEnumerable<Cell> cells)
    {
        var set = new CellSet([], null);
        foreach (var cell in cells)
            set._cells.Add(cell);
        return set;
    }

    public void Add(Cell cell)
    {
        _bounds = null;
        _cells.Add(cell);
    }

    public void Add(int x, int y, int width, int height, int z, int depth)
    {
        // Reset before the loop, so that the bounds are right even if GetCell throws halfway and
        // leaves some cells added. The ends are exclusive: x = 2 with width 3 adds 2, 3 and 4, and
        // a size of zero or less adds nothing.
        _bounds = null;
        for (var i = x; i < x + width; i++)
        {
            for (var j = y; j < y + height; j++)
            {
                for (var k = z; k < z + depth; k++)
                    _cells.Add(Cell.GetCell(i, j, k));
            }
        }
    }

    public void Remove(Cell cell)
    {
        _bounds = null;
        _cells.Remove(cell);
    }

    public void Remove(int x, int y, int width, int height, int z, int depth)
    {
        _bounds = null;
        for (var i = x; i < x + width; i++)
        {
            for (var j = y; j < y + height; j++)
            {
                for (var k = z; k < z + depth; k++)
                    _cells.Remove(Cell.GetCell(i, j, k));
            }
        }
    }

    public void Clear()
    {
        _bounds = null;
        _cells.Clear();
    }

    public void Merge(CellSet other)
    {
        // A set has nothing to gain from itself, and its cached bounds stay valid.
        if (other == this)
            return;
        _bounds = null;
        foreach (var cell in other._cells)
            _cells.Add(cell);
    }

    /// <summary>
    /// The cells are copied but the bounds are shared, which works because a change replaces
    /// _bounds instead of altering the rectangle.
    /// </summary>
    public CellSet Clone() => new(new HashSet<Cell>(_cells), _bounds);

    public Rectangle2D CalculateBounds()
    {
        // Without this case the starting values below would end up in the rectangle.
        if (_cells.Count == 0)
            return _bounds = new Rectangle2D(0, 0, 0, 0, 0, 0);
        var (minX, minY, minZ) = (int.MaxValue, int.MaxValue, int.MaxValue);
        var (maxX, maxY, maxZ) = (int.MinValue, int.MinValue, int.MinValue);
        foreach (var cell in _cells)
        {
            minX = Math.Min(minX, cell.X);
            minY = Math.Min(minY, cell.Y);
            minZ = Math.Min(minZ, cell.Z);
            maxX = Math.Max(maxX, cell.X);
            maxY = Math.Max(maxY, cell.Y);
            maxZ = Math.Max(maxZ, cell.Z);
        }
        // Both ends are members, hence the + 1: cells from X 2 to X 4 make a width of 3.
        return _bounds = new Rectangle2D(minX, minY, maxX - minX + 1, maxY - minY + 1, minZ, maxZ - minZ + 1);
    }

    public bool Contains(Cell cell) => _cells.Contains(cell);

    public bool Contains(CellSet other) => Bounds.Contains(other.Bounds) && ContainsAll(other);

    /// <summary>
    /// Members are unique, so with equal counts it is enough to check one direction.
    /// </summary>
    public bool HasSameCells(CellSet other) => other == this || (Count == other.Count && ContainsAll(other));

    public bool Intersects(CellSet other)
    {
        if (!Bounds.Intersects(other.Bounds))
            return false;
        // Walks the other set and looks up in this one, so the work grows with the size of the
        // argument.
        foreach (var cell in other._cells)
        {
            if (_cells.Contains(cell))
                return true;
        }
        return false;
    }

    public bool HasContactOrIntersects(CellSet other)
    {
        if (!Bounds.HasContactOrIntersects(other.Bounds))
            return false;
        foreach (var cell in other._cells)
        {
            if (HasContactOrContains(cell))
                return true;
        }
        return false;
    }

    /// <summary>
    /// Contact means a shared side, above and below included; diagonals don't count. For a set of
    /// only (0, 0, 0), the cell (1, 0, 0) has contact and (1, 1, 0) has none. The bounds test
    /// spares distant cells the six lookups.
    /// </summary>
    public bool HasContactOrContains(Cell cell) =>
        _cells.Contains(cell) || (Bounds.HasContactOrContains(cell) && HasNeighbour(cell));

    public Array2D<T> ToArray<T>(T data)
    {
        var bounds = Bounds;
        var array = new Array2D<T>(bounds.Width, bounds.Height, bounds.X, bounds.Y);
        // Height is dropped: cells above each other write the same element. Places without a cell
        // keep the default of T, which Array2D reads as the caller's fallback.
        foreach (var cell in _cells)
            array.set(cell.X, cell.Y, data);
        return array;
    }

    /// <summary>
    /// Returns the struct enumerator, so a foreach over a CellSet allocates nothing. Adding a new
    /// cell during such a loop makes its next step throw.
    /// </summary>
    public HashSet<Cell>.Enumerator GetEnumerator() => _cells.GetEnumerator();

    IEnumerator<Cell> IEnumerable<Cell>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// True for an empty other set.
    /// </summary>
    private bool ContainsAll(CellSet other)
    {
        foreach (var cell in other._cells)
        {
            if (!_cells.Contains(cell))
                return false;
        }
        return true;
    }

    private bool HasNeighbour(Cell cell)
    {
        foreach (var (x, y, z) in _axisSteps)
        {
            if (_cells.Contains(cell.Translated(x, y, z)))
                return true;
        }
        return false;
    }
}
