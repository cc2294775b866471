/*
 * Reads Unix seconds from a number or a text into an EpochTime, and writes them as a number.
 * Passing true marks them as server time, so the constructor moves them to the device's clock.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Tuppets.App;

/// <summary>Times of the server, in Unix seconds.</summary>
[SharedConverter(2)]
public class CompletionTimeConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(EpochTime);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        switch (reader.Value)
        {
            case long seconds:
                return new EpochTime(seconds, true);
            case double seconds:
                // Halves go to the even second: 10.5 becomes 10, and 11.5 becomes 12.
                return new EpochTime((long)Math.Round(seconds, MidpointRounding.ToEven), true);
            case string text:
                return long.TryParse(text, CultureInfo.InvariantCulture, out var parsed) ? new EpochTime(parsed, true) : null;
            default:
                // Objects and arrays arrive here with no value; skipping their content leaves the
                // reader where the next property can be read.
                reader.Skip();
                return null;
        }
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => writer.WriteValue(((EpochTime)value!).ToLong());
}
