using System.Numerics;

namespace Tuppets.View;

/// <summary>A mark on the ground that goes by itself.</summary>
public class PathGoalSetEffect(Vector3 ScreenWorldPosition, string EffectName) : AbstractPrefabVisualEffect
{
    private const float Height = 0.2f;

    public override void Start() => Instantiate(EffectName)?.Position = ScreenWorldPosition with { Y = Height };
}
