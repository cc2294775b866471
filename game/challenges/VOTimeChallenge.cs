using Engine;
using Newtonsoft.Json;
using Tuppets.App;

namespace Tuppets.Challenges;

/// <summary>A challenge only moves on to a higher state.</summary>
public enum TimeChallengeState
{
    Running = 0,
    Failed = 1,
    Succeeded = 2,
    Collected = 3,
}

/// <summary>How a player stands in a time challenge.</summary>
public class VOTimeChallenge
{
    [JsonProperty("template_id")]
    public string TemplateId { get; set; }

    [JsonProperty("state")]
    public TimeChallengeState State { get; set; }

    /// <summary>Seconds that were left at <see cref="TimeOfCreation"/>. They run on after the challenge is won.</summary>
    [JsonProperty("time_left")]
    public long RemainingTime { get; set; }

    /// <summary>The player has been told that it was missed.</summary>
    [JsonProperty("user_notified")]
    public bool UserNotified { get; set; }

    /// <summary>Real time since the start of the program.</summary>
    [JsonIgnore]
    public double TimeOfCreation { get; set; }

    [JsonIgnore]
    public double TimeLeft => Math.Max(0, RemainingTime - (World.Current.Time.RealNow - TimeOfCreation));

    /// <summary>Beside days only whole hours count, or two weeks would begin as "13d 24h".</summary>
    [JsonIgnore]
    public string TimeLeftText => DateUtils.timeSpanString((long)(TimeLeft > TimeSpan.SecondsPerDay ? TimeLeft - (TimeLeft % TimeSpan.SecondsPerHour) : TimeLeft), false);
}

/// <summary>The record of a challenge that counts products.</summary>
public abstract class VOCountingChallenge : VOTimeChallenge
{
    /// <summary>By product.</summary>
    [JsonProperty("progress")]
    public Dictionary<string, int> Progress { get; set => field = value ?? []; } = [];
}

public class VOProduceChallenge : VOCountingChallenge
{
    /// <summary>Templates of the buildings that were finished meanwhile.</summary>
    [JsonProperty("buildings_built")]
    public List<string> BuildingsBuilt { get; set => field = value ?? []; } = [];
}

public class VOCollectChallenge : VOCountingChallenge;

public class VOCashBackChallenge : VOCountingChallenge;
