/*
 * Gives the stage commands their shared input, and finds the building, its stage and the template
 * from the two ids.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Upgrades;

/// <summary>Something done to a stage of a building.</summary>
public abstract class UpgradeCommand : Command
{
    public required string instance_id;
    public required string upgrade_id;
    public WorkTime[]? work_times;

    /// <summary>
    /// Looked up anew at each access, not cached.
    /// </summary>
    protected Building Target => Building.Of(Player, instance_id);

    protected Stage Upgrade => Target.Upgrade(upgrade_id);

    protected JObject Template => Target.UpgradeTemplate(Player, upgrade_id);

    protected void Release()
    {
        // A stage that is merely planned has nobody to release, so nothing happens.
        if (Upgrade.Started)
            Workers.ReleaseAll(Player, Workplaces.Find(Player, "upgrade_building", instance_id), work_times);
    }
}
