/*
 * Describes how one kind of equipment is mended and which materials that takes. Setting Sources
 * ties each entry to its repairing, while the entry's Product stays null until it is linked,
 * because the JSON holds only its id.
 */
using Newtonsoft.Json;
using Tuppets.Items;

namespace Tuppets.Workshops;

public class VORepairing : VOWorkTemplate, IRepairing
{
    private List<VORepairingEntry>? _sources;

    [JsonProperty("product_id")]
    public string EquipmentId { get; set; } = "";

    [JsonProperty("durability_gain")]
    public float DurabilityGain { get; set; }

    public int Evolevel { get; set; }

    [JsonProperty("upgrade_stage")]
    public int UpgradeStage { get; set; }

    /// <summary>
    /// With Replace, Json.NET builds a new list and calls the setter. Otherwise it could fill the
    /// copy from the getter, and the entries would be lost.
    /// </summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<VORepairingEntry>? Sources
    {
        // Hands out a copy of the list, so adding to it changes nothing here; the entries
        // themselves are shared.
        get => _sources?.ToList();
        set
        {
            value?.ForEach(line => line.Repairing = this);
            _sources = value;
        }
    }

    [JsonProperty("completion_price")]
    public float CompletionPrice { get; set; }

    /// <summary>
    /// Never null, so callers can go through it without a check.
    /// </summary>
    [JsonIgnore]
    public IEnumerable<IRepairingEntry> ProductSources => _sources ?? [];
}

public class VORepairingEntry : IRepairingEntry
{
    [JsonIgnore]
    public IRepairing? Repairing { get; set; }

    [JsonProperty("product_id")]
    public string ProductId { get; set; } = "";

    [JsonIgnore]
    public IProductTemplate? Product { get; set; }

    public int Quantity { get; set; }
}
