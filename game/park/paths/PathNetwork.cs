/*
 * Holds, for a park of 512 by 512 cells, the groups that may enter each cell, and answers from it
 * whether ground is free and which way a walker can go. Init has to run first: until then the
 * grids have no cells, so a test of a cell inside the park fails and FindPath returns an empty
 * list. Afterwards AreaUnlocked, SetAccessibleCells and SetInaccessibleCells change single cells,
 * while props and hidden cells only make a way dearer. Ground tests end in the private IsBlocked
 * for one cell, which joins the park's edge, the group bits and the unlocked territory.
 */
using Engine;
using Tuppets.Agents;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Where one can walk and build in one park.</summary>
public sealed partial class PathNetwork : IDisposable
{
    public const int Width = 512;
    public const int Height = 512;

    /// <summary>
    /// Bounds the draws of GetRandomFreeCell, so that a range with few free cells can't keep it
    /// looping.
    /// </summary>
    private const int MaxDraws = 1000;
    public const string BlockedCellsResource = "BlockedCells";
    private const string HiddenCellsResource = "HiddenCells";
    private const string FordCellsResource = "FordCells";

    /// <summary>
    /// One bit for each group that may enter; None closes the cell to everybody.
    /// </summary>
    private PathGroups[,] _cells = new PathGroups[0, 0];
    /// <summary>
    /// 1 for a cell from the BlockedCells list. AreaUnlocked and SetAccessibleCells look here so
    /// that neither opens such a cell.
    /// </summary>
    private byte[,] _staticallyBlocked = new byte[0, 0];
    private PathFinderFast? _pathFinder;
    private IExtensionManager? _extensions;

    public bool IsDisposed { get; private set; }

    /// <summary>The objects that keep ground closed now.</summary>
    internal HashSet<PathBlockerModule> Blockers { get; } = [];

    private IExtensionManager Extensions => _extensions ??= ServiceLocator.Get<IExtensionManager>();

    /// <summary>Opens what the territory has unlocked and closes what is always blocked.</summary>
    public void Init()
    {
        Blockers.Clear();
        _props.Clear();
        // PropCells is built from _props once and then kept, so it has to go whenever _props
        // changes.
        _propCells = null;
        _cells = new PathGroups[Width, Height];
        _staticallyBlocked = new byte[Width, Height];
        for (var x = 0; x < Width; x++)
        {
            for (var y = 0; y < Height; y++)
                _cells[x, y] = Extensions.IsPositionUnlocked(x, y) ? PathGroups.All : PathGroups.None;
        }
        // The finder is built on the array made above, so a new array needs a new finder.
        _pathFinder = new PathFinderFast(_cells);
        // Has to follow the loop, which would open these cells again. Cells in locked territory
        // are marked as well, for AreaUnlocked to find later.
        if (World.Current.Assets.TryLoad<TextAsset>(BlockedCellsResource) is { } blocked)
            BlockCells(blocked.Text);
        _hidden = Read(HiddenCellsResource);
        _fords = Read(FordCellsResource);

        // A list that isn't among the assets counts as empty.
        HashSet<(int X, int Y)> Read(string list) =>
            World.Current.Assets.TryLoad<TextAsset>(list) is { } cells ? [.. CellList.Read(cells.Text, list, IsOnGrid).Select(cell => (cell.X, cell.Y))] : [];
    }

    /// <summary>
    /// Sets each cell of the area anew, so what SetInaccessibleCells had closed there is open again
    /// unless it is statically blocked. The area must lie on the grid, as nothing checks it here.
    /// </summary>
    public void AreaUnlocked(MongoId extensionId)
    {
        var area = Extensions.GetExtensionDef(extensionId);
        for (var x = area.Position.X; x < area.Position.X + area.Width; x++)
        {
            for (var y = area.Position.Y; y < area.Position.Y + area.Height; y++)
                _cells[x, y] = _staticallyBlocked[x, y] == 1 ? PathGroups.None : PathGroups.All;
        }
    }

    /// <summary>From the goal back to the start; empty when there is no way. The next search fills the same list again.</summary>
    public List<PathFinderNode> FindPath(Cell from, Cell to, PathGroups group) =>
        (_props.Count + _hidden.Count > 0 ? _pathFinder?.FindPath(from, to, group, GetDetourCost) : null) ?? _pathFinder?.FindPath(from, to, group) ?? [];

    public bool IsCellBlocked(Cell cell, PathGroups group) => IsBlocked(cell.X, cell.Y, group);

    public bool IsCellFree(Cell cell, PathGroups group) => !IsBlocked(cell.X, cell.Y, group);

    /// <summary>
    /// Needs a cell on the grid; unlike IsCellBlocked it has no answer for one outside.
    /// </summary>
    public bool IsCellStaticallyBlocked(Cell cell) => _staticallyBlocked[cell.X, cell.Y] == 1;

    /// <summary>
    /// One blocked cell is enough; an empty set is not blocked.
    /// </summary>
    public bool IsBlocked(CellSet cellSet, PathGroups groups)
    {
        foreach (var cell in cellSet)
        {
            if (IsBlocked(cell.X, cell.Y, groups))
                return true;
        }
        return false;
    }

    public bool IsBlocked(Rectangle2D rectangle, PathGroups groups) =>
        IsBlocked(rectangle.X, rectangle.Y, rectangle.Width, rectangle.Height, groups);

    /// <summary>
    /// Takes away only the bits of the given group, so others may still enter. Cells off the grid
    /// are skipped.
    /// </summary>
    public void SetInaccessibleCells(IEnumerable<Cell> cells, PathGroups group)
    {
        foreach (var cell in cells)
        {
            if (IsOnGrid(cell.X, cell.Y))
                _cells[cell.X, cell.Y] &= ~group;
        }
    }

    /// <summary>
    /// Gives the bits back except where the ground is statically blocked. The grid doesn't count
    /// who closed a cell: one call opens it, however many had closed it.
    /// </summary>
    public void SetAccessibleCells(IEnumerable<Cell> cells, PathGroups group)
    {
        foreach (var cell in cells)
        {
            if (IsOnGrid(cell.X, cell.Y) && _staticallyBlocked[cell.X, cell.Y] == 0)
                _cells[cell.X, cell.Y] |= group;
        }
    }

    public int GetWidth() => Width;

    public int GetHeight() => Height;

    public void Dispose() => IsDisposed = true;

    /// <summary>
    /// As uint a negative number becomes huge, -1 turning into 4294967295, so one comparison checks
    /// both ends.
    /// </summary>
    private static bool IsOnGrid(int x, int y) => (uint)x < Width && (uint)y < Height;

    /// <summary>
    /// The edge is tested before the array is read, which keeps the index in range. For several
    /// groups it is enough that one may enter: a cell with AssignedDudes (2) is not blocked for
    /// AllDudes (3). Locked territory stays blocked even if SetAccessibleCells has set its bits.
    /// </summary>
    private bool IsBlocked(int x, int y, PathGroups group) =>
        // The last row and column belong to nobody.
        x < 0 || y < 0 || x >= Width - 1 || y >= Height - 1 || (_cells[x, y] & group) == 0 || !Extensions.IsPositionUnlocked(x, y);

    /// <summary>
    /// Right and bottom ends are exclusive: left 10 and width 3 test columns 10 to 12. Without
    /// width or height nothing is tested and the answer is false.
    /// </summary>
    private bool IsBlocked(int left, int top, int width, int height, PathGroups groups)
    {
        for (var x = left; x < left + width; x++)
        {
            for (var y = top; y < top + height; y++)
            {
                if (IsBlocked(x, y, groups))
                    return true;
            }
        }
        return false;
    }

    private void BlockCells(string text)
    {
        foreach (var cell in CellList.Read(text, BlockedCellsResource, IsOnGrid))
        {
            _staticallyBlocked[cell.X, cell.Y] = 1;
            _cells[cell.X, cell.Y] = PathGroups.None;
        }
    }
}
