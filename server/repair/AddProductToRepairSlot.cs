/*
 * Moves one unit of equipment from stock into a free place of a repair slot, as long as the work
 * there hasn't started.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Equipment;

namespace Tuppets.Server.Repair;

public sealed class AddProductToRepairSlot : RepairCommand
{
    public override object? Run()
    {
        var place = EquipmentSlot;
        if (place.Locked || Slot.Started || place.Equipment != null)
            throw new Refusal("the place isn't free");
        // The refusal is thrown before the assignment happens, so equipment without a repair
        // leaves the slot unchanged.
        Slot.Record["product_repair_id"] = RepairSlot.Repair(Player, equipment_template_id)?["_id"] ?? throw new Refusal(equipment_template_id + " can't be mended");
        // The item carries the durability shared by its kind, which is what mending later starts
        // from.
        place.Equipment = new Item(equipment_template_id, Player.Stock.Durability(equipment_template_id));
        Player.Stock.Take(equipment_template_id, 1);
        return null;
    }
}
