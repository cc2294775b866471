using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Equipment;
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
        slot["equipment_slots"] = new JArray(Enumerable.Range(1, (int)slot["max_product_slots"]!).Select(number => Pocket.Create(number.ToString(), number > open).Record));
        foreach (var other in new[] { "max_product_slots", "type", "price" })
            slot.Remove(other);
    }

    public static IEnumerable<Pocket> EquipmentSlots(WorkSlot slot) => slot.Record["equipment_slots"]!.Select(hook => new Pocket((JObject)hook));

    public static Pocket EquipmentSlot(WorkSlot slot, string id) =>
        EquipmentSlots(slot).FirstOrDefault(hook => hook.Id == id) ?? throw new Refusal("there is no place " + id);

    /// <summary>The recipes by which the things in the slot are mended. One that has left the tables is passed over.</summary>
    public static IEnumerable<JObject> Repairs(Player player, WorkSlot slot) =>
        EquipmentSlots(slot).Select(hook => hook.Equipment).OfType<Item>().Select(item => Repair(player, item.EquipmentId)).OfType<JObject>();

    public static JObject? Repair(Player player, string product) =>
        player.Call.Tables["products"]["product_repairs"]!.Cast<JObject>().FirstOrDefault(repair => (string?)repair["product_id"] == product);
}
