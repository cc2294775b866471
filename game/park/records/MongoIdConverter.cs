/*
 * Converts MongoId values for Json.NET, writing the plain Value and reading text, a number or an
 * object. An object goes through ReadMember, which hands the value behind its id key to ReadValue,
 * as a bare value is handed there directly. Anything unreadable gives null.
 */
using Newtonsoft.Json;
using Tuppets.App;

namespace Tuppets.Park;

/// <summary>Reads ids sent as text, as number, or as an object that holds either.</summary>
[SharedConverter(6)]
public class MongoIdConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(MongoId);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => writer.WriteValue(((MongoId)value!).Value);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        reader.TokenType == JsonToken.StartObject ? ReadMember(reader) : ReadValue(reader);

    private static MongoId? ReadMember(JsonReader reader)
    {
        // A later id member wins over an earlier one, but an unreadable one leaves the earlier id
        // in place.
        MongoId? id = null;
        var name = "";
        while (reader.Read() && reader.TokenType != JsonToken.EndObject)
        {
            if (reader.TokenType == JsonToken.PropertyName)
                name = (string)reader.Value!;
            else if (name is "$id" or "$oid")
                id = ReadValue(reader) ?? id;
        }
        return id;
    }

    private static MongoId? ReadValue(JsonReader reader)
    {
        if (reader.TokenType is JsonToken.String or JsonToken.Integer)
            return new MongoId(FormattableString.Invariant($"{reader.Value}"));
        // Moves past a nested object or array, so that the caller goes on behind it.
        reader.Skip();
        return null;
    }
}
