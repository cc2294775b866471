using Newtonsoft.Json.Linq;

namespace Tuppets.Items;

/// <summary>Reads what the server tells of a product or of its stock.</summary>
public static class ProductData
{
    /// <summary>A number that has to be there, as a number or as its text.</summary>
    public static float Number(this JToken data, string key) => (float?)data[key] ?? throw new FormatException($"A product lacks its \"{key}\".");

    /// <summary>Empty for a null or a missing key.</summary>
    public static string Text(this JToken data, string key) => (string?)data[key] ?? "";
}
