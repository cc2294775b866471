/*
 * Holds the JSON record of one building: its slots, upgrades, sacrifice counts and family.
 * Position and id come from VOParkObject, and the template is found through building_id.
 */
using Newtonsoft.Json;
using Tuppets.Buildings;
using Tuppets.Faith;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Park;

public class VOBuilding : VOParkObject
{
    public string building_id { get; set; }

    /// <summary>
    /// Null when the server sends none, unlike the lists of VOPark, which turn null into an empty
    /// list. Check before looping; this holds for the other nullable lists here, too.
    /// </summary>
    public List<VOProductionSlot>? production_slots { get; set; }

    [JsonProperty("cur_max_production")]
    public int MaxProduction { get; set; }

    public List<VORepairSlot>? repair_slots { get; set; }

    public List<VOResearchSlot>? research_slots { get; set; }

    public List<VOSacrificeSlot>? sacrifice_slots { get; set; }

    public int sacrifice_space { get; set; }

    public int sacrifice_current { get; set; }

    public int max_sacrifices { get; set; }

    [JsonProperty("praying_slot")]
    public VOPrayingSlot? PrayingSlot { get; set; }

    /// <summary>The extension that an extension building opens.</summary>
    public MongoId? extension_id { get; set; }

    public bool charged { get; set; }

    public List<VOUpgrade>? Upgrades { get; set; }

    [JsonProperty("upgrade_stage")]
    public int UpgradeStage { get; set; }

    /// <summary>Multiplies the experience of those who work here.</summary>
    [JsonProperty("experience_factor")]
    public float ExperienceFactor { get; set; }

    [JsonProperty("event_building_data")]
    public EventBuildingSlot? EventBuildingSlot { get; set; }

    /// <summary>Always names this building, whatever the server sent.</summary>
    [JsonProperty("family_info")]
    public VOFamilyInfo? FamilyInfo
    {
        get
        {
            // Set on each read and not on assignment, because family_info may be deserialized
            // before _id. Without a family nothing is set and null is returned.
            field?.BuildingInstanceId = id;
            return field;
        }
        set;
    }

    /// <summary>
    /// Derived from building_id, so it stays out of the JSON.
    /// </summary>
    [JsonIgnore]
    public override string TemplateId => building_id;
}
