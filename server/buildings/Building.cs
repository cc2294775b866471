using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;
using Tuppets.Server.Saved;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Buildings;

/// <summary>Records of buildings with their slots and stages.</summary>
public static class Building
{
    private static readonly string[] SlotKinds = ["production_slots", "research_slots", "repair_slots", "sacrifice_slots"];

    public static JObject Template(Player player, JObject building) => player.Call.Tables.Row("prototypes.buildings", (string?)building["building_id"]);

    /// <summary>A slot by its id; the kind is its member of the building's record.</summary>
    public static JObject FindSlot(Player player, string kind, string id) =>
        player.Documents.Mentioning("buildings", id).SelectMany(building => Slots(building, kind)).FirstOrDefault(slot => (string?)slot["_id"] == id)
        ?? throw new Refusal($"no building has {id} among its {kind}");

    public static JObject Slot(Player player, string building, string kind, string id) =>
        Slots(player.Object("buildings", building), kind).FirstOrDefault(slot => (string?)slot["_id"] == id)
        ?? throw new Refusal($"the building has no {id} among its {kind}");

    public static JObject Upgrade(JObject building, string id) =>
        building["upgrades"]!.Cast<JObject>().FirstOrDefault(upgrade => (string?)upgrade["upgrade_id"] == id) ?? throw new Refusal("the building has no stage " + id);

    public static JObject UpgradeTemplate(Player player, JObject building, string id) =>
        Template(player, building)["upgrades"]?.Cast<JObject>().FirstOrDefault(upgrade => (string?)upgrade["Id"] == id) ?? throw new Refusal("the building can't get a stage " + id);

    /// <summary>Fills in what a new building of the type has; the ids of its slots come from the game.</summary>
    public static void Equip(Player player, JObject building, string[]? slotIds)
    {
        var template = Template(player, building);
        building["charged"] = false;
        building["upgrade_stage"] = 0;
        building["cur_max_production"] = template["max_production"];
        building["sacrifice_space"] = template["sacrifice_space"];
        building["sacrifice_current"] = 0;
        building["max_sacrifices"] = template["max_sacrifices"];
        building["experience_factor"] = (string?)template["building_type"] == "population" ? template["bonus_factor"] ?? 1.0 : 0.0;
        if (template["upgrades"] != null)
            building["upgrades"] = new JArray();

        AddSlots(building, template, "production_slots", slotIds, slot =>
        {
            slot["product_conversion_id"] = null;
            slot["quantity"] = 0;
            slot["potion_ids"] = null;
            slot["max_production"] = template["max_production"];
            slot["unlocked"] = false;
            slot["dropbonus"] = 0.0;
        });
        AddSlots(building, template, "research_slots", slotIds, slot =>
        {
            slot["research_id"] = null;
            slot["ready"] = true;
        });
        AddSlots(building, template, "repair_slots", slotIds, RepairSlot.Equip);
        AddSlots(building, template, "sacrifice_slots", slotIds, slot =>
        {
            slot["product_sacrifice_id"] = null;
            slot["quantity"] = 0;
            slot["max_sacrifices"] = template["max_sacrifices"];
            foreach (var work in new[] { "work_bonus", "working_option", "planned" })
                slot.Remove(work);
        });

        switch ((string?)template["building_type"])
        {
            case "population":
                building["family_info"] = new JObject
                {
                    ["buildinginstanceid"] = building["_id"],
                    ["employees"] = new JArray(),
                    ["couple"] = new JArray(),
                    ["baby_completion_time"] = null,
                    ["baby_count"] = 0,
                    ["baby_skill_points"] = 0,
                    ["baby_name_id"] = null,
                    ["baby_gender"] = 0,
                };
                break;
            case "eventbuilding":
                building["event_building_data"] = new JObject { ["event_id"] = template["event_id"] ?? "", ["times_used"] = 0 };
                Loot.Renew(player, (JObject)building["event_building_data"]!, Loot.OfStage(template, 0));
                break;
        }
    }

    /// <summary>Whether its kind has gained stages or slots since it was built.</summary>
    public static bool IsOutdated(Player player, JObject building)
    {
        var template = Template(player, building);
        return (template["upgrades"] != null && building["upgrades"] == null) || SlotKinds.Any(kind => template[kind] is JArray slots && slots.Count > (building[kind]?.Count() ?? 0));
    }

    public static void Refit(Player player, JObject building)
    {
        var template = Template(player, building);
        var ids = SlotKinds.SelectMany(kind => template[kind] ?? new JArray()).Select(_ => player.Call.Settings.NewId()).ToArray();
        var like = new JObject { ["_id"] = building["_id"], ["building_id"] = building["building_id"] };
        Equip(player, like, ids);
        NewFields.FillIn(building, like);
        foreach (var kind in SlotKinds.Where(kind => like[kind] != null))
        {
            foreach (var slot in like[kind]!.Skip(building[kind]!.Count()).ToList())
                ((JArray)building[kind]!).Add(slot.DeepClone());
        }
    }

    /// <summary>What a building gives to the whole tribe while it stands.</summary>
    public static void AddStorage(Player player, JObject building, int times)
    {
        var template = Template(player, building);
        var space = (int)template["storage_space"]! * times;
        if ((string?)template["building_type"] == "storage")
            player.User["warehouse"]!["max_space"] = (int)player.User["warehouse"]!["max_space"]! + space;
        if ((string?)template["building_type"] != "foodstorage")
            return;
        player.Park["max_food"] = (int)player.Park["max_food"]! + space;
        player.Park["current_food"] = Math.Min((int)player.Park["current_food"]!, (int)player.Park["max_food"]!);
    }

    private static IEnumerable<JObject> Slots(JObject building, string kind) => building[kind] switch
    {
        JArray slots => slots.Cast<JObject>(),
        JObject slot => [slot],
        _ => [],
    };

    private static void AddSlots(JObject building, JObject template, string kind, string[]? ids, Action<JObject> equip)
    {
        if (template[kind] is not JArray templates)
            return;
        if (ids?.Length != templates.Count)
            throw new Refusal($"{building["building_id"]} has {templates.Count} {kind}");
        building[kind] = new JArray(templates.Select((slotTemplate, i) =>
        {
            var slot = new JObject
            {
                ["_id"] = Ids.Checked(ids[i]),
                ["building_instance_id"] = building["_id"],
                ["type"] = slotTemplate["Type"] ?? 0,
                ["locked"] = slotTemplate["Locked"],
                ["price"] = slotTemplate["Price"],
                ["completion_time"] = null,
                ["work_bonus"] = 0.0,
                ["working_option"] = null,
                ["started"] = false,
                ["planned"] = false,
            };
            if (slotTemplate["max_product_slots"] is { } most)
            {
                slot["max_product_slots"] = most;
                slot["unlocked_equipmentslots"] = slotTemplate["initial_unlocked_slots"];
            }
            equip(slot);
            return slot;
        }));
    }
}
