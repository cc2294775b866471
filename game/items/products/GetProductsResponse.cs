using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tuppets.Faith;
using Tuppets.Progress;
using Tuppets.Workshops;

namespace Tuppets.Items;

/// <summary>The catalogue, and along with it the tables of some features. Each of them takes its own list.</summary>
public class GetProductsResponse
{
    [JsonProperty("products")]
    public List<VOProductTemplate> Products { get; set => field = value ?? []; } = [];

    [JsonProperty("reward_multiplier")]
    public List<VORewardMulitplier>? RewardMultipliers { get; set; }

    [JsonProperty("paintings")]
    public List<Faith.VOPaintingTemplate>? Paintings { get; set; }

    [JsonProperty("product_conversions")]
    public List<VOProductConversion>? ProductConversions { get; set; }

    [JsonProperty("product_repairs")]
    public List<VORepairing>? Repairings { get; set; }

    [JsonProperty("product_sacrifice")]
    public List<VOSacrifice>? Sacrifices { get; set; }

    /// <summary>The lists of features that read them themselves.</summary>
    [JsonExtensionData]
    public Dictionary<string, JToken> Others { get; set; } = [];
}
