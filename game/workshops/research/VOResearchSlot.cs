/*
 * Holds the saved fields of a research slot, plus the linked idea and the stock flag, which stay
 * out of the JSON.
 */
using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

public class VOResearchSlot : VOWork, IResearchSlot
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    [JsonProperty("building_instance_id")]
    public string BuildingInstanceId { get; set; }

    /// <summary>
    /// Goes with Research: StartResearchCommand sets both together, and only this one is
    /// serialized.
    /// </summary>
    [JsonProperty("research_id")]
    public string? ResearchId { get; set; }

    public ResearchSlotType Type { get; set; }

    public bool Locked { get; set; }

    public VOPrice? Price { get; set; }

    /// <summary>The stock has what its idea needs. Follows with every game tick.</summary>
    [JsonIgnore]
    public bool Ready { get; set; }

    /// <summary>Linked by the game.</summary>
    [JsonIgnore]
    public IResearch? Research { get; set; }

    [JsonIgnore]
    public bool MayResearch => !Started && !Locked;

    /// <summary>
    /// The amount is 0 whatever the base price says; only its currency is kept.
    /// </summary>
    public VOPrice GetAcceleratePrice(IPrice basePrice) => new(0, basePrice.Currency);
}
