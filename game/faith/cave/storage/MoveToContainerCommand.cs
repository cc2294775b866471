/*
 * Carries an object from the park into a chamber of the cave. The store action, which each
 * subclass points at its chamber module's Add, makes the stored record; then the entity leaves the
 * park and the message lets an open chamber window refresh. The chamber needs a free slot
 * beforehand, which HasSlotAvailable tells.
 */
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Park;

namespace Tuppets.Faith;

/// <summary>Takes an object out of the park and puts it into a chamber.</summary>
public abstract class MoveToContainerCommand(ParkObjectDataProvider thing, IStorageChamberModule chamber, Action store, string idKey) : AbstractCommand
{
    private const string CarrySound = "whoosh-1";

    protected override void ExecuteCommand()
    {
        // Storing comes first, while the entity is still in the park, because the stored record is
        // read from its data provider.
        store();
        thing.PlaySound(CarrySound);
        thing.Owner.EntityManager.RemoveEntity(thing.Owner);
        MessageBus.Publish(new ChamberObjectMovedMessage(this));
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("container_instance_id", chamber.Data.ContainerInstanceId);
        data.Add(idKey, thing.Data.id);
    }
}

public class MoveDecoToContainerCommand(DecorationDataProvider decoDataProvider, DecoStorageChamberModule chamberModule)
    : MoveToContainerCommand(decoDataProvider, chamberModule, () => chamberModule.Add(decoDataProvider), "decoration_instance_id")
{
    public override string CommandName => "moveDecoToContainer";
}

public class MoveBuildingToContainerCommand(BuildingDataProvider buildingDataProvider, EventStorageChamberModule chamberModule)
    : MoveToContainerCommand(buildingDataProvider, chamberModule, () => chamberModule.Add(buildingDataProvider), "building_instance_id")
{
    public override string CommandName => "moveBuildingToContainer";
}
