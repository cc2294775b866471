/*
 * Ends the prayer of a building, cancelled or finished, as a command that changes the local state
 * and adds its data for transfer. The base command releases the workers, resets the slot and hides
 * the panel; finishing goes on to add premium shards and start the collecting effect. The work
 * times from the release are kept in a field for AddTransferData, so they are there only once
 * ExecuteCommand has run.
 */
using System.Numerics;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Faith;

/// <summary>Ends a prayer and lets its villagers go.</summary>
public abstract class EndPrayingCommand(VOPrayingSlot slot, GameEntity entity) : AbstractCommand
{
    private List<EmployeeWorkTime> _workTimes = [];

    protected GameEntity Building => entity;

    protected override void ExecuteCommand()
    {
        _workTimes = entity.GetModule<PrayingModule>()!.ReleaseWorkers();
        (slot.CompletionTime, slot.Started) = (null, false);
        MessageBus.Publish(new HideIngameInfoMessage(this, typeof(PrayingIngameInfo), entity, true));
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("slot_id", slot.Id);
        data.Add("building_instance_id", slot.BuildingInstanceId);
        data.Add("work_times", _workTimes);
    }
}

public class CancelPrayingCommand(VOPrayingSlot slot, GameEntity entity) : EndPrayingCommand(slot, entity)
{
    public override string CommandName => "cancelPraying";
}

public class FinishPrayingCommand(VOPrayingSlot slot, GameEntity entity) : EndPrayingCommand(slot, entity)
{
    /// <summary>What one prayer brings.</summary>
    public static int Shards => (int)Const.Get("pray_reward");

    public override string CommandName => "finishPraying";

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        var products = ServiceLocator.Get<IProductManager>();
        var shard = products.GetTemplate(ProductManager.PRODUCT_PREMIUM_SHARD)!;
        products.AddProduct(shard, Shards);
        var from = new Vector3(WorldGUIUtils.World2UIPosition(Building.Spatial.OccupiedCells.MiddleAt(0), WorldGUIUtils.PinCanvas), 0);
        // Without a drop position only the flying effect is left out; the shards have already been
        // added.
        if (WarehouseWidget.GET_DROP_POSITION(shard) is { } basket)
            MessageBus.Publish(new EffectMessage(this, new CollectEffect(ProductUtils.GetSprite(shard), from, basket, Shards)));
    }

    /// <summary>
    /// Only a finished prayer counts for the statistic; cancelling does not raise it.
    /// </summary>
    protected override void OnCommandAdded() => ServiceLocator.Get<IStatistics>().IncrementStat(PrayingModule.STAT_PRAYED, 1);
}
