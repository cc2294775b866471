using Tuppets.Server.Workshops;

namespace Tuppets.Server.Faith;

public abstract class PrayingCommand() : SlotCommand("praying_slot", "pray")
{
    protected void EndPrayer()
    {
        var slot = Slot;
        slot["completion_time"] = null;
        slot["work_bonus"] = 0.0;
        slot["started"] = false;
    }
}
