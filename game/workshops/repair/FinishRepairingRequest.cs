/*
 * Pays to finish a repair slot at once, naming command and key for FinishSlotRequest.
 */
using Tuppets.Shop;

namespace Tuppets.Workshops;

public class FinishRepairingRequest(IBasePrice price, IRepairSlot slot) : FinishSlotRequest<FinishRepairingRequest>(price, slot)
{
    public override string CommandName => "buyFinishRepair";

    protected override string SlotKey => "repair_slot_id";
}
