using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Workshops;

/// <summary>Something done to a slot of a building.</summary>
public abstract class SlotCommand(string kind, string job) : Command
{
    public required string building_instance_id;
    public string slot_id = "";

    /// <summary>The repair workshop calls its slot by another name in most of its commands.</summary>
    public string repair_slot_id = "";

    public WorkTime[]? work_times;

    protected WorkSlot Slot => Building.Of(Player, building_instance_id).Slot(kind, SlotId);

    protected Workplace Place => Workplaces.Find(Player, job, SlotId);

    private string SlotId => slot_id == "" ? repair_slot_id : slot_id;

    protected void Start(IEnumerable<JToken> sources, int times)
    {
        var slot = Slot;
        if (slot.Started)
            throw new Refusal("the work has begun already");
        Player.Stock.Take(sources, "product_id", "quantity", times);
        slot.Started = true;
        slot.EndTime = null;
    }
}
