/*
 * Stores one sacrifice slot of an altar under its JSON names. An idle slot is not Started and has
 * no CompletionTime, while a running and a finished one differ only in the time left.
 */
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Shop;

namespace Tuppets.Faith;

public class VOSacrificeSlot : ISacrificeSlot
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    [JsonProperty("product_sacrifice_id")]
    public string? SacrificeId { get; set; }

    [JsonProperty("building_instance_id")]
    public string BuildingInstanceId { get; set; }

    public int Quantity { get; set; }

    [JsonProperty("completion_time")]
    public EpochTime? CompletionTime { get; set; }

    public bool Started { get; set; }

    [JsonProperty("max_sacrifices")]
    public int MaxSacrifices { get; set; }

    public bool Locked { get; set; }

    public VOPrice? Price { get; set; }

    public SacrificeSlotType Type { get; set; }

    /// <summary>
    /// Id, building, lock, price and MaxSacrifices stay, as they belong to the slot and not to the
    /// sacrifice.
    /// </summary>
    public void Reset() => (SacrificeId, Quantity, CompletionTime, Started) = (null, 0, null, false);
}
