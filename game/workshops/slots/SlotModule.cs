using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Tutorial;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>Makes a slot a working place.</summary>
public abstract class SlotModule<TSlot>(TSlot slot) : WorkingPlaceModule
    where TSlot : IWorkSlot
{
    public TSlot Slot { get; } = slot;

    /// <summary>Planned or started.</summary>
    public bool Active => Slot.IsActive();

    public override IWorkingPlaceData WorkingPlaceData => Slot;

    public override string WorkingPlaceId => Slot.Id;

    /// <summary>A villager was sent here too early.</summary>
    protected void ShowNotStarted(Type panel, IEnumerable<ProductCount> needs, IMessageBus bus)
    {
        PlannedWork.TellWhatItAwaits(Owner, needs, bus);
        bus.Publish(new ShowIngameInfoMessage(this, panel, Owner, true, null));
    }
}
