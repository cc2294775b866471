using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Faith;

/// <summary>Something done at an altar, which has one slot that counts.</summary>
public abstract class SacrificeCommand : Command
{
    public required string building_instance_id;

    protected JObject Altar => Player.Object("buildings", building_instance_id);

    protected JObject Slot => Altar["sacrifice_slots"]?.FirstOrDefault() as JObject ?? throw new Refusal("it is no altar");

    protected internal static void Clear(JObject slot)
    {
        slot["product_sacrifice_id"] = null;
        slot["quantity"] = 0;
        slot["completion_time"] = null;
        slot["started"] = false;
    }
}
