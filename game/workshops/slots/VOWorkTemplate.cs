using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>What the tables say alike of recipes, ideas and mending.</summary>
public abstract class VOWorkTemplate : VOWorkRules
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    [JsonProperty("building_id")]
    public string BuildingId { get; set; }

    public int Duration { get; set; }
}
