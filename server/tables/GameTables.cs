using System.IO;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Tables;

/// <summary>What the server knows about the game, as it stands in the tables. Read once; nobody changes it.</summary>
public sealed class GameTables(string tablesFolder, string textsFolder)
{
    private readonly Dictionary<string, JToken> _tables = [];

    public Texts Texts { get; } = new(textsFolder);

    /// <summary>Tells one state of a table from another.</summary>
    public string Checksum(string name) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Json.Write(this[name]))));

    public JToken this[string name]
    {
        get
        {
            if (!_tables.TryGetValue(name, out var table))
                _tables[name] = table = Json.Parse(File.ReadAllText(Path.Combine(tablesFolder, name + ".json")));
            return table;
        }
    }
}
