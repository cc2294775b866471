using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>
/// Finds the cells on which its object may not stand, anew with every move, and keeps them until the next. Each kind has
/// rules of its own; these are those of something that needs free ground.
/// </summary>
public class GenericEntityPlacableModule(GameEntity entity, IInstanceManager instanceManager) : IPlacableModule, ISpatialStateListener
{
    private readonly List<Cell> _invalidCells = [];
    private readonly List<NotPlacableReason> _reasons = [];

    protected GameEntity Entity => entity;

    protected IInstanceManager InstanceManager => instanceManager;

    /// <summary>The lists are those of the last move and change with the next.</summary>
    public IEnumerable<Cell> GetInvalidCells(out IEnumerable<NotPlacableReason> reasons)
    {
        reasons = _reasons;
        return _invalidCells;
    }

    public IEnumerable<Cell> GetOccupiedCells() => entity.Spatial.OccupiedCells;

    public virtual IEnumerable<Cell> GetValidCells(IEnumerable<Cell>? invalidCells) =>
        invalidCells == null ? GetOccupiedCells() : GetOccupiedCells().Except(invalidCells);

    public virtual IEnumerable<Cell>? GetValidAreaCells() => null;

    public virtual void PlacementCanceled()
    {
    }

    public virtual void PlacementCommit()
    {
    }

    public void OnSpatialMoved(Cell old, Cell @new, IReadOnlyCollection<Cell> oldOccupiedCells) => RenewInvalidCellsAndReasons();

    public void OnSpatialFlipped(IReadOnlyCollection<Cell> oldOccupiedCells) => RenewInvalidCellsAndReasons();

    public void OnDeformed(IReadOnlyCollection<Cell> oldOccupiedCells) => RenewInvalidCellsAndReasons();

    protected virtual void RenewInvalidCellsAndReasons()
    {
        _invalidCells.Clear();
        _reasons.Clear();
        _invalidCells.AddRange(FindInvalidCells());
        if (_invalidCells.Count > 0)
            _reasons.Add(NotPlacableReason.PlaceOccupied);
    }

    protected virtual IEnumerable<Cell> FindInvalidCells()
    {
        foreach (var cell in entity.Spatial.OccupiedCells)
        {
            if (IsOccupiedByOthers(cell) || !IsOpen(cell))
                yield return cell;
        }
    }

    protected bool IsOpen(Cell cell) => FreeGround.IsOpen(cell, instanceManager.Own.PathNetwork);

    private bool IsOccupiedByOthers(Cell cell)
    {
        foreach (var other in instanceManager.Current.EntityManager.GetNonGroundEntitiesAt(cell, false))
        {
            if (other != entity)
                return true;
        }
        return false;
    }
}
