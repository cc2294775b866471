using Engine;
using Tuppets.App;

namespace Tuppets.Ui;

/// <summary>An action button for something that ends: it shows the time that is left, by the clock, so a pause of the game counts too.</summary>
public abstract class CountdownButton<T> : DataButton<T>
{
    /// <summary>Its parent is the plate, which is hidden while there is no end.</summary>
    public Label TxtRemainingTime = null!;

    private long? _shown;

    /// <summary>By the device's clock, in UTC; none for what lasts.</summary>
    protected abstract DateTime? EndTime { get; }

    /// <summary>Called once when the time has run out.</summary>
    protected virtual void OnTimeUp() => RemoveSelf();

    protected virtual string GetTimeText(long seconds) => DateUtils.timeSpanString(seconds, false);

    protected override void Update()
    {
        var end = Data is null ? null : EndTime;
        TxtRemainingTime.Object.Parent!.SetActive(end != null);
        if (end is null)
            return;
        var seconds = Math.Max(0, (long)Math.Ceiling((end.Value - World.Time.DeviceUtc).TotalSeconds));
        if (seconds == _shown)
            return;
        _shown = seconds;
        TxtRemainingTime.Text = GetTimeText(seconds);
        if (seconds == 0)
            OnTimeUp();
    }
}
