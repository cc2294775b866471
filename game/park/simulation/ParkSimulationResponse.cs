using Newtonsoft.Json;
using Tuppets.Challenges;
using Tuppets.Shop;

namespace Tuppets.Park;

/// <summary>News that the server sends with a simulation step.</summary>
public class ParkSimulationResponse
{
    [JsonProperty("baby_info")]
    public BabyInfo? BabyInfo { get; set; }

    [JsonProperty("gifts_info")]
    public List<string> GiftsInfo { get; set; } = [];

    [JsonProperty("time_challenges")]
    public List<VOTimeChallenge> TimeChallenges { get; set; } = [];

    /// <summary>Purchases in the store that the player doesn't have yet.</summary>
    [JsonProperty("pending_payments")]
    public List<VOUserPayment>? PendingPayments { get; set; }
}
