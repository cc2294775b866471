/*
 * Changes the saturation or a single channel of a colour and writes colours as hexadecimal text.
 * Colours are returned as new values, with channels given as shares from 0 to 1.
 */
using Engine;

namespace Orvane.Extensions;

public static class ColorExtensions
{
    /// <param name="color">The colour to change.</param>
    /// <param name="change">0: grey; 1: as it is; above: more colourful.</param>
    public static Color ChangeSaturation(this Color color, float change)
    {
        float r = color.R / 255f, g = color.G / 255f, b = color.B / 255f;
        // The weights add up to 1, so a grey colour yields itself and doesn't change. Pure red
        // yields about 0.55, which all three channels take at a change of 0.
        var grey = MathF.Sqrt((0.299f * r * r) + (0.587f * g * g) + (0.114f * b * b));
        return Color.Of(Changed(r), Changed(g), Changed(b));

        float Changed(float channel) => grey + ((channel - grey) * change);
    }

    public static Color SetR(this Color color, float val) => color with { R = Color.Of(val, 0, 0).R };

    public static Color SetG(this Color color, float val) => color with { G = Color.Of(0, val, 0).G };

    public static Color SetB(this Color color, float val) => color with { B = Color.Of(0, 0, val).B };

    public static Color SetA(this Color color, float val) => color.WithAlpha(val);

    /// <summary>
    /// Red 255, green 128 and blue 0 give "FF8000"; alpha is left out.
    /// </summary>
    public static string Hex(this Color c) => $"{c.R:X2}{c.G:X2}{c.B:X2}";

    public static string HexRGBA(this Color c) => $"{c.R:X2}{c.G:X2}{c.B:X2}{c.A:X2}";
}
