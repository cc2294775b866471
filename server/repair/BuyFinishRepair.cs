using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Workshops;

namespace Tuppets.Server.Repair;

public sealed class BuyFinishRepair() : BuyFinishSlot(WorkSlot.Repair)
{
    protected override double Price
    {
        get
        {
            var repairs = RepairSlot.Repairs(Player, Slot).ToList();
            var whole = repairs.Sum(repair => (double)repair["duration"]!);
            return repairs.Sum(repair => (double)repair["completion_price"]!) * Math.Min(1, Due.Rest(Call, Slot.EndTime, whole) / whole);
        }
    }
}
