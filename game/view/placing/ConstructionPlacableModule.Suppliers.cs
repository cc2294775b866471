/*
 * Clears suppliers from under the object and brings them back once it has gone elsewhere. The
 * constructor hides those it finds without further checks. RefreshHiddenSuppliers, run on commit
 * and on cancel, shows the old ones, searches again and hands each find to MakeRoom, which hides
 * it only if a twin with quarries remains.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.View;

// The rocks, bushes and trees under the object. The tribe must not lose what could still be harvested there.
public sealed partial class ConstructionPlacableModule
{
    private const int SearchLimit = 30;

    /// <summary>
    /// What the last search found under the object. A supplier that MakeRoom moved or left in sight
    /// stays listed too.
    /// </summary>
    private readonly List<MaterialSupplierDataProvider> _suppliersToHide;

    private List<MaterialSupplierDataProvider> FindCoveredSuppliers(IEntityManager entities)
    {
        // A supplier that spans several cells is met at each of them; the set keeps it once.
        var covered = new HashSet<GameEntity>();
        foreach (var cell in Entity.Spatial.OccupiedCells)
        {
            foreach (var supplier in entities.GetNonGroundEntitiesAtOfTypes(cell, FreeGround.SupplierTypes))
                covered.Add(supplier);
        }
        return [.. covered.Select(supplier => supplier.GetModule<MaterialSupplierDataProvider>()).OfType<MaterialSupplierDataProvider>()];
    }

    private void RefreshHiddenSuppliers()
    {
        foreach (var supplier in _suppliersToHide)
        {
            // One that has lost its owner is skipped, and one that something else covers as well
            // stays hidden.
            if (supplier.Owner is { } owner && !IsCoveredByOthers(owner))
                supplier.Show();
        }
        _suppliersToHide.Clear();
        // The list has to be full before the first MakeRoom, because FindTwins leaves out its
        // members: two alike under the object are no reason to hide each other.
        _suppliersToHide.AddRange(FindCoveredSuppliers(Entity.EntityManager));
        foreach (var supplier in _suppliersToHide)
            MakeRoom(supplier);
    }

    private bool IsCoveredByOthers(GameEntity supplier)
    {
        foreach (var cell in supplier.Spatial.OccupiedCells)
        {
            foreach (var other in supplier.EntityManager.GetNonGroundEntitiesAt(cell, true))
            {
                if (other != supplier && other != Entity)
                    return true;
            }
        }
        return false;
    }

    private void MakeRoom(MaterialSupplierDataProvider supplier)
    {
        // Find tries 0 to 29 cells along each axis. If nothing is free, the method returns before
        // Hide.
        if (!FindTwins(supplier, InstanceManager.Current).Any(twin => twin.QuarriesLeft > 0))
        {
            // The last of its kind moves, or stays in sight under the object.
            if (FreeGround.Find(supplier.Owner.Spatial.OccupiedCells.Bounds, SearchLimit, IsBlockedForSupplier) is { } free)
            {
                supplier.Owner.Spatial.MoveTo(free);
                supplier.CommitUpdate(false);
            }
            return;
        }
        // What lightning is taking right now is nobody's to pass on.
        var isStruck = supplier.Owner.GetModule<HarvestMaterialSupplierModule>() is { HarvestingWithEnergy: true };
        // Hands the quarries to an empty twin in the player's own park before hiding. The query
        // runs anew for each supplier, so a twin just filled no longer counts as empty.
        if (supplier.QuarriesLeft > 0 && !isStruck && FindTwins(supplier, InstanceManager.Own).FirstOrDefault(twin => twin.QuarriesLeft == 0) is { } empty)
            new SwapMaterialSupplierQuarriesCommand(supplier, empty).Execute();
        supplier.Hide();
    }

    /// <summary>Others of the same template that the player sees and can reach.</summary>
    private IEnumerable<MaterialSupplierDataProvider> FindTwins(MaterialSupplierDataProvider supplier, Instance park) =>
        park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.MATERIAL_SUPPLIER)
            .Select(entity => entity.GetModule<MaterialSupplierDataProvider>())
            .OfType<MaterialSupplierDataProvider>()
            .Where(twin => twin.Template.id == supplier.Template.id && !twin.IsHidden && !_suppliersToHide.Contains(twin)
                && twin.Owner.Spatial.OccupiedCells.Any(cell => ServiceLocator.Get<IExtensionManager>().IsPositionUnlocked(cell.X, cell.Y)));

    private bool IsBlockedForSupplier(Rectangle2D place)
    {
        var entities = InstanceManager.Current.EntityManager;
        // IsBlocked lets idle suppliers pass, as they make room for buildings. A supplier that
        // moves must not land on another, so here they block too.
        return FreeGround.Any(place, cell => IsBlocked(cell) || entities.GetNonGroundEntitiesAtOfTypes(cell, FreeGround.SupplierTypes).Any());
    }
}
