using System.IO;
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Tables;

/// <summary>
/// Rows that are laid over the tables, from one file with a member for each table. A row with the id of one that exists
/// changes that one, any other joins its list. Dates count in seconds from the moment at which the table is first needed, so the offers always run.
/// </summary>
public sealed class SampleRows(string file, Func<DateTimeOffset> clock)
{
    private static readonly string[] Dates = ["start", "end", "start_date", "end_date"];

    public void LayOver(string name, JToken table)
    {
        if (Json.Parse(File.ReadAllText(file))[name] is not JContainer samples)
            return;
        var now = clock().ToUnixTimeSeconds();
        foreach (var date in samples.Descendants().OfType<JProperty>().Where(member => Dates.Contains(member.Name)).ToArray())
            date.Value = now + (long)date.Value;
        Lay(samples, table);
    }

    private static void Lay(JToken samples, JToken table)
    {
        if (samples is JObject lists)
        {
            foreach (var (name, list) in lists)
                Lay(list!, table[name] ?? throw new InvalidDataException($"There are sample rows for {name}, but no such list."));
            return;
        }
        foreach (var sample in samples)
        {
            if (table.FirstOrDefault(row => sample["_id"] is { } id && JToken.DeepEquals(id, row["_id"])) is JObject known)
                known.Merge(sample, new JsonMergeSettings { MergeArrayHandling = MergeArrayHandling.Replace });
            else
                ((JArray)table).Add(sample);
        }
    }
}
