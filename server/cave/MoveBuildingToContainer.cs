using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Cave;

public sealed class MoveBuildingToContainer : CaveCommand
{
    public required string building_instance_id;

    public override object? Run()
    {
        var building = Player.Object("buildings", building_instance_id);
        if (building["upgrades"]?.Any(stage => (bool?)stage["started"] == true && (bool?)stage["finished"] != true) == true)
            throw new Refusal("a stage is being built");
        Store(Buildings, new JObject
        {
            ["_id"] = building["_id"],
            ["building_id"] = building["building_id"],
            ["upgrade_stage"] = building["upgrade_stage"],
            ["event_building_data"] = building["event_building_data"] ?? throw new Refusal("it can't be moved there"),
        });
        Player.Documents.Remove("buildings", building_instance_id);
        return null;
    }
}
