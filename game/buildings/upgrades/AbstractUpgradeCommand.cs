using Tuppets.App;

namespace Tuppets.Buildings;

/// <summary>Something done to a stage that the building has a record of.</summary>
public abstract class AbstractUpgradeCommand(UpgradeModule module, VOUpgrade upgrade) : AbstractCommand
{
    protected readonly UpgradeModule _module = module;
    protected readonly VOUpgrade _upgrade = upgrade;

    /// <summary>The keys by which every command names its stage.</summary>
    internal static void AddStage(Dictionary<string, object?> data, UpgradeModule module, string upgradeId)
    {
        data.Add("instance_id", module.UpgradeTarget.Id);
        data.Add("upgrade_id", upgradeId);
        data.Add("upgrade_target_type", "building");
    }

    protected override void AddTransferData(Dictionary<string, object?> data) => AddStage(data, _module, _upgrade.UpgradeId);
}
