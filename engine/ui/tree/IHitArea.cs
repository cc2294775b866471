using System.Numerics;

namespace Engine;

/// <summary>A component that the pointer can hit.</summary>
public interface IHitArea
{
    /// <summary>Whether a point of its object's space belongs to it.</summary>
    bool IsHit(Vector2 point);
}

/// <summary>A component that changes how its object and all below are painted, without moving or resizing them.</summary>
internal interface IPaintEffect
{
    PaintEffect Effect { get; }
}

/// <summary>Scale about the middle, shift in canvas units and transparency.</summary>
internal readonly record struct PaintEffect(Vector2 Scale, Vector2 Shift, float Alpha)
{
    public static readonly PaintEffect None = new(Vector2.One, Vector2.Zero, 1);
}
