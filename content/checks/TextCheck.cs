/*
 * Looks for the texts that table entries need and reports the keys that are missing or empty.
 * Check gathers the known keys once, then goes through Named table by table, with Entries
 * flattening nested tasks and upgrades and each id put into the key patterns. Afterwards RawGoods
 * names the products that also need a text about their source. Tables that don't exist are passed
 * over, and without the text file nothing is checked.
 */
using System.IO;
using System.Text.Json;
using System.Text.Json.Nodes;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Checks;

/// <summary>Players can read about everything in the tables: the texts whose keys the game puts together from an id are there.</summary>
public sealed class TextCheck : IContentCheck
{
    private const string Texts = "texts/en.json";

    // List of a table -> the keys of each of its entries.
    private static readonly (string Table, string List, string Keys)[] Named =
    [
        ("products", "products", "product_{0}_product_name product_{0}_info_text"),
        ("products", "paintings", "{0}"),
        ("prototypes", "constructions", "construction_plan_{0}_name construction_plan_{0}_info_text"),
        ("prototypes", "buildings", ""),
        ("prototypes", "fields", "field_{0}_description"),
        ("prototypes", "animals", "animal_{0}_name"),
        ("prototypes", "pets", "pets_{0}_name {0}_name reward_description_{0}"),
        ("researches", "", "research_{0}_name research_{0}_description"),
        ("story_tasks", "templates", "story_task_{0}_name story_task_{0}_description_task story_task_{0}_description_done"),
        ("gifts", "daily", "daily_gifts_{0}_name daily_gifts_{0}_description"),
        ("employees", "SkillInfos", "skill_{0}_name skill_{0}_description"),
        ("employees", "EmployeeNames", "employee_name_{0}_name"),
    ];

    /// <summary>
    /// Takes the place of the keys in Named for an entry without "_id", which must then have "Id".
    /// An upgrade with the Id "mill_1" needs "mill_1_name" and "mill_1_description". Buildings
    /// themselves have an empty pattern in Named, so only their upgrades are checked.
    /// </summary>
    private const string StageKeys = "{0}_name {0}_description";

    public IEnumerable<Fault> Check(ContentTree tree)
    {
        if (!File.Exists(tree.Folders.Full(Texts)))
            yield break;
        using var texts = JsonDocument.Parse(File.ReadAllText(tree.Folders.Full(Texts)));
        // An empty or null text is left out and so counts as missing.
        var known = texts.RootElement.EnumerateObject().Where(text => text.Value.GetString() is { Length: > 0 }).Select(text => text.Name).ToHashSet();
        // Grouped so that a table with several lists is read and parsed only once.
        foreach (var named in Named.GroupBy(named => $"tables/{named.Table}.json").Where(named => File.Exists(tree.Folders.Full(named.Key))))
        {
            using var table = JsonDocument.Parse(File.ReadAllText(tree.Folders.Full(named.Key)));
            // Runs only when enumerated, and reads from the parsed table, so the loop over it has
            // to stay inside the scope of that document. An empty list name stands for the table's
            // root.
            var missing = from list in named
                          from entry in Entries(list.List.Length == 0 ? table.RootElement : Member(table.RootElement, list.List))
                          let isStage = !entry.TryGetProperty("_id", out _)
                          let id = entry.GetProperty(isStage ? "Id" : "_id").GetString()
                          from key in (isStage ? StageKeys : list.Keys).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(key => key.Replace("{0}", id, StringComparison.Ordinal))
                          where !known.Contains(key)
                          select tree.Folders.FaultAt(named.Key, id, $"There is no text \"{key}\" in content/{Texts}.");
            foreach (var fault in missing)
                yield return fault;
        }
        foreach (var fault in RawGoods(tree).Where(id => !known.Contains($"product_{id}_source"))
            .Select(id => tree.Folders.FaultAt("tables/products.json", id, $"There is no text \"product_{id}_source\" in content/{Texts}. It says where the product comes from.")))
            yield return fault;
    }

    /// <summary>What no workshop makes, but a supplier, an animal or a field gives.</summary>
    private static IEnumerable<string> RawGoods(ContentTree tree)
    {
        if (!File.Exists(tree.Folders.Full("tables/products.json")) || !File.Exists(tree.Folders.Full("tables/prototypes.json")))
            return [];
        var (products, prototypes) = (Read("products"), Read("prototypes"));
        // Only the first result of a harvest is taken; later ones count as raw goods only if
        // something else gives them.
        var given = Rows(prototypes["materialSuppliers"]).SelectMany(kind => Rows(kind["products"]))
            .Concat(Rows(prototypes["animals"]).SelectMany(kind => Rows(kind["loot_info"]?["Loot"]).Concat(Rows(kind["collect_info"]?["Results"]))))
            .Concat(Rows(products["products"]).SelectMany(seed => Rows(seed["seed_info"]?["HarvestResults"]).Take(1)));
        // Except also removes duplicates, so a product that two animals give is reported once.
        // What counts as made is the conversion's own product_id, not its list of results.
        return given.Select(Product).Except(Rows(products["product_conversions"]).Select(Product));

        JsonNode Read(string table) => JsonNode.Parse(File.ReadAllText(tree.Folders.Full($"tables/{table}.json")))!;

        // Absent lists count as empty, so suppliers, animals and products may lack these parts.
        static IEnumerable<JsonNode> Rows(JsonNode? list) => list?.AsArray().Select(row => row!) ?? [];

        static string Product(JsonNode row) => (string)row["product_id"]!;
    }

    /// <summary>
    /// The default element has the kind Undefined, which Entries takes for an empty list; that ends
    /// its recursion where an entry has no tasks or upgrades.
    /// </summary>
    private static JsonElement Member(JsonElement owner, string name) => owner.TryGetProperty(name, out var member) ? member : default;

    /// <summary>Those of a list, and the parts of tasks and the stages of buildings below them.</summary>
    private static IEnumerable<JsonElement> Entries(JsonElement list) => list.ValueKind != JsonValueKind.Array ? [] :
        list.EnumerateArray().SelectMany(entry => Entries(Member(entry, "tasks")).Concat(Entries(Member(entry, "upgrades"))).Prepend(entry));
}
