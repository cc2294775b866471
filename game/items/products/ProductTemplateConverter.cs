/*
 * Builds a product from its JSON by the name of each member. Known members are parsed into the
 * template; the rest go unread into ExtensionInfoToken, which ProductManager later passes to the
 * extenders.
 */
using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>Reads a product and keeps what it doesn't know for the features.</summary>
public class ProductTemplateConverter : JsonConverter
{
    /// <summary>
    /// Makes Json.NET write products in its usual way, without calling WriteJson.
    /// </summary>
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => objectType == typeof(VOProductTemplate);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null)
            return null;
        var template = new VOProductTemplate();
        foreach (var property in JObject.Load(reader).Properties())
        {
            // A null counts as missing: the template keeps its default, and extenders don't see
            // the key.
            if (property.Value.Type != JTokenType.Null)
                Take(template, property);
        }
        return template;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();

    private static void Take(VOProductTemplate template, JProperty property)
    {
        var value = property.Value;
        switch (property.Name)
        {
            case "_id":
                template.Id = Text();
                break;
            case "categories":
                template.Categories = [.. value.Select(category => EnumConverter<ProductCategory>.Convert((string?)category))];
                break;
            case "skin":
                // "apple" becomes "Products/apple", the form used for icons and by
                // GetTemplateBySkin.
                template.Skin = "Products/" + Text();
                break;
            case "product_value":
                // Read by way of text, so 2.5 and "2.5" give the same on a device of any language.
                template.Price = float.Parse(Text(), CultureInfo.InvariantCulture);
                break;
            case "evolevel":
                template.EvoLevel = int.Parse(Text(), CultureInfo.InvariantCulture);
                break;
            case "sacrifice_value":
                template.SacrificeValue = int.Parse(Text(), CultureInfo.InvariantCulture);
                break;
            default:
                template.ExtensionInfoToken.Add(property.Name, value);
                break;
        }

        // Works for plain values only; an object or a list under one of these names fails the
        // cast.
        string Text() => Convert.ToString(((JValue)value).Value, CultureInfo.InvariantCulture)!;
    }
}
