/*
 * Turns a vector about the origin and keeps its length; (1, 0) by 90 degrees gives about (0, 1).
 */
using System.Numerics;
using Engine;

namespace Tuppets.Ui;

public static class Vector2Extensions
{
    /// <summary>Turns it counter-clockwise.</summary>
    public static Vector2 Rotate(this Vector2 v, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * Angles.ToRadians);
        return new Vector2((v.X * cos) - (v.Y * sin), (v.X * sin) + (v.Y * cos));
    }
}
