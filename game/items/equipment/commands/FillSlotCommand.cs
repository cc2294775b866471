/*
 * Shared steps for the commands that fill a slot from the stock: the ids to send, taking a piece,
 * its colour, and the message that it was put on. The subclasses choose which steps run, and when.
 * TakeFromStock has to come before Announce, which reads the piece from the slot.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Rules;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>A piece goes from the stock into a slot.</summary>
/// <param name="equipment">The record of the stock.</param>
public abstract class FillSlotCommand(IEquipmentManager equipmentManager, IEquipment equipment, IEmployeeInventorySlot slot, IEmployee employee) : AbstractCommand
{
    protected readonly IEmployeeInventorySlot _slot = slot;
    protected readonly IEquipment _equipment = equipment;
    protected readonly IEmployee _employee = employee;
    protected readonly IEquipmentManager _equipmentManager = equipmentManager;

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("equipment_template_id", _equipment.EquipmentId);
        data.Add("slot_id", _slot.Id);
        data.Add("employee_id", _employee.Id);
    }

    protected void TakeFromStock()
    {
        // The slot gets a piece of its own; _equipment stays the record of the stock, where the
        // product's count goes down by 1.
        _slot.Equipment = _equipmentManager.CreateEquipmentFromWarehouse(_equipment);
        _equipmentManager.RemoveEquipment(_equipment.Template!, 1);
    }

    /// <summary>Dyed clothing brings its colour along.</summary>
    protected void TakeColor()
    {
        if (_equipment.Clothing() is not { DyeId: not "" } clothing)
            return;
        // An unknown dye, or one without dye data, gives None.
        _slot.DyeColor = ServiceLocator.Get<IProductManager>().GetTemplate(clothing.DyeId)?.GetExtensionData<IDyeTemplate>()?.Color ?? DyeColor.None;
        ServiceLocator.Get<IDyeManager>().UpdateEmployeeSlotColor(_employee, _slot);
    }

    protected void Announce() => MessageBus.Publish(new EquipmentEquippedMessage(this, _employee, _slot, _slot.Equipment!));
}
