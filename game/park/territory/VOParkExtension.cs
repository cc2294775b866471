/*
 * Holds one extension record as JSON delivers it and presents it to other code as IParkExtension.
 */
using Newtonsoft.Json;
using Tuppets.Items;

namespace Tuppets.Park;

public class VOParkExtension : IParkExtension
{
    public MongoId _id { get; set; }

    public int Duration { get; set; }

    public List<VOProductCostEntry>? Cost { get; set; }

    [JsonProperty("energy_cost")]
    public int EnergyCost { get; set; }

    [JsonProperty("evo_level")]
    public int EvoLevel { get; set; }

    /// <summary>
    /// A null in the JSON becomes an empty list, so readers can go through it untested.
    /// </summary>
    [JsonProperty("respawn_infos")]
    public List<VOMaterialSupplierRespawnInfo> RespawnInfos { get; set => field = value ?? []; } = [];

    /// <summary>The server uses both names.</summary>
    public MongoId id
    {
        get => _id;
        set => _id = value;
    }

    /// <summary>
    /// Through the interface missing costs are an empty sequence, while the list itself may be
    /// null.
    /// </summary>
    [JsonIgnore]
    IEnumerable<IProductCostEntry> IParkExtension.Cost => Cost ?? [];
}
