using System.Runtime.InteropServices;

namespace Orvane.Extensions;

/// <summary>Texts as the bytes of their code units, and hidden from a passing glance.</summary>
public static class StringExtensions
{
    private static readonly byte[] _mask =
    [
        0x5c, 0x11, 0xa7, 0x3e, 0x90, 0x48, 0x6d, 0xf2, 0x07, 0xbb, 0x25, 0xd9, 0x7a, 0x34,
        0xee, 0x61, 0x0b, 0xc4, 0x9f, 0x52, 0x18, 0x86, 0x43, 0xfd, 0x2a, 0x75, 0xb0, 0x6e,
    ];

    /// <summary>Two bytes a character, the low one first.</summary>
    public static byte[] GetBytes(this string str) => MemoryMarshal.AsBytes(str.AsSpan()).ToArray();

    public static string Mask(this string str) => GetBytes(str).Mask();

    /// <summary>Masks the array itself and gives it as text. Masking twice restores the text.</summary>
    public static string Mask(this byte[] bytes)
    {
        for (var i = 0; i < bytes.Length; i++)
            bytes[i] ^= _mask[i % _mask.Length];
        return bytes.GetString();
    }
}

public static class BytesExtensions
{
    public static string GetString(this byte[] bytes) => bytes.Length % 2 == 0
        ? new string(MemoryMarshal.Cast<byte, char>(bytes))
        : throw new ArgumentException("Half of the last character is missing.", nameof(bytes));
}
