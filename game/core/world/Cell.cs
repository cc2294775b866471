/*
 * Hands out one shared, immutable object for each grid position and does the geometry on it. The
 * constructor is private, so GetCell is the way to a cell: it looks in the pages for ground cells
 * near the origin and in the locked map for the rest, and creates what is missing. Neither store
 * drops a cell again. Moving, flipping and rotating also end in GetCell, so their results can be
 * compared by reference too.
 */
using System.Threading;

namespace Tuppets.Core;

/// <summary>A place on the park's grid. There is one object for each place, so cells are compared by identity.</summary>
public sealed class Cell
{
    private const int MaxCoordinate = short.MaxValue;

    // Ground cells in and around the park lie in pages, which are read without a lock or a hash; the rest in a map.
    private const int NearMargin = 256;
    /// <summary>
    /// With the margin of 256, X and Y from -256 to 767 count as near.
    /// </summary>
    private const int NearSpan = 1024;
    /// <summary>
    /// A power of two, so that shift and mask can split a coordinate into page and slot.
    /// </summary>
    private const int PageBits = 5;
    private const int PageSize = 1 << PageBits;
    private const int PagesPerRow = NearSpan / PageSize;

    private static readonly Lock _creating = new();
    private static readonly Cell?[]?[] _nearCells = new Cell?[]?[PagesPerRow * PagesPerRow];
    private static readonly Dictionary<(int X, int Y, int Z), Cell> _cells = [];

    /// <summary>
    /// Must stay below the three stores: static fields are initialised in textual order, and
    /// GetCell already uses them. This is the same object as the cell at the origin.
    /// </summary>
    public static readonly Cell Empty = GetCell(0, 0, 0);

    public readonly int X;
    public readonly int Y;
    public readonly int Z;
    private readonly int _hash;

    private Cell(int x, int y, int z)
    {
        X = x;
        Y = y;
        Z = z;
        _hash = GetCoordHash(x, y, z);
    }

    public static Cell GetCell(int x, int y, int z)
    {
        // The cast turns negative numbers into huge ones, so one comparison checks both ends: x =
        // -300 gives -44, which becomes 4294967252 and is far.
        var column = (uint)(x + NearMargin);
        var row = (uint)(y + NearMargin);
        if (z != 0 || column >= NearSpan || row >= NearSpan)
            return GetFarCell(x, y, z);
        // For (10, 20) column is 266 and row 276, so the page is 8 * 32 + 8 = 264 and the slot 20
        // * 32 + 10 = 650.
        var page = _nearCells[(row >> PageBits) * PagesPerRow + (column >> PageBits)];
        return page?[(row & (PageSize - 1)) * PageSize + (column & (PageSize - 1))] ?? CreateNearCell(x, y, column, row);
    }

    /// <summary>A hash only: different places may share it.</summary>
    public static int GetCoordHash(int x, int y, int z)
    {
        // The bit ranges overlap: (0, 3, 1024) and (0, 1, 2048) both give 3072 here and the same
        // flags below.
        var hash = (x << 20) | ((y & 0x7fff) << 10) | (z & 0x7fff);
        hash |= (x & int.MaxValue) != 0 ? 1 << 31 : 0;
        hash |= (y & int.MaxValue) != 0 ? 1 << 30 : 0;
        hash |= (z & int.MaxValue) != 0 ? 1 << 29 : 0;
        return hash;
    }

    public Cell Translated(Cell other) => GetCell(X + other.X, Y + other.Y, Z + other.Z);

    public Cell Translated(int tx, int ty, int tz) => GetCell(X + tx, Y + ty, Z + tz);

    public double Distance(Cell other) => Math.Sqrt(DistanceSqr(other));

    public double Distance(double x, double y, double z) => Math.Sqrt(DistanceSqr(x, y, z));

    public double DistanceSqr(Cell other) => DistanceSqr(other.X, other.Y, other.Z);

    public double DistanceSqr(double x, double y, double z)
    {
        var (dx, dy, dz) = (X - x, Y - y, Z - z);
        return dx * dx + dy * dy + dz * dz;
    }

    /// <summary>The cell with X and Y exchanged.</summary>
    public Cell Flipped() => GetCell(Y, X, Z);

    /// <summary>Meant for quarter turns: sine and cosine are rounded, so that these are exact.</summary>
    public Cell RotatedAround(float centerX, float centerY, double rad)
    {
        var sin = Math.Round(Math.Sin(rad));
        var cos = Math.Round(Math.Cos(rad));
        var dx = (double)X - centerX;
        var dy = (double)Y - centerY;
        // The cast cuts towards zero. Quarter turns come out whole if both centre coordinates are
        // whole or both are halves: (3, 1) around (0.5, 0.5) by a quarter gives (0, 3).
        return GetCell((int)(centerX + cos * dx - sin * dy), (int)(centerY + sin * dx + cos * dy), Z);
    }

    public override int GetHashCode() => _hash;

    public override string ToString() => $"[{X}:{Y}:{Z}]";

    private static Cell CreateNearCell(int x, int y, uint column, uint row)
    {
        lock (_creating)
        {
            ref var page = ref _nearCells[(row >> PageBits) * PagesPerRow + (column >> PageBits)];
            page ??= new Cell?[PageSize * PageSize];
            ref var cell = ref page[(row & (PageSize - 1)) * PageSize + (column & (PageSize - 1))];
            // Another thread may have made the cell between the unlocked read and the lock; a
            // second object would break comparison by identity. The volatile write keeps unlocked
            // readers from seeing a cell before its fields are set.
            if (cell == null)
                Volatile.Write(ref cell, new Cell(x, y, 0));
            return cell;
        }
    }

    private static Cell GetFarCell(int x, int y, int z)
    {
        lock (_creating)
        {
            // Even the lookup needs the lock, as a Dictionary can't be read while another thread
            // adds to it. The limit is checked for new cells only, since a larger coordinate never
            // gets into the map.
            if (!_cells.TryGetValue((x, y, z), out var cell))
            {
                ArgumentOutOfRangeException.ThrowIfGreaterThan(x, MaxCoordinate);
                ArgumentOutOfRangeException.ThrowIfGreaterThan(y, MaxCoordinate);
                ArgumentOutOfRangeException.ThrowIfGreaterThan(z, MaxCoordinate);
                cell = new Cell(x, y, z);
                _cells.Add((x, y, z), cell);
            }
            return cell;
        }
    }
}
