/*
 * Completes a stage of a building. Run checks the end time and finishes the workers, then hands
 * over to Complete, which makes no checks of its own and leaves them to its caller.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;
using Tuppets.Server.Timechallenge;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Upgrades;

public sealed class FinishUpgrade : UpgradeCommand
{
    public override object? Run()
    {
        var (building, upgrade, template) = (Target, Upgrade, Template);
        Due.Check(Call, upgrade.EndTime);
        Workers.Finish(Player, Workplaces.Find(Player, "upgrade_building", instance_id), work_times);
        Complete(Player, building, upgrade, template);
        return null;
    }

    /// <summary>The building has the stage, with all that it brings.</summary>
    public static void Complete(Player player, Building building, Stage upgrade, JToken template)
    {
        upgrade.Finished = true;
        upgrade.Started = false;
        upgrade.EndTime = null;
        // Must be set before the challenge is looked at, which compares it with the number of
        // upgrades: with 3 upgrades, stage 3 can win.
        building.UpgradeStage = (int)template["Stage"]!;
        building.ApplyTables(player);
        player.Count(upgrade.UpgradeId + "_upgraded");
        Challenge.OnStageFinished(player, building);
    }
}
