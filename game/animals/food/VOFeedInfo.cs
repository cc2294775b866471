using Newtonsoft.Json;

namespace Tuppets.Animals;

/// <summary>What an animal in a pen eats.</summary>
public class VOFeedInfo
{
    /// <summary>Points of a hundred in a minute.</summary>
    [JsonProperty("hunger_decay")]
    public float HungerDecay { get; set; }

    [JsonProperty("food_types")]
    public List<string> FoodTypes { get; set; } = [];

    [JsonProperty("quantity")]
    public int QuantityNeeded { get; set; }
}
