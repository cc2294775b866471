using System.Collections;
using Engine;

namespace Tuppets.Ui;

/// <summary>What has just appeared takes no taps yet: the second half of a double tap was meant for what was there before.</summary>
public sealed class DeafAtFirst : Component
{
    private const float DeafSeconds = 0.35f;

    protected override void OnEnable() => StartRoutine(Listen(Get<CanvasGroup>() ?? Object.Add<CanvasGroup>()));

    private static IEnumerator Listen(CanvasGroup group)
    {
        group.BlocksPointer = false;
        yield return Wait.RealSeconds(DeafSeconds);
        group.BlocksPointer = true;
    }
}
