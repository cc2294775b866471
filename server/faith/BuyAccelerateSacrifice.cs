using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Faith;

public sealed class BuyAccelerateSacrifice : PaidCommand
{
    public required string instance_id;

    private WorkSlot Slot => Building.Of(Player, instance_id).Slots(WorkSlot.Sacrifice).FirstOrDefault(slot => slot.Started)
        ?? throw new Refusal("no sacrifice is under way");

    protected override double Price
    {
        get
        {
            var recipe = Tables.Row("products.product_sacrifice", Slot.ProductSacrificeId);
            return (double)recipe["completion_price"]! * Due.Rest(Call, Slot.EndTime, 0) / (double)recipe["duration"]!;
        }
    }

    protected override void Deliver() => Slot.EndTime = Call.Now;
}
