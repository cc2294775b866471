/*
 * Ends a repair: after Workers.Finish it clears the slot, empties each equipment place and returns
 * the mended things to stock.
 */
using Tuppets.Rules;
using Tuppets.Server.Buildings;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Repair;

public sealed class CollectRepairSlot : RepairCommand
{
    public override object? Run()
    {
        Workers.Finish(Player, Place, work_times);
        Slot.Clear();
        foreach (var place in RepairSlot.EquipmentSlots(Slot))
        {
            if (place.Equipment is not { } item)
                continue;
            var product = item.EquipmentId;
            place.Equipment = null;
            // Without a durability in the tables there is nothing to mend towards, so the place is
            // emptied and stock stays as it is.
            if ((float?)Tables.Find("products.products", product)?["durability"] is not { } most)
                continue;
            // Equipment without a repair row, or a row without a gain, counts as gaining 0.
            var gain = (float?)RepairSlot.Repair(Player, product)?["durability_gain"] ?? 0;
            Player.Stock.Return(product, Wear.Mended(item.Durability, gain, most));
        }
        return null;
    }
}
