/*
 * Keeps a value over time as keys sorted by time. Parse cuts a text at its commas and reads a key
 * from each piece, while the public constructor takes bare pairs joined by straight lines; both
 * end in the private constructor, which sorts. At then finds the two keys around a time and blends
 * their values by the ease of the later one.
 */
using System.Globalization;

namespace Engine;

/// <summary>A value over time, written as "0 0, 0.3 1.1 OutQuad, 1 1": time, value and how it is reached (straight when nothing is said).</summary>
public sealed class Curve
{
    private readonly Key[] _keys;

    public Curve(params (float Time, float Value)[] keys)
        : this(keys.Select(key => new Key(key.Time, key.Value, Ease.Linear)))
    {
    }

    private Curve(IEnumerable<Key> keys)
    {
        // At relies on this order. The sort is stable, so keys of equal time stay as written and
        // make a jump.
        _keys = [.. keys.OrderBy(key => key.Time)];
        if (_keys.Length == 0)
            throw new ArgumentException("A curve has one point at least.");
    }

    public float Length => _keys[^1].Time;

    public static Curve Parse(string text) => new(text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(ReadKey));

    /// <summary>The value at that time; before the first and after the last point it stays as it is there.</summary>
    public float At(float time)
    {
        if (time <= _keys[0].Time)
            return _keys[0].Value;
        for (var i = 1; i < _keys.Length; i++)
        {
            ref readonly var to = ref _keys[i];
            if (time >= to.Time)
                continue;
            ref readonly var from = ref _keys[i - 1];
            // Here from.Time <= time < to.Time, so the divisor is above zero. With "0 0, 0.3 1.1
            // OutQuad", time 0.15 is half the way, eased to 0.75, which gives 0.825.
            return from.Value + ((to.Value - from.Value) * to.Ease.At((time - from.Time) / (to.Time - from.Time)));
        }
        return _keys[^1].Value;
    }

    private static Key ReadKey(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // A lone word is read as time and as value, then its time is replaced by 0, so "5" alone
        // is a constant 5. A blank piece has no words and throws.
        if (words.Length is 1 or 2 or 3
            && TryRead(words[0], out var time)
            && TryRead(words[Math.Min(1, words.Length - 1)], out var value)
            && TryReadEase(words, out var ease))
            return new Key(words.Length == 1 ? 0 : time, value, ease);
        throw new FormatException($"\"{text.Trim()}\" is no point of a curve, like \"0.5 1 OutQuad\".");
    }

    private static bool TryRead(string word, out float value) => float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out value);

    private static bool TryReadEase(string[] words, out Ease ease)
    {
        ease = Ease.Linear;
        return words.Length < 3 || Enum.TryParse(words[2], true, out ease);
    }

    private readonly record struct Key(float Time, float Value, Ease Ease);
}
