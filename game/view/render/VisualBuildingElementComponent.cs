using System.Numerics;

namespace Tuppets.View;

/// <summary>Puts a part of something that the player can place a little above the ground.</summary>
public class VisualBuildingElementComponent : VisualElementComponent
{
    private const float Lift = 0.01f;

    public override Vector3 Offset => Flipped ? base.Offset : base.Offset + new Vector3(0, Lift, 0);

    protected override float Height => Lift;
}
