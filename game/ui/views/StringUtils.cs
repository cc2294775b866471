/*
 * Writes numbers for display, with a thousands separator from the localized texts and the fraction
 * in the culture of the device.
 */
using System.Globalization;
using System.Text;
using Tuppets.App;

namespace Tuppets.Ui;

public static class StringUtils
{
    /// <summary>Whole digits in groups of three, then the fraction as the device writes it.</summary>
    public static string FormatNumber(float value)
    {
        var digits = ((long)value).ToString(CultureInfo.InvariantCulture);
        var separator = Loca.Get("string_format_separator_thousand");
        var text = new StringBuilder();
        for (var i = 0; i < digits.Length; i++)
        {
            // Counts from the right, and keeps the separator from following a minus sign: -123456
            // is split only before the 4.
            if (i > 0 && (digits.Length - i) % 3 == 0 && digits[i - 1] != '-')
                text.Append(separator);
            text.Append(digits[i]);
        }
        var fraction = value - MathF.Floor(value);
        // A value of 2.5 leaves 0.5, whose leading zero is cut off, so that the decimal sign and
        // the 5 follow the whole digits.
        if (fraction > 0)
            text.Append(fraction.ToString(CultureInfo.CurrentCulture).AsSpan(1));
        return text.ToString();
    }

    public static string ReplaceHtmlChars(string str) => str;
}
