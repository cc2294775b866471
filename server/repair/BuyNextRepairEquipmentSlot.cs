/*
 * Opens a locked equipment place in a repair slot, at a price looked up by the id of that place.
 */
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
        var slot = Building.Of(Player, building_instance_id).Slot(WorkSlot.Repair, repair_slot_id);
        var place = RepairSlot.EquipmentSlot(slot, equipment_slot_id);
        // An open place is refused, since the count below would otherwise grow without another
        // place being opened.
        if (!place.Locked)
            throw new Refusal("the place is open already");
        place.Locked = false;
        // The slot stores the number of open places beside each place's own lock, so both have to
        // change together.
        slot.Record["unlocked_equipmentslots"] = (int)slot.Record["unlocked_equipmentslots"]! + 1;
    }
}
