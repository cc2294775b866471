using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Park;

namespace Tuppets.Villagers;

/// <summary>An object in the park at which somebody can work, as the server keeps it.</summary>
public abstract class VOWorkObject : VOParkObject, IWorkingPlaceData
{
    [JsonProperty("completion_time")]
    public virtual EpochTime? CompletionTime { get; set; }

    [JsonProperty("work_bonus")]
    public float WorkBonus { get; set; }

    public float DropBonus { get; set; }

    [JsonProperty("working_option")]
    public int? WorkingOption { get; set; }
}
