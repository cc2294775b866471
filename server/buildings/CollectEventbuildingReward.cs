using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Buildings;

public sealed class CollectEventbuildingReward : Command
{
    public required string instance_id;

    public override object Run()
    {
        var building = Player.Object("buildings", instance_id);
        var slot = building["event_building_data"] as JObject ?? throw new Refusal("the building gives nothing");
        return Loot.Collect(Player, slot, Loot.OfStage(Building.Template(Player, building), (int)building["upgrade_stage"]!), delaysNext: false);
    }
}
