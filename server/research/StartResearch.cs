using Tuppets.Server.Workshops;

namespace Tuppets.Server.Research;

public sealed class StartResearch() : SlotCommand("research_slots", "research_slot")
{
    public override object? Run()
    {
        Start(Place.Job["sources"]!, 1);
        return null;
    }
}
