using Tuppets.Rules;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Workshops;

public sealed class BuyFinishProduction() : BuyFinishSlot("production_slots")
{
    protected override long Price
    {
        get
        {
            var recipe = Tables.Row("products.product_conversions", (string?)Slot["product_conversion_id"]);
            var rest = Due.Rest(Call, Slot["completion_time"]);
            return Prices.Production((float)recipe["completion_price"]!, (int)recipe["duration"]!, (int)Slot["quantity"]!, (float)Slot["work_bonus"]!, rest);
        }
    }
}
