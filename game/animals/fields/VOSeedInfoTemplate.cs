using Newtonsoft.Json;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Animals;

public class VOSeedInfoTemplate : VOWorkRules, ISeedInfo
{
    [JsonProperty("product_id")]
    public MongoId Id { get; set; }

    [JsonIgnore]
    public IProductTemplate ProductTemplate { get; set; }

    [JsonProperty("growth_duration")]
    public int GrowthDuration { get; set; }

    public List<VOHarvestResult> HarvestResults { get; set; } = [];

    public string Skin { get; set; }

    [JsonProperty("completion_price")]
    public float CompletionPrice { get; set; }
}

public class VOHarvestResult
{
    [JsonProperty("product_id")]
    public string ProductId { get; set; }

    /// <summary>For each seed.</summary>
    public int Quantity { get; set; }
}
