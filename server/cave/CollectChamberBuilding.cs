/*
 * Collects the loot of an event building kept in the cave, by the terms of its present upgrade
 * stage. Stored searches the chamber's list, so a building outside it is refused.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Cave;

public sealed class CollectChamberBuilding : CaveCommand
{
    public required string building_instance_id;

    public override object Run()
    {
        var building = new Building(Stored(Buildings, building_instance_id));
        return Loot.Collect(Player, building.EventBuildingData!, Loot.OfStage(building.Template(Player), building.UpgradeStage));
    }
}
