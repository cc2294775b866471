using Newtonsoft.Json;

namespace Tuppets.Progress;

/// <summary>The answer to everything that collects loot: what there will be the next time.</summary>
public class RandomRewardResponse
{
    [JsonProperty("next_rewards")]
    public List<VOReward>? NextRewards { get; set; }
}
