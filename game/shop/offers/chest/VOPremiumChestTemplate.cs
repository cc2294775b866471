using Newtonsoft.Json;
using Tuppets.App;

namespace Tuppets.Shop;

/// <summary>More crystals for crystals, once for each player.</summary>
public class VOPremiumChestTemplate
{
    [JsonProperty("_id")]
    public string Id { get; set; } = "";

    /// <summary>In seconds.</summary>
    public int Duration { get; set; }

    /// <summary>Empty for a plain crystal.</summary>
    public string? Icon { get; set; }

    /// <summary>It is offered only above this level.</summary>
    [JsonProperty("min_evolevel")]
    public int MinEvolevel { get; set; }

    [JsonProperty("start_date")]
    public EpochTime StartDate { get; set => field = value ?? field; } = new(0, false);

    [JsonProperty("premium_needed")]
    public int PremiumNeeded { get; set; }

    [JsonProperty("premium_rewarded")]
    public int PremiumRewarded { get; set; }

    [JsonIgnore]
    public DateTime EndTime => StartDate.DateTime.AddSeconds(Duration);

    /// <summary>In percent; none for a chest that costs nothing.</summary>
    [JsonIgnore]
    public int? Gain => PremiumNeeded == 0 ? null : (int)Math.Abs((1 - Math.Round((decimal)PremiumRewarded / PremiumNeeded, 2)) * 100);
}
