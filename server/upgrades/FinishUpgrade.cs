using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;
using Tuppets.Server.Timechallenge;
using Tuppets.Server.Villagers;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Upgrades;

public sealed class FinishUpgrade : UpgradeCommand
{
    private const int UpgradeSlot = 1;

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
        building.UpgradeStage = (int)template["Stage"]!;
        foreach (var bonus in template["upgrade_boni"]!)
            Apply(player, building, (string)bonus["Type"]!, (double)bonus["Amount"]!);
        player.Count(upgrade.UpgradeId + "_upgraded");
        Challenge.OnStageFinished(player, building);
    }

    private static void Apply(Player player, Building building, string type, double amount)
    {
        switch (type)
        {
            case "production_slot":
                foreach (var slot in building.Slots(WorkSlot.Production).Where(slot => slot.Locked && slot.Type == UpgradeSlot).Take((int)amount).ToList())
                    slot.Locked = false;
                break;
            case "production_cap":
                building.CurMaxProduction += (int)amount;
                foreach (var slot in building.Slots(WorkSlot.Production))
                    slot.MaxProduction = building.CurMaxProduction;
                break;
            case "energy_cap":
                player.User["max_energy"] = (double)player.User["max_energy"]! + amount;
                break;
            case "experience_factor":
                building.ExperienceFactor = amount;
                foreach (var id in building.FamilyInfo?.Employees ?? [])
                    Villager.Of(player, (string)id!).Experience.BonusFactor = amount;
                break;
            case "sacrifice_space" or "max_sacrifices":
                building.Record[type] = (int)building.Record[type]! + (int)amount;
                foreach (var slot in building.Slots(WorkSlot.Sacrifice))
                    slot.MaxSacrifices = building.MaxSacrifices;
                break;
        }
    }
}
