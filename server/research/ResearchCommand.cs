using Tuppets.Server.Workshops;

namespace Tuppets.Server.Research;

public abstract class ResearchCommand() : SlotCommand("research_slots", "research_slot")
{
    protected void EmptySlot()
    {
        Clear(Slot);
        Slot["research_id"] = null;
    }
}
