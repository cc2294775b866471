using Engine;

namespace Tuppets.Villagers;

/// <summary>Colours as records keep them.</summary>
public static class ActorColors
{
    private const float Full = 255;

    /// <param name="rgb">From 0 to 1.</param>
    public static Color Read(List<float> rgb) => rgb.Count < 3 ? Color.White : Color.Of(rgb[0], rgb[1], rgb[2]);

    public static List<float> Write(Color color) => [color.R / Full, color.G / Full, color.B / Full];
}
