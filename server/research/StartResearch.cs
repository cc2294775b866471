/*
 * Starts the work in a research slot with the sources of the job at its place.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Workshops;

namespace Tuppets.Server.Research;

public sealed class StartResearch() : SlotCommand(WorkSlot.Research, "research_slot")
{
    public override object? Run()
    {
        Start(Place.Job["sources"]!, 1);
        return null;
    }
}
