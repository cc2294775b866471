/*
 * Holds what a building keeps for its event: the event's id and the present's charge.
 */
using Tuppets.App;
using Tuppets.Progress;

namespace Tuppets.Buildings;

public class EventBuildingSlot : IChargingReward
{
    public string? event_id { get; set; }

    public int times_used { get; set; }

    public EpochTime? next_charge_time { get; set; }

    public List<VOReward>? next_rewards { get; set; }
}
