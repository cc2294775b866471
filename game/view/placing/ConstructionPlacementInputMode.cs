using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>Places something new that costs nothing: a reward, or what the player takes out of the cave.</summary>
/// <param name="constructionManager">Makes the object.</param>
/// <param name="templateId">The plan of what is made.</param>
/// <param name="drag">The finger is still down.</param>
/// <param name="startInstantly">Don't say at once what is wrong with the first place.</param>
public sealed class ConstructionPlacementInputMode(IConstructionManager constructionManager, string templateId, bool drag, bool startInstantly)
    : MoveEntityInputMode(constructionManager.CreateConstructionForFree(templateId, Cell.Empty), drag, startInstantly), IFreePlacementMode, IStartPositionInputMode
{
    private const int SearchLimit = 20;

    /// <summary>Gets what now stands in the park.</summary>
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

    protected override void CommitInternal()
    {
        base.CommitInternal();
        Bus.Publish(new GameEntityBuiltMessage(this, Entity));
        OnSubmit?.Invoke(Entity);
    }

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
        return FreeGround.Any(place, cell => !FreeGround.IsOpen(cell, paths) || FreeGround.IsOccupied(cell, entities));
    }
}
