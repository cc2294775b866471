/*
 * Brings a stored building back to the park, rebuilding its finished upgrade stages from the stage
 * number.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Upgrades;

namespace Tuppets.Server.Cave;

public sealed class MoveChamberBuildingToPark : MoveToParkCommand
{
    public required string building_instance_id;

    public override object? Run()
    {
        var building = new Building(Stored(Buildings, building_instance_id));
        // Read before Equip and written back after it, so these two values hold whatever Equip
        // puts in their place.
        var (stage, loot) = (building.UpgradeStage, building.EventBuildingData);
        building.Equip(Player, null);
        building.EventBuildingData = loot;
        building.UpgradeStage = stage;
        // A stage of 2 plans the finished upgrades 1 and 2; a stage of 0 plans none.
        foreach (var number in Enumerable.Range(1, stage))
            building.Plan(Stage.Create($"upgrade_{building.BuildingId}_{number}", finished: true));
        Place("buildings", building.Record);
        return null;
    }
}
