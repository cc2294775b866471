namespace Engine;

/// <summary>What a phone offers and a desktop doesn't. Each is none unless the program puts one in before the game starts.</summary>
public sealed class PlatformServices : WorldSystem
{
    public IAdProvider? Ads { get; set; }

    public ITracker? Tracker { get; set; }

    public IDeviceNotifications? Notifications { get; set; }
}

/// <summary>Shows films for which the player is rewarded.</summary>
public interface IAdProvider
{
    /// <param name="onEnded">Whether it was watched to its end; false also when there was none to show.</param>
    void ShowVideo(Action<bool> onEnded);
}

/// <summary>Tells the publisher how the game is played.</summary>
public interface ITracker
{
    void Start(string appToken, string userId);

    void Send(string name, IReadOnlyDictionary<string, string> parameters);

    void SetPaused(bool paused);
}

/// <summary>Messages that the device shows while the game isn't looked at.</summary>
public interface IDeviceNotifications
{
    void Schedule(TimeSpan delay, string title, string text);

    void CancelAll();
}
