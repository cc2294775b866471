/*
 * Restores a worn piece to its template's durability as a paid request. The payment side is left
 * to the base class; this class sets the durability, adds the ids of piece, wearer and slot to the
 * transfer data, and announces the change through the message bus.
 */
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Makes a piece as good as new where it is, for crystals.</summary>
public class RepairEquipmentCommand(IBasePrice price, IEquipment equipment, IEmployee employee, IEmployeeInventorySlot slot, uint amount)
    : BasePaymentRequest<RepairEquipmentCommand>(price, amount)
{
    public IEquipment Equipment { get; } = equipment;

    public IEmployee Employee { get; } = employee;

    public IEmployeeInventorySlot Slot { get; } = slot;

    public override string CommandName => "repairEquipment";

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        // Durability is set to the template's value rather than raised by a step, so the prior
        // wear doesn't matter. The piece must have a template by now.
        Equipment.Durability = Equipment.Template!.Durability;
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("equipment_id", Equipment.EquipmentId);
        data.Add("employee_id", Employee.Id);
        data.Add("slot_id", Slot.Id);
    }

    protected override void OnCommandAdded() => MessageBus.Publish(new EquipmentChangedMessage(this, Equipment));
}
