/*
 * Wraps the JSON record of a building stage; Finished reads and writes that record directly.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Upgrades;

/// <summary>A stage to which a building is, or has been, extended.</summary>
public sealed class Stage(JObject record) : PlannedWork(record)
{
    public string UpgradeId => (string)Record["upgrade_id"]!;

    public bool Finished
    {
        // A record without the key counts as unfinished.
        get => (bool?)Record["finished"] ?? false;
        set => Record["finished"] = value;
    }

    /// <summary>
    /// A stage made finished isn't planned, so StartUpgrade refuses it; an unfinished one waits to
    /// be started.
    /// </summary>
    public static Stage Create(string id, bool finished = false) => new(new JObject
    {
        ["upgrade_id"] = id,
        ["dropbonus"] = 0.0,
    })
    {
        EndTime = null,
        WorkBonus = 0,
        WorkingOption = null,
        Finished = finished,
        Planned = !finished,
        Started = false,
    };
}
