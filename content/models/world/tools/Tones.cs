using System.Numerics;
using Engine;

namespace Tuppets.Content.Scenery;

/// <summary>Mixes of the palette that many things of the land share.</summary>
public static class Tones
{
    public static readonly Vector3
        StrawOld = Palette.Mix(Palette.Straw, Palette.Bark, 0.45f),
        Birch = Palette.Mix(Palette.GrassSun, Palette.Oak, 0.3f),
        Willow = Palette.Mix(Palette.GrassDeep, Palette.WaterLight, 0.4f);
}
