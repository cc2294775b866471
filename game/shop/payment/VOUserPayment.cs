using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Shop;

/// <summary>A purchase in the store that the server has confirmed.</summary>
public class VOUserPayment
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    /// <summary>Crystals.</summary>
    public int Amount { get; set; }

    [JsonProperty("has_payed_premium")]
    public bool Payed { get; set; }

    [JsonProperty("granted_rewards")]
    public List<VOReward>? Rewards { get; set; }
}
