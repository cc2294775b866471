using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;

namespace Tuppets.Workshops;

/// <summary>Something that the player does with a slot. The pins over its building follow at once.</summary>
public abstract class SlotCommand(IWorkSlot slot, GameEntity building) : AbstractCommand
{
    /// <summary>The name under which the slot's id travels.</summary>
    protected virtual string SlotKey => "slot_id";

    public override GameEntity GetEntity() => building;

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add(SlotKey, slot.Id);
        data.Add("building_instance_id", slot.BuildingInstanceId);
    }

    protected override void OnCommandAdded()
    {
        foreach (var module in building.GetModules<ISimulationListener>().ToArray())
            module.UpdateSimulation();
    }

    protected void ShowPanel<TPanel>()
        where TPanel : IngameInfo => MessageBus.Publish(new ShowIngameInfoMessage(this, typeof(TPanel), building, true, null));

    protected void RemovePanel<TPanel>()
        where TPanel : IngameInfo => MessageBus.Publish(new HideIngameInfoMessage(this, typeof(TPanel), building, true));
}
