using System.Numerics;

namespace Engine;

public enum GroundSpotKind
{
    /// <summary>Bare earth where many feet go; grass and flowers give way.</summary>
    Worn,

    /// <summary>Dug soil.</summary>
    Field,

    /// <summary>A warm glow on the ground.</summary>
    Fire,

    /// <summary>Only keeps undergrowth away.</summary>
    Clear,
}

/// <summary>Changes the ground below its object while it is switched on, with a soft edge.</summary>
public sealed class GroundMark : Component
{
    public GroundSpotKind Change { get; set; }

    /// <summary>Width and depth; the object stands in the middle.</summary>
    public Vector2 Size { get; set; }

    /// <summary>How far it reaches beyond its size, rounded.</summary>
    public float Radius { get; set; }

    /// <summary>Moves its middle away from the object, in the object's space.</summary>
    public Vector2 Offset { get; set; }

    internal GroundSpot Spot
    {
        get
        {
            var at = Object.ToWorld(new Vector3(Offset.X, 0, Offset.Y));
            var half = Size / 2;
            // Quarter turns exchange the sides; the soft edge forgives the angles between.
            if (MathF.Abs(Object.Forward.X) > 0.707f)
                half = new Vector2(half.Y, half.X);
            // Feet cut corners, spades don't.
            var round = Change == GroundSpotKind.Field ? 0 : MathF.Min(half.X, half.Y) * 0.6f;
            return new GroundSpot(Change, new Vector2(at.X, -at.Z), half - new Vector2(round), Radius + round);
        }
    }

    protected override void OnEnable() => World.System<LandPainter>().Add(this);

    protected override void OnDisable() => World.System<LandPainter>().Remove(this);
}
