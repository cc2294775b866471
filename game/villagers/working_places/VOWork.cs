using Newtonsoft.Json;
using Tuppets.App;

namespace Tuppets.Villagers;

/// <summary>The work at a slot or stage of a building, as the server keeps it.</summary>
public abstract class VOWork : IWorkingPlaceData
{
    [JsonProperty("completion_time")]
    public EpochTime? CompletionTime { get; set; }

    [JsonProperty("work_bonus")]
    public float WorkBonus { get; set; }

    public float DropBonus { get; set; }

    [JsonProperty("working_option")]
    public int? WorkingOption { get; set; }

    public bool Started { get; set; }

    public bool Planned { get; set; }
}
