/*
 * Turns a newly placed park object into one taken from the cave. The base command runs first; then
 * the record gets the stored id, TakeOut fills in the rest and removes the stored object from its
 * chamber, and the message lets an open chamber window refresh. Decorations bring along their kind
 * and charge, event buildings their stage and upgrades as well.
 */
using Tuppets.Buildings;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Faith;

/// <summary>What the player has just placed becomes an object out of the cave, with its id and its present.</summary>
public abstract class MoveChamberObjectToParkCommand(string name, ParkObjectDataProvider entity, ContainerModule container, IStoredObject stored, string idKey)
    : CreateEntityCommand(name, entity, null)
{
    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        // With the stored id in place, CollectChamberCommand.ActionDone can still find the object
        // if a collection was under way during the move.
        DataProvider.Data.id = stored.Id;
        TakeOut(container.Data.Chambers);
        MessageBus.Publish(new ChamberObjectMovedMessage(this));
    }

    /// <summary>Fills in the placed record, and takes the stored one out of its chamber.</summary>
    protected abstract void TakeOut(List<IContainerChamber> chambers);

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        var record = DataProvider.Data;
        data.Add("cell_x", record.cell_x);
        data.Add("cell_y", record.cell_y);
        data.Add("rotation", record.Rotation);
        data.Add("scale", record.Scale);
        data.Add("container_instance_id", container.Data.id);
        data.Add(idKey, stored.Id);
    }
}

public class MoveChamberDecoToParkCommand(ParkObjectDataProvider entity, ContainerModule container, VOChamberDeco chamberDeco)
    : MoveChamberObjectToParkCommand("moveChamberDecoToPark", entity, container, chamberDeco, "decoration_instance_id")
{
    protected override void TakeOut(List<IContainerChamber> chambers)
    {
        var record = (VODecoration)DataProvider.Data;
        record.decoration_id = chamberDeco.decoration_id;
        record.TakeOver(chamberDeco);
        // The cave needs a decoration chamber, as First throws without one.
        chambers.OfType<VODecoStorageChamber>().First().Decorations.Remove(chamberDeco);
    }
}

public class MoveChamberBuildingToParkCommand(ParkObjectDataProvider entity, ContainerModule container, VOChamberBuilding chamberBuilding)
    : MoveChamberObjectToParkCommand("moveChamberBuildingToPark", entity, container, chamberBuilding, "building_instance_id")
{
    protected override void TakeOut(List<IContainerChamber> chambers)
    {
        var building = (BuildingDataProvider)DataProvider;
        // A placed record may have no event slot, so one is made with the template's event id
        // before the stored charge goes in.
        var record = building.Data;
        (record.EventBuildingSlot ??= new() { event_id = building.Template.EventId }).TakeOver(chamberBuilding.EventBuildingSlot);
        (record.building_id, record.UpgradeStage) = (chamberBuilding.building_id, chamberBuilding.UpgradeStage);
        // The list is rebuilt from the stage alone: stage 2 gives two finished upgrades, stage 0
        // an empty list.
        record.Upgrades = chamberBuilding.Stages;
        if (building.Owner.GetModule<UpgradeModule>() is { } stages)
        {
            // The module keeps its own view of the upgrades, so it is brought in line with the
            // record: first the list, then the templates, last the current state, which is null at
            // stage 0.
            stages.CurrentUpgrades = record.Upgrades;
            stages.SetUpgradeTemplates();
            stages.SetCurrentUpgradeState(record.Upgrades.LastOrDefault());
        }
        chambers.OfType<VOEventStorageChamber>().First().Buildings.Remove(chamberBuilding);
    }
}
