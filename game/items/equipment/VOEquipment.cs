using Newtonsoft.Json;
using Tuppets.Park;

namespace Tuppets.Items;

/// <summary>A tool, weapon or piece of clothing.</summary>
public class VOEquipment
{
    [JsonProperty("equipment_id")]
    public MongoId EquipmentId { get; set; }

    public float Durability { get; set; }

    /// <summary>Linked by the game.</summary>
    [JsonIgnore]
    public IEquipmentTemplate? Template { get; set; }
}
