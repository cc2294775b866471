/*
 * Reads a JSON array into a new List, converting each element on its own inside Guard.Run,
 * labelled with the record's type and _id. VOPark puts it on its record lists.
 */
using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tuppets.Park;

/// <summary>Reads a list record by record: one that is broken is left out, and the park stands without it.</summary>
public sealed class RecordListConverter : JsonConverter
{
    /// <summary>
    /// Makes Json.NET write lists in its usual way, so WriteJson isn't called.
    /// </summary>
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => objectType.IsGenericType && objectType.GetGenericTypeDefinition() == typeof(List<>);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        // The existing value is ignored, and a JSON null gives this empty list.
        var records = (IList)Activator.CreateInstance(objectType)!;
        if (reader.TokenType == JsonToken.Null)
            return records;
        var type = objectType.GenericTypeArguments[0];
        foreach (var sent in JArray.Load(reader))
            Guard.Run($"{type.Name} {(sent as JObject)?["_id"]}", () => records.Add(sent.ToObject(type, serializer) ?? throw new JsonException("The record is empty.")));
        return records;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
