/*
 * Checks the hash that the game sends against one computed here from version, platform and a
 * configured secret.
 */
using System.Security.Cryptography;
using System.Text;
using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

/// <summary>The game shows its version by a hash.</summary>
public sealed class ValidateVersion : Method
{
    /// <summary>
    /// The comparison is case-sensitive, so upper-case digits don't match.
    /// </summary>
    public bool Answer(string hash, string version, string platform) => hash == Convert.ToHexStringLower(
        CryptographicOperations.HashData(HashAlgorithmName.MD5, Encoding.ASCII.GetBytes(version + platform + Call.Settings.VersionSecret)));
}
