using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Animals;

public class VOField : VOWorkObject
{
    public MongoId field_id { get; set; }

    [JsonProperty("current_seed")]
    public string? CurrentSeed { get; set; }

    [JsonIgnore]
    public override string TemplateId => field_id;
}
