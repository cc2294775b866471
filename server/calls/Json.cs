/*
 * Parses and writes JSON texts and converts between tokens and objects. Parse and Write deal with
 * tokens alone; From, To and Fill share one serializer, so that culture, dates and required
 * members are treated alike for method parameters, command fields and answers.
 */
using System.Globalization;
using System.IO;
using System.Reflection;
using System.Runtime.CompilerServices;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Tuppets.Server.Calls;

/// <summary>Reads and writes JSON without guessing: texts that look like dates stay texts.</summary>
public static class Json
{
    private static readonly JsonSerializer Serializer = JsonSerializer.Create(new JsonSerializerSettings
    {
        ContractResolver = new RequiredFields(),
        Culture = CultureInfo.InvariantCulture,
        DateParseHandling = DateParseHandling.None,
    });

    public static JToken Parse(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        var token = JToken.Load(reader);
        // Load stops after the first value, so a text such as {} {} would pass unnoticed without
        // reading on. Comments after the value are allowed.
        while (reader.Read())
        {
            if (reader.TokenType != JsonToken.Comment)
                throw new JsonReaderException("There is more after the end of the JSON text.");
        }
        return token;
    }

    public static string Write(JToken token) => token.ToString(Formatting.None);

    /// <summary>
    /// A token is handed back as it is, not copied. A null becomes a JSON null, so the caller
    /// always gets a token.
    /// </summary>
    public static JToken From(object? value) => value switch
    {
        null => JValue.CreateNull(),
        JToken token => token,
        _ => JToken.FromObject(value, Serializer),
    };

    /// <summary>
    /// A JSON null gives null for a reference type or a nullable one, and throws for a plain
    /// number.
    /// </summary>
    public static object? To(JToken token, Type type) => token.ToObject(type, Serializer);

    /// <summary>
    /// Keys that aren't sent leave their fields at the value they had, unless the field is
    /// required; then Populate throws.
    /// </summary>
    public static void Fill(JObject from, object into)
    {
        using var reader = from.CreateReader();
        Serializer.Populate(reader, into);
    }

    /// <summary>A member marked <c>required</c> has to be in the text and not null.</summary>
    private sealed class RequiredFields : DefaultContractResolver
    {
        protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
        {
            var property = base.CreateProperty(member, memberSerialization);
            // Activator.CreateInstance doesn't enforce the required modifier, so without this rule
            // a key that wasn't sent would leave its field null or zero with no error.
            if (member.IsDefined(typeof(RequiredMemberAttribute)))
                property.Required = Required.Always;
            return property;
        }
    }
}
