using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Buildings;

/// <summary>A place where worn things are mended, several at once.</summary>
public static class RepairSlot
{
    public static void Equip(WorkSlot workSlot)
    {
        var slot = workSlot.Record;
        var open = (int)slot["unlocked_equipmentslots"]!;
        slot["product_repair_id"] = null;
        slot["equipment_slots"] = new JArray(Enumerable.Range(1, (int)slot["max_product_slots"]!).Select(number => new JObject
        {
            ["_id"] = number.ToString(),
            ["locked"] = number > open,
            ["categories"] = new JArray(),
            ["dye_color"] = 0,
            ["equipment"] = null,
        }));
        foreach (var other in new[] { "max_product_slots", "type", "price" })
            slot.Remove(other);
    }

    public static JObject EquipmentSlot(WorkSlot slot, string id) =>
        slot.Record["equipment_slots"]!.Cast<JObject>().FirstOrDefault(equipment => (string?)equipment["_id"] == id) ?? throw new Refusal("there is no place " + id);

    /// <summary>The recipes by which the things in the slot are mended. One that has left the tables is passed over.</summary>
    public static IEnumerable<JObject> Repairs(Player player, WorkSlot slot) =>
        slot.Record["equipment_slots"]!.Select(equipment => equipment["equipment"]).OfType<JObject>().Select(item => Repair(player, (string)item["equipment_id"]!)).OfType<JObject>();

    public static JObject? Repair(Player player, string product) =>
        player.Call.Tables["products"]["product_repairs"]!.Cast<JObject>().FirstOrDefault(repair => (string?)repair["product_id"] == product);
}
