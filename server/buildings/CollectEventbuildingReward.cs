/*
 * Hands out the present of an event building. Other types have no EventBuildingData and are
 * refused. The loot goes by the stage the building has now.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Buildings;

public sealed class CollectEventbuildingReward : Command
{
    public required string instance_id;

    public override object Run()
    {
        var building = Building.Of(Player, instance_id);
        var slot = building.EventBuildingData ?? throw new Refusal("the building gives nothing");
        return Loot.Collect(Player, slot, Loot.OfStage(building.Template(Player), building.UpgradeStage), delaysNext: false);
    }
}
