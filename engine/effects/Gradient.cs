/*
 * Keeps at least one colour, sorted by time, so that At can walk to the first key not yet passed
 * and mix it with the one before.
 */
using System.Globalization;

namespace Engine;

/// <summary>A colour over time, written as "0 #ffffff, 0.4 #ffcc00, 1 #ff000000".</summary>
public sealed class Gradient
{
    private readonly (float Time, Color Color)[] _keys;

    public Gradient(params (float Time, Color Color)[] keys) =>
        _keys = keys.Length > 0 ? [.. keys.OrderBy(key => key.Time)] : throw new ArgumentException("A gradient has one colour at least.", nameof(keys));

    public static Gradient Parse(string text) => new([.. text.Split(',').Select(key => key.Split(' ', StringSplitOptions.RemoveEmptyEntries) switch
    {
        [var color] => (0f, Color.Parse(color)),
        [var time, var color] => (float.Parse(time, CultureInfo.InvariantCulture), Color.Parse(color)),
        _ => throw new FormatException($"\"{key}\" should be a time and a colour."),
    })]);

    public Color At(float time)
    {
        for (var i = 0; i < _keys.Length; i++)
        {
            if (time > _keys[i].Time)
                continue;
            if (i == 0)
                return _keys[0].Color;
            // The key before was passed, so from.Time < time <= to.Time, and the divisor is above
            // zero even where keys share a time; such a pair makes a sudden change. Between keys
            // at 0 and 0.4, the time 0.1 mixes by 0.25.
            var (from, to) = (_keys[i - 1], _keys[i]);
            return Color.Mix(from.Color, to.Color, (time - from.Time) / (to.Time - from.Time));
        }
        return _keys[^1].Color;
    }
}
