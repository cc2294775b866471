using System.Globalization;

namespace Tuppets.View;

/// <summary>How far the middle of the view keeps away from the edges of the open ground, in cells for a zoom of 1.</summary>
public readonly record struct Margin(float Top, float Bottom, float Left, float Right)
{
    /// <summary>Four numbers in the order of the parts.</summary>
    public static Margin Parse(string text)
    {
        var parts = Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), part => float.Parse(part, CultureInfo.InvariantCulture));
        return parts is [var top, var bottom, var left, var right]
            ? new Margin(top, bottom, left, right)
            : throw new FormatException($"Four numbers make a margin, not \"{text}\".");
    }
}
