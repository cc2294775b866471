using Tuppets.App;
using Tuppets.Progress;

namespace Tuppets.Buildings;

public class EventBuildingSlot : IChargingReward
{
    /// <summary>Its time challenge; empty for a building without one.</summary>
    public string? event_id { get; set; }

    public int times_used { get; set; }

    public EpochTime? next_charge_time { get; set; }

    public List<VOReward>? next_rewards { get; set; }
}
