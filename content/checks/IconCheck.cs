/*
 * Collects the names of all known pictures and then looks up what the tables ask for. The atlas
 * comes first, then the cards, which are other names for pictures, and last the tables. Icons
 * finds names written in a table, and Own makes up names from the ids of the lists in Named. All
 * faults come from comparing these with the one set of known names.
 */
using System.IO;
using System.Text.Json;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Checks;

/// <summary>Every picture that the tables name, and every one that the game makes up from an id, is there.</summary>
public sealed class IconCheck : IContentCheck
{
    private const string Index = "resources/Atlas/ui1.json", Cards = "resources/Atlas/Cards/names.json";

    // List of a table -> the folder in which its entries have a picture of their own name.
    private static readonly (string Table, string List, string Folder)[] Named =
    [
        ("prototypes", "buildings", "buildings"), ("prototypes", "constructions", "constructions"), ("prototypes", "animals", "animals"), ("prototypes", "pets", "pets"),
        ("researches", "", "research"), ("gifts", "daily", "gifts/daily"), ("employees", "SkillInfos", "skills"),
    ];

    public IEnumerable<Fault> Check(ContentTree tree)
    {
        // Without both lists there is nothing to compare with, so nothing is reported.
        if (!tree.Has(Index) || !tree.Has(Cards)) yield break;
        using var atlas = JsonDocument.Parse(tree.Text(Index));
        using var cards = JsonDocument.Parse(tree.Text(Cards));
        var known = atlas.RootElement.GetProperty("sprites").EnumerateObject().Select(s => s.Name).ToHashSet();
        foreach (var card in cards.RootElement.EnumerateObject())
        {
            // A card counts as a picture once the one it stands for is in the atlas or has a file
            // of its own. As the set grows on the way, a card may also stand for an earlier card.
            var picture = card.Value.GetString()!;
            if (known.Contains(picture) || tree.Has($"resources/Atlas/Cards/{picture}.png")) known.Add(card.Name);
            else yield return tree.FaultIn(Cards, $"\"{card.Name}\" stands for \"{picture}\", which is no picture.");
        }

        foreach (var table in tree.Folders.FilesBelow("tables").Where(f => f.EndsWith(".json", StringComparison.Ordinal)))
        {
            using var json = JsonDocument.Parse(File.ReadAllText(tree.Folders.Full(table)));
            // Names are looked up in lower case, so a sprite has to be listed in lower case to be
            // found. The fault is placed by the part after the last slash, since a prefix such as
            // "products/" is added here and is not in the table.
            foreach (var name in Icons(json.RootElement, "").Concat(Own(Path.GetFileNameWithoutExtension(table), json.RootElement)).Distinct())
                if (!known.Contains(name.ToLowerInvariant()))
                    yield return tree.Folders.FaultAt(table, name[(name.LastIndexOf('/') + 1)..], $"There is no picture \"{name}\".");
        }
    }

    /// <summary>
    /// An empty List means that the table itself is the array. The entry "ball" in the daily gifts
    /// asks for "gifts/daily/ball"; a table that Named doesn't mention gives nothing.
    /// </summary>
    private static IEnumerable<string> Own(string table, JsonElement root) =>
        from named in Named
        where named.Table == table
        from entry in (named.List.Length == 0 ? root : root.GetProperty(named.List)).EnumerateArray()
        select $"{named.Folder}/{entry.GetProperty("_id").GetString()}";

    /// <summary>
    /// Walks the whole table and passes the name of the nearest property down through arrays, so
    /// "icon": ["a", "b"] gives both. Empty texts and strings under other names are left out.
    /// </summary>
    private static IEnumerable<string> Icons(JsonElement element, string name) => element.ValueKind switch
    {
        JsonValueKind.Object => element.EnumerateObject().SelectMany(p => Icons(p.Value, p.Name)),
        JsonValueKind.Array => element.EnumerateArray().SelectMany(e => Icons(e, name)),
        JsonValueKind.String when element.GetString() is { Length: > 0 } text => name switch
        {
            "icon" => [text],
            "skin" => ["products/" + text],
            "avatar_id" => ["avatars/" + text],
            _ => [],
        },
        _ => [],
    };
}
