using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Jobs;

namespace Tuppets.Server.Upgrades;

/// <summary>Something done to a stage of a building.</summary>
public abstract class UpgradeCommand : Command
{
    public required string instance_id;
    public required string upgrade_id;
    public WorkTime[]? work_times;

    protected JObject Target => Player.Object("buildings", instance_id);

    protected JObject Upgrade => Building.Upgrade(Target, upgrade_id);

    protected JObject Template => Building.UpgradeTemplate(Player, Target, upgrade_id);

    protected void Release()
    {
        if ((bool)Upgrade["started"]!)
            Workers.ReleaseAll(Player, Workplaces.Find(Player, "upgrade_building", instance_id), work_times);
    }
}
