/*
 * Holds one row of the epoch table, whose id is the level number itself: "3" reads as level 3, and
 * text that is no number makes Level throw.
 */
using System.Globalization;
using Newtonsoft.Json;
using Tuppets.Park;

namespace Tuppets.Progress;

public class VOEvoLevel : IEvoLevel
{
    /// <summary>The number of the level.</summary>
    public MongoId _id { get; set; }

    [JsonProperty("population_limit")]
    public int PopulationLimit { get; set; }

    [JsonIgnore]
    public int Level
    {
        get => int.Parse(_id, CultureInfo.InvariantCulture);
        set => _id = value;
    }
}
