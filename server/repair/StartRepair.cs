/*
 * Starts the work on everything that lies in a repair slot, with the sources of all its repairs
 * joined into one list, and refuses when there are no repairs.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Repair;

public sealed class StartRepair : RepairCommand
{
    public override object? Run()
    {
        var repairs = RepairSlot.Repairs(Player, Slot).ToList();
        if (repairs.Count == 0)
            throw new Refusal("there is nothing to mend");
        Start(repairs.SelectMany(repair => repair["sources"]!), 1);
        Slot.Planned = false;
        return null;
    }
}
