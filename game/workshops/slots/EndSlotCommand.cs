using System.Numerics;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>A job is collected or given up: its workers leave, and the slot is idle again.</summary>
public abstract class EndSlotCommand(IWorkSlot slot, GameEntity building) : SlotCommand(slot, building)
{
    private readonly IWorkSlot _slot = slot;
    private List<EmployeeWorkTime> _workTimes = [];

    /// <summary>The slot must still hold its job: wear and experience are read from it.</summary>
    protected override void ExecuteCommand()
    {
        _workTimes = GetEntity().GetModules<WorkingPlaceModule>().FirstOrDefault(place => place.WorkingPlaceData == _slot)?.ReleaseWorkers() ?? [];
        _slot.Reset();
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        AddResult(data);
        data.Add("work_times", _workTimes);
    }

    /// <summary>For those who name what is collected.</summary>
    protected virtual void AddResult(Dictionary<string, object?> data)
    {
    }

    /// <summary>Shows the way of what is collected, from the building to the basket.</summary>
    protected void FlyOut(ProductCount goods)
    {
        var from = new Vector3(WorldGUIUtils.Cell2UIPosition(GetEntity().Spatial.CenterCell, WorldGUIUtils.PinCanvas), 0);
        if (WarehouseWidget.GET_DROP_POSITION(goods.Product) is { } basket)
            MessageBus.Publish(new EffectMessage(this, new CollectEffect(ProductUtils.GetSprite(goods.Product), from, basket, goods.Count)));
    }
}
