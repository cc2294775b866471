using System.Numerics;

namespace Engine;

/// <summary>A line that starts somewhere and goes on for ever. The direction has the length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + (Direction * distance);

    /// <summary>How far away it meets the level at that height; null when it never does.</summary>
    public float? DistanceToLevel(float height = 0)
    {
        if (MathF.Abs(Direction.Y) < 1e-6f)
            return null;
        var distance = (height - Origin.Y) / Direction.Y;
        return distance < 0 ? null : distance;
    }

    public Vector3? OnLevel(float height = 0) => DistanceToLevel(height) is { } distance ? At(distance) : null;

    /// <summary>How far away it enters the box; 0 from inside, null when it misses.</summary>
    public float? DistanceTo(Bounds box)
    {
        if (box.IsEmpty)
            return null;
        float enter = 0, leave = float.MaxValue;
        for (var axis = 0; axis < 3; axis++)
        {
            float start = Origin[axis], along = Direction[axis];
            if (MathF.Abs(along) < 1e-9f)
            {
                if (start < box.Min[axis] || start > box.Max[axis])
                    return null;
                continue;
            }
            float a = (box.Min[axis] - start) / along, b = (box.Max[axis] - start) / along;
            enter = MathF.Max(enter, MathF.Min(a, b));
            leave = MathF.Min(leave, MathF.Max(a, b));
        }
        return enter <= leave ? enter : null;
    }

    /// <summary>The same for a box that stands turned and scaled in the world.</summary>
    public float? DistanceTo(Bounds box, in Matrix4x4 place)
    {
        if (!Matrix4x4.Invert(place, out var inverse))
            return null;
        var along = Vector3.TransformNormal(Direction, inverse);
        var stretch = along.Length();
        return stretch < 1e-9f ? null : new Ray(Vector3.Transform(Origin, inverse), along / stretch).DistanceTo(box) / stretch;
    }
}
