using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Buildings;

/// <summary>A new stage gives better presents, so the next one is rolled again.</summary>
public sealed class GetEventbuildingNextReward : Command
{
    public required string instance_id;

    public override object Run()
    {
        var building = Building.Of(Player, instance_id);
        var slot = building.EventBuildingData ?? throw new Refusal("the building gives nothing");
        slot["next_rewards"] = Reward.Roll(Call, Loot.OfStage(building.Template(Player), building.UpgradeStage)["possible_rewards"]);
        return Loot.Answer(slot);
    }
}
