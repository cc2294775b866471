using Tuppets.App;
using Tuppets.Park;
using Tuppets.Rules;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Puts a villager's piece back into the stock. Whether there is room is asked before.</summary>
public class RemoveFromSlotCommand(IEquipmentManager equipmentManager, IEmployeeInventorySlot slot, IEmployee employee) : AbstractCommand
{
    private readonly MongoId _equipmentId = slot.Equipment!.EquipmentId;

    public override string CommandName => "removeFromEmployeeInventorySlot";

    protected override void ExecuteCommand()
    {
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("slot_id", slot.Id);
        data.Add("employee_id", employee.Id);
        data.Add("equipment_template_id", _equipmentId);
    }

    // Taking a piece off may set off commands of its own, which have to follow this one.
    protected override void OnCommandAdded()
    {
        var piece = slot.Equipment!;
        equipmentManager.MoveToWarehouse(employee, piece);
        slot.Equipment = null;
        slot.DyeColor = DyeColor.None;
        MessageBus.Publish(new EquipmentUnEquippedMessage(this, employee, slot, piece));
    }
}
