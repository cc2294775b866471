using Engine;
using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Shop;

namespace Tuppets.Items;

/// <summary>A price that is paid in pieces of a product.</summary>
public class ProductPrice : IBasePrice
{
    [JsonProperty("product_id")]
    public MongoId ProductId { get; set; } = "";

    [JsonProperty("amount")]
    public uint Amount { get; set; }

    [JsonIgnore]
    public PriceType Type => PriceType.Product;

    public Sprite? GetIcon() => ProductUtils.GetProductImageSprite(ProductId);
}
