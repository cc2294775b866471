using System.Numerics;

namespace Engine;

/// <summary>The 32 colours of the game, from the mountains to the smallest icon. All else is one of them lit, or a mix of two. Values are sRGB from 0 to 1.</summary>
public static class Palette
{
    public static readonly Vector3
        GrassSun = Rgb(0xB9C65A), Grass = Rgb(0x8FB24C), GrassDeep = Rgb(0x5F9048),
        Oak = Rgb(0x6CA23F), Fir = Rgb(0x2F7562),
        Sand = Rgb(0xEBD3A0), Earth = Rgb(0xCB9F68), Soil = Rgb(0x8A5F41),
        WoodCut = Rgb(0xE8BC7E), Wood = Rgb(0xB17A47), Bark = Rgb(0x73492F), Dark = Rgb(0x35231F),
        StrawSun = Rgb(0xF3D585), Straw = Rgb(0xD9AB53),
        StoneSun = Rgb(0xD3C9B8), Stone = Rgb(0xA49C94), StoneDeep = Rgb(0x726E76),
        White = Rgb(0xFFFBF0), Bone = Rgb(0xFAEFD6),
        Skin = Rgb(0xF7C49A), Hide = Rgb(0xD2925F), HideRed = Rgb(0x9A5237),
        Ochre = Rgb(0xD2492F), Flame = Rgb(0xFF9A32), Glow = Rgb(0xFFDF6B),
        Pink = Rgb(0xF07F9B), Violet = Rgb(0x9C68D0),
        Sky = Rgb(0x37A0DB), WaterLight = Rgb(0xA9DCC9), Water = Rgb(0x5FB3B3), WaterDeep = Rgb(0x37809A),
        Mist = Rgb(0xDFE8F1);

    public static Vector3 Mix(Vector3 a, Vector3 b, float amountOfB) => Vector3.Lerp(a, b, amountOfB);

    /// <summary>The amount of light that a colour stands for, as shaders and model files want it.</summary>
    public static Vector3 Linear(Vector3 colour) => new(Linear(colour.X), Linear(colour.Y), Linear(colour.Z));

    static float Linear(float s) => s <= 0.04045f ? s / 12.92f : MathF.Pow((s + 0.055f) / 1.055f, 2.4f);

    static Vector3 Rgb(int hex) => new Vector3(hex >> 16 & 255, hex >> 8 & 255, hex & 255) / 255f;
}
