/*
 * A dictionary of plain JSON values with getters that don't throw for a missing key. Numbers and
 * truth values are read from the text that Json.TextOf makes, while nested objects and arrays are
 * handed out as stored.
 */
using System.Globalization;

namespace JsonWorkaround;

/// <summary>What is missing or can't be read as the wanted kind is 0, false or empty.</summary>
public class JsonObject : Dictionary<string, object?>, IJsonResult
{
    public JsonObject()
    {
    }

    public JsonObject(IDictionary<string, object?> members) : base(members)
    {
    }

    /// <summary>
    /// The value comes before the key. An existing key is never overwritten but throws; use the
    /// indexer to replace a value.
    /// </summary>
    public void SetValue(object? value, string key)
    {
        if (!TryAdd(key, value))
            throw new ArgumentException("Object already contains key!");
    }

    public bool Contains(string field) => ContainsKey(field);

    /// <summary>Fractions are cut off.</summary>
    public int GetInt(string field)
        => int.TryParse(GetString(field), CultureInfo.InvariantCulture, out var number) ? number : (int)GetDouble(field);

    public double GetDouble(string field) => double.TryParse(GetString(field), CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>
    /// Upper and lower case count the same here, unlike in JsonArray.GetBool.
    /// </summary>
    public bool GetBool(string field) => GetString(field) is "1" || GetString(field).Equals("true", StringComparison.OrdinalIgnoreCase);

    public string GetString(string field) => Json.TextOf(this.GetValueOrDefault(field));

    /// <summary>
    /// Gives the stored instance, so changes to it show in this object. A text that holds JSON is
    /// not parsed and gives null.
    /// </summary>
    public JsonObject? GetObject(string field) => this.GetValueOrDefault(field) as JsonObject;

    public JsonArray? GetArray(string field) => this.GetValueOrDefault(field) as JsonArray;

    JsonObject IJsonResult.ToObject() => this;

    JsonArray? IJsonResult.ToArray() => null;
}
