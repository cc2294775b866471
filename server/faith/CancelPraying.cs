using Tuppets.Server.Jobs;
using Tuppets.Server.Workshops;

namespace Tuppets.Server.Faith;

public class CancelPraying() : SlotCommand("praying_slot", "pray")
{
    public override object? Run()
    {
        var place = Place;
        Workers.ReleaseAll(Player, place, work_times);
        place.State["completion_time"] = null;
        place.State["work_bonus"] = 0.0;
        place.State["started"] = false;
        return null;
    }
}
