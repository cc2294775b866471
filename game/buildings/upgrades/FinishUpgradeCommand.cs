/*
 * Completes a started stage once the module's finish pin has been tapped. ExecuteCommand changes
 * the record and the building, and keeps the work times that AddTransferData puts into the data,
 * so it has to run first. OnCommandAdded then counts the stage and announces it.
 */
using System.Numerics;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Buildings;

/// <summary>The building gets its new stage, and the builders go.</summary>
public class FinishUpgradeCommand(UpgradeModule module, VOUpgrade upgrade) : AbstractUpgradeCommand(module, upgrade)
{
    private List<EmployeeWorkTime> _workTimes = [];

    public override string CommandName => "finishUpgrade";

    protected override void ExecuteCommand()
    {
        // Comes before the flags change: with Started false, GetCurrentUpgrade passes over this
        // record, and the module's working place data would be null.
        _workTimes = _module.ReleaseWorkers();
        (_upgrade.CompletionTime, _upgrade.Finished, _upgrade.Started) = (null, true, false);
        _module.UpgradeTarget.ApplyBoni(_upgrade);
        MessageBus.Publish(new EffectMessage(this, new ParticleVisualEffect(_module.Owner.Spatial.OccupiedCells.MiddleAt(-0.5f), Vector3.One, "3DFirework", null)));
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("work_times", _workTimes);
    }

    protected override void OnCommandAdded()
    {
        ServiceLocator.Get<IStatistics>().IncrementStat(_upgrade.UpgradeId + StatisticTypes.TYPE_UPGRADE, 1);
        MessageBus.Publish(new UpgradeFinishedMessage(this, _module.Owner.GetModule<BuildingDataProvider>()!, _upgrade));
    }
}
