using Tuppets.Core;

namespace Tuppets.Workshops;

/// <summary>The work is given up. The pieces stay on their hooks; the materials are lost.</summary>
public class CancelRepairingCommand(IRepairSlot slot, GameEntity building) : EndSlotCommand(slot, building)
{
    private readonly IRepairSlot _slot = slot;

    public override string CommandName => "cancelRepair";

    protected override string SlotKey => "repair_slot_id";

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        MessageBus.Publish(new RepairingCanceledMessage(this, _slot));
        RemovePanel<RepairIngameInfo>();
    }
}
