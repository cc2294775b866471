/*
 * Keeps a colour as bytes and converts it from and to hexadecimal text and fractions, and mixes
 * and multiplies colours. ToString writes eight digits, which Parse reads back as the same colour.
 */
using System.Globalization;

namespace Engine;

/// <summary>A colour of four bytes, not premultiplied.</summary>
public readonly record struct Color(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color White = new(255, 255, 255);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>From parts between 0 and 1.</summary>
    public static Color Of(float r, float g, float b, float a = 1) => new(Byte(r), Byte(g), Byte(b), Byte(a));

    /// <summary>Reads "#rrggbb" or "#rrggbbaa".</summary>
    public static Color Parse(string text)
    {
        var digits = text.AsSpan(text.StartsWith('#') ? 1 : 0);
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value))
            throw new FormatException($"\"{text}\" is no colour like #ffcc00.");
        // Six digits lack the alpha, so they move up a byte and get a full one: ffcc00 becomes
        // ffcc00ff.
        if (digits.Length == 6)
            value = (value << 8) | 255;
        return new Color((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
    }

    /// <summary>
    /// The share itself isn't limited, only the resulting bytes: from 100 to 200 a share of 1.5
    /// gives 250, and 2 gives 255.
    /// </summary>
    public static Color Mix(Color from, Color to, float share) => new(
        Byte(from.R, to.R, share), Byte(from.G, to.G, share), Byte(from.B, to.B, share), Byte(from.A, to.A, share));

    public Color WithAlpha(float alpha) => this with { A = Byte(alpha) };

    /// <summary>
    /// Division by 255 rounds down: 200 times 128 gives 100. White changes nothing.
    /// </summary>
    public Color Times(Color other) => new((byte)(R * other.R / 255), (byte)(G * other.G / 255), (byte)(B * other.B / 255), (byte)(A * other.A / 255));

    public override string ToString() => $"#{R:x2}{G:x2}{B:x2}{A:x2}";

    /// <summary>
    /// Parts outside 0 to 1 are cut off before scaling, so the cast can't overflow.
    /// </summary>
    private static byte Byte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);

    private static byte Byte(byte from, byte to, float share) => (byte)Math.Clamp(MathF.Round(from + ((to - from) * share)), 0, 255);
}
