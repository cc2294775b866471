using Newtonsoft.Json;
using Tuppets.Buildings;
using Tuppets.Faith;
using Tuppets.Workshops;

namespace Tuppets.Park;

public class VOBuildingTemplate : VOParkObjectTemplate
{
    public BuildingType? building_type { get; set; }

    public List<VOResearchSlotTemplate>? research_slots { get; set; }

    /// <summary>Even an empty list lets the building be upgraded.</summary>
    public List<VOUpgradeTemplate>? upgrades { get; set; }

    public List<VOProductionSlotTemplate>? production_slots { get; set; }

    public int max_production { get; set; }

    public List<VORepairSlotTemplate>? repair_slots { get; set; }

    public List<VOSacrificeSlotTemplate>? sacrifice_slots { get; set; }

    public int max_sacrifices { get; set; }

    /// <summary>The experience factor of a new building.</summary>
    public float bonus_factor { get; set; }

    public int sacrifice_space { get; set; }

    [JsonProperty("storage_space")]
    public int StorageSpace { get; set; }

    [JsonProperty("upgrade_rewards")]
    public List<VOUpgradeReward>? UpgradeRewards { get; set; }

    /// <summary>The time challenge that an event building belongs to.</summary>
    [JsonProperty("event_id")]
    public string? EventId { get; set; }
}
