using Newtonsoft.Json;
using Tuppets.App;

namespace Tuppets.Park;

[SharedConverter(4)]
public class BuildingTypeConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(BuildingType);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(((BuildingType)value!).TypeString);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        reader.TokenType == JsonToken.String ? (BuildingType)(string)reader.Value! : null;
}
