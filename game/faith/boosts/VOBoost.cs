using Newtonsoft.Json;
using Tuppets.Villagers;

namespace Tuppets.Faith;

/// <summary>All work of one kind goes faster.</summary>
public class VOBoost
{
    [JsonProperty("boost_type")]
    public WorkingPlaceType? Type { get; set; }

    /// <summary>The share of the usual time that is left.</summary>
    [JsonProperty("factor")]
    public float Factor { get; set; }
}
