/*
 * Reads the JSON tables from the source folder for the content tests and keeps each one after its
 * first parse. Rows, Ids and Text build on Table, so callers work on the shared tokens themselves
 * and must not change them.
 */
using System.IO;
using Newtonsoft.Json.Linq;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Tests;

/// <summary>The game's tables as they stand in the sources.</summary>
public static class Tables
{
    public static readonly string Folder = Path.Combine(ContentFolders.Find().Sources, "tables");

    /// <summary>
    /// Test classes may run side by side, so this is touched only under its lock.
    /// </summary>
    static readonly Dictionary<string, JToken> Read = [];

    public static IEnumerable<string> Names => Directory.GetFiles(Folder, "*.json").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal);

    public static JToken Table(string name)
    {
        lock (Read)
            return Read.TryGetValue(name, out var table) ? table : Read[name] = JToken.Parse(File.ReadAllText(Path.Combine(Folder, name + ".json")));
    }

    /// <summary>The rows of a list like "products.products" or "researches"; story tasks with all below them.</summary>
    public static IReadOnlyList<JToken> Rows(string list)
    {
        // "products.products" is the member products of the file products.json, while "researches"
        // is a whole file. A member that is missing throws instead of giving no rows.
        string[] path = list.Split('.');
        var table = Table(path[0]);
        return [.. (path.Length == 1 ? table : table[path[1]]!).SelectMany(WithParts)];
    }

    public static IEnumerable<string> Ids(string list) => Rows(list).Select(row => row.Text("_id"));

    /// <summary>
    /// A missing or null member reads as "", so callers can't tell it from an empty one. Numbers
    /// are turned into text.
    /// </summary>
    public static string Text(this JToken row, string name) => (string?)row[name] ?? "";

    /// <summary>
    /// A task comes before its parts, at any depth: one with two plain parts gives three rows.
    /// </summary>
    static IEnumerable<JToken> WithParts(JToken row) => [row, .. (row["tasks"] as JArray ?? []).SelectMany(WithParts)];
}
