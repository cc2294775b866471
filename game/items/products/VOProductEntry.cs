using Newtonsoft.Json;
using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>So many of a product, as other records name it.</summary>
public class VOProductEntry
{
    [JsonProperty("product_id")]
    public string ProductId { get; set; } = "";

    [JsonProperty("amount")]
    public int Amount { get; set; }

    [JsonIgnore]
    public IProductTemplate? ProductTemplate => field ??= ServiceLocator.Get<IProductManager>().GetTemplate(ProductId);
}
