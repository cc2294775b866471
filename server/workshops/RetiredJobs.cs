using Newtonsoft.Json.Linq;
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
        }
    }

    private static List<JObject> Empty(Player player, JToken? slots, string key, string table)
    {
        var retired = (slots as JArray ?? []).OfType<JObject>().Where(slot => (string?)slot[key] is { } id && player.Call.Tables.Find(table, id) == null).ToList();
        foreach (var slot in retired)
        {
            Workers.Dismiss(player, slot);
            SlotCommand.Clear(slot);
            slot[key] = null;
        }

        return retired;
    }
}
