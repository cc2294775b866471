/*
 * Picks a couple that may have a baby and writes the announcement into its building's family
 * record. Next walks the buildings that hold a couple, checks each one's pause and the population
 * limit, and reserves a place for the baby at once. BirthBaby later turns the announcement into a
 * villager and calls Born, which starts the next pause. The pauses live in the player's notes,
 * keyed by building id.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Villagers;

/// <summary>Decides when a couple gets a baby.</summary>
public static class Babies
{
    /// <summary>Announces at most one baby, which counts as one of the people from now on.</summary>
    public static JObject? Next(Player player)
    {
        var rules = player.Call.Tables["server_rules"]["baby"]!;
        foreach (var building in Building.Where(player, building => IsCouple(player, building, rules)))
        {
            var id = building.Id;
            // A couple met for the first time has no pause yet, so its wait of first_after_seconds
            // begins now.
            var from = (long?)Pauses(player)[id] ?? SetPause(player, id, (long)rules["first_after_seconds"]!);
            if (player.Call.Now < from || (int)player.Park["current_population"]! >= Limit(player, rules))
                continue;

            // Only the tribe's first baby uses growth_seconds[0]; one announced but not yet born
            // already counts as the first.
            var first = player.Counted("babies_born") == 0 && !Building.All(player).Exists(IsExpecting);
            var points = rules["skill_points"]!;
            var family = building.Family;
            family.BabyCompletionTime = player.Call.Now + (long)rules["growth_seconds"]![first ? 0 : 1]!;
            family.BabyCount++;
            // Random.Next excludes its upper bound, hence the + 1: points of 2 and 5 give 2 to 5.
            family.BabySkillPoints = player.Call.Settings.Random.Next((int)points[0]!, (int)points[1]! + 1);
            // BirthBaby takes this one off again once the villager exists.
            player.Park["current_population"] = (int)player.Park["current_population"]! + 1;
            return new JObject
            {
                ["building_instance_id"] = id,
                ["baby_completion_time"] = family.BabyCompletionTime,
                ["baby_skill_points"] = family.BabySkillPoints,
            };
        }
        return null;
    }

    public static void Born(Player player, string building) =>
        SetPause(player, building, (long)player.Call.Tables["server_rules"]["baby"]!["pause_seconds"]!);

    private static bool IsExpecting(Building building) => building.FamilyInfo?.BabyCompletionTime != null;

    /// <summary>
    /// BabyCount rises with the announcement, so a couple reaches its maximum before the last baby
    /// is born.
    /// </summary>
    private static bool IsCouple(Player player, Building building, JToken rules) =>
        building.FamilyInfo is { } family && !IsExpecting(building)
        && family.BabyCount < (int)rules["most_for_one_couple"]!
        && family.Couple.Count == 2
        && family.Couple.All(id => Villager.Find(player, (string)id!) is { LifePhase: Villager.Adult });

    // Without room for a few more, a tribe at its limit would only grow old.
    private static int Limit(Player player, JToken rules)
    {
        var limit = (int)player.Call.Tables.Row("evolution_levels", player.Level.ToString())["population_limit"]!;
        if (StoryTasks.StoryTask.IsUnderWay(player, "birthBaby"))
            limit += (int)rules["over_the_limit_while_a_baby_quest_is_active"]!;
        var elders = Villager.All(player).Count(villager => villager.LifePhase == Villager.Elder);
        // The division comes first and drops the rest: 5 elders make 2 pairs, which add twice the
        // rule's value.
        return limit + elders / 2 * (int)rules["over_the_limit_for_every_two_elders"]!;
    }

    private static long SetPause(Player player, string building, long seconds)
    {
        var end = player.Call.Now + seconds;
        Pauses(player)[building] = end;
        return end;
    }

    // By the building in which a couple lives.
    private static JObject Pauses(Player player) => player.Notes("babies");
}
