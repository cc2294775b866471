using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Items;

/// <summary>A building that gives the warehouse more room while it stands. A loaded park's buildings are counted already.</summary>
public class StorageModule(IProductManager manager, IStorage storage) : IGameEntityModule, IEntityClickedModule
{
    public virtual GameEntity Owner { get; set; } = null!;

    public IStorage Storage { get; } = storage;

    public virtual bool AvoidContextMenuWhenHandled => true;

    public virtual Type? ContextMenu => null;

    public void UpdateStorageSpace() => manager.IncreaseWarehouseSpace(Storage.Space);

    public void RemoveStorage() => manager.DecreaseWarehouseSpace(Storage.Space);

    public virtual bool EntityClicked(bool ownPark)
    {
        if (!ownPark)
            return false;
        var plan = Owner.GetModule<BuildingDataProvider>()!.Template.construction_plan_id;
        ServiceLocator.Get<IMessageBus>().Publish<ShowPopupMessage>(new ShowTextMessage(
            this, Loca.Get("construction_plan_" + plan + "_info_text"), Loca.Get("construction_plan_" + plan + "_name"), "constructions/" + plan));
        return true;
    }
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
        dataProvider.Owner.GetModule<StorageModule>()?.RemoveStorage();
        base.ExecuteCommand();
    }
}
