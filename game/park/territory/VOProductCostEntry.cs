using Newtonsoft.Json;
using Tuppets.Items;

namespace Tuppets.Park;

public class VOProductCostEntry : IProductCostEntry
{
    [JsonProperty("product_id")]
    public string ProductId { get; set; }

    public int Quantity { get; set; }

    /// <summary>Linked by the game; none for a product that it doesn't know.</summary>
    [JsonIgnore]
    public IProductTemplate? Product { get; set; }
}
