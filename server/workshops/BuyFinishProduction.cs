/*
 * Prices the early end of a production from its recipe's completion price and duration, the slot's
 * quantity and work bonus, and the time left until EndTime.
 */
using Tuppets.Rules;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Workshops;

public sealed class BuyFinishProduction() : BuyFinishSlot(WorkSlot.Production)
{
    protected override long Price
    {
        get
        {
            var recipe = Tables.Row("products.product_conversions", Slot.ProductConversionId);
            var rest = Due.Rest(Call, Slot.EndTime);
            return Prices.Production((float)recipe["completion_price"]!, (int)recipe["duration"]!, Slot.Quantity, Slot.WorkBonus, rest);
        }
    }
}
