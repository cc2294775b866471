using Newtonsoft.Json;
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>What an animal in a pen gives.</summary>
public class VOCollectInfo : VOWorkRules, IWorkingPlaceTemplate, IAccelerateable
{
    public List<VOCollectResult> Results { get; set; } = [];

    /// <summary>Portions of food for one job.</summary>
    [JsonProperty("durability_loss_units")]
    public float DurabilityLossUnits { get; set; }

    /// <summary>In seconds.</summary>
    public int Duration { get; set; }

    [JsonProperty("completion_price")]
    public float CompletionPrice { get; set; }

    /// <summary>An animal that wants two snacks gives nothing for one.</summary>
    bool IWorkingPlaceTemplate.NeedsAllActivityTypes => true;
}

public class VOCollectResult
{
    [JsonProperty("product_id")]
    public string ProductId { get; set; } = "";

    public int Quantity { get; set; }
}
