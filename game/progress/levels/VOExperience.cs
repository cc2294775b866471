using Newtonsoft.Json;

namespace Tuppets.Progress;

/// <summary>What a villager has learnt.</summary>
public class VOExperience : IExperienceInfo
{
    public virtual ulong Current { get; set; }

    public virtual ulong Max { get; set; }

    /// <summary>Not yet spent on skills.</summary>
    public virtual ulong Points { get; set; }

    [JsonProperty("points_total")]
    public ulong PointsTotal { get; set; }

    /// <summary>Multiplies all that is learnt.</summary>
    [JsonProperty("bonus_factor")]
    public float BonusFactor { get; set; }

    /// <summary>Follows from the table of levels.</summary>
    [JsonIgnore]
    public virtual uint Level { get; set; }
}
