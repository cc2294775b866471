using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Animals;

public class VOField : VOParkObject, IWorkingPlaceData
{
    public MongoId field_id { get; set; }

    [JsonProperty("current_seed")]
    public string? CurrentSeed { get; set; }

    [JsonProperty("completion_time")]
    public EpochTime? CompletionTime { get; set; }

    [JsonProperty("work_bonus")]
    public float WorkBonus { get; set; }

    public float DropBonus { get; set; }

    [JsonProperty("working_option")]
    public int? WorkingOption { get; set; }

    [JsonIgnore]
    public override string TemplateId => field_id;
}
