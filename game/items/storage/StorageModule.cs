/*
 * Ties a building's storage to the warehouse's space. The create and remove commands find the
 * StorageModule on the building and let it add or take away its room.
 */
using Tuppets.Park;

namespace Tuppets.Items;

/// <summary>A building that gives the warehouse more room while it stands. A loaded park's buildings are counted already.</summary>
public class StorageModule(IProductManager manager, IStorage storage) : StoreModule
{
    public IStorage Storage { get; } = storage;

    /// <summary>
    /// Adds the full space on each call, so it must run just once per building, matched by one
    /// RemoveStorage.
    /// </summary>
    public void UpdateStorageSpace() => manager.IncreaseWarehouseSpace(Storage.Space);

    public void RemoveStorage() => manager.DecreaseWarehouseSpace(Storage.Space);
}

public class CreateStorageBuildingCommand(string name, ParkObjectDataProvider entity, string? sound) : CreateEntityCommand(name, entity, sound)
{
    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        DataProvider.Owner.GetModule<StorageModule>()?.UpdateStorageSpace();
    }
}

public class RemoveStorageBuildingCommand(string name, BuildingDataProvider dataProvider) : RemoveEntityCommand(name, dataProvider)
{
    protected override void ExecuteCommand()
    {
        // Done before the base removes the building, while its module can still be reached.
        // Without a StorageModule the space stays as it is.
        dataProvider.Owner.GetModule<StorageModule>()?.RemoveStorage();
        base.ExecuteCommand();
    }
}
