/*
 * Stops research by releasing the workers and emptying the slot, without recording it as finished.
 */
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Research;

public sealed class CancelResearch : ResearchCommand
{
    public override object? Run()
    {
        Workers.ReleaseAll(Player, Place, work_times);
        Empty(Slot);
        return null;
    }
}
