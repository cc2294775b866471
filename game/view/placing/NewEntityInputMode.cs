using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>Looks for the first place of something new. When the player gives up, it leaves no trace.</summary>
public abstract class NewEntityInputMode(GameEntity entity, bool drag, bool discardFirstInvalidMsg)
    : MoveEntityInputMode(entity, drag, discardFirstInvalidMsg), IStartPositionInputMode
{
    private const int SearchLimit = 20;

    /// <summary>Gets what the player has placed.</summary>
    public Action<GameEntity>? OnSubmit { get; set; }

    public Action? OnDecline { get; set; }

    /// <summary>The object starts there, or where the nearest room is.</summary>
    public Cell StartPosition
    {
        set
        {
            var place = Entity.Spatial.OccupiedCells.Bounds.Translated(value.X, value.Y, 0);
            var cell = IsBlocked(place) ? FreeGround.Find(place, SearchLimit, IsBlocked) ?? value : value;
            Entity.Spatial.MoveTo(cell);
            Bus.Publish(new FocusMessage(Entity.Spatial.CenterCell, this, true));
        }
    }

    /// <summary>What isn't there yet is given up, not thrown away or stored.</summary>
    public override RemovableResult EntityRemoveable() => RemovableResult.Unremovable;

    public override bool CanMoveEntityToCave() => false;

    protected override void CancelInternal()
    {
        OnDecline?.Invoke();
        if (IsGone)
        {
            return;
        }
        EntityManager.RemoveEntity(Entity);
        PlacableModule.PlacementCanceled();
    }

    private static bool IsBlocked(Rectangle2D place)
    {
        var paths = ServiceLocator.Get<IInstanceManager>().Own.PathNetwork;
        var entities = EntityManager;
        return FreeGround.Any(place, cell => !FreeGround.IsOpen(cell, paths) || FreeGround.IsOccupied(cell, entities) || FreeGround.HasBusySupplier(cell, entities));
    }
}
