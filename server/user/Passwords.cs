using System.Security.Cryptography;

namespace Tuppets.Server.User;

/// <summary>Turns passwords into hashes with a salt and a number of rounds of their own.</summary>
public static class Passwords
{
    private const int Size = 32;

    public static string Hash(string password, int rounds)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        return $"{rounds}:{Convert.ToHexString(salt)}:{Convert.ToHexString(Derive(password, salt, rounds))}";
    }

    public static bool Fits(string password, string hash)
    {
        var parts = hash.Split(':');
        return password != "" && CryptographicOperations.FixedTimeEquals(
            Derive(password, Convert.FromHexString(parts[1]), int.Parse(parts[0])), Convert.FromHexString(parts[2]));
    }

    /// <summary>For secrets that are long and random already.</summary>
    public static string HashToken(string token) => Convert.ToHexString(SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(token)));

    private static byte[] Derive(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA512, Size);
}
