/*
 * Carries the price list and payment rewards that PaymentManager loads as it starts; a missing
 * list counts as empty there.
 */
using Newtonsoft.Json;

namespace Tuppets.Shop;

public class GetPaymentPrototypesResponse
{
    [JsonProperty("buy_options")]
    public List<VOBuyOption>? BuyOptions { get; set; }

    [JsonProperty("payment_rewards")]
    public List<VOPaymentReward>? PaymentRewards { get; set; }
}
