using Newtonsoft.Json;
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>What an animal in a pen gives.</summary>
public class VOCollectInfo : VOWorkRules, IAccelerateable
{
    public List<VOCollectResult> Results { get; set; } = [];

    /// <summary>Portions of food for one job.</summary>
    [JsonProperty("durability_loss_units")]
    public float DurabilityLossUnits { get; set; }

    /// <summary>In seconds.</summary>
    public int Duration { get; set; }

    [JsonProperty("completion_price")]
    public float CompletionPrice { get; set; }
}

public class VOCollectResult
{
    [JsonProperty("product_id")]
    public string ProductId { get; set; } = "";

    public int Quantity { get; set; }
}
