/*
 * Ends a running sacrifice at once for a price. Only the end time changes; the reward and the
 * clearing of the slot are left to CollectSacrifice.
 */
using Tuppets.Rules;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Faith;

public sealed class BuyAccelerateSacrifice : PaidCommand
{
    public required string instance_id;

    private WorkSlot Slot => Building.Of(Player, instance_id).Slots(WorkSlot.Sacrifice).FirstOrDefault(slot => slot.Started)
        ?? throw new Refusal("no sacrifice is under way");

    protected override long Price
    {
        get
        {
            var recipe = Tables.Row("products.product_sacrifice", Slot.ProductSacrificeId);
            var quantity = Slot.Quantity;
            // The full time covers the whole quantity: a duration of 60 and a quantity of 3 make
            // 180.
            return Prices.Rest((float)recipe["completion_price"]!, Due.Rest(Call, Slot.EndTime), (int)recipe["duration"]! * quantity, quantity);
        }
    }

    protected override void Deliver() => Slot.EndTime = Call.Now;
}
