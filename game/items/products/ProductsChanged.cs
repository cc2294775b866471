using Newtonsoft.Json;

namespace Tuppets.Items;

/// <summary>What an answer of the server does to stock and food.</summary>
public class ProductsChanged : IFoodUpdate
{
    [JsonProperty("products_change")]
    public List<ProductChanged>? ProductsChange { get; set; }

    [JsonProperty("current_food")]
    public float CurrentFood { get; set; }
}
