/*
 * Wraps the JSON record of one villager from the player's "employees" list, so that setting a
 * property changes the record, and holds the rules for ageing, learning, housing and death.
 * GrowOlder adds to the age, and ChangePhase derives the phase of life from it; BuryTheDead
 * removes those whose span is over. The home is kept twice, as LivingPlaceId here and as an id in
 * the building's family, so MoveIn and MoveOut change both. Join and Die likewise keep the park's
 * current_population in step with the list.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Equipment;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Villagers;

/// <summary>One of the tribe, and what happens to everybody as time goes by.</summary>
public sealed class Villager(JObject record) : RecordView(record)
{
    /// <summary>
    /// Phases rise with age and are compared by size, as in &gt;= Adult, so the order of the
    /// numbers matters; phase 2 exists but has no constant.
    /// </summary>
    public const int Child = 1;
    public const int Adult = 3;
    public const int Elder = 4;

    private const string List = "employees";
    private const int MostParts = 50;
    private const int LongestPartName = 100;

    /// <summary>0: a man, 1: a woman.</summary>
    public int Gender
    {
        get => (int)Record["gender"]!;
        set => Record["gender"] = value;
    }

    public string EmployeeNameId
    {
        set => Record["employee_name_id"] = value;
    }

    /// <summary>None while the villager has no work.</summary>
    public string? WorkingPlaceId
    {
        get => (string?)Record["working_place_id"];
        set => Record["working_place_id"] = value;
    }

    /// <summary>"none" while the villager has no work.</summary>
    public string WorkingPlaceType
    {
        get => (string)Record["working_place_type"]!;
        set => Record["working_place_type"] = value;
    }

    /// <summary>When the villager went to work last.</summary>
    public long? AssignedTime
    {
        get => (long?)Record["assigned_time"];
        set => Record["assigned_time"] = value;
    }

    /// <summary>The building that is the villager's home, or none.</summary>
    public string? LivingPlaceId
    {
        get => (string?)Record["living_place_id"];
        set => Record["living_place_id"] = value;
    }

    public WorkerType WorkerType
    {
        get => (WorkerType)(int)Record["worker_type"]!;
        set => Record["worker_type"] = (int)value;
    }

    public JArray Parents
    {
        set => Record["parents"] = value;
    }

    public JObject Colors
    {
        set => Record["colors"] = value;
    }

    public string[] Parts
    {
        // A null part is refused as well: its length is null, and null <= 100 is false.
        set => Record["parts"] = value.Length <= MostParts && value.All(part => part?.Length <= LongestPartName)
            ? new JArray(value.ToList())
            : throw new Refusal("these are no parts of a body");
    }

    public Experience Experience
    {
        // Each read makes a new view of the same nested record, so setting Experience.Points on it
        // changes the villager and needs no writing back.
        get => new((JObject)Record["experience"]!);
        set => Record["experience"] = value.Record;
    }

    /// <summary>In seconds.</summary>
    public long Age
    {
        get => (long)Record["age"]!;
        set => Record["age"] = value;
    }

    public int LifePhase
    {
        get => (int)Record["life_phase"]!;
        set => Record["life_phase"] = value;
    }

    public long LifeSpan
    {
        get => (long)Record["life_span"]!;
        set => Record["life_span"] = value;
    }

    public IEnumerable<Pocket> Pockets
    {
        get => Record["inventory"]!["slots"]!.Select(pocket => new Pocket((JObject)pocket));
        set => Record["inventory"] = new JObject { ["slots"] = new JArray(value.Select(pocket => pocket.Record)) };
    }

    /// <summary>How many of the open pockets came with a bag.</summary>
    public int BagPockets
    {
        get => (int?)Record["bag_pockets"] ?? 0;
        set => Record["bag_pockets"] = Math.Max(0, value);
    }

    public JArray Skills
    {
        get => (JArray)Record["skills"]!;
        set => Record["skills"] = value;
    }

    public bool IsWorking => WorkingPlaceId != null;

    /// <summary>All that the villager wears and carries.</summary>
    public IEnumerable<Item> Items => Pockets.Select(pocket => pocket.Equipment).OfType<Item>();

    public static Villager Of(Player player, string id) => new(player.Object(List, id));

    public static Villager? Find(Player player, string id) => player.Documents.Find(List, id) is { } record ? new Villager(record) : null;

    public static List<Villager> All(Player player) => Where(player, _ => true);

    /// <summary>
    /// ConvertAll gives a list of its own, so BuryTheDead can remove villagers from the documents
    /// while it goes through the result.
    /// </summary>
    public static List<Villager> Where(Player player, Func<Villager, bool> test) =>
        player.Documents.Where(List, record => test(new Villager(record))).ConvertAll(record => new Villager(record));

    /// <summary>
    /// Phase 3, for example, reads the constant employee_life_phase_3_start, which is compared with
    /// the age in seconds.
    /// </summary>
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
            var waits = villager.LivingPlaceId == null && villager.WorkerType == WorkerType.Start;
            if (!waits)
                villager.Age += seconds;
            // Age grows during work too and only the phase waits, so ChangePhase later catches up
            // on whatever was passed in the meantime.
            if (!villager.IsWorking)
                villager.ChangePhase(player);
        }
    }

    /// <summary>Nobody dies at work.</summary>
    public static void BuryTheDead(Player player)
    {
        foreach (var villager in Aging(player))
        {
            // Someone at work can outlive the span; the first call that finds them idle buries
            // them.
            if (!villager.IsWorking && villager.Age >= villager.LifeSpan)
                villager.Die(player);
        }
    }

    public void Join(Player player)
    {
        player.Documents.Add(List, Id, Record);
        player.Park["current_population"] = (int)player.Park["current_population"]! + 1;
    }

    public Pocket Pocket(string id) => Pockets.FirstOrDefault(pocket => pocket.Id == id) ?? throw new Refusal("the villager has no pocket " + id);

    /// <summary>
    /// A skill without an entry counts as level 0.
    /// </summary>
    public int SkillLevel(string? id) => (int?)Skills.FirstOrDefault(learnt => (string?)learnt["skill_id"] == id)?["level"] ?? 0;

    public void GainExperience(Call call, float gain)
    {
        var experience = Experience;
        var before = experience.Current;
        var after = Learning.After(before, gain, (float)experience.BonusFactor, (ulong)experience.Max);
        // Without a real gain no level can be reached, so neither experience nor points are
        // touched.
        if (after <= before)
            return;
        experience.Current = after;
        // Sums the points of each level that Learning.Reaches finds between the old and the new
        // experience, so one large gain that passes two levels pays for both.
        var points = call.Tables["employees"]["ExperienceInfos"]!
            .Where(level => Learning.Reaches((ulong)level["experience"]!, before, after)).Sum(level => (long)level["experience_points"]!);
        experience.Points += points;
        experience.PointsTotal += points;
    }

    public void MoveIn(Player player, Building building)
    {
        // Has to come first: MoveOut finds the old home through LivingPlaceId and then clears it,
        // which would wipe out the new home if it ran later.
        MoveOut(player);
        building.Family.Employees.Add(Id);
        LivingPlaceId = building.Id;
        // The building's own factor counts only when it is above 0; otherwise the one from its
        // template is used.
        Experience.BonusFactor = building.ExperienceFactor > 0 ? building.ExperienceFactor : (double)building.Template(player)["bonus_factor"]!;
    }

    public void MoveOut(Player player)
    {
        // If the home can't be found any more, there is no family list to correct, and only the
        // villager's own id is cleared.
        if (Home(player) is { } home)
            home.Family.Employees.FirstOrDefault(id => (string?)id == Id)?.Remove();
        LivingPlaceId = null;
    }

    /// <summary>Brings the phase of life up to the age. The game does so within seconds of the end of work.</summary>
    public void ChangePhase(Player player)
    {
        // The second argument of Range is a count, not an end: 1 and 4 give the phases 1, 2, 3 and
        // 4. This fits only because Child is 1.
        var phase = Renewal.LifePhase((ulong)Age, Enumerable.Range(Child, Elder).Select(phase => (uint)StartAge(player.Call, phase)));
        if (phase == LifePhase)
            return;
        LifePhase = phase;
        // The ceiling of experience belongs to the phase, so it has to be set anew with it;
        // GainExperience passes it to Learning.After.
        Experience.Max = MostExperience(player.Call, phase);

        // Only the step into adulthood can make somebody leave home, and only if there is a home
        // to leave.
        if (phase == Adult && Home(player)?.Family is { } family)
        {
            // LifePhase is already set, so the villager counts too if listed in the family: 2
            // adults mean one besides this one. Ids that lead to no villager don't count. A grown
            // child among children alone stays, unless the home has a couple.
            var adults = family.Employees.Count(id => Find(player, (string)id!) is { LifePhase: >= Adult });
            if (family.Couple.Any() || adults >= 2)
                MoveOut(player);
        }
    }

    // A record that the game leaves out must not stop time for the others.
    private static List<Villager> Aging(Player player) => Where(player, villager => villager.Record["age"] != null);

    private Building? Home(Player player) => LivingPlaceId is { } home ? Building.Find(player, home) : null;

    private void Die(Player player)
    {
        // What the villager wore and carried goes back to stock with the wear it has, while the
        // record still holds it.
        foreach (var item in Items)
            player.Stock.Return(item.EquipmentId, item.Durability);
        // Must run before MoveOut, after which Home finds nothing. The couple is emptied as a
        // whole, so the partner left behind is no longer part of one.
        if (Home(player)?.Family is { } family && family.Couple.Any(one => (string?)one == Id))
            family.Couple = [];
        MoveOut(player);
        player.Documents.Remove(List, Id);
        player.Park["current_population"] = (int)player.Park["current_population"]! - 1;
    }
}
