/*
 * Breaks off a prayer without a reward, releasing the workers and resetting the slot.
 */
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Faith;

public sealed class CancelPraying : PrayingCommand
{
    public override object? Run()
    {
        Workers.ReleaseAll(Player, Place, work_times);
        EndPrayer();
        return null;
    }
}
