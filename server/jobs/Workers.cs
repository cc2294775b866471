/*
 * Keeps villagers and their workplaces in step. Assign takes the food, notes the place in the
 * villager's record and lets the place reckon its end anew; Unassign and ReleaseAll both go
 * through Release, which wears the equipment, gives experience and frees the villager. The number
 * of workers isn't stored but counted from the villagers' records, so it matters whether a count
 * stands before or after a change to them.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.Jobs;

/// <summary>Sends villagers to their work and home again.</summary>
public static class Workers
{
    // A villager counts 1, and more with skills; nobody does the work of ten.
    private const float MostForOne = 10;

    /// <summary>
    /// Both id and type must match, because looting, taming and collecting can share the id of one
    /// animal.
    /// </summary>
    public static IEnumerable<JObject> At(Player player, Workplace place) => player.Documents.All("employees")
        .Where(villager => (string?)villager["working_place_id"] == place.Id && (string?)villager["working_place_type"] == place.Type);

    /// <summary>
    /// The bonus is that of the whole team with the newcomer, not the newcomer's share.
    /// </summary>
    public static void Assign(Player player, JObject villager, Workplace place, float bonus, int? option)
    {
        if (Villager.IsWorking(villager))
            throw new Refusal($"the villager works at {villager["working_place_type"]} {villager["working_place_id"]}");
        if (!place.IsReady)
            throw new Refusal("there is nothing to do yet");
        if ((int)player.Park["current_food"]! < place.Food)
            throw new Refusal($"{place.Food} food is needed");

        // Counted before the villager is entered, hence the + 1 below. Only the first to come
        // chooses the option, and it must be set before UpdateTime, which reads it for the length
        // of the work.
        var others = At(player, place).Count();
        if (others == 0)
            place.State[place.OptionKey] = option;
        player.Park["current_food"] = (int)player.Park["current_food"]! - place.Food;
        villager["working_place_id"] = place.Id;
        villager["working_place_type"] = place.Type;
        villager["assigned_time"] = player.Call.Now;
        place.UpdateTime(player, Checked(bonus, others + 1));
    }

    /// <summary>One leaves; with nobody left the work begins anew some day.</summary>
    public static void Unassign(Player player, JObject villager, Workplace place, float bonus, float seconds)
    {
        // Finished work keeps its end time, or else the last to leave would wipe it and the result
        // with it. Unfinished work goes on with the new bonus, or loses its end time and option
        // when nobody is left.
        var done = place.IsDone(player.Call);
        Release(player, villager, place, seconds);
        var left = At(player, place).Count();
        if (done)
            return;
        place.UpdateTime(player, left == 0 ? 0 : Checked(bonus, left));
        if (left == 0)
            place.State[place.OptionKey] = null;
    }

    /// <summary>Everybody leaves because the work is done or given up.</summary>
    public static void ReleaseAll(Player player, Workplace place, IEnumerable<WorkTime>? times)
    {
        // Of several times for one villager the first counts; a villager without any gets 0
        // seconds. End time and option of the place stay as they are, so the caller has to clear
        // them.
        var seconds = (times ?? []).GroupBy(time => time.employee_id).ToDictionary(time => time.Key, time => time.First().work_time);
        // The list is fixed first, since Release changes the very fields by which At chooses.
        foreach (var villager in At(player, place).ToList())
            Release(player, villager, place, seconds.GetValueOrDefault((string)villager["_id"]!));
    }

    /// <summary>
    /// The reported seconds are held between 0 and the time since the assignment plus the
    /// tolerance; NaN and infinity count as 0. Equipment wears even when the work is given up, but
    /// experience needs finished work.
    /// </summary>
    private static void Release(Player player, JObject villager, Workplace place, float seconds)
    {
        var call = player.Call;
        // The clock of the game began to run before the server heard of the work.
        var worked = Math.Clamp(float.IsFinite(seconds) ? seconds : 0, 0, call.Now - (long)villager["assigned_time"]! + Due.Tolerance);
        Wear(call, villager, place, worked);
        if (place.IsDone(call) && Villager.Home(villager) != null)
            Villager.GainExperience(call, villager, place.Experience(call, worked));
        villager["working_place_id"] = null;
        villager["working_place_type"] = "none";
    }

    /// <summary>
    /// Clothing wears at any work, as does equipment with the use "none"; other things wear only if
    /// they share an activity with the job. Empty slots are passed over, and durability stops at 0
    /// without the item being removed.
    /// </summary>
    private static void Wear(Call call, JObject villager, Workplace place, float seconds)
    {
        var needed = (place.Job["activity_types"] ?? new JArray()).Select(type => (string?)type).ToHashSet();
        foreach (var item in villager["inventory"]!["slots"]!.Select(slot => slot["equipment"]).OfType<JObject>())
        {
            var template = call.Tables.Product((string?)item["equipment_id"]);
            var uses = (template["activity_types"] ?? new JArray()).Select(type => (string?)type).ToList();
            if (template["clothing"] == null && !uses.Contains("none") && !uses.Exists(needed.Contains))
                continue;
            var isAnimalFood = template["categories"]!.Any(category => (string?)category == "AnimalFood");
            var loss = isAnimalFood ? place.WearOfPortions : place.Wear(call, seconds);
            item["durability"] = MathF.Max(0, (float)item["durability"]! - (float)loss);
        }
    }

    /// <summary>
    /// Two workers may bring a bonus above 0 and up to 20. NaN fails both comparisons and is
    /// refused too.
    /// </summary>
    private static float Checked(float bonus, int workers) =>
        bonus > 0 && bonus <= workers * MostForOne ? bonus : throw new Refusal($"{workers} can't work with a bonus of {bonus}");
}
