/*
 * Unlocks one hook of a repair slot against a price, with the payment itself left to
 * BasePaymentRequest.
 */
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>One more hook at a mending bench.</summary>
public class BuyEquipmentSlotRequest(IRepairSlot slot, IEmployeeInventorySlot equipmentSlot, IBasePrice price) : BasePaymentRequest<BuyEquipmentSlotRequest>(price, 1)
{
    public override string CommandName => "buyNextRepairEquipmentSlot";

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        // Only the hook's own flag changes; the slot's UnlockedEquipmentSlots stays as it was.
        equipmentSlot.Locked = false;
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("building_instance_id", slot.BuildingInstanceId);
        data.Add("repair_slot_id", slot.Id);
        data.Add("equipment_slot_id", equipmentSlot.Id);
    }
}
