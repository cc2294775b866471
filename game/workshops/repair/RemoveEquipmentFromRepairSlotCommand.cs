using Tuppets.App;
using Tuppets.Items;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>A piece goes back into the stock as it is. Whether there is room is asked before.</summary>
public class RemoveEquipmentFromRepairSlotCommand(IEquipmentManager equipmentManager, IEmployeeInventorySlot equipmentSlot, IRepairSlot slot) : AbstractCommand
{
    private readonly IEquipment _piece = equipmentSlot.Equipment!;

    public override string CommandName => "removeProductFromRepairSlot";

    protected override void ExecuteCommand()
    {
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("building_instance_id", slot.BuildingInstanceId);
        data.Add("repair_slot_id", slot.Id);
        data.Add("equipment_slot_id", equipmentSlot.Id);
        data.Add("equipment_template_id", _piece.EquipmentId);
    }

    protected override void OnCommandAdded()
    {
        equipmentManager.MoveToWarehouse(null, _piece);
        slot.RemoveRepairingForEquipment(_piece.EquipmentId);
        equipmentSlot.Equipment = null;

        // The window builds its hooks anew, and the drag has yet to end on the old one.
        Bootstrap.Instance.WaitTillNextFrame(() => MessageBus.Publish(new RepairEquipmentChangedMessage(this, slot, equipmentSlot, _piece)));
    }
}
