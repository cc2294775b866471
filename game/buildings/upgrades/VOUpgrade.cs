using Newtonsoft.Json;
using Tuppets.Villagers;

namespace Tuppets.Buildings;

/// <summary>How far one stage of a building has come.</summary>
public class VOUpgrade : VOWork
{
    [JsonProperty("upgrade_id")]
    public string UpgradeId { get; set; }

    public bool Finished { get; set; }

    /// <summary>Linked by the game.</summary>
    [JsonIgnore]
    public VOUpgradeTemplate? Template { get; set; }
}
