using Newtonsoft.Json;
using Tuppets.Progress;

namespace Tuppets.Buildings;

/// <summary>What an event building gives at one of its stages.</summary>
public class VOUpgradeReward
{
    [JsonProperty("upgrade_stage")]
    public int UpgradeStage { get; set; }

    /// <summary>In seconds.</summary>
    [JsonProperty("charge_time")]
    public int ChargeTime { get; set; }

    [JsonProperty("possible_rewards")]
    public List<VOReward> PossibleRewards { get; set; } = [];
}
