/*
 * Describes a container as a park object with a count limit, a minimum evolevel and the templates
 * of its chambers.
 */
using Newtonsoft.Json;
using Tuppets.Park;

namespace Tuppets.Faith;

public class VOContainerTemplate : VOParkObjectTemplate
{
    [JsonProperty("max_count")]
    public int MaxCount { get; set; }

    public List<IContainerChamberTemplate> Chambers { get; set; } = [];

    [JsonProperty("min_evolevel")]
    public int MinEvolevel { get; set; }
}
