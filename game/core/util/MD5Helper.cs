using System.Security.Cryptography;
using System.Text;

namespace Tuppets.Core;

public static class MD5Helper
{
    /// <summary>The digest of the ASCII text in lower-case hexadecimal digits; other characters count as question marks.</summary>
    public static string CalculateHash(string input) => CalculateHash(Encoding.ASCII.GetBytes(input));

#pragma warning disable CA5351 // Peers expect this digest; nothing secret rests on it.
    public static string CalculateHash(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));
#pragma warning restore CA5351
}
