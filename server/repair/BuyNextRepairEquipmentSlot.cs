using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Repair;

public sealed class BuyNextRepairEquipmentSlot : PaidCommand
{
    public required string building_instance_id;
    public required string repair_slot_id;
    public required string equipment_slot_id;

    protected override long Price => Tables.BuyOption("unlock_repair_equipment_slot_" + equipment_slot_id);

    protected override void Deliver()
    {
        var slot = Building.Slot(Player, building_instance_id, "repair_slots", repair_slot_id);
        var place = RepairSlot.EquipmentSlot(slot, equipment_slot_id);
        if (!(bool)place["locked"]!)
            throw new Refusal("the place is open already");
        place["locked"] = false;
        slot["unlocked_equipmentslots"] = (int)slot["unlocked_equipmentslots"]! + 1;
    }
}
