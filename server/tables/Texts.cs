using System.IO;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Tables;

/// <summary>All texts of the game by language. A language without a file gets the English ones.</summary>
public sealed class Texts
{
    private readonly Dictionary<string, List<JProperty>> _languages = new(StringComparer.OrdinalIgnoreCase);

    public Texts(string folder)
    {
        foreach (var file in Directory.GetFiles(folder, "*.json"))
            _languages[Path.GetFileNameWithoutExtension(file)] = ((JObject)Json.Parse(File.ReadAllText(file))).Properties().ToList();
    }

    public (JObject Texts, string Checksum) Part(string language, int offset, int size)
    {
        var part = new JObject(Of(language).Skip(Math.Max(offset, 0)).Take(Math.Clamp(size, 1, 10_000)));
        return (part, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Json.Write(part)))));
    }

    public string? Find(string language, string key) => (string?)Of(language).FirstOrDefault(text => text.Name == key)?.Value;

    private List<JProperty> Of(string language) => _languages.TryGetValue(language, out var texts) ? texts : _languages["en"];
}
