/*
 * Marks a repair slot as planned and brings up its panel at the building; the materials are spent
 * later, through IRepairManager.StartRepairing.
 */
using Tuppets.Park;

namespace Tuppets.Workshops;

/// <summary>The hooks are filled. Nothing is spent yet.</summary>
public class PlanRepairingCommand(IRepairSlot slot, BuildingDataProvider building) : SlotCommand(slot, building.Owner)
{
    private readonly IRepairSlot _slot = slot;

    public override string CommandName => "planRepair";

    protected override string SlotKey => "repair_slot_id";

    protected override void ExecuteCommand()
    {
        _slot.Planned = true;
        ShowPanel<RepairIngameInfo>();
    }
}
