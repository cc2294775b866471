using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Buildings;

/// <summary>A construction site.</summary>
public class VOConstruction : VOParkObject, IWorkingPlaceData
{
    public string construction_plan_id { get; set; }

    [JsonProperty("work_finished_time")]
    public EpochTime? CompletionTime { get; set; }

    [JsonProperty("work_bonus")]
    public float WorkBonus { get; set; }

    public float DropBonus { get; set; }

    [JsonProperty("working_option")]
    public int? WorkingOption { get; set; }

    public List<VOConstructionResource> Resources { get; set; } = [];

    [JsonIgnore]
    public override string TemplateId => construction_plan_id;
}
