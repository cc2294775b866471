/*
 * Tells the PathNetwork which cells its owner covers, so that paths bend around them. Changes of
 * state, moves, flips, deformations and disposal all end in Follow, which reports the present
 * cells, or null while the object isn't standing.
 */
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Lets walkers go around an object that closes no ground.</summary>
public sealed class PropModule(PathNetwork pathNetwork) : IGameEntityModule, IGameEntityStateListener, ISpatialStateListener, IDisposable
{
    private bool _isStanding;

    public GameEntity Owner { get; set; } = null!;

    public void OnEntityStateChanged(GameEntityState oldState, GameEntityState newState)
    {
        _isStanding = newState is not (GameEntityState.Placing or GameEntityState.Hidden);
        Follow();
    }

    public void OnSpatialMoved(Cell old, Cell @new, IReadOnlyCollection<Cell> oldOccupiedCells) => Follow();

    public void OnSpatialFlipped(IReadOnlyCollection<Cell> oldOccupiedCells) => Follow();

    public void OnDeformed(IReadOnlyCollection<Cell> oldOccupiedCells) => Follow();

    public void Dispose()
    {
        // With the flag down, Follow reports null and the network forgets this prop.
        _isStanding = false;
        Follow();
    }

    /// <summary>
    /// The network keeps the set it is given, hence the clone.
    /// </summary>
    private void Follow() => pathNetwork.SetProp(this, _isStanding ? Owner.Spatial.OccupiedCells.Clone() : null);
}
