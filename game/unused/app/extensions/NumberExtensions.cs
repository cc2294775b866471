/*
 * Rounds numbers to steps, counts bits, and picks or replaces parts of vectors.
 */
using System.Numerics;

namespace Orvane.Extensions;

public static class FloatExtension
{
    /// <summary>The next multiple of the step, away from the smaller numbers.</summary>
    public static int RoundToNextNumberStep(this float value, int numberStep)
    {
        // With a step of 5, 12.4 becomes 12, leaves a rest of 2 and gives 15; 10 stays 10. Halves
        // go to the even number, and a step of 0 throws DivideByZeroException.
        var number = (int)MathF.Round(value, MidpointRounding.ToEven);
        var rest = number % numberStep;
        return rest == 0 ? number : number - rest + numberStep;
    }
}

public static class IntExtension
{
    /// <summary>
    /// The cast keeps the bit pattern, so -1 counts 32.
    /// </summary>
    public static int CountBits(this int value) => BitOperations.PopCount((uint)value);
}

public static class Vector3Extension
{
    public static Vector2 xy(this Vector3 v) => new(v.X, v.Y);

    public static Vector2 xz(this Vector3 v) => new(v.X, v.Z);

    public static Vector2 yz(this Vector3 v) => new(v.Y, v.Z);

    /// <summary>
    /// Vector3 is a struct, so the caller's vector stays unchanged and the result must be used.
    /// </summary>
    public static Vector3 SetX(this Vector3 v, float value) => v with { X = value };

    public static Vector3 SetY(this Vector3 v, float value) => v with { Y = value };

    public static Vector3 SetZ(this Vector3 v, float value) => v with { Z = value };
}
