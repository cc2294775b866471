using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Faith;

public sealed class BuyAccelerateSacrifice : PaidCommand
{
    public required string instance_id;

    private JObject Slot => Player.Object("buildings", instance_id)["sacrifice_slots"]?.FirstOrDefault(slot => (bool)slot["started"]!) as JObject
        ?? throw new Refusal("no sacrifice is under way");

    protected override long Price
    {
        get
        {
            var recipe = Tables.Row("products.product_sacrifice", (string?)Slot["product_sacrifice_id"]);
            var quantity = (int)Slot["quantity"]!;
            return Prices.Rest((float)recipe["completion_price"]!, Due.Rest(Call, Slot["completion_time"]), (int)recipe["duration"]! * quantity, quantity);
        }
    }

    protected override void Deliver() => Slot["completion_time"] = Call.Now;
}
