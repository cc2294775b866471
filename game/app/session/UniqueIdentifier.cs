using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Tuppets.App;

/// <summary>
/// The identity by which this device logs in. It is made once; whoever plays without an account has no other key to the
/// park, so it is kept with the secrets and never shown.
/// </summary>
public static class UniqueIdentifier
{
    private const string Key = "PlayerId";
    private const int RandomLimit = 99999999;

    /// <summary>Empty as long as there is none.</summary>
    public static string Identifier
    {
        get => Keyring.Get(Key) ?? "";
        set => Keyring.Set(Key, value);
    }

    public static string GetUniqueDeviceIdentifier(bool hash, string salt)
    {
        if (Identifier.Length == 0)
            Identifier = Create(hash, salt);
        return Identifier;
    }

    public static void DeleteIdentifier() => Keyring.Delete(Key);

    private static string Create(bool hash, string salt)
    {
        var device = World.Current.System<Device>();
        var time = World.Current.Time.DeviceUtc.ToLocalTime().ToString(CultureInfo.CurrentCulture);
        var numbers = $"{RandomNumberGenerator.GetInt32(1, RandomLimit)}{RandomNumberGenerator.GetInt32(1, RandomLimit)}";
        var text = string.Join('|', device.UniqueId, device.Model, device.OperatingSystemText, time, numbers, salt);
        return hash ? Convert.ToHexString(SHA512.HashData(Encoding.UTF8.GetBytes(text))) : text;
    }
}
