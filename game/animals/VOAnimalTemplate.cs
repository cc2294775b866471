using Newtonsoft.Json;
using Tuppets.Park;

namespace Tuppets.Animals;

/// <summary>A kind of animal. It offers only the jobs for which it has a block.</summary>
public class VOAnimalTemplate : VOParkObjectTemplate
{
    [JsonProperty("hunt_info")]
    public VOHuntInfo? HuntInfo { get; set; }

    [JsonProperty("tame_info")]
    public VOTameInfo? TameInfo { get; set; }

    [JsonProperty("feed_info")]
    public VOFeedInfo? FeedInfo { get; set; }

    [JsonProperty("loot_info")]
    public VOLootInfo? LootInfo { get; set; }

    [JsonProperty("collect_info")]
    public VOCollectInfo? CollectInfo { get; set; }
}
