using Newtonsoft.Json;

namespace Tuppets.Progress;

/// <summary>One step of what a villager can learn.</summary>
public interface IExperienceLevelInfo
{
    uint Level { get; set; }

    /// <summary>So much has to be learnt for it.</summary>
    ulong Experience { get; set; }

    /// <summary>Points for skills that it brings.</summary>
    uint ExperiencePoints { get; set; }

    /// <summary>The earliest phase of life in which it can be reached.</summary>
    uint LifePhase { get; }
}

public class ExperienceLevelInfo : IExperienceLevelInfo
{
    public virtual uint Level { get; set; }

    public virtual ulong Experience { get; set; }

    [JsonProperty("experience_points")]
    public virtual uint ExperiencePoints { get; set; }

    [JsonProperty("life_phase")]
    public virtual uint LifePhase { get; set; }
}
