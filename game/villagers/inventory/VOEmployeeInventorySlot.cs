using Newtonsoft.Json;
using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.Villagers;

public class VOEmployeeInventorySlot
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    public bool Locked { get; set; }

    /// <summary>What the slot is reserved for; empty for a general one.</summary>
    [JsonProperty("categories")]
    public List<ProductCategory> Categories { get; set; } = [];

    public VOEquipment? Equipment { get; set; }
}
