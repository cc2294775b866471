using System.IO;
using System.Text.Json;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Art;

/// <summary>Under which names the game asks for the pictures of the park.</summary>
internal static class CardNames
{
    public const string Researches = "tables/researches.json";

    /// <summary>Things to build go by the name of their plan.</summary>
    public static string FileOf(string name) => name.Split('_', 2) switch
    {
        ["building" or "deco" or "plot" or "pen" or "container", var rest] => $"constructions/construction_{rest}",
        ["upgrade", _] => "upgrades/" + name,
        ["pets", _] => "pets/" + name,
        _ => "animals/" + name,
    };

    public static SortedDictionary<string, string> All(ContentFolders folders, IEnumerable<string> objects)
    {
        var names = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var name in objects)
        {
            var file = FileOf(name);
            names[file] = file;
            if (!file.StartsWith("constructions/", StringComparison.Ordinal)) continue;
            names[file["constructions/".Length..]] = file;
            names["buildings/" + name] = file;
            if (name.StartsWith("building_", StringComparison.Ordinal)) names[$"upgrades/upgrade_{name}_0"] = file;
        }
        // The icons of the stages end at the fourth; only the Elders' circle has a fifth.
        names["upgrades/upgrade_building_5"] = names["upgrades/upgrade_building_cult_place_5"];
        names["needs_living_place"] = names["construction_grass_hut"];
        using var researches = JsonDocument.Parse(File.ReadAllText(folders.Full(Researches)));
        foreach (var research in researches.RootElement.EnumerateArray())
            names["research/" + research.GetProperty("_id").GetString()] = PictureOf(research.GetProperty("rewards")[0], names);
        return names;
    }

    /// <summary>A research shows what it leads to.</summary>
    private static string PictureOf(JsonElement reward, SortedDictionary<string, string> names)
    {
        if (reward.GetProperty("icon").GetString() is { Length: > 0 } icon) return icon;
        var unlocked = reward.GetProperty("params").GetProperty("object_id").GetString()!;
        return names.GetValueOrDefault(unlocked) ?? names.GetValueOrDefault("upgrades/" + unlocked) ?? "features/" + unlocked[(unlocked.IndexOf('_') + 1)..];
    }
}
