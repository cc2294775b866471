using Newtonsoft.Json;
using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.Animals;

public class VOSeedInfoTemplate : ISeedInfo
{
    [JsonProperty("product_id")]
    public MongoId Id { get; set; }

    [JsonIgnore]
    public IProductTemplate ProductTemplate { get; set; }

    [JsonProperty("growth_duration")]
    public int GrowthDuration { get; set; }

    public string Skin { get; set; }
}
