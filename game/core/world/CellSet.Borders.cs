namespace Tuppets.Core;

// Corners, nearest cells, rims and borders.
public sealed partial class CellSet
{
    private const int BeyondAllCells = 32766;

    private static readonly (int X, int Y, int Z)[] _axisSteps = [(-1, 0, 0), (1, 0, 0), (0, 1, 0), (0, -1, 0), (0, 0, -1), (0, 0, 1)];
    private static readonly (int X, int Y)[] _groundSteps = [(-1, -1), (0, -1), (1, -1), (-1, 0), (1, 0), (-1, 1), (0, 1), (1, 1)];

    /// <summary>The corner towards small coordinates; where the set is no box, the order of its cells decides.</summary>
    public Cell GetTopLeftCell()
    {
        if (_cells.Count == 0)
            return Cell.Empty;
        Cell? corner = null;
        var (x, y, z) = (BeyondAllCells, BeyondAllCells, BeyondAllCells);
        foreach (var cell in _cells)
        {
            if (cell.X <= x && cell.Y <= y && cell.Z <= z)
                (corner, x, y, z) = (cell, cell.X, cell.Y, cell.Z);
        }
        return corner ?? Cell.GetCell(x, y, z);
    }

    public Cell GetBottomRightCell()
    {
        Cell? corner = null;
        foreach (var cell in _cells)
        {
            if (corner == null || (cell.X >= corner.X && cell.Y >= corner.Y))
                corner = cell;
        }
        return corner ?? Cell.Empty;
    }

    public Cell GetRandomCell(Random? random)
    {
        var index = (random ?? Random.Shared).Next(_cells.Count);
        return _cells.ElementAt(index);
    }

    public void CalcBarycenter(out float x, out float y)
    {
        x = 0;
        y = 0;
        foreach (var cell in _cells)
        {
            x += cell.X + 0.5f;
            y += cell.Y + 0.5f;
        }
        x /= _cells.Count;
        y /= _cells.Count;
    }

    /// <summary>The rim of the bounding rectangle, members or not.</summary>
    public CellSet GetInnerBorderCells()
    {
        var result = new CellSet([], null);
        var bounds = Bounds;
        for (var x = bounds.X; x < bounds.X2; x++)
        {
            result.Add(Cell.GetCell(x, bounds.Y, 0));
            result.Add(Cell.GetCell(x, bounds.Y2 - 1, 0));
        }
        for (var y = bounds.Y + 1; y < bounds.Y2 - 1; y++)
        {
            result.Add(Cell.GetCell(bounds.X, y, 0));
            result.Add(Cell.GetCell(bounds.X2 - 1, y, 0));
        }
        return result;
    }

    /// <summary>The ring just outside the bounding rectangle, corners included.</summary>
    public CellSet GetBorderCells()
    {
        var result = new CellSet([], null);
        var bounds = Bounds;
        for (var x = bounds.X - 1; x <= bounds.X2; x++)
        {
            result.Add(Cell.GetCell(x, bounds.Y - 1, 0));
            result.Add(Cell.GetCell(x, bounds.Y2, 0));
        }
        for (var y = bounds.Y; y < bounds.Y2; y++)
        {
            result.Add(Cell.GetCell(bounds.X - 1, y, 0));
            result.Add(Cell.GetCell(bounds.X2, y, 0));
        }
        return result;
    }

    /// <summary>The neighbours along the axes that are no members, above and below included.</summary>
    public CellSet GetBorderingCells()
    {
        var result = new CellSet([], null);
        foreach (var cell in _cells)
        {
            foreach (var (x, y, z) in _axisSteps)
            {
                var neighbour = cell.Translated(x, y, z);
                if (!_cells.Contains(neighbour))
                    result.Add(neighbour);
            }
        }
        return result;
    }

    /// <summary>The members with a gap next to them, diagonals included.</summary>
    public CellSet GetInnerRimCells()
    {
        var result = new CellSet([], null);
        foreach (var cell in _cells)
        {
            foreach (var (x, y) in _groundSteps)
            {
                if (!_cells.Contains(Cell.GetCell(cell.X + x, cell.Y + y, 0)))
                {
                    result.Add(cell);
                    break;
                }
            }
        }
        return result;
    }

    /// <summary>The step that leads from a border cell away from the set, or none when the cell doesn't touch it.</summary>
    public Cell? GetNextCellInBorderDirection(Cell cell)
    {
        for (var i = 0; i < 4; i++)
        {
            var (x, y, _) = _axisSteps[i];
            if (_cells.Contains(Cell.GetCell(cell.X + x, cell.Y + y, 0)))
                return Cell.GetCell(-x, -y, 0);
        }
        return null;
    }

    public Cell? GetClosest(Cell cell) => _cells.Contains(cell) ? cell : GetClosest(cell.X, cell.Y, cell.Z);

    /// <summary>The nearest member; of equally near ones the first.</summary>
    public Cell? GetClosest(float x, float y, float z)
    {
        Cell? closest = null;
        var smallest = 0.0;
        foreach (var cell in _cells)
        {
            var distance = cell.DistanceSqr(x, y, z);
            if (closest == null || distance < smallest)
                (closest, smallest) = (cell, distance);
        }
        return closest;
    }
}
