/*
 * Holds the JSON settings of a decoration, among them its possible rewards and whether its wait
 * may be shortened.
 */
using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Buildings;

public class VODecorationTemplate : VOParkObjectTemplate
{
    [JsonProperty("decoration_type")]
    public DecorationType DecorationType { get; set; }

    [JsonProperty("max_count")]
    public int MaxCount { get; set; }

    /// <summary>In seconds.</summary>
    [JsonProperty("charge_time")]
    public int ChargeTime { get; set; }

    [JsonProperty("possible_rewards")]
    public List<VOReward> PossibleRewards { get; set; } = [];

    [JsonProperty("may_accelerate")]
    public bool MayAccelerate { get; set; }

    /// <summary>
    /// A time skip decoration is spent once times_used reaches this, so 0 allows no use.
    /// </summary>
    [JsonProperty("max_skips")]
    public int MaxSkips { get; set; }
}
