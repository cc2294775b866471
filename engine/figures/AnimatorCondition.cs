/*
 * Turns condition texts into records and tests them against a parameter's value. Values are floats
 * here, for bools too, so a bare name asks for anything but 0 and a leading "!" for exactly 0.
 */
using System.Globalization;

namespace Engine;

public enum Comparison
{
    Above,
    Below,
    Is,
    IsNot,
}

/// <summary>A question to a parameter, written as "Walk", "!Walk", "Direction above 0.5", "Count is 3".</summary>
public readonly record struct AnimatorCondition(string Parameter, Comparison Comparison, float Value)
{
    /// <summary>
    /// Commas separate the conditions and empty pieces are dropped, so an empty text gives an empty
    /// array.
    /// </summary>
    public static AnimatorCondition[] ParseAll(string text) =>
        [.. text.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(Parse)];

    public static AnimatorCondition Parse(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // The pattern with "!" stands first, because "!Walk" would also match the single name
        // below it.
        return words switch
        {
            [['!', .. var name]] => new(name, Comparison.Is, 0),
            [var name] => new(name, Comparison.IsNot, 0),
            [var name, var comparison, var value] when Enum.TryParse<Comparison>(comparison, true, out var kind) => new(name, kind, float.Parse(value, CultureInfo.InvariantCulture)),
            _ => throw new FormatException($"\"{text}\" is no condition like \"Walk\", \"!Walk\" or \"Direction above 0.5\"."),
        };
    }

    public bool Holds(float value) => Comparison switch
    {
        Comparison.Above => value > Value,
        Comparison.Below => value < Value,
        Comparison.Is => value == Value,
        _ => value != Value,
    };
}
