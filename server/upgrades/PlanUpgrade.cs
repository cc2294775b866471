/*
 * Adds the next stage to a building as planned but unpaid, once no other stage is unfinished and
 * the level and unlock conditions hold.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.Upgrades;

public sealed class PlanUpgrade : UpgradeCommand
{
    public override object? Run()
    {
        var (building, template) = (Target, Template);
        // Stages go one by one: with UpgradeStage 2 and no unfinished stage, only a template of
        // Stage 3 passes.
        if (building.Upgrades.Any(upgrade => !upgrade.Finished) || (int)template["Stage"]! != building.UpgradeStage + 1)
            throw new Refusal(upgrade_id + " isn't the next stage");
        if ((int)template["evo_level"]! > Player.Level)
            throw new Refusal($"{upgrade_id} needs level {template["evo_level"]}");
        if ((string?)template["require_unlock_object"] is { Length: > 0 } needed && !Player.Has(needed))
            throw new Refusal(needed + " hasn't been unlocked");
        building.Plan(Stage.Create(upgrade_id));
        return null;
    }
}
