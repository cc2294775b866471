using Engine;

namespace Tuppets.App;

/// <summary>A store of apps.</summary>
/// <param name="Name">As the publisher's pages know it.</param>
/// <param name="Url">Its home page.</param>
/// <param name="Scheme">Begins the links that its app opens.</param>
public record AppStoreObject(string Name, string Url, string Scheme);

public static class OsAndStoreHelper
{
    private static readonly AppStoreObject[] Stores =
    [
        new("amazon", "https://www.amazon.com/appstore", "amzn://"),
        new("apple", "https://www.apple.com/app-store", "itms-apps://"),
        new("google", "https://play.google.com/store", "market://"),
        new("steam", "https://store.steampowered.com", "steam://"),
    ];

    public static string OS => OperatingSystem.IsIOS() ? "ios" : OperatingSystem.IsAndroid() ? "android" : "windows";

    /// <summary>The publisher's pages know the desktop by this one, too.</summary>
    public static AppStoreObject AppStore => Stores[World.Current.System<Device>().Model.Contains("Amazon") ? 0 : 2];
}
