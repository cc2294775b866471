using Engine;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>One hook of the mending bench: empty, filled or still to be bought.</summary>
public class EquipmentSlotViewModel : InventorySlotViewModel
{
    /// <summary>The ground behind a piece.</summary>
    public SceneObject? Filled;

    [NotCopied]
    public IRepairSlot? RepairSlot { get; set; }

    public override object? DragSource => Slot is { Equipment.Template: not null } hook && RepairSlot is { } slot ? new RepairSlotData(slot, hook) : null;

    public override void Refresh()
    {
        base.Refresh();
        Filled?.SetActive(Slot?.Equipment != null);
    }
}

/// <summary>What the player drags off a hook.</summary>
public record RepairSlotData(IRepairSlot RepairSlot, IEmployeeInventorySlot EquipmentSlot) : IWarehouseDrop
{
    private const string PutBackSound = "accept_order";

    public void DropIntoWarehouse()
    {
        if (RepairSlot.IsActive() || EquipmentSlot.Equipment is not { } piece)
            return;
        var equipment = ServiceLocator.Get<IEquipmentManager>();
        if (!equipment.CanMoveToWarehouse(null, piece))
        {
            equipment.ShowNoSpaceLeftMessage(piece);
            return;
        }
        new RemoveEquipmentFromRepairSlotCommand(equipment, EquipmentSlot, RepairSlot).Execute();
        ServiceLocator.Get<ISoundManager>().PlaySound(PutBackSound, null, true);
    }
}

/// <summary>A hook lights up for what its bench can mend; about the rest the window says why not.</summary>
public class DropOnRepairSlotHandler : DropEquipmentOnSlotHandler
{
    protected override void InternalPointerEnter(PointerEvent eventData, IUserProduct droppedObject)
    {
        if (GetAbove<RepairWindow>()?.Mends(droppedObject) == true)
            base.InternalPointerEnter(eventData, droppedObject);
    }
}
