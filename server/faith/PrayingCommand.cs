/*
 * Ties the praying commands to the praying slot and gives them a common way to reset it.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Workshops;

namespace Tuppets.Server.Faith;

public abstract class PrayingCommand() : SlotCommand(WorkSlot.Praying, "pray")
{
    protected void EndPrayer()
    {
        var slot = Slot;
        slot.EndTime = null;
        slot.WorkBonus = 0;
        slot.Started = false;
    }
}
