using Newtonsoft.Json.Linq;
using Tuppets.Server.Animals;
using Tuppets.Server.Buildings;
using Tuppets.Server.Construction;
using Tuppets.Server.Park;
using Tuppets.Server.Storage;
using Tuppets.Server.Villagers;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Saved;

/// <summary>
/// Takes out of the records what the tables no longer have; every command that looks it up would be refused, and time would stand still.
/// What players own is set aside with its place, and comes back with the tables that know it again.
/// </summary>
public static class GoneThings
{
    private const string Aside = "set_aside";
    private const string Warehouse = "warehouse";

    // Lists within a record that hold what players own. What others hold is worked out anew.
    private static readonly string[] Owned = ["animals", "boxes", "buildings", "decorations", "pending_rewards", "skills"];

    // Members that name something, and the list that must have it.
    private static readonly Dictionary<string, string> Lists = new()
    {
        ["product_id"] = "products.products",
        ["equipment_id"] = "products.products",
        ["painting_box_id"] = "products.products",
        ["skill_id"] = "employees.SkillInfos",
        ["animal_id"] = "prototypes.animals",
        ["building_id"] = "prototypes.buildings",
        ["construction_id"] = "prototypes.constructions",
        ["construction_plan_id"] = "prototypes.constructions",
        ["container_id"] = "prototypes.containers",
        ["decoration_id"] = "prototypes.decorations",
        ["enclosure_id"] = "prototypes.enclosures",
        ["field_id"] = "prototypes.fields",
        ["material_supplier_id"] = "prototypes.materialSuppliers",
        ["pets_id"] = "prototypes.pets",
    };

    public static void PassOver(Player player)
    {
        // What holds others comes before them.
        foreach (var waiting in player.Documents.Where(Aside, waiting => !Gone(player, (JObject)waiting["record"]!).Any()).OrderBy(waiting => (string?)waiting["path"] is not null))
            BringBack(player, waiting);
        foreach (var list in ParkRecord.Lists)
        {
            foreach (var record in player.Documents.Where(list, record => Gone(player, record).Any()))
                Clean(player, list, record);
        }
        // At the end, since what villagers carried has been put back there.
        foreach (var entry in Gone(player, player.User).Where(thing => thing.Parent == player.User[Warehouse]!["products"]).ToList())
        {
            SetAside(player, Warehouse, (string)entry["product_id"]!, entry);
            entry.Remove();
        }
        Clean(player, "user", player.User);
    }

    private static IEnumerable<JObject> Gone(Player player, JObject record) => record.Descendants().OfType<JProperty>()
        .Where(name => name.Value is JValue { Value: string { Length: > 0 } id } && Lists.TryGetValue(name.Name, out var list) && player.Call.Tables.Find(list, id) == null)
        // A reward names it among its parameters.
        .Select(name => name.Parent!.Parent is JProperty { Name: "params" } parameters ? (JObject)parameters.Parent! : (JObject)name.Parent!);

    private static void Clean(Player player, string list, JObject record)
    {
        var gone = Gone(player, record).ToList();
        if (gone.Contains(record))
        {
            Leave(player, record);
            player.Documents.Remove(list, (string)record["_id"]!);
            SetAside(player, list, (string)record["_id"]!, record);
            return;
        }
        foreach (var thing in gone.Where(thing => thing.Parent != null))
        {
            if ((string?)thing["equipment_id"] is { } carried)
                player.Stock.Return(carried, (float)thing["durability"]!);
            if (thing.Parent is JArray { Parent: JProperty { Name: var name } } place && Owned.Contains(name))
            {
                Workers.Dismiss(player, thing);
                SetAside(player, list, (string?)thing["_id"] ?? player.Call.Settings.NewId(), thing, list == "user" ? "" : (string)record["_id"]!, place.Path);
            }
            if (thing.Parent is JArray)
                thing.Remove();
            else
                thing.Replace(JValue.CreateNull());
        }
        // Nothing left to bring would mean that nothing was ever brought.
        if (record["resources"] is JArray { Count: 0 })
            record["resources"] = CreateConstruction.Resources(player.Call.Tables.Row("prototypes.constructions", (string?)record["construction_plan_id"]));
    }

    // Nobody works or lives there any more, and no baby is expected.
    private static void Leave(Player player, JObject record)
    {
        Workers.Dismiss(player, record);
        if (new Building(record).FamilyInfo is not { } family)
            return;
        Villager.Where(player, villager => villager.LivingPlaceId == (string?)record["_id"]).ForEach(villager => villager.MoveOut(player));
        family.Couple = [];
        if (family.BabyCompletionTime != null)
            player.Park["current_population"] = (int)player.Park["current_population"]! - 1;
        family.BabyCompletionTime = null;
    }

    // Whatever lies within another record has that one's id and a path there.
    private static void SetAside(Player player, string list, string id, JObject record, string? holder = null, string? path = null)
    {
        player.Call.Log($"[Saved] The tables no longer have something in {list}: {id} is set aside.");
        if (player.Documents.Find(Aside, id) is null)
            player.Documents.Add(Aside, id, new JObject { ["_id"] = id, ["list"] = list, ["holder"] = holder, ["path"] = path, ["record"] = record.DeepClone() });
    }

    private static void BringBack(Player player, JObject waiting)
    {
        var (list, record) = ((string)waiting["list"]!, (JObject)waiting["record"]!.DeepClone());
        var id = (string)(waiting["_id"] ?? record["_id"] ?? record["product_id"])!;
        if (list == Warehouse)
            ((JArray)player.User[Warehouse]!["products"]!).Add(record);
        else if ((string?)waiting["path"] is not { } path)
            player.Documents.Add(list, id, record);
        else if (list == "enclosures")
            Animal.Return(player, record, (string)waiting["holder"]!);
        else if (player.Documents.Find(list, (string)waiting["holder"]!)?.SelectToken(path) is JArray place)
            place.Add(record);
        else
            return;
        player.Documents.Remove(Aside, id);
    }
}
