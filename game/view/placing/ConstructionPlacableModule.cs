/*
 * Decides where a building may stand and clears the ground once it does. FindInvalidCells checks
 * each cell under the object against the restricted area and IsBlocked. PlacementCommit then deals
 * with the suppliers and moves animals, pets and villagers out of the way; PlacementCanceled only
 * deals with suppliers and frees the animals' flag. Dispose brings hidden suppliers back, and
 * after it a cancel does nothing.
 */
using System.Numerics;
using Tuppets.Agents;
using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.View;

/// <summary>
/// The rules for everything that is built. Rocks and bushes nobody works at make room: they vanish under the object and
/// come back when it goes.
/// </summary>
public sealed partial class ConstructionPlacableModule : GenericEntityPlacableModule, IDisposable
{
    private readonly CellSet? _restrictedArea;
    private bool _disposed;

    public ConstructionPlacableModule(GameEntity entity, IInstanceManager instanceManager) : base(entity, instanceManager)
    {
        var areas = entity.GetModule<GameObjectDefinition>()?.ValidPlacementCells;
        // Read once, for the level the player has now. Without a definition or an entry for this
        // level it stays null, which means no restriction.
        _restrictedArea = areas?.GetValueOrDefault(ServiceLocator.Get<IUserManager>().User.EvoLevel);
        _suppliersToHide = FindCoveredSuppliers(instanceManager.Current.EntityManager);
        _suppliersToHide.ForEach(supplier => supplier.Hide());
    }

    /// <summary>Kinds of things that stand in the way of others.</summary>
    public static IReadOnlyList<GameEntityType> BlockingGameEntityTypes => FreeGround.BlockingTypes;

    public override IEnumerable<Cell>? GetValidAreaCells() => _restrictedArea?.Except(Entity.Spatial.OccupiedCells);

    public override void PlacementCommit()
    {
        RefreshHiddenSuppliers();
        MakeCreaturesStepAside();
    }

    public override void PlacementCanceled()
    {
        // Something new that was given up is gone already.
        if (_disposed)
            return;
        // EntityPlacementModule sets this flag when the enclosure is picked up; giving up the move
        // has to clear it.
        foreach (var animal in Entity.GetModule<EnclosureContainerModule>()?.GetContainedModules<AnimalCollectModule>() ?? [])
            animal.isBeingMovedInEnclosure = false;
        RefreshHiddenSuppliers();
    }

    public void Dispose()
    {
        if (_disposed)
            return;
        _disposed = true;
        foreach (var supplier in _suppliersToHide)
        {
            // Entity gets no exception here, unlike in IsCoveredByOthers: if it is of a blocking
            // type, it must have left these cells before its suppliers can reappear.
            if (supplier.Owner is { } owner && !owner.Spatial.OccupiedCells.Any(cell => owner.EntityManager.GetNonGroundEntitiesAtOfTypes(cell, FreeGround.BlockingTypes).Any()))
                supplier.Show();
        }
    }

    protected override IEnumerable<Cell> FindInvalidCells()
    {
        foreach (var cell in Entity.Spatial.OccupiedCells)
        {
            // Without a restricted area the comparison is null == false, which is not true, so
            // only IsBlocked decides.
            if (_restrictedArea?.Contains(cell) == false || IsBlocked(cell))
                yield return cell;
        }
    }

    private bool IsBlocked(Cell cell)
    {
        var entities = InstanceManager.Current.EntityManager;
        // A supplier blocks only while somebody works there or is on the way; idle ones are left
        // to MakeRoom.
        return !IsOpen(cell) || FreeGround.IsOccupied(cell, entities) || FreeGround.HasBusySupplier(cell, entities);
    }

    private void MakeCreaturesStepAside()
    {
        var entities = Entity.EntityManager;
        // The array is a snapshot, so that moving creatures can't disturb the enumeration. Animals
        // in an enclosure are left where they are.
        foreach (var animal in entities.GetEntitiesOfType(GameEntityTypeDrask.ANIMALS).ToArray())
        {
            if (animal.GetModule<AnimalDataProvider>()?.Data.InEnclosure == false)
                StepAside(animal);
        }
        foreach (var pet in entities.GetEntitiesOfType(GameEntityTypeDrask.Pets).ToArray())
            StepAside(pet);
        // Villagers without an assignment pass the check below as well, since null != false is
        // true. Those assigned to something other than an animal are left alone.
        foreach (var villager in entities.GetEntities().Select(entity => entity.GetModule<EmployeeDataProvider>()).ToArray())
        {
            // Whoever works at an animal has no spot of his own; he goes to it again.
            if (villager is { WalkingToAssignment: false } && villager.CurrentAssignment?.Owner.HasModule<AnimalDataProvider>() != false)
                StepOut(villager.Owner);
        }
    }

    /// <summary>Whoever would stand within the walls, like those who have just built them, stands before them.</summary>
    private void StepOut(GameEntity villager)
    {
        // Goes by where the figure really is, not by the cell of its entity. Without a figure
        // there is nothing to move.
        if (villager.GetModule<AgentModule>() is not { Controller: { } figure } agent || !Entity.Spatial.Occupies(WalkingGround.CellAt(figure.GetPosition())))
            return;
        var place = figure.GetPosition();
        var paths = InstanceManager.Own.PathNetwork;
        // Gathered anew for each villager, so that those already moved out are taken into account.
        var taken = Entity.EntityManager.GetEntities().Where(other => other != villager && other.HasModule<EmployeeDataProvider>()).Select(other => other.Spatial.Cell).ToHashSet();
        // The nearest clear cell at the object's edge, on ground level and without another
        // villager. If there is none, outside is null and the path network picks a cell below.
        var outside = Entity.Spatial.OccupiedCells.GetBorderingCells()
            .Where(cell => cell.Z == 0 && paths.IsCellClear(cell, PathNetwork.PathGroups.UnassignedDudes) && !taken.Contains(cell))
            .MinBy(cell => Vector3.DistanceSquared(WalkingGround.CenterOf(cell), place));
        // The job and the walk end before the figure is set down, and the entity follows last,
        // when the figure has its new place.
        agent.CancelCurrentJob();
        figure.StopMove();
        figure.ForcePosition(WalkingGround.CenterOf(outside ?? paths.GetNextFreeCell(WalkingGround.CellAt(place), PathNetwork.PathGroups.UnassignedDudes)));
        villager.Follow(figure);
    }

    private void StepAside(GameEntity creature)
    {
        if (!creature.Spatial.OccupiedCells.Any(Entity.Spatial.Occupies))
            return;
        creature.FindRoom(InstanceManager.Own.PathNetwork);
        // The creature is no longer where its workers were heading, so their jobs are cancelled.
        foreach (var worker in creature.GetModules<IWorkingPlaceAssignment>().SelectMany(job => job.CurrentAssignedEmployees))
            worker.Owner.GetModule<AgentModule>()?.CancelCurrentJob();
    }
}
