using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Shop;

namespace Tuppets.Faith;

/// <summary>Something to ask for at an altar. All amounts are those of one unit.</summary>
public interface ISacrifice : IAccelerateable
{
    /// <summary>The kind of altar that offers it.</summary>
    string BuildingId { get; }

    /// <summary>In seconds.</summary>
    int Duration { get; }

    /// <summary>Crystals that the start costs.</summary>
    int SacrificeCurrencyPremium { get; }

    /// <summary>What the start takes out of the bowl.</summary>
    int SacrificeReduce { get; }

    MongoId Id { get; }

    int UpgradeStage { get; }

    int Evolevel { get; }

    VOReward Reward { get; }
}

public class VOSacrifice : ISacrifice
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    [JsonProperty("building_id")]
    public string BuildingId { get; set; }

    public int Duration { get; set; }

    [JsonProperty("sacrifice_currency_premium")]
    public int SacrificeCurrencyPremium { get; set => field = Math.Max(0, value); }

    [JsonProperty("sacrifice_reduce")]
    public int SacrificeReduce { get; set; }

    [JsonProperty("upgrade_stage")]
    public int UpgradeStage { get; set; }

    public int Evolevel { get; set; }

    [JsonProperty("completion_price")]
    public float CompletionPrice { get; set; }

    [JsonProperty("sacrifice_reward")]
    public VOReward Reward { get; set; }
}
