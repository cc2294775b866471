/*
 * Common ground of the repair commands: it ties them to repair slots and finds the equipment place
 * a request names.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Equipment;
using Tuppets.Server.Workshops;

namespace Tuppets.Server.Repair;

public abstract class RepairCommand() : SlotCommand(WorkSlot.Repair, "repair_slot")
{
    /// <summary>
    /// Not required, since commands for a whole slot, such as StartRepair, read neither of these
    /// two.
    /// </summary>
    public string equipment_slot_id = "";
    public string equipment_template_id = "";

    protected Pocket EquipmentSlot => RepairSlot.EquipmentSlot(Slot, equipment_slot_id);
}
