using Engine;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Shop;

/// <summary>The popup of an offer that ends. It goes by the clock, as the server does, and closes when the time is up.</summary>
public abstract class OfferNotification<T> : AbstractNotification<T>
    where T : class, INotificationData
{
    /// <summary>Its parent is hidden for an offer that lasts.</summary>
    public Label TxtTime = null!;

    /// <summary>By the device's clock, in UTC; none for what lasts.</summary>
    protected DateTime? EndTime { get; set; }

    /// <summary>The buy button.</summary>
    public void Buy()
    {
        // It can still be tapped while it fades.
        if (IsClosing || _data is null)
            return;
        Accept(_data);
        Close();
    }

    protected abstract void Accept(T data);

    protected override void Update()
    {
        TxtTime.Object.Parent!.SetActive(EndTime != null);
        if (EndTime is not { } end)
            return;
        var seconds = Math.Max(0, (float)Math.Ceiling((end - World.Time.DeviceUtc).TotalSeconds));
        TxtTime.Text = DateUtils.timeSpanString(seconds, false);
        if (seconds == 0)
            Close();
    }
}
