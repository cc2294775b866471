/*
 * Holds the state of one production slot as it is read from JSON, on top of the work state it
 * inherits from VOWork. ProductConversionId is the recipe as the data names it, while
 * ProductConversion is the linked object and stays out of the JSON. The remaining ignored members
 * are worked out from the others or set by the game.
 */
using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

public class VOProductionSlot : VOWork, IProductionSlot
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    [JsonProperty("building_instance_id")]
    public string BuildingInstanceId { get; set; }

    [JsonProperty("product_conversion_id")]
    public MongoId? ProductConversionId { get; set; }

    public int Quantity { get; set; }

    [JsonProperty("potion_ids")]
    public List<string>? PotionIds { get; set; }

    [JsonProperty("max_production")]
    public int MaxProduction { get; set; }

    public ProductionSlotType Type { get; set; }

    public bool Locked { get; set; }

    public VOPrice? Price { get; set; }

    /// <summary>Linked by the game.</summary>
    [JsonIgnore]
    public IProductConversion? ProductConversion { get; set; }

    [JsonIgnore]
    public bool Unlocked => !Locked;

    [JsonIgnore]
    public string? LockInfoText { get; set; }

    [JsonIgnore]
    public bool MayProduce => !Started && !Locked;

    [JsonIgnore]
    public bool HasAllResources => this.IsInStock();

    /// <summary>
    /// The base price is for one unit: 5 with a Quantity of 3 gives 15, in the same currency.
    /// </summary>
    public VOPrice GetAcceleratePrice(IPrice basePrice) => new(basePrice.Amount * (uint)Quantity, basePrice.Currency);
}
