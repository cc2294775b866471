using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

public class VOResearchSlot : IWorkingPlaceData
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    [JsonProperty("building_instance_id")]
    public string BuildingInstanceId { get; set; }

    [JsonProperty("research_id")]
    public string? ResearchId { get; set; }

    [JsonProperty("completion_time")]
    public EpochTime? CompletionTime { get; set; }

    [JsonProperty("work_bonus")]
    public float WorkBonus { get; set; }

    public float DropBonus { get; set; }

    [JsonProperty("working_option")]
    public int? WorkingOption { get; set; }

    public ResearchSlotType Type { get; set; }

    public bool Locked { get; set; }

    public VOPrice? Price { get; set; }

    public bool Started { get; set; }

    public bool Planned { get; set; }

    public bool Ready { get; set; }

    /// <summary>Linked by the game.</summary>
    [JsonIgnore]
    public IResearch? Research { get; set; }
}
