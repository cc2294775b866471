using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Upgrades;

namespace Tuppets.Server.Cave;

public sealed class MoveChamberBuildingToPark : MoveToParkCommand
{
    public required string building_instance_id;

    public override object? Run()
    {
        var building = Stored(Buildings, building_instance_id);
        var (stage, loot) = ((int)building["upgrade_stage"]!, building["event_building_data"]!);
        Building.Equip(Player, building, null);
        building["event_building_data"] = loot;
        building["upgrade_stage"] = stage;
        building["upgrades"] = new JArray(Enumerable.Range(1, stage).Select(n => Stage.Finished($"upgrade_{building["building_id"]}_{n}")));
        Place("buildings", building);
        return null;
    }
}
