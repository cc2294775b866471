using System.Globalization;
using Engine;

namespace Tuppets.App;

public static class DateUtils
{
    /// <summary>Unix seconds. Only dates in local time are converted.</summary>
    public static long ToUnixTime(DateTime date)
    {
        var utc = date.Kind == DateTimeKind.Local ? date.ToUniversalTime() : date;
        return (long)Math.Round((utc - DateTime.UnixEpoch).TotalSeconds, MidpointRounding.ToEven);
    }

    public static DateTime FromUnixTime(long unixTime) => DateTime.UnixEpoch.AddSeconds(unixTime);

    /// <summary>The device's clock in milliseconds since 1970.</summary>
    public static long GetTime() => (long)(World.Current.Time.DeviceUtc - DateTime.UnixEpoch).TotalMilliseconds;

    /// <summary>Negative once the date has passed.</summary>
    public static long GetRemainingSeconds(DateTime date) => (long)(date - World.Current.Time.DeviceUtc).TotalSeconds;

    public static bool DateEqualsToday(DateTime date) => date.Date == World.Current.Time.DeviceUtc.Date;

    public static string DateString(DateTime date) => formatDate(date, Loca.Get("date_format_string_full_date_ravok"));

    public static string DateOnlyString(DateTime date) => formatDate(date, Loca.Get("date_format_string_day_only"));

    public static string MessageDateString(DateTime date) => formatDate(date, Loca.Get("date_format_string_message_date_ravok"));

    /// <summary>Months and days have their names in the player's language.</summary>
    public static string formatDate(DateTime date, string format)
    {
        // A single letter would mean one of the platform's own formats.
        return date.ToString(format.Length == 1 ? "%" + format : format, CultureInfo.CurrentUICulture);
    }

    /// <summary>Hours, minutes and seconds, as in "01:02:06".</summary>
    public static string timeString(float seconds)
    {
        var whole = (long)MathF.Ceiling(seconds);
        return $"{twoDigits(whole / 3600)}:{twoDigits(whole / 60 % 60)}:{twoDigits(whole % 60)}";
    }

    public static string twoDigits(float number) => (number < 10 ? "0" : "") + number.ToString(CultureInfo.InvariantCulture);

    /// <summary>The two most important units, as in "1h 05m", or all of them down to the seconds.</summary>
    public static string timeSpanString(float seconds, bool forceSec)
    {
        if (seconds == 0)
            return "0 s";
        var whole = (long)MathF.Ceiling(seconds);
        var (s, m, hours) = (whole % 60, whole / 60 % 60, whole / 3600);
        if (hours <= 0)
            return m <= 0 ? $"{s}s" : $"{m}m {twoDigits(s)}s";
        if (hours < 24)
        {
            if (forceSec)
                return $"{hours}h {twoDigits(m)}m {twoDigits(s)}s";
            return m <= 0 ? $"{hours}h" : $"{hours}h {twoDigits(m)}m";
        }
        var (h, days) = (hours % 24, hours / 24);
        return forceSec ? $"{days}d {h}h {m}m {s}s" : $"{days}d {(m > 30 ? h + 1 : h)}h";
    }
}
