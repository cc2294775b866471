using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Workshops;

public sealed class BuyFinishProduction() : BuyFinishSlot(WorkSlot.Production)
{
    protected override double Price
    {
        get
        {
            var recipe = Tables.Row("products.product_conversions", Slot.ProductConversionId);
            var quantity = Slot.Quantity;
            var whole = (double)recipe["duration"]! * quantity / Math.Max(1, (double)Slot.WorkBonus);
            return (double)recipe["completion_price"]! * quantity * Due.Rest(Call, Slot.EndTime, whole) / whole;
        }
    }
}
