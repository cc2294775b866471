namespace Tuppets.Buildings;

/// <summary>Takes back a stage that was only planned.</summary>
public class CancelUpgradeCommand(UpgradeModule module, VOUpgrade upgrade) : AbstractUpgradeCommand(module, upgrade)
{
    public override string CommandName => "cancelUpgrade";

    protected override void ExecuteCommand() => _module.CurrentUpgrades.Remove(_upgrade);
}
