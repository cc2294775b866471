/*
 * Reads booleans from the forms the server uses, and writes them as plain JSON booleans.
 */
using Newtonsoft.Json;

namespace Tuppets.App;

/// <summary>The server sends truth values as true, 1 or "1". Everything else is false.</summary>
[SharedConverter(1)]
public class BoolConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(bool);

    public override object ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        switch (reader.Value)
        {
            case bool value:
                return value;
            case long number:
                return number == 1;
            case string text:
                return text == "1";
            default:
                // An object or array has no Value and ends up here. Skip moves to its end;
                // otherwise the serializer would go on reading in the middle of it.
                reader.Skip();
                return false;
        }
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => writer.WriteValue((bool)value!);
}
