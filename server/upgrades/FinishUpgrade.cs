using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Jobs;
using Tuppets.Server.Storage;
using Tuppets.Server.Timechallenge;

namespace Tuppets.Server.Upgrades;

public sealed class FinishUpgrade : UpgradeCommand
{
    private const int UpgradeSlot = 1;

    public override object? Run()
    {
        var (building, upgrade, template) = (Target, Upgrade, Template);
        Due.Check(Call, upgrade["completion_time"]);
        Workers.Finish(Player, Workplaces.Find(Player, "upgrade_building", instance_id), work_times);
        Complete(Player, building, upgrade, template);
        return null;
    }

    /// <summary>The building has the stage, with all that it brings.</summary>
    public static void Complete(Player player, JObject building, JObject upgrade, JToken template)
    {
        upgrade["finished"] = true;
        upgrade["started"] = false;
        upgrade["completion_time"] = null;
        building["upgrade_stage"] = template["Stage"];
        foreach (var bonus in template["upgrade_boni"]!)
            Apply(player, building, (string)bonus["Type"]!, (double)bonus["Amount"]!);
        player.Count(upgrade["upgrade_id"] + "_upgraded");
        Challenge.OnStageFinished(player, building);
    }

    private static void Apply(Player player, JObject building, string type, double amount)
    {
        switch (type)
        {
            case "production_slot":
                foreach (var slot in building["production_slots"]!.Where(slot => (bool)slot["locked"]! && (int)slot["type"]! == UpgradeSlot).Take((int)amount).ToList())
                    slot["locked"] = false;
                break;
            case "production_cap":
                building["cur_max_production"] = (int)building["cur_max_production"]! + (int)amount;
                foreach (var slot in building["production_slots"]!)
                    slot["max_production"] = building["cur_max_production"];
                break;
            case "energy_cap":
                player.User["max_energy"] = (double)player.User["max_energy"]! + amount;
                break;
            case "experience_factor":
                building["experience_factor"] = amount;
                foreach (var id in building["family_info"]?["employees"] ?? new JArray())
                    player.Object("employees", (string)id!)["experience"]!["bonus_factor"] = amount;
                break;
            case "sacrifice_space" or "max_sacrifices":
                building[type] = (int)building[type]! + (int)amount;
                foreach (var slot in building["sacrifice_slots"] ?? new JArray())
                    slot["max_sacrifices"] = building["max_sacrifices"];
                break;
        }
    }
}
