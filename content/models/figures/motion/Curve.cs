/*
 * Shapes numbers over time for animations: waves, eased steps, bumps and lines through keys. The
 * functions keep no state, and some, such as Mix and Settle, do not clamp t.
 */
using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>Curves for moving things.</summary>
public static class Curve
{
    public static float Wave(float t, float phase = 0) => MathF.Sin((t + phase) * MathF.Tau);
    public static float Mix(float a, float b, float t) => a + (b - a) * t;
    public static float Smooth(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>Like Smooth, but with a longer rest at both ends.</summary>
    public static float Settle(float t) => t * t * t * (t * (6 * t - 15) + 10);
    /// <summary>
    /// With from above to the curve falls instead of rising: from 1 to 0, t = 0.25 gives
    /// Smooth(0.75). The two must differ.
    /// </summary>
    public static float Smooth(float from, float to, float t) => Smooth((t - from) / (to - from));
    /// <summary>Rises to one and falls back within a stretch of time.</summary>
    public static float Bump(float from, float to, float t)
    {
        t = (t - from) / (to - from);
        return t is <= 0 or >= 1 ? 0 : MathF.Sin(t * MathF.PI);
    }

    /// <summary>Quickly up, held, quickly down.</summary>
    public static float Hold(float from, float to, float ramp, float t) => Smooth((t - from) / ramp) * Smooth((to - t) / ramp);

    /// <summary>
    /// A cubic Bézier curve: it starts at a and ends at d, while b and c only pull it towards them.
    /// </summary>
    public static Vector3 Bend(float t, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        var s = 1 - t;
        return a * (s * s * s) + b * (3 * s * s * t) + c * (3 * s * t * t) + d * (t * t * t);
    }

    /// <summary>A smooth line through keys; it stands still at keys where it turns back.</summary>
    public static float Keys(float t, params (float Time, float Value)[] keys)
    {
        // Keys must be in ascending order of time. Outside them the nearest end value holds.
        if (t <= keys[0].Time)
            return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (t > keys[i].Time)
                continue;
            float span = keys[i].Time - keys[i - 1].Time, s = (t - keys[i - 1].Time) / span;
            // Slopes are per unit of time, but s runs from 0 to 1 within the span, so they are
            // scaled by it.
            float a = Slope(keys, i - 1) * span, b = Slope(keys, i) * span, s2 = s * s, s3 = s2 * s;
            return (2 * s3 - 3 * s2 + 1) * keys[i - 1].Value + (s3 - 2 * s2 + s) * a + (3 * s2 - 2 * s3) * keys[i].Value + (s3 - s2) * b;
        }
        return keys[^1].Value;
    }

    private static float Slope((float Time, float Value)[] keys, int i)
    {
        if (i == 0 || i == keys.Length - 1)
            return 0;
        float before = (keys[i].Value - keys[i - 1].Value) / (keys[i].Time - keys[i - 1].Time), after = (keys[i + 1].Value - keys[i].Value) / (keys[i + 1].Time - keys[i].Time);
        // The harmonic mean leans towards the flatter side, which curbs overshooting: slopes 1 and
        // 3 give 1.5. Opposite signs give 0, and this test also keeps the divisor from being zero.
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    public static Vector3 Keys(float t, params (float Time, Vector3 Value)[] keys) => new(
        Keys(t, keys.Select(k => (k.Time, k.Value.X)).ToArray()), Keys(t, keys.Select(k => (k.Time, k.Value.Y)).ToArray()), Keys(t, keys.Select(k => (k.Time, k.Value.Z)).ToArray()));
}
