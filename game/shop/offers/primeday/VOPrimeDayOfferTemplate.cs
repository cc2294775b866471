using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Shop;

/// <summary>A bundle at a lower price; what is in it depends on the player's level.</summary>
public class VOPrimeDayOfferTemplate
{
    [JsonProperty("start_date")]
    public DateTime StartTimeStamp { get; set; }

    [JsonProperty("end_date")]
    public DateTime EndTimeStamp { get; set; }

    [JsonProperty("evolevel_rewards")]
    public List<VOPrimeDayEvoRewards>? EvolevelRewards { get; set; }

    [JsonProperty("coins")]
    public int Price { get; set; }

    [JsonProperty("coin_equivalent")]
    public int OriginalPrice { get; set; }

    [JsonProperty("_id")]
    public MongoId Id { get; set; } = "";

    /// <summary>In percent; 0 where there is no price to compare with.</summary>
    [JsonIgnore]
    public int Discount => OriginalPrice == 0 ? 0 : (int)((1 - Math.Round((decimal)Price / OriginalPrice, 2)) * 100);

    public VOPrimeDayEvoRewards? GetBracket(int level) => EvolevelRewards?.Find(bracket => bracket.MinEvolevel <= level && level <= bracket.MaxEvolevel);
}

public class VOPrimeDayEvoRewards
{
    [JsonProperty("min_evolevel")]
    public int MinEvolevel { get; set; }

    [JsonProperty("max_evolevel")]
    public int MaxEvolevel { get; set; }

    public List<IReward> Rewards { get; set => field = value ?? []; } = [];
}
