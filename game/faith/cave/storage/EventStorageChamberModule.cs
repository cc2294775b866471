/*
 * Stores event buildings for the chamber module it extends. The stored record takes over the id,
 * kind, stage and charge of the park building; the stage has to come along because rewards and
 * picture depend on it.
 */
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Faith;

/// <summary>Keeps the buildings of events. Each takes a slot.</summary>
public class EventStorageChamberModule(VOEventStorageChamber chamber)
    : AbstractStorageChamberModule<VOEventStorageChamber, EventStorageChamberWindow, VOChamberBuilding, BuildingDataProvider>(chamber)
{
    protected override List<VOChamberBuilding> Stored => Chamber.Buildings;

    /// <summary>
    /// The kind plays no part: two buildings of one kind take two slots, and once Stored.Count
    /// reaches MaxSlots nothing more fits.
    /// </summary>
    public override bool HasSlotAvailable(string objectId) => Stored.Count < Chamber.MaxSlots;

    protected override VOChamberBuilding CreateStored(BuildingDataProvider dataProvider)
    {
        var stored = new VOChamberBuilding
        {
            Id = dataProvider.Data.id,
            building_id = dataProvider.Data.building_id,
            UpgradeStage = dataProvider.UpgradeStage,
            Template = dataProvider.Template,
        };
        // A building without an event slot keeps the new one that VOChamberBuilding starts with.
        if (dataProvider.Data.EventBuildingSlot is { } slot)
            stored.EventBuildingSlot.TakeOver(slot);
        return stored;
    }

    protected override AbstractCommand CreateCollectCommand(VOChamberBuilding stored, ChamberObjectViewModel view) => new CollectEventChamberCommand(this, stored, view);

    protected override AbstractCommand CreateRemoveCommand(VOChamberBuilding stored) => new RemoveChamberBuildingCommand(stored, this);
}
