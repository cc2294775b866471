/*
 * Two commands that close or open a villager's slot without a price. The base class keeps slot and
 * inventory and adds both ids to the transfer data; the subclasses supply the command name and the
 * change itself. Locking clears the slot before it closes it, unlocking only resets the flag.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Rules;

namespace Tuppets.Villagers;

/// <summary>Opens or closes a pocket that a villager has only for a while.</summary>
public abstract class InventorySlotCommand(IEmployeeInventorySlot slot, IEmployeeInventory inventory) : AbstractCommand
{
    protected IEmployeeInventorySlot Slot => slot;

    /// <summary>
    /// The inventory must have its Employee set; a null one fails as soon as the id is read.
    /// </summary>
    protected IEmployee Employee => inventory.Employee!;

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("slot_id", slot.Id);
        data.Add("employee_id", Employee.Id);
    }
}

/// <summary>What the slot holds goes back to the stock.</summary>
public class LockInventorySlotCommand(IEmployeeInventorySlot slot, IEmployeeInventory inventory) : InventorySlotCommand(slot, inventory)
{
    public override string CommandName => "lockInventorySlot";

    protected override void ExecuteCommand()
    {
        // An empty slot is only locked: nothing is moved or published.
        if (Slot.Equipment is { } equipment)
        {
            ServiceLocator.Get<IEquipmentManager>().MoveToWarehouse(Employee, equipment);
            MessageBus.Publish(new EquipmentUnEquippedMessage(this, Employee, Slot, equipment));
            Slot.Equipment = null;
            // The dye belongs to the piece that left, so it must not colour the next one.
            Slot.DyeColor = DyeColor.None;
        }
        Slot.Locked = true;
    }
}

public class UnlockInventorySlot(IEmployeeInventorySlot slot, IEmployeeInventory inventory) : InventorySlotCommand(slot, inventory)
{
    public override string CommandName => "unlockInventorySlot";

    protected override void ExecuteCommand() => Slot.Locked = false;
}
