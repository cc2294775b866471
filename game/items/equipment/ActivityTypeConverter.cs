using Newtonsoft.Json;
using Tuppets.App;

namespace Tuppets.Items;

[SharedConverter(8)]
public class ActivityTypeConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(ActivityType);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(((ActivityType)value!).TypeString);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) => reader.TokenType switch
    {
        JsonToken.String => (ActivityType)(string)reader.Value!,
        JsonToken.Null => ActivityType.NONE,
        _ => null,
    };
}
