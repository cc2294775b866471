using Newtonsoft.Json;
using Tuppets.Park;

namespace Tuppets.Animals;

public class VOFieldTemplate : VOParkObjectTemplate
{
    [JsonProperty("needed_seed_amount")]
    public int NeededSeedAmount { get; set; }

    [JsonProperty("max_workers")]
    public int MaxWorkers { get; set; }
}
