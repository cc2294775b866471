/*
 * Sets the price for ending a repair at once, from all repairs in the slot and the time that is
 * left.
 */
using Tuppets.Rules;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Workshops;

namespace Tuppets.Server.Repair;

public sealed class BuyFinishRepair() : BuyFinishSlot(WorkSlot.Repair)
{
    protected override long Price
    {
        get
        {
            var repairs = RepairSlot.Repairs(Player, Slot).ToList();
            // Repairs are priced as one job: prices 3 and 5 with 60 and 120 seconds count as 8 for
            // 180 seconds.
            var (whole, seconds) = (repairs.Sum(repair => (float)repair["completion_price"]!), repairs.Sum(repair => (int)repair["duration"]!));
            return Prices.Rest(whole, Due.Rest(Call, Slot.EndTime), seconds, 1);
        }
    }
}
