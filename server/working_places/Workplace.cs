using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.WorkingPlaces;

/// <summary>Something that villagers work at: the record that holds the state of the work, and the rates of the job.</summary>
public sealed class Workplace(string type, string id, WorkRecord state, JToken job, int duration)
{
    public string Type { get; } = type;
    public string Id { get; } = id;
    public WorkRecord State { get; } = state;
    public JToken Job { get; } = job;

    /// <summary>Seconds that one villager without any skill needs.</summary>
    public int Duration { get; } = duration;

    /// <summary>Food that each worker takes along.</summary>
    public int Food { get; init; } = (int?)job["needed_food"] ?? 0;

    /// <summary>Wear and experience follow the plain length of the job and what the chosen option yields, not the hours spent.</summary>
    public bool CountsPlainTime { get; init; }

    public bool WearsOnce { get; init; }
    public bool TeachesOnce { get; init; }
    public float ExperienceFactor { get; init; } = 1;

    /// <summary>Nobody can work before all that goes into it has been brought.</summary>
    public bool IsReady { get; init; } = true;

    /// <summary>Told whether somebody works, each time that the end of the work has been set anew.</summary>
    public Action<bool>? Timed { get; init; }

    public int? Option => State.WorkingOption;

    /// <summary>What a tool must be good for to be used here.</summary>
    public IEnumerable<JToken> Activities { get; init; } = job["activity_types"] ?? new JArray();

    public bool IsDoneAt(double moment) => State.EndTime <= moment;

    public float Wear(Call call, float seconds) => (float?)Job["durability_loss"] * (WearsOnce ? 1 : Counted(call, seconds)) ?? 0;

    /// <summary>What food for animals loses: portions, not hours.</summary>
    public float WearOfPortions => (float?)(Job["durability_loss_units"] ?? Job["durability_loss"]) ?? 0;

    public float Experience(Call call, float seconds) => (float?)Job["experience_gain"] * (TeachesOnce ? 1 : Counted(call, seconds)) * ExperienceFactor ?? 0;

    /// <summary>Sets the end of the work after somebody came or went.</summary>
    /// <param name="unseen">Seconds that one who leaves has worked before the server heard of it.</param>
    public void UpdateTime(Player player, float bonus, float unseen = 0)
    {
        var old = State.WorkBonus;
        if (bonus <= 0)
            State.EndTime = null;
        else if (State.EndTime is not { } end)
            State.EndTime = player.Call.Now + Start(player, bonus);
        else if (bonus != old)
            State.EndTime = player.Call.Now + Work.Change(Math.Max(0, end - player.Call.Now), old, bonus, unseen);
        State.WorkBonus = Math.Max(bonus, 0);
        Timed?.Invoke(bonus > 0);
    }

    private int Start(Player player, float bonus)
    {
        var boost = (float?)player.User["boosts"]!.FirstOrDefault(boost => (string?)boost["boost_type"] == Type)?["factor"] ?? 1;
        return Work.Start(Work.Length(Duration, WorkingOption.DurationFactor(player.Call, Option)), bonus, boost);
    }

    private float Counted(Call call, float seconds) => CountsPlainTime
        ? Work.Plain(seconds, Duration, WorkingOption.DurationFactor(call, Option ?? 1)) * WorkingOption.AmountFactor(call, Option)
        : seconds;
}
