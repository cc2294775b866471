using System.Security.Cryptography;
using System.Text;
using Tuppets.Core;

namespace Tuppets.App;

public static class CryptoHelper
{
    /// <summary>Of the UTF-8 text, in lower-case hexadecimal digits.</summary>
    public static string CreateMD5(string txt) => MD5Helper.CalculateHash(Encoding.UTF8.GetBytes(txt));

    public static byte[] GetSHA256Hash(string hashBase) => SHA256.HashData(Encoding.UTF8.GetBytes(hashBase));

    /// <summary>Lower-case hexadecimal digits, 64 at most.</summary>
    public static string GetRandomString(int length) => RandomNumberGenerator.GetHexString(Math.Min(length, 64), lowercase: true);
}
