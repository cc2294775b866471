/*
 * Turns values into JSON text and text back into plain values through Newtonsoft.Json. Decoding
 * first builds a token tree, which ToPlain then turns into JsonObject, JsonArray and simple
 * values. The typed decoders all go through decode and differ in how they treat another kind: some
 * give null, others throw. TextOf serves the getters of JsonObject and JsonArray, which read their
 * numbers and truth values from its text.
 */
using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace JsonWorkaround;

/// <summary>JSON as plain values: objects, lists, texts, long, double, bool and null.</summary>
public static class Json
{
    public static string encode(object? value) => JsonConvert.SerializeObject(value);

    public static string Encode(JsonObject value) => encode(value);

    public static string Encode(JsonArray value) => encode(value);

    public static string Encode(string value) => encode(value);

    public static string Encode(bool value) => encode(value);

    public static string Encode(double value) => encode(value);

    /// <summary>Null when the text is no JSON.</summary>
    public static object? decode(string json)
    {
        try
        {
            // Without this setting a text that looks like a date would come back as a DateTime
            // instead of a string.
            return ToPlain(JsonConvert.DeserializeObject<JToken>(json, new JsonSerializerSettings { DateParseHandling = DateParseHandling.None }));
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>
    /// Null stands for broken JSON and also for a valid lone text, number or truth value.
    /// </summary>
    public static IJsonResult? Decode(string json) => decode(json) as IJsonResult;

    public static string? DecodeString(string json) => decode(json) as string;

    public static double DecodeDouble(string json) => decode(json) is double value ? value : throw new InvalidCastException();

    public static bool DecodeBool(string json) => decode(json) is bool value ? value : throw new InvalidCastException();

    /// <summary>A text as it is, everything else as JSON has it; null is empty.</summary>
    internal static string TextOf(object? value) => value switch
    {
        null => "",
        string text => text,
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        _ => encode(value),
    };

    /// <summary>
    /// Works from the outside in, calling itself for each member and element: {"a":[1,2.5]} becomes
    /// a JsonObject whose "a" is a JsonArray of the long 1 and the double 2.5.
    /// </summary>
    private static object? ToPlain(JToken? token) => token switch
    {
        JObject members => new JsonObject(members.Properties().ToDictionary(member => member.Name, member => ToPlain(member.Value))),
        JArray elements => new JsonArray(elements.Select(ToPlain)),
        JValue value => value.Value,
        _ => null,
    };
}
