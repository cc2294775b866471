using Tuppets.Villagers;

namespace Tuppets.Buildings;

/// <summary>Gives up a stage that has been started; what went into it is lost.</summary>
public class AbortUpgradeCommand(UpgradeModule module, VOUpgrade upgrade) : AbstractUpgradeCommand(module, upgrade)
{
    private List<EmployeeWorkTime>? _times;

    public override string CommandName => "abortUpgrade";

    protected override void ExecuteCommand()
    {
        _times = _module.GetAssignment() != null ? _module.ReleaseWorkers() : null;
        _module.CurrentUpgrades.Remove(_upgrade);
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("work_times", _times);
    }
}
