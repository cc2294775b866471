using Tuppets.Core;

namespace Tuppets.App;

public static class EncodingUtils
{
    /// <summary>Of the ASCII text; see <see cref="CryptoHelper.CreateMD5"/> for the UTF-8 one.</summary>
    public static string GetMd5Sum(string str) => MD5Helper.CalculateHash(str);

    public static string GetUniqueDeviceIdentifier(bool hash, string salt) => UniqueIdentifier.GetUniqueDeviceIdentifier(hash, salt);
}
