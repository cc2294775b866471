using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Shop;

/// <summary>What comes along with a payment.</summary>
public class VOPaymentReward
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    public List<VOReward> Rewards { get; set; } = [];
}

/// <summary>Names what comes along with a payment, and how often.</summary>
public class PaymentRewardEntry
{
    [JsonProperty("payment_reward_id")]
    public MongoId PaymentRewardId { get; set; }

    [JsonProperty("amount_factor")]
    public int AmountFactor { get; set; }
}
