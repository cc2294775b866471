/*
 * Reads a JSON object into a table of texts, and turns anything else, such as the list sent for an
 * empty table, into an empty table.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tuppets.App;

public class AnnoyingIosHashtableConverter : JsonCreationConverter<AnnoyingIosHashtable>
{
    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.StartObject)
            return Create(objectType, JObject.Load(reader));
        // Moves the reader past the whole list, so that the next property is read from the right
        // place.
        reader.Skip();
        return new AnnoyingIosHashtable();
    }

    protected override AnnoyingIosHashtable Create(Type objectType, JObject jObject)
    {
        var table = new AnnoyingIosHashtable();
        // A nested object or list is kept as its compact JSON text, and null becomes an empty
        // text.
        foreach (var (key, value) in jObject)
            table[key] = value is JContainer ? value.ToString(Formatting.None) : value?.ToString() ?? "";
        return table;
    }
}
