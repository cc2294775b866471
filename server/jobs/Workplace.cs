using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Jobs;

/// <summary>Something that villagers work at: the record that holds the state of the work, and the rates of the job.</summary>
public sealed class Workplace(string type, string id, JObject state, JToken job, double duration)
{
    public string Type { get; } = type;
    public string Id { get; } = id;
    public JObject State { get; } = state;
    public JToken Job { get; } = job;

    /// <summary>Seconds that one villager without any skill needs.</summary>
    public double Duration { get; } = duration;

    public string TimeKey { get; init; } = "completion_time";
    public string OptionKey { get; init; } = "working_option";

    /// <summary>Food that each worker takes along.</summary>
    public int Food { get; init; } = (int?)job["needed_food"] ?? 0;

    /// <summary>Wear and experience follow the plain length of the job and what the chosen option yields, not the hours spent.</summary>
    public bool CountsPlainTime { get; init; }

    public bool WearsOnce { get; init; }
    public bool TeachesOnce { get; init; }
    public double ExperienceFactor { get; init; } = 1;

    /// <summary>Nobody can work before all that goes into it has been brought.</summary>
    public bool IsReady { get; init; } = true;

    /// <summary>Told whether somebody works, each time that the end of the work has been set anew.</summary>
    public Action<bool>? Timed { get; init; }

    public int? Option => (int?)State[OptionKey];

    /// <summary>What a tool must be good for to be used here.</summary>
    public IEnumerable<JToken> Activities { get; init; } = job["activity_types"] ?? new JArray();

    public bool IsDoneAt(double moment) => State[TimeKey] is { Type: JTokenType.Integer } time && (long)time <= moment;

    // Single precision, as in the game: a last crumb of durability or experience decides on a worn-out tool or a skill point.
    public float Wear(Call call, float seconds) => (float?)Job["durability_loss"] * (WearsOnce ? 1 : Counted(call, seconds)) ?? 0;

    /// <summary>What food for animals loses: portions, not hours.</summary>
    public double WearOfPortions => (double?)(Job["durability_loss_units"] ?? Job["durability_loss"]) ?? 0;

    public float Experience(Call call, float seconds) => (float?)Job["experience_gain"] * (TeachesOnce ? 1 : Counted(call, seconds)) * (float)ExperienceFactor ?? 0;

    /// <summary>Sets the end of the work after somebody came or went; the game does the same sum in single precision.</summary>
    /// <param name="unseen">Seconds that one who leaves has worked before the server heard of it.</param>
    public void UpdateTime(Player player, float bonus, float unseen = 0)
    {
        var time = State[TimeKey];
        var old = (float?)State["work_bonus"] ?? 0;
        if (bonus <= 0)
            State[TimeKey] = null;
        else if (time is not { Type: JTokenType.Integer })
            State[TimeKey] = player.Call.Now + Start(player, bonus);
        else if (bonus != old)
            State[TimeKey] = player.Call.Now + (long)MathF.Floor(1 / bonus * Math.Max(0, (Math.Max(0, (long)time - player.Call.Now) * old) - (unseen * Math.Max(0, old - bonus))));
        State["work_bonus"] = Math.Max(bonus, 0);
        Timed?.Invoke(bonus > 0);
    }

    private long Start(Player player, float bonus)
    {
        var boost = (float?)player.User["boosts"]!.FirstOrDefault(boost => (string?)boost["boost_type"] == Type)?["factor"] ?? 1;
        var length = MathF.Ceiling((int)Duration * WorkingOption.DurationFactor(player.Call, Option));
        return (long)MathF.Floor(boost * (1 / bonus * length));
    }

    private float Counted(Call call, float seconds)
    {
        if (!CountsPlainTime || Duration <= 0)
            return seconds;
        var plain = (float)Duration;
        return MathF.Ceiling(seconds / (WorkingOption.DurationFactor(call, Option ?? 1) * plain) * plain) * WorkingOption.AmountFactor(call, Option);
    }
}
