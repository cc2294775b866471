using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Cave;

public sealed class CollectChamberBuilding : CaveCommand
{
    public required string building_instance_id;

    public override object Run()
    {
        var building = Stored(Buildings, building_instance_id);
        return Loot.Collect(Player, (JObject)building["event_building_data"]!, Loot.OfStage(Building.Template(Player, building), (int)building["upgrade_stage"]!));
    }
}
