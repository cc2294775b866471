using Engine;
using Tuppets.App;

namespace Tuppets.Publisher;

public interface INotificationModule : IModule
{
    void Schedule(TimeSpan delay, string title, string text);

    void CancelAll();
}

/// <summary>Hands reminders to the device, if it shows any.</summary>
public class NotificationModule : INotificationModule
{
    private static IDeviceNotifications? Notifications => World.Current.System<PlatformServices>().Notifications;

    // Those of the last run have done their work: the player is here.
    public void OnRegister() => CancelAll();

    public void OnGameInitialized()
    {
    }

    public void Dispose()
    {
    }

    public void Schedule(TimeSpan delay, string title, string text)
    {
        if (Notifications is not { } device)
            return;
        ModuleLogger.Log(this, $"{title} in {delay}");
        device.Schedule(delay, title, text);
    }

    public void CancelAll() => Notifications?.CancelAll();
}
