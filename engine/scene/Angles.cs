using System.Numerics;

namespace Engine;

/// <summary>Turns in the game's axes: x right, y up, z to the top of the picture; angles grow clockwise seen from above.</summary>
public static class Angles
{
    public const float ToRadians = MathF.PI / 180;

    public static Quaternion Turned(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * ToRadians);

    public static float TurnOf(Quaternion rotation)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, rotation);
        var degrees = MathF.Atan2(forward.X, forward.Z) / ToRadians;
        return degrees < 0 ? degrees + 360 : degrees;
    }

    /// <summary>Turned about x, y and z, applied in the order z, x, y.</summary>
    public static Quaternion FromEuler(float x, float y, float z) =>
        Turned(y) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, x * ToRadians) * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, z * ToRadians);

    /// <summary>The rotation whose forward direction is the given one. No direction, no rotation.</summary>
    public static Quaternion Looking(Vector3 direction, Vector3 up)
    {
        if (direction.LengthSquared() < 1e-12f)
            return Quaternion.Identity;
        var forward = Vector3.Normalize(direction);
        var right = Vector3.Cross(up, forward);
        if (right.LengthSquared() < 1e-9f)
            right = Vector3.Cross(MathF.Abs(forward.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitX, forward);
        right = Vector3.Normalize(right);
        var above = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0, above.X, above.Y, above.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>The shortest way from one angle to another, -180 to 180 degrees.</summary>
    public static float Difference(float from, float to)
    {
        var difference = (to - from) % 360;
        return difference > 180 ? difference - 360 : difference <= -180 ? difference + 360 : difference;
    }

    /// <summary>Degrees between two rotations.</summary>
    public static float Between(Quaternion a, Quaternion b) =>
        2 * MathF.Acos(Math.Min(1, MathF.Abs(Quaternion.Dot(a, b)))) / ToRadians;

    public static Quaternion Towards(Quaternion from, Quaternion to, float degrees)
    {
        var between = Between(from, to);
        return between < 1e-3f ? to : Quaternion.Slerp(from, to, Math.Min(1, degrees / between));
    }
}
