using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Jobs;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Workshops;

/// <summary>A slot whose recipe or idea has left the tables could be neither collected nor cancelled, so it is emptied.</summary>
public static class RetiredJobs
{
    public static void Drop(Player player)
    {
        foreach (var building in player.Documents.All("buildings"))
        {
            foreach (var slot in Empty(player, building["production_slots"], "product_conversion_id", "products.product_conversions"))
                (slot["quantity"], slot["potion_ids"]) = (0, null);
            Empty(player, building["research_slots"], "research_id", "researches");

            // The pieces stay on their hooks, from where the player can take them.
            foreach (var slot in Slots(building["repair_slots"]).Where(slot => ((bool)slot["started"]! || (bool)slot["planned"]!) && !RepairSlot.Repairs(player, slot).Any()))
                Stop(player, slot);
        }
    }

    private static List<JObject> Empty(Player player, JToken? slots, string key, string table)
    {
        var retired = Slots(slots).Where(slot => (string?)slot[key] is { } id && player.Call.Tables.Find(table, id) == null).ToList();
        foreach (var slot in retired)
        {
            Stop(player, slot);
            slot[key] = null;
        }

        return retired;
    }

    private static IEnumerable<JObject> Slots(JToken? slots) => (slots as JArray ?? []).OfType<JObject>();

    private static void Stop(Player player, JObject slot)
    {
        Workers.Dismiss(player, slot);
        SlotCommand.Clear(slot);
    }
}
