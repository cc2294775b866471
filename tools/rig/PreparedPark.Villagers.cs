using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;
using Life = Tuppets.Server.Villagers.Villager;

namespace Tuppets.Tools;

// Who lives in the park.
public sealed partial class PreparedPark
{
    /// <summary>Changes a villager; a new park has numbers 0 to 2.</summary>
    /// <param name="phase">1: child, 2: youth, 3: adult, 4: elder, each at its first day.</param>
    /// <param name="age">In seconds; the phase follows from it.</param>
    /// <param name="home">The newest building of that kind, which is built if there is none.</param>
    /// <param name="tools">Tools, weapons and clothes, each in a pocket that is opened for it.</param>
    /// <param name="durability">What is left of each of them; as good as new without it.</param>
    public PreparedPark Villager(int number, int? phase = null, long? age = null, string? home = null, string[]? tools = null, double? durability = null, long? experience = null)
    {
        var villager = Player.Documents.All("employees")[number];
        if ((age ?? (phase is null ? null : Life.StartAge(Player.Call, phase.Value))) is { } seconds)
        {
            var reached = Enumerable.Range(Life.Child, Life.Elder).Last(each => seconds >= Life.StartAge(Player.Call, each));
            (villager["age"], villager["life_phase"], villager["experience"]!["max"]) = (seconds, reached, Life.MostExperience(Player.Call, reached));
        }
        if (experience is { } gain)
            new Life(villager).GainExperience(Player.Call, gain);
        if (home != null)
            new Life(villager).MoveIn(Player, new Server.Buildings.Building(Newest("buildings", "building_id", home) ?? Put(home).Last));
        foreach (var tool in tools ?? [])
            Carry(villager, Tables.Product(tool), durability);
        Last = villager;
        return this;
    }

    /// <summary>One more villager, an adult from outside unless told otherwise; such a one works only with a home. See <see cref="Villager"/>.</summary>
    public PreparedPark AddVillager(bool isMale = false, int? phase = null, long? age = null, string? home = null, string[]? tools = null, double? durability = null, long? experience = null)
    {
        var (gender, all) = (isMale ? 0 : 1, Player.Documents.All("employees"));
        var villager = Ids.Renewed(Tables["new_player"]["park"]!["employees"]!.First(first => (int)first["gender"]! == gender), NewId);
        var names = Tables["employees"]["EmployeeNames"]!.Where(name => (int)name["gender"]! == gender).Select(name => (string?)name["_id"]);
        villager["employee_name_id"] = names.MinBy(name => all.Count(other => (string?)other["employee_name_id"] == name));
        villager["worker_type"] = (int)Server.Villagers.WorkerType.External;
        Player.Documents.Add("employees", (string)villager["_id"]!, villager);
        Player.Park["current_population"] = (int)Player.Park["current_population"]! + 1;
        return Villager(all.Count, phase, age, home, tools, durability, experience);
    }

    /// <summary>A new home with two more villagers in it, who are a couple.</summary>
    /// <param name="babyIn">Seconds until their baby is grown; it has no name yet.</param>
    public PreparedPark Couple(string home = "building_grass_hut", long? babyIn = null)
    {
        var family = Put(home).Last["family_info"]!;
        AddVillager(isMale: true, phase: Life.Adult, home: home).AddVillager(phase: Life.Adult, home: home);
        family["couple"] = family["employees"]!.DeepClone();
        if (babyIn is { } seconds)
        {
            (family["baby_completion_time"], family["baby_count"], family["baby_skill_points"]) = (Player.Call.Now + seconds, 1, 2);
            Player.Park["current_population"] = (int)Player.Park["current_population"]! + 1;
        }
        return this;
    }

    private void Carry(JObject villager, JObject product, double? durability)
    {
        var isClothing = product["categories"]!.Values<string>().Contains("Clothing");
        var pocket = villager["inventory"]!["slots"]!.FirstOrDefault(slot => slot["equipment"] is not JObject && slot["categories"]!.Any() == isClothing)
            ?? throw new PlayFailure($"The villager has no pocket left for {product["_id"]}.");
        pocket["locked"] = false;
        if ((string?)product["clothing"]?[0]?["dye_id"] is { } dye)
            pocket["dye_color"] = Server.Equipment.Dye.Color(Player.Call, dye);
        pocket["equipment"] = new JObject { ["equipment_id"] = product["_id"], ["durability"] = durability ?? (double?)product["durability"] };
    }
}
