using Tuppets.Core;

namespace Tuppets.Park;

// Neither props nor ground that the camera can't see close a way, so that nobody can be fenced in and whatever already
// stands there stays within reach. But whoever has another way goes around them.
public sealed partial class PathNetwork
{
    /// <summary>The steps that a walker would rather take than cross one cell of a prop.</summary>
    private const int CrossingCost = 40;

    /// <summary>Likewise for a cell on which nobody sees him.</summary>
    private const int HidingCost = 4;

    private readonly Dictionary<PropModule, CellSet> _props = [];
    private HashSet<(int X, int Y)>? _propCells;
    private HashSet<(int X, int Y)> _hidden = [];
    private HashSet<(int X, int Y)> _fords = [];

    private HashSet<(int X, int Y)> PropCells => _propCells ??= [.. _props.Values.SelectMany(ground => ground).Select(cell => (cell.X, cell.Y))];

    /// <summary>Free and in sight, and no prop stands there.</summary>
    public bool IsCellClear(Cell cell, PathGroups group) => IsCellFree(cell, group) && !PropCells.Contains((cell.X, cell.Y)) && !IsCellHidden(cell);

    /// <summary>Open ground behind a cliff, a tree or a landmark: one can cross it, but nothing new may stay there.</summary>
    public bool IsCellHidden(Cell cell) => IsHidden(cell.X, cell.Y);

    /// <summary>Open ground on which nothing new may be put: nobody would see it, or it would bar a bridge or a pass.</summary>
    public bool IsCellKeptFree(Cell cell) => IsCellHidden(cell) || _fords.Contains((cell.X, cell.Y));

    /// <param name="ground">None: it stands nowhere now.</param>
    internal void SetProp(PropModule prop, CellSet? ground)
    {
        if (ground == null)
            _props.Remove(prop);
        else
            _props[prop] = ground;
        _propCells = null;
    }

    // What is built there is as good as elsewhere to those who work in it.
    private bool IsHidden(int x, int y) => _hidden.Contains((x, y)) && (_cells[x, y] & PathGroups.UnassignedDudes) != 0;

    // Squeezing between two that touch at their corners is crossing them too.
    private int GetDetourCost(int x, int y, int toX, int toY) =>
        PropCells.Contains((toX, toY)) || (PropCells.Contains((x, toY)) && PropCells.Contains((toX, y))) ? CrossingCost
        : IsHidden(toX, toY) ? HidingCost : 0;
}
