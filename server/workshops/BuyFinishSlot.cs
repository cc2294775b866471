/*
 * Ends running work by moving the slot's EndTime to the time of the call. It hands out no products
 * itself; for a production CollectProductsSlot does that.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Workshops;

/// <summary>Ends the work at a slot for crystals.</summary>
public abstract class BuyFinishSlot(string kind) : PaidCommand
{
    public required string building_instance_id;
    public string slot_id = "";
    public string repair_slot_id = "";

    /// <summary>
    /// The id may come in either field; repair_slot_id counts only while slot_id is empty.
    /// </summary>
    protected WorkSlot Slot => Building.Of(Player, building_instance_id).Slot(kind, slot_id == "" ? repair_slot_id : slot_id);

    protected override void Deliver()
    {
        if (!Slot.Started)
            throw new Refusal("there is no work to finish");
        Slot.EndTime = Call.Now;
    }
}
