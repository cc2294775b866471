using Tuppets.Server.Jobs;
using Tuppets.Server.Workshops;

namespace Tuppets.Server.Research;

public class CancelResearch() : SlotCommand("research_slots", "research_slot")
{
    public override object? Run()
    {
        Workers.ReleaseAll(Player, Place, work_times);
        Clear(Slot);
        Slot["research_id"] = null;
        return null;
    }
}
