using Engine;
using Newtonsoft.Json;
using Tuppets.Developer;

namespace Tuppets.App;

/// <summary>The portal account with which the next start logs in. It is kept where the engine keeps secrets.</summary>
public class PortalLoginData(string name, string password)
{
    public const string PlayerPrefsKey = "PortalLoginData";

    public string Name { get; } = name;

    public string Password { get; } = password;

    public static bool Exists() => Keyring.Get(PlayerPrefsKey) != null;

    /// <summary>None when nothing is stored.</summary>
    public static PortalLoginData? LoadFromPlayerPrefs()
        => Keyring.Get(PlayerPrefsKey) is { } text ? JsonConvert.DeserializeObject<PortalLoginData>(text) : null;

    public static void Remove()
    {
        Keyring.Delete(PlayerPrefsKey);
        World.Current.System<ProtectedStore>().Delete(nameof(DeveloperConsole.CustomPassword));
    }

    public void SaveToPlayerPrefs()
    {
        (DeveloperConsole.UsePortalLogin, DeveloperConsole.UseDeviceLogin) = (true, false);
        (DeveloperConsole.CustomUsername, DeveloperConsole.CustomPassword) = (Name, Password);
        Keyring.Set(PlayerPrefsKey, JsonConvert.SerializeObject(this));
    }
}
