/*
 * Common ground for commands that end research, with one way to empty a slot that also drops its
 * research id.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Workshops;

namespace Tuppets.Server.Research;

public abstract class ResearchCommand() : SlotCommand(WorkSlot.Research, "research_slot")
{
    protected internal static void Empty(WorkSlot slot)
    {
        slot.Clear();
        slot.ResearchId = null;
    }
}
