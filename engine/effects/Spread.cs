/*
 * Reads a range from text and draws evenly spread random numbers from it.
 */
using System.Globalization;

namespace Engine;

/// <summary>Anything between two numbers, written as "1 2", or one number as "1".</summary>
public readonly record struct Spread(float From, float To)
{
    public static Spread Parse(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries) switch
    {
        [var only] => new(Number(only), Number(only)),
        [var from, var to] => new(Number(from), Number(to)),
        _ => throw new FormatException($"\"{text}\" should be one number or two."),
    };

    /// <summary>
    /// NextSingle stays below 1; a draw of 0.5 from "1 3" gives 2. From may also be the larger end.
    /// </summary>
    public float Pick(Random random) => From + ((To - From) * random.NextSingle());

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
