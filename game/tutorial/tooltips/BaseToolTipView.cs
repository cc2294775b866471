using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.Tutorial;

/// <summary>A tool tip on the screen. It stands beside its trigger.</summary>
[Late(LateRound.Screen)]
public abstract class BaseToolTipView : Component, IViewModel
{
    protected const float Gap = 8;
    private const int TickFrames = 25;

    private IToolTipConfig? _config;
    private int _frames;

    /// <summary>Called right after it is made.</summary>
    public virtual void SetData(IToolTipConfig config) => _config = config;

    public virtual IToolTipConfig? GetData() => _config;

    protected virtual void OnTick()
    {
    }

    /// <summary>Where its lower left corner would like to be; it is kept on the screen. Above the trigger, or below where there is no room.</summary>
    protected virtual Vector2 FindPlace(Area trigger, Vector2 size, Area screen) => new(
        trigger.X + ((trigger.Width - size.X) / 2),
        trigger.Top + size.Y + (2 * Gap) <= screen.Top ? trigger.Top + Gap : trigger.Y - Gap - size.Y);

    protected override void Update()
    {
        if (++_frames % TickFrames == 0)
            OnTick();
    }

    protected override void LateUpdate() => Place();

    protected override void OnRectChanged() => Place();

    private void Place()
    {
        if (_config?.Trigger.Alive()?.Object.Rect is not { } trigger || Object.Parent?.Rect?.WorldArea is not { } screen)
            return;
        var rect = Object.Rect!;
        var wanted = FindPlace(trigger.WorldArea, rect.Size, screen) - new Vector2(screen.X, screen.Y);
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = Vector2.Zero;
        rect.AnchoredPosition = Vector2.Max(new Vector2(Gap), Vector2.Min(wanted, new Vector2(screen.Width - Gap, screen.Height - Gap) - rect.Size));
    }
}

/// <typeparam name="T">What it shows.</typeparam>
public abstract class BaseToolTipView<T> : BaseToolTipView
    where T : IToolTipConfig
{
    public override void SetData(IToolTipConfig config)
    {
        base.SetData(config);
        SetData((T)config);
    }

    public abstract void SetData(T config);
}
