/*
 * Hands out a production's results, in stock or in painting boxes, after Workers.Finish has run
 * for its workplace, then empties the slot.
 */
using Tuppets.Server.Cave;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Workshops;

public sealed class CollectProductsSlot : ProductionCommand
{
    public override object? Run()
    {
        var (place, slot) = (Place, Slot);
        Workers.Finish(Player, place, work_times);
        foreach (var result in place.Job["results"]!)
        {
            var (product, amount) = ((string)result["product_id"]!, (int)result["quantity"]! * slot.Quantity);
            if (Tables.Product(product)["painting"] == null)
                Player.Stock.Add(product, amount);
            else
                PaintingBoxes.Earn(Player, product, amount);
            Player.Count(product + "_produced", amount);
        }
        // This comes last because it sets Quantity to 0: a result of 2 with Quantity 3 has to give
        // 6.
        Empty(slot);
        return null;
    }
}
