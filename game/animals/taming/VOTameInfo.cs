using Newtonsoft.Json;
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>How an animal is tamed, and what it asks of a pen.</summary>
public class VOTameInfo : VOWorkRules, IAccelerateable
{
    /// <summary>In seconds.</summary>
    public int duration { get; set; }

    public int required_space { get; set; }

    /// <summary>It moves only into a pen that holds fewer animals.</summary>
    public int max_roommates { get; set; }

    [JsonProperty("completion_price")]
    public float CompletionPrice { get; set; }
}
