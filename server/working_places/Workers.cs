using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.WorkingPlaces;

/// <summary>Sends villagers to their work and home again.</summary>
public static class Workers
{
    // Skill levels that three pieces of clothing may add. They count until the work ends, also when they were taken off before.
    private const int MostFromClothes = 6;

    private const float Rounding = 0.01f;

    public static List<Villager> At(Player player, Workplace place) =>
        Villager.Where(player, villager => villager.WorkingPlaceId == place.Id && villager.WorkingPlaceType == place.Type);

    public static void Assign(Player player, Villager villager, Workplace place, float bonus, int? option)
    {
        // The game has let the villager go, so the entry that said so was refused.
        if (villager.IsWorking)
            Unassign(player, villager, null, 0);
        villager.ChangePhase(player);
        if (!place.IsReady)
            throw new Refusal("there is nothing to do yet");
        if ((int)player.Park["current_food"]! < place.Food)
            throw new Refusal($"{place.Food} food is needed");

        var others = At(player, place);
        if (others.Count == 0)
            place.State.WorkingOption = option;
        player.Park["current_food"] = (int)player.Park["current_food"]! - place.Food;
        villager.WorkingPlaceId = place.Id;
        villager.WorkingPlaceType = place.Type;
        villager.AssignedTime = player.Call.Now;
        place.UpdateTime(player, Checked(player.Call, bonus, [.. others, villager]));
    }

    /// <summary>One leaves; with nobody left the work begins anew some day.</summary>
    /// <param name="bonus">What the others count together; none when the game hasn't told.</param>
    public static void Unassign(Player player, Villager villager, float? bonus, float seconds)
    {
        if (PlaceOf(player, villager) is not { } place)
        {
            Free(villager);
            return;
        }
        // The game's clock is ahead by as long as the assignment took to get here; the time worked tells where it stands.
        // But this may get here after the end of the work that he left before it. Then he took his share of the bonus with him; after the end it stays.
        var leftEarly = bonus == 0 || bonus < place.State.WorkBonus;
        var end = Math.Max(player.Call.Now, Since(player.Call, villager) + (double)Worked(player.Call, villager, seconds));
        var done = !leftEarly && place.IsDoneAt(bonus is null ? end : end + Due.Tolerance);
        // Not counting them would stretch the delay of each who leaves onto those who stay, beyond all tolerance.
        var unseen = Math.Max(0, Worked(player.Call, villager, seconds) - (player.Call.Now - Since(player.Call, villager)));
        Release(player, villager, place, seconds, done);
        if (done)
            return;
        var left = At(player, place);
        // Nobody is refused to leave, so what is too much counts as the most that they can do.
        var share = place.State.WorkBonus * left.Count / (left.Count + 1);
        place.UpdateTime(player, bonus > 0 ? Math.Min(bonus.Value, MostFor(player.Call, left)) : share, unseen);
        if (left.Count > 0)
            return;
        place.State.WorkingOption = null;
        if (place.Type == "material_supplier")
            place.State.ForgetPotions();
    }

    /// <summary>Everybody leaves because the work has had its time, and has learnt from it.</summary>
    public static void Finish(Player player, Workplace place, IEnumerable<WorkTime>? times)
    {
        Due.Check(player.Call, place.State.EndTime);
        ReleaseAll(player, place, SecondsOf(times), true);
    }

    /// <summary>Everybody leaves because the work is given up.</summary>
    public static void ReleaseAll(Player player, Workplace place, IEnumerable<WorkTime>? times)
    {
        // This may get here after the end of work that was given up before it. The time worked tells, give or take a second;
        // on average, since those who came first began before the server heard of them.
        var seconds = SecondsOf(times);
        var left = At(player, place).Select(villager => Since(player.Call, villager) + (double)Worked(player.Call, villager, SecondsOf(villager, seconds))).DefaultIfEmpty().Average();
        ReleaseAll(player, place, seconds, place.IsDoneAt(left + 1));
    }

    /// <summary>Something leaves the park: nobody works at it or at one of its slots any more.</summary>
    public static void Dismiss(Player player, JObject record)
    {
        var ids = record.SelectTokens("$.._id").Select(id => (string?)id).OfType<string>().ToHashSet();
        Villager.Where(player, villager => villager.WorkingPlaceId is { } id && ids.Contains(id)).ForEach(Free);
    }

    private static Workplace? PlaceOf(Player player, Villager villager)
    {
        try
        {
            return Workplaces.Find(player, villager.WorkingPlaceType, villager.WorkingPlaceId!);
        }
        catch (Refusal)
        {
            return null;
        }
    }

    private static void ReleaseAll(Player player, Workplace place, Dictionary<string, float> seconds, bool done)
    {
        foreach (var villager in At(player, place))
            Release(player, villager, place, SecondsOf(villager, seconds), done);
    }

    private static Dictionary<string, float> SecondsOf(IEnumerable<WorkTime>? times) =>
        (times ?? []).GroupBy(time => time.employee_id).ToDictionary(time => time.Key, time => time.First().work_time);

    private static float SecondsOf(Villager villager, Dictionary<string, float> seconds) => seconds.GetValueOrDefault(villager.Id);

    private static void Release(Player player, Villager villager, Workplace place, float seconds, bool done)
    {
        var call = player.Call;
        var worked = Worked(call, villager, seconds);
        WearOut(call, villager, place, worked);
        if (done && villager.LivingPlaceId != null)
            villager.GainExperience(call, place.Experience(call, worked));
        Free(villager);
    }

    private static long Since(Call call, Villager villager) => villager.AssignedTime ?? call.Now;

    // The clock of the game began to run before the server heard of the work.
    private static float Worked(Call call, Villager villager, float seconds) =>
        Math.Clamp(float.IsFinite(seconds) ? seconds : 0, 0, Math.Max(0, call.Now - Since(call, villager)) + Due.Tolerance);

    private static void Free(Villager villager)
    {
        villager.WorkingPlaceId = null;
        villager.WorkingPlaceType = "none";
    }

    private static void WearOut(Call call, Villager villager, Workplace place, float seconds)
    {
        var needed = place.Activities.Select(type => (string?)type).ToHashSet();
        foreach (var item in villager.Items)
        {
            var template = call.Tables.Product(item.EquipmentId);
            var uses = (template["activity_types"] ?? new JArray()).Select(type => (string?)type).ToList();
            if (template["clothing"] == null && !uses.Contains("none") && !uses.Exists(needed.Contains))
                continue;
            var isAnimalFood = template["categories"]!.Any(category => (string?)category == "AnimalFood");
            var loss = isAnimalFood ? place.WearOfPortions : place.Wear(call, seconds);
            item.Durability = Wear.After(item.Durability, loss);
        }
    }

    private static float Checked(Call call, float bonus, List<Villager> workers) =>
        bonus > 0 && bonus <= MostFor(call, workers) ? bonus : throw new Refusal($"{workers.Count} can't work with a bonus of {bonus}");

    // Each counts 1, and more with the skill that the work asks for. Clothes add to skills that nobody has taught him, too.
    private static float MostFor(Call call, List<Villager> workers) => workers.Sum(villager => 1 + Rounding + call.Tables["employees"]["SkillInfos"]!.Max(skill => (float)skill["bonus_per_level"]!
        * (MostFromClothes + villager.SkillLevel((string?)skill["_id"]))));
}
