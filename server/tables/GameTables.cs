using System.IO;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Tables;

/// <summary>What the server knows about the game, as it stands in the tables. Read once; nobody changes it.</summary>
public sealed class GameTables(string tablesFolder, string textsFolder, SampleRows? samples = null)
{
    private readonly Dictionary<string, JToken> _tables = [];
    private readonly Dictionary<string, Dictionary<string, JObject>> _rows = [];

    public Texts Texts => field ??= new Texts(textsFolder, this);

    public JToken this[string name]
    {
        get
        {
            if (!_tables.TryGetValue(name, out var table))
            {
                table = Json.Parse(File.ReadAllText(Path.Combine(tablesFolder, name + ".json")));
                if (name is "products" or "prototypes")
                    Worth.AddToJobs(table);
                if (name == "products")
                    Worth.AddToGoods(table, this["prototypes"]);
                samples?.LayOver(name, table);
                _tables[name] = table;
            }
            return table;
        }
    }

    /// <summary>Tells one state of a table from another.</summary>
    public string Checksum(string name) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Json.Write(this[name]))));

    /// <summary>A row by its id. The list is a table, or a table with one of its lists: <c>prototypes.buildings</c>.</summary>
    public JObject? Find(string list, string? id)
    {
        if (!_rows.TryGetValue(list, out var rows))
        {
            var path = list.Split('.');
            rows = (path.Length == 1 ? this[path[0]] : this[path[0]][path[1]]!).SelectMany(WithParts).ToDictionary(row => (string)(row["_id"] ?? row["extension_id"])!);
            _rows[list] = rows;
        }
        return id == null ? null : rows.GetValueOrDefault(id);
    }

    public JObject Row(string list, string? id) => Find(list, id) ?? throw new Refusal($"{list} has no {id}");

    public JObject Product(string? id) => Row("products.products", id);

    public float Constant(string name) => (float?)this["constants"][name] ?? throw new Refusal("there is no constant " + name);

    /// <summary>A story task with all the tasks below it; any other row alone.</summary>
    public static IEnumerable<JObject> WithParts(JToken row) => [(JObject)row, .. (row["tasks"] as JArray ?? []).SelectMany(WithParts)];

    /// <summary>Price in crystals of something that the shop sells under a name.</summary>
    public uint BuyOption(string name) => (uint)Row("buy_options.buy_options", name)["price"]!["price"]!;
}
