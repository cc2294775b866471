/*
 * Turns a word and its text from a template into the fields of a UiRect. SetWord picks the setter
 * by name and returns false for a name it doesn't know. The words build on each other: "at"
 * overwrites both anchors and the pivot, "stretch" the anchors, and "margin" reads anchors and
 * pivot as they are then. So "margin" has to come after the other three.
 */
using System.Numerics;

namespace Engine;

/// <summary>The words with which templates place a rectangle: at, size, stretch, margin, pivot.</summary>
public static class UiRectWords
{
    internal static bool SetWord(this UiRect rect, string name, string text)
    {
        switch (name)
        {
            case "at":
                PlaceAt(rect, text);
                return true;
            case "size":
                rect.SizeDelta = Pair(text);
                return true;
            case "stretch":
                Stretch(rect, text);
                return true;
            case "margin":
                SetMargin(rect, text);
                return true;
            case "pivot":
                rect.Pivot = Pair(text);
                return true;
            default:
                return false;
        }
    }

    // "top right", and how far from there: "top right -20 -12".
    private static void PlaceAt(UiRect rect, string text)
    {
        // An axis that no word names stays in the middle: "top" alone gives (0.5, 1).
        var anchor = new Vector2(0.5f, 0.5f);
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // Numbers begin at the first word that doesn't start with a letter, so "top right -20 -12"
        // splits into two words and two numbers.
        var numbers = words.SkipWhile(word => char.IsLetter(word[0])).ToArray();
        foreach (var word in words.Take(words.Length - numbers.Length))
            anchor = word switch
            {
                "left" => anchor with { X = 0 },
                "right" => anchor with { X = 1 },
                "bottom" => anchor with { Y = 0 },
                "top" => anchor with { Y = 1 },
                "center" => anchor,
                _ => throw new FormatException($"\"{word}\" is none of left, right, top, bottom, center."),
            };
        // With the pivot on the anchor, the offset runs from a corner of the parent to the same
        // corner of the rectangle.
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = anchor;
        if (numbers.Length > 0)
            rect.AnchoredPosition = Pair(string.Join(' ', numbers));
    }

    private static void Stretch(UiRect rect, string text)
    {
        if (text is not ("both" or "width" or "height"))
            throw new FormatException("both, width or height");
        var wide = text is "both" or "width";
        var high = text is "both" or "height";
        // An axis that isn't named keeps its anchors.
        rect.AnchorMin = new Vector2(wide ? 0 : rect.AnchorMin.X, high ? 0 : rect.AnchorMin.Y);
        rect.AnchorMax = new Vector2(wide ? 1 : rect.AnchorMax.X, high ? 1 : rect.AnchorMax.Y);
    }

    // Left, top, right, bottom; only where it is stretched.
    private static void SetMargin(UiRect rect, string text)
    {
        var sides = TextValue.Numbers(text, 4);
        var (left, top, right, bottom) = (sides[0], sides[1], sides[2], sides[3]);
        var size = rect.SizeDelta;
        var position = rect.AnchoredPosition;
        if (rect.AnchorMin.X != rect.AnchorMax.X)
        {
            // The size is relative to the anchors' span: margins of 10 left and 30 right give -40,
            // and with a pivot of 0.5 a position of -10.
            size.X = -left - right;
            position.X = (left * (1 - rect.Pivot.X)) - (right * rect.Pivot.X);
        }
        if (rect.AnchorMin.Y != rect.AnchorMax.Y)
        {
            size.Y = -top - bottom;
            position.Y = (bottom * (1 - rect.Pivot.Y)) - (top * rect.Pivot.Y);
        }
        rect.SizeDelta = size;
        rect.AnchoredPosition = position;
    }

    /// <summary>
    /// Anything but exactly two numbers from the parser gives zero.
    /// </summary>
    private static Vector2 Pair(string text) => TextValue.Numbers(text, 2) is [var x, var y] ? new Vector2(x, y) : default;
}
