using Newtonsoft.Json.Linq;
using Tuppets.Server.Jobs;

namespace Tuppets.Server.Workshops;

/// <summary>Gives a production up; what went into it is lost.</summary>
public class CancelProduction() : SlotCommand("production_slots", "production_slot")
{
    public override object? Run()
    {
        Workers.ReleaseAll(Player, Place, work_times);
        Empty(Slot);
        return null;
    }

    protected static void Empty(JObject slot)
    {
        Clear(slot);
        slot["product_conversion_id"] = null;
        slot["quantity"] = 0;
        slot["potion_ids"] = null;
    }
}
