using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Jobs;

namespace Tuppets.Server.Workshops;

/// <summary>Something done to a slot of a building.</summary>
public abstract class SlotCommand(string kind, string job) : Command
{
    public required string building_instance_id;
    public string slot_id = "";

    /// <summary>The repair workshop calls its slot by another name in most of its commands.</summary>
    public string repair_slot_id = "";

    public WorkTime[]? work_times;

    protected JObject Slot => Building.Slot(Player, building_instance_id, kind, SlotId);

    protected Workplace Place => Workplaces.Find(Player, job, SlotId);

    private string SlotId => slot_id == "" ? repair_slot_id : slot_id;

    protected void Start(IEnumerable<JToken> sources, int times)
    {
        var slot = Slot;
        if ((bool)slot["started"]!)
            throw new Refusal("the work has begun already");
        Player.Stock.Take(sources, "product_id", "quantity", times);
        slot["started"] = true;
        slot["completion_time"] = null;
    }

    /// <summary>Nobody works there any more.</summary>
    protected internal static void Clear(JObject slot)
    {
        slot["completion_time"] = null;
        slot["work_bonus"] = 0.0;
        slot["working_option"] = null;
        slot["started"] = false;
        slot["planned"] = false;
    }
}
