using System.Collections;
using Engine;

namespace Tuppets.Ui;

/// <summary>A button that is held clicks again and again, faster and faster.</summary>
public class ButtonClickDelay : Component, IPointerDown, IPointerUp
{
    private const int TicksToWait = 3;

    private Routine? _clicking;

    /// <summary>Seconds until the second click.</summary>
    public float StartDelay { get; set; } = 0.25f;

    /// <summary>How much shorter the pause becomes each time.</summary>
    public float DelayDecrease { get; set; } = 0.1f;

    public void OnPointerDown(PointerEvent pointer)
    {
        _clicking?.Stop();
        _clicking = StartRoutine(Click());
    }

    public void OnPointerUp(PointerEvent pointer) => _clicking?.Stop();

    private IEnumerator Click()
    {
        var (delay, tick) = (StartDelay, TicksToWait);
        while (true)
        {
            yield return Wait.Seconds(delay);
            Pointers.Submit(Object);
            if (DelayDecrease >= delay)
                continue;
            if (tick > 0)
                tick--;
            else
                (delay, tick) = (delay - DelayDecrease, TicksToWait);
        }
    }
}
