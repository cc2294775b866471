using Newtonsoft.Json;
using Tuppets.Park;

namespace Tuppets.Animals;

public class VOAnimalTemplate : VOParkObjectTemplate
{
    [JsonProperty("loot_info")]
    public VOLootInfo? LootInfo { get; set; }

    [JsonProperty("collect_info")]
    public VOCollectInfo? CollectInfo { get; set; }
}
