using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

public class VORepairSlot : IWorkingPlaceData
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

    [JsonProperty("completion_time")]
    public EpochTime? CompletionTime { get; set; }

    [JsonProperty("work_bonus")]
    public float WorkBonus { get; set; }

    public float DropBonus { get; set; }

    [JsonProperty("working_option")]
    public int? WorkingOption { get; set; }

    public bool Locked { get; set; }

    public bool Started { get; set; }

    public bool Planned { get; set; }

    /// <summary>How the pieces in the slot are mended, one entry each.</summary>
    [JsonIgnore]
    public List<IRepairing> Repairings { get; } = [];

    public void AddRepairing(IRepairing repairing) => Repairings.Add(repairing);
}
