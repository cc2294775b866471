using Newtonsoft.Json;
using Tuppets.App;

namespace Tuppets.Villagers;

[SharedConverter(9)]
public class SkillTypeConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(SkillType);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(((SkillType)value!).TypeString);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) => reader.TokenType switch
    {
        JsonToken.String => (SkillType)(string)reader.Value!,
        JsonToken.Null => SkillType.NONE,
        _ => null,
    };
}
