using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

public class VORepairSlot : VOWork
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    [JsonProperty("building_instance_id")]
    public string BuildingInstanceId { get; set; }

    [JsonProperty("product_repair_id")]
    public string? RepairingId { get; set; }

    [JsonProperty("equipment_slots")]
    public List<VOEmployeeInventorySlot> EquipmentSlots { get; set; } = [];

    [JsonProperty("unlocked_equipmentslots")]
    public int UnlockedEquipmentSlots { get; set; }

    public bool Locked { get; set; }

    /// <summary>How the pieces in the slot are mended, one entry each.</summary>
    [JsonIgnore]
    public List<IRepairing> Repairings { get; } = [];

    public void AddRepairing(IRepairing repairing) => Repairings.Add(repairing);
}
