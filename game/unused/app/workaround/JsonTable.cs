using System.Globalization;

namespace JsonWorkaround;

/// <summary>Values by key. Keys that aren't there are errors.</summary>
public class JsonTable : Dictionary<string, object?>
{
    public JsonTable? GetSubtable(string identifier) => (JsonTable?)this[identifier];

    public JsonArray? ToArray(string identifier) => (JsonArray?)this[identifier];

    public bool IsArray(string identifier) => this[identifier] is JsonArray;

    public bool IsTable(string identifier) => this[identifier] is JsonTable;

    public int ToInt(string identifier) => Convert.ToInt32(this[identifier], CultureInfo.InvariantCulture);

    public double ToDouble(string identifier) => Convert.ToDouble(this[identifier], CultureInfo.InvariantCulture);

    public bool ToBoolean(string identifier) => Convert.ToBoolean(this[identifier], CultureInfo.InvariantCulture);

    public string ToString(string identifier) => Convert.ToString(this[identifier], CultureInfo.InvariantCulture) ?? "";

    /// <summary>JSON of an object, text, truth value or int; of anything else an empty text.</summary>
    public string ToJson(string identifier) => this[identifier] is JsonObject or JsonTable or string or bool or int ? Json.encode(this[identifier]) : "";

    public string ToJson() => Json.Encode(new JsonObject(this));
}
