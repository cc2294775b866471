using Newtonsoft.Json;
using Tuppets.Park;

namespace Tuppets.Animals;

public class VOEnclosure : VOParkObject
{
    public MongoId enclosure_id { get; set; }

    [JsonConverter(typeof(RecordListConverter))]
    public List<VOAnimal> Animals { get; set => field = value ?? []; } = [];

    [JsonIgnore]
    public override string TemplateId => enclosure_id;
}
