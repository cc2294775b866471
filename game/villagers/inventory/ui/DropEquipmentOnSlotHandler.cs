using Engine;
using Tuppets.Items;

namespace Tuppets.Villagers;

/// <summary>A pocket. A locked one takes the drop too, to offer itself for sale, but doesn't light up for it.</summary>
public class DropEquipmentOnSlotHandler : DropEquipmentHandler
{
    public InventorySlotViewModel? SlotViewModel { get; set; }

    protected override void InternalPointerEnter(PointerEvent eventData, IUserProduct droppedObject)
    {
        if (SlotViewModel?.Slot is { Locked: false })
            base.InternalPointerEnter(eventData, droppedObject);
    }

    protected override void InternalDrop(PointerEvent eventData, IUserProduct droppedObject)
    {
        if (SlotViewModel?.Slot is { } slot)
            Action?.InvokeWith(Action.functionName, slot, droppedObject);
    }
}
