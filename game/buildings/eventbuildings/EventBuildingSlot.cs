using Tuppets.App;

namespace Tuppets.Buildings;

public class EventBuildingSlot
{
    public string? event_id { get; set; }

    public int times_used { get; set; }

    public EpochTime? next_charge_time { get; set; }
}
