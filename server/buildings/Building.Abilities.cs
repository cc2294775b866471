using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.Buildings;

// What a building is capable of and gives to the tribe. It is worked out by the tables of today, so no old figure stays behind in a park.
public sealed partial class Building
{
    private const string Given = "storage_given";
    private const int UpgradeSlot = 1;

    /// <summary>What its kind can do, with all that its finished stages add.</summary>
    public void ApplyTables(Player player)
    {
        var (template, boni) = (Template(player), Boni(player));
        int With(string member, string bonus) => (int)template[member]! + (int)boni[bonus].Sum();

        CurMaxProduction = With("max_production", "production_cap");
        SacrificeSpace = With("sacrifice_space", "sacrifice_space");
        MaxSacrifices = With("max_sacrifices", "max_sacrifices");
        foreach (var slot in Slots(WorkSlot.Production))
            slot.MaxProduction = CurMaxProduction;
        foreach (var slot in Slots(WorkSlot.Production).Where(slot => slot.Type == UpgradeSlot).Take((int)boni["production_slot"].Sum()))
            slot.Locked = false;
        foreach (var slot in Slots(WorkSlot.Sacrifice))
            slot.MaxSacrifices = MaxSacrifices;
        Teach(player, boni["experience_factor"].LastOrDefault((string?)template["building_type"] == "population" ? (double?)template["bonus_factor"] ?? 1 : 0));
        if (!boni.Contains("energy_cap"))
            return;
        player.User["max_energy"] = (double)player.Call.Tables["new_player"]["user"]!["max_energy"]! + All(player).Sum(building => building.Boni(player)["energy_cap"].Sum());
        // What no longer fits is lost, as in the game.
        player.AddEnergy(0);
    }

    /// <summary>It has just been built.</summary>
    public void AddStorage(Player player)
    {
        Record[Given] = 0;
        GiveStorage(player);
    }

    /// <summary>The room that a building gives to the whole tribe while it stands.</summary>
    public void GiveStorage(Player player) => SetStorage(player, (int)Template(player)["storage_space"]!);

    public void TakeStorageAway(Player player) => SetStorage(player, 0);

    // It remembers how much it gives, and takes no more away, whatever the table says then. Old parks don't know it yet.
    private void SetStorage(Player player, int space)
    {
        var template = Template(player);
        var more = space - ((int?)Record[Given] ?? (int)template["storage_space"]!);
        Record[Given] = space;
        if ((string?)template["building_type"] == "storage")
            player.User["warehouse"]!["max_space"] = (int)player.User["warehouse"]!["max_space"]! + more;
        if ((string?)template["building_type"] != "foodstorage")
            return;
        player.Park["max_food"] = (int)player.Park["max_food"]! + more;
        player.Park["current_food"] = Math.Min((int)player.Park["current_food"]!, (int)player.Park["max_food"]!);
    }

    // Those who live there learn by the factor of their home from the moment in which that changes.
    private void Teach(Player player, double factor)
    {
        if (factor == (double?)Record["experience_factor"])
            return;
        ExperienceFactor = factor;
        foreach (var villager in (FamilyInfo?.Employees ?? []).Select(id => Villager.Find(player, (string)id!)).OfType<Villager>())
            villager.Experience.BonusFactor = factor;
    }

    private ILookup<string, double> Boni(Player player)
    {
        var finished = Upgrades.Where(stage => stage.Finished).Select(stage => stage.UpgradeId).ToHashSet();
        return (Template(player)["upgrades"] ?? new JArray()).Where(stage => finished.Contains((string)stage["Id"]!))
            .SelectMany(stage => stage["upgrade_boni"]!).ToLookup(bonus => (string)bonus["Type"]!, bonus => (double)bonus["Amount"]!);
    }
}
