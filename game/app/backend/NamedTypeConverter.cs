/*
 * Writes a T as a JSON string and reads it back through the two functions passed to the
 * constructor, so a subclass supplies only those and, if needed, a value for JSON null.
 */
using Newtonsoft.Json;

namespace Tuppets.App;

/// <summary>Base for types that travel as their name.</summary>
public abstract class NamedTypeConverter<T>(Func<string, T> read, Func<T, string?> write, T? missing = null) : JsonConverter
    where T : class
{
    public override bool CanConvert(Type objectType) => objectType == typeof(T);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => writer.WriteValue(write((T)value!));

    /// <summary>
    /// Only a null token yields missing; a number, for instance, yields plain null.
    /// </summary>
    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) => reader.TokenType switch
    {
        JsonToken.String => read((string)reader.Value!),
        JsonToken.Null => missing,
        _ => null,
    };
}
