using Newtonsoft.Json;
using Tuppets.App;

namespace Tuppets.Villagers;

[SharedConverter(7)]
public class WorkingPlaceTypeConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(WorkingPlaceType);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(((WorkingPlaceType)value!).TypeString);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        reader.TokenType == JsonToken.String ? (WorkingPlaceType)(string)reader.Value! : null;
}
