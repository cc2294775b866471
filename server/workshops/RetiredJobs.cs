using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Faith;
using Tuppets.Server.Fields;
using Tuppets.Server.Jobs;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Workshops;

/// <summary>Work whose recipe, idea, seed or stage has left the tables could be neither collected nor cancelled, so it is given up.</summary>
public static class RetiredJobs
{
    public static void Drop(Player player)
    {
        foreach (var field in player.Documents.Where("fields", field => IsGone(player, field, "current_seed", "products.products")))
        {
            Workers.Dismiss(player, field);
            Field.Clear(field);
        }
        foreach (var building in player.Documents.All("buildings"))
        {
            DropStages(player, building);
            foreach (var slot in Empty(player, building["production_slots"], "product_conversion_id", "products.product_conversions"))
                (slot["quantity"], slot["potion_ids"]) = (0, null);
            Empty(player, building["research_slots"], "research_id", "researches");
            foreach (var slot in Slots(building["sacrifice_slots"]).Where(slot => IsGone(player, slot, "product_sacrifice_id", "products.product_sacrifice")))
                SacrificeCommand.Clear(slot);

            // The pieces stay on their hooks, from where the player can take them.
            foreach (var slot in Slots(building["repair_slots"]).Where(slot => ((bool)slot["started"]! || (bool)slot["planned"]!) && !RepairSlot.Repairs(player, slot).Any()))
                Stop(player, slot);
        }
    }

    private static List<JObject> Empty(Player player, JToken? slots, string key, string table)
    {
        var retired = Slots(slots).Where(slot => IsGone(player, slot, key, table)).ToList();
        foreach (var slot in retired)
        {
            Stop(player, slot);
            slot[key] = null;
        }

        return retired;
    }

    // It would stand in the way of the next stage for good.
    private static void DropStages(Player player, JObject building)
    {
        var known = (Building.Template(player, building)["upgrades"] ?? new JArray()).Select(stage => (string?)stage["Id"]).ToHashSet();
        foreach (var stage in Slots(building["upgrades"]).Where(stage => !(bool)stage["finished"]! && !known.Contains((string?)stage["upgrade_id"])).ToList())
        {
            Workers.Dismiss(player, new JObject { ["_id"] = building["_id"] });
            stage.Remove();
        }
    }

    private static bool IsGone(Player player, JObject record, string key, string table) => (string?)record[key] is { } id && player.Call.Tables.Find(table, id) == null;

    private static IEnumerable<JObject> Slots(JToken? slots) => (slots as JArray ?? []).OfType<JObject>();

    private static void Stop(Player player, JObject slot)
    {
        Workers.Dismiss(player, slot);
        SlotCommand.Clear(slot);
    }
}
