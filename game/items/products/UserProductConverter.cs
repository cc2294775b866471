/*
 * Turns the JSON of a stock entry into a VOUserProduct and back. ReadJson walks the tokens,
 * remembers the last property name and hands each value to Take, which fills the id, the count or
 * ExtensionInfoToken. WriteJson puts id and count first and then whatever that token holds, so
 * keys unknown here are written again.
 */
using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tuppets.Items;

/// <summary>Reads a stock entry: single values, and lists of them. A list of one comes as that one.</summary>
public class UserProductConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(VOUserProduct);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null)
            return null;
        var product = new VOUserProduct();
        var depth = reader.Depth;
        var key = "";
        // Only the end of the object that was entered stops the loop, as nested objects end at a
        // greater depth. Brackets and JSON nulls have no Value, so a null leaves the default and
        // an empty list leaves no key.
        while (reader.Read() && !(reader.TokenType == JsonToken.EndObject && reader.Depth == depth))
        {
            if (reader.TokenType == JsonToken.PropertyName)
                key = (string)reader.Value!;
            else if (reader.Value != null)
                Take(product, key, reader.Value);
        }
        return product;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        var product = (VOUserProduct)value!;
        writer.WriteStartObject();
        writer.WritePropertyName("product_id");
        writer.WriteValue(product.ProductId);
        writer.WritePropertyName("count");
        writer.WriteValue(product.Count);
        foreach (var other in product.ExtensionInfoToken.Properties())
            other.WriteTo(writer);
        writer.WriteEndObject();
    }

    /// <summary>
    /// Values under the same key pile up: a first 3 is stored as 3, a following 5 makes it [3, 5],
    /// and later ones are appended.
    /// </summary>
    private static void Take(VOUserProduct product, string key, object value)
    {
        var others = product.ExtensionInfoToken;
        if (key == "product_id")
            product.ProductId = Convert.ToString(value, CultureInfo.InvariantCulture)!;
        else if (key == "count")
            product.Count = int.Parse(Convert.ToString(value, CultureInfo.InvariantCulture)!, CultureInfo.InvariantCulture);
        else if (others[key] is JArray list)
            list.Add(value);
        else if (others[key] is { } first)
            others[key] = new JArray(first, value);
        else
            others[key] = new JValue(value);
    }
}
