using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>Looks for the first place of something new. When the player gives up, it leaves no trace.</summary>
public abstract class NewEntityInputMode(GameEntity entity, bool drag, bool discardFirstInvalidMsg)
    : MoveEntityInputMode(entity, drag, discardFirstInvalidMsg), IStartPositionInputMode
{
    private const int SearchLimit = 20;

    // In a crowded village it may be some walk away.
    private const int FarSearchLimit = 100;

    // Cells behind a hut that it covers.
    private const int HidingDepth = 3;

    private static readonly GameEntityType[] _highTypes = [GameEntityTypeDrask.BUILDINGS, GameEntityTypeDrask.CONTAINER];

    /// <summary>Gets what the player has placed.</summary>
    public Action<GameEntity>? OnSubmit { get; set; }

    public Action? OnDecline { get; set; }

    /// <summary>The object starts there, or where the nearest room is.</summary>
    public Cell StartPosition
    {
        set
        {
            var place = Entity.Spatial.OccupiedCells.Bounds.Translated(value.X, value.Y, 0);
            var cell = FreeGround.Find(place, SearchLimit, spot => IsBlocked(spot) || IsHidden(spot)) ?? FreeGround.Find(place, SearchLimit, IsBlocked)
                ?? FreeGround.FindAround(place, FarSearchLimit, IsBlocked) ?? value;
            Entity.Spatial.MoveTo(cell);
            Bus.Publish(new FocusMessage(Entity.Spatial.CenterCell, this, true));
        }
    }

    protected override bool MayGoBack => false;

    /// <summary>What isn't there yet is given up, not thrown away or stored.</summary>
    public override RemovableResult EntityRemoveable() => RemovableResult.Unremovable;

    public override bool CanMoveEntityToCave() => false;

    protected override void CancelInternal()
    {
        OnDecline?.Invoke();
        if (IsGone)
            return;
        EntityManager.RemoveEntity(Entity);
        PlacableModule.PlacementCanceled();
    }

    /// <summary>Whether a building stands in front of it. The camera looks from below the picture.</summary>
    private static bool IsHidden(Rectangle2D place)
    {
        var entities = EntityManager;
        return FreeGround.Any(
            new Rectangle2D(place.X, place.Y2, place.Width, HidingDepth, 0, 1),
            cell => entities.GetNonGroundEntitiesAtOfTypes(cell, _highTypes).Any(entity => entity.CurrentState == GameEntityState.Default));
    }

    private static bool IsBlocked(Rectangle2D place)
    {
        var paths = ServiceLocator.Get<IInstanceManager>().Own.PathNetwork;
        var entities = EntityManager;
        return FreeGround.Any(place, cell => !FreeGround.IsOpen(cell, paths) || FreeGround.IsOccupied(cell, entities) || FreeGround.HasBusySupplier(cell, entities));
    }
}
