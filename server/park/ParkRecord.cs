using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Park;

/// <summary>Takes the record of a complete park apart into one document for each object, and puts it together again.</summary>
public static class ParkRecord
{
    /// <summary>The record's lists; each is also the kind of its documents.</summary>
    public static readonly string[] Lists =
        ["animals", "buildings", "decoration", "enclosures", "material_suppliers", "constructions", "employees", "fields", "pets", "containers"];

    public static JObject Read(Player player)
    {
        var record = (JObject)player.Park.DeepClone();
        foreach (var list in Lists)
            record[list] = new JArray(player.Documents.All(list));
        return record;
    }

    public static void Write(Player player, JObject record)
    {
        foreach (var list in Lists)
            AddObjects(player, list, record[list] as JArray ?? []);
        player.Documents.Add("park", "", new JObject(record.Properties().Where(property => !Lists.Contains(property.Name))));
    }

    public static void AddObjects(Player player, string list, JArray objects)
    {
        foreach (var one in objects)
            player.Documents.Add(list, (string)one["_id"]!, (JObject)one.DeepClone());
    }
}
