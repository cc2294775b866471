/*
 * Reads whole Unix seconds, sent as number or text, into UTC dates and writes dates back as a
 * number, both through DateUtils.
 */
using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Tuppets.App;

/// <summary>Dates as Unix seconds, whatever the difference of the clocks.</summary>
[SharedConverter(3)]
public class DateTimeFromUnixConverter : DateTimeConverterBase
{
    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        switch (reader.Value)
        {
            case long seconds:
                return DateUtils.FromUnixTime(seconds);
            case string text when long.TryParse(text, CultureInfo.InvariantCulture, out var seconds):
                return DateUtils.FromUnixTime(seconds);
            default:
                reader.Skip();
                // A plain DateTime can't take null, so it gets the default date, while a nullable
                // one gets null.
                return objectType == typeof(DateTime) ? default(DateTime) : null;
        }
    }

    /// <summary>
    /// Json.NET writes null by itself without calling the converter, so the cast meets none.
    /// </summary>
    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => writer.WriteValue(DateUtils.ToUnixTime((DateTime)value!));
}
