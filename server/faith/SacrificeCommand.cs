/*
 * Finds the altar's slot for the commands that cancel or collect a sacrifice, and lets them reset
 * it. A building without a sacrifice slot is refused.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Faith;

/// <summary>Something done at an altar, which has one slot that counts.</summary>
public abstract class SacrificeCommand : Command
{
    public required string building_instance_id;

    protected Building Altar => Building.Of(Player, building_instance_id);

    protected WorkSlot Slot => Altar.Slots(WorkSlot.Sacrifice).FirstOrDefault() ?? throw new Refusal("it is no altar");

    /// <summary>
    /// Wipes the recipe id and quantity too, so a caller that needs them for a reward must read
    /// them first.
    /// </summary>
    protected internal static void Clear(WorkSlot slot)
    {
        slot.ProductSacrificeId = null;
        slot.Quantity = 0;
        slot.EndTime = null;
        slot.Started = false;
    }
}
