using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tuppets.App;

/// <summary>Base of the converters that choose an object's class by what its JSON holds.</summary>
public abstract class JsonCreationConverter<T> : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => typeof(T).IsAssignableFrom(objectType);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        var jObject = JObject.Load(reader);
        var target = Create(objectType, jObject);
        using var members = jObject.CreateReader();
        serializer.Populate(members, target!);
        return target;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotImplementedException();

    /// <returns>An empty object of the fitting class; it is filled afterwards.</returns>
    protected abstract T Create(Type objectType, JObject jObject);
}
