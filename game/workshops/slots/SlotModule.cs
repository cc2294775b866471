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
}
