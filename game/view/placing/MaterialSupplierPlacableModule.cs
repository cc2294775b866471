/*
 * Lets a supplier stand on others that are empty, and moves those away once its place is final.
 * With every move the base class asks FindInvalidCells, which reports closed ground, blocking
 * objects and cells shared with suppliers that still hold something. PlacementCommit then looks
 * for a new spot for each empty or hidden one.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>The rules for rocks, bushes and trees that the player moves. Others that are empty or hidden make room.</summary>
public sealed class MaterialSupplierPlacableModule(GameEntity entity, IInstanceManager instanceManager) : GenericEntityPlacableModule(entity, instanceManager)
{
    private const int SearchLimit = 30;

    public override void PlacementCommit()
    {
        // The array is fixed first: FindOverlapping is lazy, and each MoveTo below changes the
        // cells that it tests.
        foreach (var other in FindOverlapping(Entity.EntityManager).Where(other => other.IsHidden || other.QuarriesLeft == 0).ToArray())
        {
            // Without a free spot within the limit the other one stays where it is.
            if (FreeGround.Find(other.Owner.Spatial.OccupiedCells.Bounds, SearchLimit, IsBlocked) is { } free)
            {
                other.Owner.Spatial.MoveTo(free);
                other.CommitUpdate(false);
            }
        }
    }

    protected override IEnumerable<Cell> FindInvalidCells()
    {
        var occupied = Entity.Spatial.OccupiedCells;
        var entities = InstanceManager.Current.EntityManager;
        foreach (var cell in occupied)
        {
            if (!IsOpen(cell) || entities.GetNonGroundEntitiesAtOfTypes(cell, FreeGround.BlockingTypes).Any(other => other != Entity))
                yield return cell;
        }
        // A cell found above may come again here; MoveEntityInputMode drops duplicates.
        foreach (var other in FindOverlapping(entities).Where(other => other.QuarriesLeft > 0))
        {
            foreach (var cell in other.Owner.Spatial.OccupiedCells.Where(occupied.Contains))
                yield return cell;
        }
    }

    private IEnumerable<MaterialSupplierDataProvider> FindOverlapping(IEntityManager entities) =>
        entities.GetEntitiesOfType(GameEntityTypeDrask.MATERIAL_SUPPLIER)
            .Where(other => other != Entity && other.Spatial.OccupiedCells.Intersects(Entity.Spatial.OccupiedCells))
            .Select(other => other.GetModule<MaterialSupplierDataProvider>())
            .OfType<MaterialSupplierDataProvider>();

    /// <summary>
    /// Stricter than FindInvalidCells: here an empty supplier blocks too, so those that make room
    /// don't land on one another.
    /// </summary>
    private bool IsBlocked(Rectangle2D place)
    {
        var entities = InstanceManager.Current.EntityManager;
        return FreeGround.Any(place, cell => !IsOpen(cell) || FreeGround.IsOccupied(cell, entities)
            || entities.GetNonGroundEntitiesAtOfTypes(cell, GameEntityTypeDrask.MATERIAL_SUPPLIER).Any());
    }
}
