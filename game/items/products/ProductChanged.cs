using Newtonsoft.Json;

namespace Tuppets.Items;

/// <summary>What comes to the stock, or goes when it is negative.</summary>
public class ProductChanged
{
    [JsonProperty("id")]
    public string ProductId { get; set; } = "";

    [JsonProperty("amount")]
    public int Amount { get; set; }
}
