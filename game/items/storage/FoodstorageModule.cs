/*
 * Raises the food limit when a food storage is built and lowers it by the template's storage space
 * when one is removed. The module itself only adds the tap behaviour of StoreModule, so the two
 * commands do the counting.
 */
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Items;

/// <summary>A building that makes the food bar longer while it stands. A loaded park's buildings are counted already.</summary>
public class FoodstorageModule : StoreModule;

public class CreateFoodStorageBuildingCommand(string name, BuildingDataProvider entity, string? sound) : CreateEntityCommand(name, entity, sound)
{
    private readonly int _storageToAdd = entity.Template.StorageSpace;

    protected override void ExecuteCommand()
    {
        // The base creates the building first, so an exception there leaves the limit as it was.
        base.ExecuteCommand();
        ServiceLocator.Get<IFoodManager>().IncreaseMaxFood(_storageToAdd);
    }
}

public class RemoveFoodStorageBuildingCommand(string name, BuildingDataProvider dataProvider) : RemoveEntityCommand(name, dataProvider)
{
    private readonly int _storageToRemove = dataProvider.Template.StorageSpace;

    protected override void ExecuteCommand()
    {
        ServiceLocator.Get<IFoodManager>().DecreaseMaxFood(_storageToRemove);
        base.ExecuteCommand();
    }
}
