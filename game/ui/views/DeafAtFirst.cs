using Engine;

namespace Tuppets.Ui;

/// <summary>What has just appeared takes no taps yet: the second half of a double tap was meant for what was there before.</summary>
public sealed class DeafAtFirst : Component
{
    private const float DeafSeconds = 0.35f;

    private CanvasGroup? _group;
    private double _hearsAt;

    protected override void OnEnable()
    {
        _group ??= Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();
        _group.BlocksPointer = false;
        _hearsAt = World.Time.RealNow + DeafSeconds;
    }

    protected override void Update()
    {
        if (World.Time.RealNow >= _hearsAt)
            _group!.BlocksPointer = true;
    }
}
