using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tuppets.App;

namespace Tuppets.Tutorial;

/// <summary>How far the player has come in a guide, in the server's own words.</summary>
public class ProgressEntry
{
    [JsonExtensionData]
    public Dictionary<string, JToken> Values { get; } = [];
}

[SharedConverter(5)]
public class ProgressListConverter : JsonCreationConverter<ProgressEntry>
{
    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        reader.TokenType == JsonToken.Null ? null : base.ReadJson(reader, objectType, existingValue, serializer);

    protected override ProgressEntry Create(Type objectType, JObject jObject) => new();
}
