/*
 * A list of plain JSON values with getters that convert by way of the element's text, so the
 * number 5 and the text "5" read alike.
 */
using System.Globalization;

namespace JsonWorkaround;

/// <summary>What can't be read as the wanted kind is 0, false or empty.</summary>
public class JsonArray(IEnumerable<object?> elements) : List<object?>(elements), IJsonResult
{
    public JsonArray() : this([])
    {
    }

    /// <summary>
    /// Takes whole numbers only: 2.5 gives 0 here, while JsonObject.GetInt gives 2.
    /// </summary>
    public int GetInt(int index) => int.TryParse(GetString(index), CultureInfo.InvariantCulture, out var number) ? number : 0;

    public double GetDouble(int index) => double.TryParse(GetString(index), CultureInfo.InvariantCulture, out var number) ? number : 0;

    public bool GetBool(int index) => GetString(index) is "true" or "1";

    /// <summary>
    /// An index outside the list yields null and so an empty text, not an exception.
    /// </summary>
    public string GetString(int index) => Json.TextOf(this.ElementAtOrDefault(index));

    /// <summary>
    /// Goes through text and back, so the result is a new object, and a text element that itself
    /// holds JSON is parsed too.
    /// </summary>
    public JsonObject? GetObject(int index) => Json.decode(GetString(index)) as JsonObject;

    public JsonArray? GetArray(int index) => Json.decode(GetString(index)) as JsonArray;

    JsonObject? IJsonResult.ToObject() => null;

    JsonArray IJsonResult.ToArray() => this;
}
