using Newtonsoft.Json;

namespace Tuppets.App;

public partial class Bootstrap
{
    /// <summary>Stores a name and password, with which the next start logs in.</summary>
    public static void SetNewLoginData(string username, string password) => new LoginData(username, password, false).SaveToPlayerPrefs();

    public static void RemoveoldLoginData() => Keyring.Delete(LoginData.PlayerPrefsKey);

    public static bool HasOldLoginData(out LoginData? data)
    {
        data = LoginData.LoadFromPlayerPrefs();
        return data != null;
    }

    /// <summary>The login of the next start. It is kept where the engine keeps secrets.</summary>
    /// <param name="name">Name of the account.</param>
    /// <param name="password">Empty where the device itself is the account.</param>
    /// <param name="vendorLogin">Whether it is.</param>
    public class LoginData(string name, string password, bool vendorLogin)
    {
        public const string PlayerPrefsKey = "LoginData";

        public string Name { get; } = name;

        public bool VendorLogin { get; } = vendorLogin;

        public string Password { get; } = password;

        /// <summary>None when nothing is stored.</summary>
        public static LoginData? LoadFromPlayerPrefs() => Keyring.Get(PlayerPrefsKey) is { } text ? JsonConvert.DeserializeObject<LoginData>(text) : null;

        public void SaveToPlayerPrefs() => Keyring.Set(PlayerPrefsKey, JsonConvert.SerializeObject(this));
    }
}
