using System.Security.Cryptography;
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Storage;

/// <summary>Ids of players and of what stands in their parks: 24 hexadecimal digits.</summary>
public static class Ids
{
    private const int Length = 24;

    public static string Create() => RandomNumberGenerator.GetHexString(Length, lowercase: true);

    /// <summary>A copy in which every id is new. Tables hold the same ids for everybody, and what belongs together must stay together.</summary>
    public static JObject Renewed(JToken template, Func<string> newId)
    {
        var copy = (JObject)template.DeepClone();
        var renewed = new Dictionary<string, string>();
        foreach (var text in copy.Descendants().OfType<JValue>().Where(value => IsId(value.Value as string)))
        {
            var old = (string)text.Value!;
            if (!renewed.TryGetValue(old, out var id))
                renewed[old] = id = newId();
            text.Value = id;
        }
        return copy;
    }

    /// <summary>An id that the game has made for a new object.</summary>
    public static string Checked(string? id) => IsId(id) ? id! : throw new Refusal($"'{id}' is no id");

    public static bool IsId(string? text) => text is { Length: Length } && text.All(char.IsAsciiHexDigitLower);
}
