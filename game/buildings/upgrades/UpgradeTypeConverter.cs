using Newtonsoft.Json;
using Tuppets.App;

namespace Tuppets.Buildings;

[SharedConverter(10)]
public class UpgradeTypeConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(UpgradeType);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(((UpgradeType)value!).TypeString);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) => reader.TokenType switch
    {
        JsonToken.String => (UpgradeType)(string)reader.Value!,
        JsonToken.Null => UpgradeType.NONE,
        _ => null,
    };
}
