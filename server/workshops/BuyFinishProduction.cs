using Tuppets.Server.Calls;

namespace Tuppets.Server.Workshops;

public sealed class BuyFinishProduction() : BuyFinishSlot("production_slots")
{
    protected override double Price
    {
        get
        {
            var recipe = Tables.Row("products.product_conversions", (string?)Slot["product_conversion_id"]);
            var quantity = (int)Slot["quantity"]!;
            var whole = (double)recipe["duration"]! * quantity / Math.Max(1, (double)Slot["work_bonus"]!);
            return (double)recipe["completion_price"]! * quantity * Due.Rest(Call, Slot["completion_time"], whole) / whole;
        }
    }
}
