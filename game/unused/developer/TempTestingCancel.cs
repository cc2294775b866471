using System.Numerics;
using Engine;

namespace Tuppets.Developer;

/// <summary>Moves its object over and over, to try out that a tween can be cancelled.</summary>
public class TempTestingCancel : Component
{
    public bool isTweening;
    public bool tweenOverride;

    private Tween? tween;

    protected override void Start() => tween = Object.MoveTo(Object.Position + new Vector3(3), 2).Repeated();

    protected override void Update()
    {
        if (tween == null)
            return;
        isTweening = Tweens.IsTweened(Object);
        if (tweenOverride)
            Tweens.Cancel(Object);
    }
}
