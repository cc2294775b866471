/*
 * Holds the terms of an offer as the server sends them. RewardManager finds it by Id and shows the
 * player the amount times Factor.
 */
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Rules;

namespace Tuppets.Progress;

/// <summary>An offer, for some time, to get certain rewards several times for crystals.</summary>
public class VORewardMulitplier
{
    [JsonProperty("_id")]
    public string Id { get; set; } = "";

    [JsonProperty("factor")]
    public float Factor { get; set; }

    [JsonProperty("price")]
    public int Price { get; set; }

    [JsonProperty("min_evolevel")]
    public int MinEvolevel { get; set; }

    [JsonProperty("max_evolevel")]
    public int MaxEvolevel { get; set; }

    [JsonProperty("start_date")]
    public EpochTime? StartDate { get; set; }

    /// <summary>In seconds.</summary>
    [JsonProperty("duration")]
    public int Duration { get; set; }

    /// <summary>
    /// Without a start date the offer is never active. Otherwise the time since the start is judged
    /// against Duration, and the player's level against both level bounds.
    /// </summary>
    public bool IsActive(int evoLevel) =>
        StartDate != null && RewardOffer.IsRunning(EpochTime.NOW() - StartDate, Duration, evoLevel, MinEvolevel, MaxEvolevel);
}
