using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Buildings;

/// <summary>A new stage gives better presents, so the next one is rolled again.</summary>
public sealed class GetEventbuildingNextReward : Command
{
    public required string instance_id;

    public override object Run()
    {
        var building = Player.Object("buildings", instance_id);
        var slot = building["event_building_data"] as JObject ?? throw new Refusal("the building gives nothing");
        slot["next_rewards"] = Reward.Roll(Call, Loot.OfStage(Building.Template(Player, building), (int)building["upgrade_stage"]!)["possible_rewards"]);
        return Loot.Answer(slot);
    }
}
