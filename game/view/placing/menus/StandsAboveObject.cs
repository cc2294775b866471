using System.Numerics;
using Engine;

namespace Tuppets.View;

/// <summary>Something of the interface that stands above the chosen object, however high that is.</summary>
public abstract class StandsAboveObject : MoveToGameObject
{
    private const float PopSeconds = 0.16f;

    private static readonly Vector3 _smallAtFirst = new(0.6f);

    private HeldEntityLook? _look;

    protected override void OnEnable()
    {
        Tweens.Cancel(Object);
        Object.LocalScale = _smallAtFirst;
        Object.ScaleTo(Vector3.One, PopSeconds, Ease.OutBack).InRealTime();
    }

    protected override Vector2 GetScreenSpaceOffset()
    {
        _look = _look.Alive() ?? World.Scenes.Find<HeldEntityLook>();
        return _look?.OffsetToTop(GetWorldPosition()) is { } above ? above + new Vector2(ManualOffsetX, ManualOffsetY) : base.GetScreenSpaceOffset();
    }
}
