using Newtonsoft.Json;

namespace Tuppets.Animals;

/// <summary>What an animal in a pen gives.</summary>
public class VOCollectInfo
{
    public List<VOCollectResult> Results { get; set; } = [];
}

public class VOCollectResult
{
    [JsonProperty("product_id")]
    public string ProductId { get; set; } = "";

    public int Quantity { get; set; }
}
