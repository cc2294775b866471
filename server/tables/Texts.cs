/*
 * Loads the language files of a folder when it is created, then serves their texts in slices or
 * one by one. Some texts are needed under further keys, which are derived from the tables and
 * added to each language. A language is kept as a list in a fixed order, so that slices taken one
 * after another fit together.
 */
using System.IO;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Tables;

/// <summary>All texts of the game by language. A language without a file gets the English ones.</summary>
public sealed class Texts
{
    /// <summary>
    /// Filed by file name without its ending. Case doesn't matter, so "EN" finds en.json.
    /// </summary>
    private readonly Dictionary<string, List<JProperty>> _languages = new(StringComparer.OrdinalIgnoreCase);

    public Texts(string folder, GameTables tables)
    {
        // Turned into an array so that the tables are walked once and not again for each file.
        var further = FurtherKeys(tables).ToArray();
        foreach (var file in Directory.GetFiles(folder, "*.json"))
        {
            var texts = (JObject)Json.Parse(File.ReadAllText(file));
            foreach (var (key, same) in further)
            {
                // A key that the file already has keeps its own text, and a pair whose source text
                // is missing adds nothing.
                if (texts[same] is { } text)
                    texts.TryAdd(key, text);
            }
            _languages[Path.GetFileNameWithoutExtension(file)] = texts.Properties().ToList();
        }
    }

    public (JObject Texts, string Checksum) Part(string language, int offset, int size)
    {
        // A negative offset counts as 0, and the size is held between 1 and 10,000. An offset past
        // the end gives an empty object. The checksum covers this slice alone.
        var part = new JObject(Of(language).Skip(Math.Max(offset, 0)).Take(Math.Clamp(size, 1, 10_000)));
        return (part, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Json.Write(part)))));
    }

    public string? Find(string language, string key) => (string?)Of(language).FirstOrDefault(text => text.Name == key)?.Value;

    // What a plan becomes, a research and a stage have their name under several keys; the files hold it once.
    private static IEnumerable<(string Key, string Same)> FurtherKeys(GameTables tables)
    {
        foreach (var list in new[] { "buildings", "fields", "decorations" })
        {
            foreach (var thing in tables["prototypes"][list]!)
            {
                var (id, plan) = (thing["_id"], $"construction_plan_{thing["construction_plan_id"]}");
                // The list name loses its last letter: a building with the id "mill" gets
                // building_mill_name, a field field_mill_name.
                yield return (list == "decorations" ? $"construction_plan_construction_{id}_name" : $"{list[..^1]}_{id}_name", plan + "_name");
                yield return ($"{id}_name", plan + "_name");
                yield return ($"reward_description_{id}", plan + "_info_text");
                foreach (var stage in thing["upgrades"] ?? new JArray())
                    yield return ($"upgrade_{stage["Id"]}_name", $"{stage["Id"]}_name");
            }
        }
        foreach (var research in tables["researches"])
            yield return ($"{research["_id"]}_name", $"research_{research["_id"]}_name");
    }

    /// <summary>
    /// The folder must hold en.json, or asking for an unknown language throws.
    /// </summary>
    private List<JProperty> Of(string language) => _languages.TryGetValue(language, out var texts) ? texts : _languages["en"];
}
