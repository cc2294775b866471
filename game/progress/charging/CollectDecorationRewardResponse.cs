using Newtonsoft.Json;
using Tuppets.App;

namespace Tuppets.Progress;

/// <summary>The answer to everything that collects a charged reward: when the next one comes, and what it is.</summary>
public class CollectDecorationRewardResponse : RandomRewardResponse
{
    [JsonProperty("next_charge_time")]
    public EpochTime? NextChargeTime { get; set; }
}

/// <summary>The same for something new.</summary>
public class CreateDecorationResult : CollectDecorationRewardResponse
{
    [JsonProperty("times_used")]
    public int TimesUsed { get; set; }
}
