using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Villagers;

/// <summary>What happens to the villagers' records as time goes by.</summary>
public static class Villager
{
    public const int Child = 1;
    public const int Adult = 3;
    public const int Elder = 4;

    private const int MostParts = 50;
    private const int LongestPartName = 100;

    public static bool IsWorking(JObject villager) => villager["working_place_id"]!.Type != JTokenType.Null;

    public static int Phase(JObject villager) => (int)villager["life_phase"]!;

    public static long StartAge(Call call, int phase) => (long)call.Tables.Constant($"employee_life_phase_{phase}_start");

    /// <summary>The most experience that a villager can have in a phase of life.</summary>
    public static long MostExperience(Call call, int phase) =>
        call.Tables["employees"]["ExperienceInfos"]!.Where(level => (int)level["life_phase"]! <= phase).Max(level => (long)level["experience"]!);

    /// <summary>Everybody grows older. Whoever works stays as they are until the work is done.</summary>
    public static void GrowOlder(Player player, long seconds)
    {
        foreach (var villager in Aging(player))
        {
            // The first ones begin to age when they get a home.
            var waits = Home(villager) == null && (int)villager["worker_type"]! == (int)WorkerType.Start;
            if (!waits)
                villager["age"] = (long)villager["age"]! + seconds;
            if (!IsWorking(villager))
                ChangePhase(player, villager);
        }
    }

    /// <summary>Nobody dies at work.</summary>
    public static void BuryTheDead(Player player)
    {
        foreach (var villager in Aging(player))
        {
            if (!IsWorking(villager) && (long)villager["age"]! >= (long)villager["life_span"]!)
                Die(player, villager);
        }
    }

    public static void GainExperience(Call call, JObject villager, float gain)
    {
        var experience = villager["experience"]!;
        var before = (ulong)experience["current"]!;
        var after = Learning.After(before, gain, (float)experience["bonus_factor"]!, (ulong)experience["max"]!);
        if (after <= before)
            return;
        experience["current"] = after;
        var points = call.Tables["employees"]["ExperienceInfos"]!
            .Where(level => Learning.Reaches((ulong)level["experience"]!, before, after)).Sum(level => (long)level["experience_points"]!);
        experience["points"] = (long)experience["points"]! + points;
        experience["points_total"] = (long)experience["points_total"]! + points;
    }

    public static string? Home(JObject villager) => (string?)villager["living_place_id"];

    public static void MoveIn(Player player, JObject villager, Building building)
    {
        MoveOut(player, villager);
        var id = (string)villager["_id"]!;
        building.Family.Employees.Add(id);
        villager["living_place_id"] = building.Id;
        var factor = building.ExperienceFactor;
        villager["experience"]!["bonus_factor"] = factor > 0 ? factor : building.Template(player)["bonus_factor"];
    }

    public static void MoveOut(Player player, JObject villager)
    {
        if (Home(villager) is { } home && Building.Find(player, home) is { } building)
            building.Family.Employees.FirstOrDefault(id => (string?)id == (string?)villager["_id"])?.Remove();
        villager["living_place_id"] = null;
    }

    public static JArray Parts(string?[] parts) => parts.Length <= MostParts && parts.All(part => part?.Length <= LongestPartName)
        ? new JArray(parts.ToList())
        : throw new Refusal("these are no parts of a body");

    /// <summary>Brings the phase of life up to the age. The game does so within seconds of the end of work.</summary>
    public static void ChangePhase(Player player, JObject villager)
    {
        var phase = Renewal.LifePhase((ulong)villager["age"]!, Enumerable.Range(Child, Elder).Select(phase => (uint)StartAge(player.Call, phase)));
        if (phase == Phase(villager))
            return;
        villager["life_phase"] = phase;
        villager["experience"]!["max"] = MostExperience(player.Call, phase);

        if (phase == Adult && Home(villager) is { } home && Building.Find(player, home) is { } building)
        {
            var family = building.Family;
            var adults = family.Employees.Count(id => player.Documents.Find("employees", (string)id!) is { } member && Phase(member) >= Adult);
            if (family.Couple.Any() || adults >= 2)
                MoveOut(player, villager);
        }
    }

    // A record that the game leaves out must not stop time for the others.
    private static List<JObject> Aging(Player player) => player.Documents.Where("employees", villager => villager["age"] != null);

    private static void Die(Player player, JObject villager)
    {
        var id = (string)villager["_id"]!;
        foreach (var item in villager["inventory"]!["slots"]!.Select(slot => slot["equipment"]).OfType<JObject>())
            player.Stock.Return((string)item["equipment_id"]!, (float)item["durability"]!);
        if (Home(villager) is { } home && Building.Find(player, home) is { } building && building.Family.Couple.Any(one => (string?)one == id))
            building.Family.Couple = [];
        MoveOut(player, villager);
        player.Documents.Remove("employees", id);
        player.Park["current_population"] = (int)player.Park["current_population"]! - 1;
    }
}
