using Newtonsoft.Json;

namespace Tuppets.Buildings;

public class VOUpgradeTemplate
{
    public string Id { get; set; }

    public int Stage { get; set; }

    /// <summary>In seconds.</summary>
    [JsonProperty("upgrade_duration")]
    public int UpgradeDuration { get; set; }

    [JsonProperty("upgrade_boni")]
    public List<VOUpgradeBonusTemplate> UpgradeBoni { get; set; } = [];

    [JsonProperty("evo_level")]
    public int EvoLevel { get; set; }

    [JsonProperty("max_workers")]
    public int MaxWorkers { get; set; }

    [JsonProperty("needed_food")]
    public int NeededFood { get; set; }

    [JsonProperty("durability_loss")]
    public float DurabilityLoss { get; set; }

    [JsonProperty("experience_gain")]
    public float ExperienceGain { get; set; }

    [JsonProperty("life_phases")]
    public List<uint> ValidLifePhases { get; set; } = [];

    [JsonProperty("require_unlock_object")]
    public string? UnlockedObject { get; set; }
}
