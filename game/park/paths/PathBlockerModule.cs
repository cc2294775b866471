using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Closes the ground under an object while it stands in the park.</summary>
public class PathBlockerModule(PathNetwork pathNetwork) : IGameEntityModule, IGameEntityStateListener, IDisposable
{
    // An object that is only held over others must not open their ground when it goes.
    private bool _isClosed;

    public virtual GameEntity Owner { get; set; } = null!;

    /// <summary>Counted from the corner of the ground that the object covers; none: all of that ground.</summary>
    protected CellSet? BlockingCells { get; private set; }

    protected PathNetwork PathNetwork => pathNetwork;

    public void SetBlockingCells(CellSet cells) => BlockingCells = cells;

    public virtual void OnEntityStateChanged(GameEntityState oldState, GameEntityState newState)
    {
        if (newState is GameEntityState.Placing or GameEntityState.Hidden)
        {
            UnblockPath();
        }
        else
        {
            BlockPath();
        }
    }

    public virtual void Dispose()
    {
        UnblockPath();
        GC.SuppressFinalize(this);
    }

    public virtual void BlockPath()
    {
        _isClosed = true;
        var occupied = Owner.Spatial.OccupiedCells;
        var closed = BlockingCells?.Translated(occupied.Bounds.X, occupied.Bounds.Y, 0) ?? occupied;
        pathNetwork.SetInaccessibleCells(closed, PathNetwork.PathGroups.All);
    }

    public virtual void UnblockPath()
    {
        if (_isClosed)
        {
            _isClosed = false;
            pathNetwork.SetAccessibleCells(Owner.Spatial.OccupiedCells, PathNetwork.PathGroups.All);
        }
    }
}
