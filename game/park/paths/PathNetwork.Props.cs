using Tuppets.Core;

namespace Tuppets.Park;

// Props close no ground, so that nobody can be fenced in. But whoever has another way goes around them.
public sealed partial class PathNetwork
{
    /// <summary>The steps that a walker would rather take than cross one cell of a prop.</summary>
    private const int CrossingCost = 40;

    private readonly Dictionary<PropModule, CellSet> _props = [];
    private HashSet<(int X, int Y)>? _propCells;

    private HashSet<(int X, int Y)> PropCells => _propCells ??= [.. _props.Values.SelectMany(ground => ground).Select(cell => (cell.X, cell.Y))];

    /// <summary>Free, and no prop stands there.</summary>
    public bool IsCellClear(Cell cell, PathGroups group) => IsCellFree(cell, group) && !PropCells.Contains((cell.X, cell.Y));

    /// <param name="ground">None: it stands nowhere now.</param>
    internal void SetProp(PropModule prop, CellSet? ground)
    {
        if (ground == null)
            _props.Remove(prop);
        else
            _props[prop] = ground;
        _propCells = null;
    }

    // Squeezing between two that touch at their corners is crossing them too.
    private int GetDetourCost(int x, int y, int toX, int toY) =>
        PropCells.Contains((toX, toY)) || (PropCells.Contains((x, toY)) && PropCells.Contains((toX, y))) ? CrossingCost : 0;
}
