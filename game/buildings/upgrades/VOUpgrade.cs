using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Villagers;

namespace Tuppets.Buildings;

/// <summary>How far one stage of a building has come.</summary>
public class VOUpgrade : IWorkingPlaceData
{
    [JsonProperty("upgrade_id")]
    public string UpgradeId { get; set; }

    [JsonProperty("completion_time")]
    public EpochTime? CompletionTime { get; set; }

    [JsonProperty("work_bonus")]
    public float WorkBonus { get; set; }

    public float DropBonus { get; set; }

    [JsonProperty("working_option")]
    public int? WorkingOption { get; set; }

    public bool Finished { get; set; }

    public bool Planned { get; set; }

    public bool Started { get; set; }

    /// <summary>Linked by the game.</summary>
    [JsonIgnore]
    public VOUpgradeTemplate? Template { get; set; }
}
