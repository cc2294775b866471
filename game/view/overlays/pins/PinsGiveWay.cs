using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>While arrows tell the player what to choose, or something is being placed, the pins turn pale, and taps on them go to what lies behind.</summary>
public sealed class PinsGiveWay : Component
{
    private const float Pale = 0.35f;
    private const float FadeSeconds = 0.2f;

    protected override void Update()
    {
        var group = Get<CanvasGroup>()!;
        group.BlocksPointer = ServiceLocator.Get<IInputManager>().GetCurrentInputMode() is not (PickTargetInputMode { HasTargets: true } or IPlacementInputMode);
        var (alpha, step) = (group.BlocksPointer ? 1 : Pale, World.Time.RealDelta / FadeSeconds);
        if (group.Alpha != alpha)
            group.Alpha = Math.Clamp(alpha, group.Alpha - step, group.Alpha + step);
    }
}
