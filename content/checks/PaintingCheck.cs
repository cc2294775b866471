/*
 * Takes the paintings from the table of products and looks for a picture of each part in the tree.
 * Without the table it reports nothing.
 */
using System.IO;
using System.Text.Json;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Checks;

/// <summary>Every piece of a cave painting has its picture in the bundle of the painting's theme.</summary>
public sealed class PaintingCheck : IContentCheck
{
    private const string Table = "tables/products.json";

    public IEnumerable<Fault> Check(ContentTree tree)
    {
        var file = tree.Folders.Full(Table);
        if (!File.Exists(file)) yield break;
        using var json = JsonDocument.Parse(File.ReadAllText(file));
        foreach (var painting in json.RootElement.GetProperty("paintings").EnumerateArray())
        {
            // The theme "Night" leads to "caveparts_night.zip".
            var bundle = $"caveparts_{painting.GetProperty("theme").GetString()!.ToLowerInvariant()}.zip";
            // The doubled braces put a plain "{0}" into the path, as the tree keeps it until
            // TreeWriter fills it in. "is var id" always matches and only names the value.
            foreach (var part in painting.GetProperty("parts").EnumerateArray())
                if (part.GetProperty("part_id").GetString() is var id && !tree.Has($"cdn/assets/Bundles/{{0}}/{bundle}/{id}.png"))
                    yield return new("content/" + Table, 0, 0, $"{bundle} has no picture \"{id}\".");
        }
    }
}
