using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Closes the ground under an object while it stands in the park.</summary>
public class PathBlockerModule(PathNetwork pathNetwork) : IGameEntityModule, IGameEntityStateListener, ISpatialStateListener, IDisposable
{
    // Where it stood when it closed the ground. None: it is only held over others, and must not open their ground when it goes.
    private CellSet? _ground;

    public virtual GameEntity Owner { get; set; } = null!;

    /// <summary>Counted from the corner of the ground that the object covers; none: all of that ground.</summary>
    protected CellSet? BlockingCells { get; private set; }

    protected PathNetwork PathNetwork => pathNetwork;

    public void SetBlockingCells(CellSet cells) => BlockingCells = cells;

    public virtual void OnEntityStateChanged(GameEntityState oldState, GameEntityState newState)
    {
        if (newState is GameEntityState.Placing or GameEntityState.Hidden)
            UnblockPath();
        else
            BlockPath();
    }

    public void OnSpatialMoved(Cell old, Cell @new, IReadOnlyCollection<Cell> oldOccupiedCells) => Follow();

    public void OnSpatialFlipped(IReadOnlyCollection<Cell> oldOccupiedCells) => Follow();

    public void OnDeformed(IReadOnlyCollection<Cell> oldOccupiedCells) => Follow();

    public virtual void Dispose()
    {
        UnblockPath();
        GC.SuppressFinalize(this);
    }

    public virtual void BlockPath()
    {
        var occupied = Owner.Spatial.OccupiedCells;
        _ground = occupied.Clone();
        pathNetwork.Blockers.Add(this);
        var closed = BlockingCells?.Translated(occupied.Bounds.X, occupied.Bounds.Y, 0) ?? occupied;
        pathNetwork.SetInaccessibleCells(closed, PathNetwork.PathGroups.All);
    }

    public virtual void UnblockPath()
    {
        if (_ground is not { } ground)
            return;
        _ground = null;
        pathNetwork.Blockers.Remove(this);
        pathNetwork.SetAccessibleCells(ground, PathNetwork.PathGroups.All);
        // Whatever else stands there keeps its part of the ground closed.
        foreach (var other in pathNetwork.Blockers.Where(other => other._ground!.Intersects(ground)).ToArray())
            other.BlockPath();
    }

    private void Follow()
    {
        if (_ground != null)
        {
            UnblockPath();
            BlockPath();
        }
    }
}
