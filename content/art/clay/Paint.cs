/*
 * Turns Palette colours into linear light through Palette.Linear and blends, dims or brightens
 * them there, so that models and lighting work with the same kind of values. Mix and Vivid help to
 * build the fields once, and Exposure takes Ink from here for its outline. Screen goes the other
 * way, back to bytes for drawing.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tuppets.Content.Art;

/// <summary>The game's palette as light, for models: its colours, some of them lit, some mixed.</summary>
public static class Paint
{
    /// <summary>
    /// Static fields are set in the order written: Wood needs Bark and WoodLight, Cream and Pale
    /// need White, Ice needs Sky and White. A colour moved above one it uses would mix with black.
    /// </summary>
    public static readonly Vector3
        Ink = Of(Palette.Dark), Bark = Of(Palette.Bark) * 0.75f, WoodLight = Of(Palette.Wood), Wood = Mix(Bark, WoodLight, 0.42f), Straw = Mix(Of(Palette.Straw), Of(Palette.StrawSun), 0.5f),
        White = Of(Palette.White), Cream = Mix(Of(Palette.Bone), White, 0.4f), Hide = Mix(Of(Palette.Sand), Of(Palette.Bone), 0.3f), Tan = Of(Palette.Earth), Bone = Of(Palette.Bone) * 0.92f,
        Slate = Of(Palette.StoneDeep) * 0.5f, Stone = Mix(Of(Palette.StoneDeep), Of(Palette.Stone), 0.5f), StoneLight = Of(Palette.StoneSun),
        Forest = Mix(Of(Palette.Fir), Of(Palette.Oak), 0.4f) * 0.6f, Leaf = Vivid(Palette.Oak, 1.05f), Lime = Vivid(Palette.Oak, 1.75f),
        Red = Of(Palette.Ochre) * 1.12f, Maroon = Of(Palette.Ochre) * 0.36f, Coral = Mix(Of(Palette.Ochre) * 1.3f, Mix(Of(Palette.Flame), Of(Palette.Skin), 0.4f), 0.5f),
        Orange = Of(Palette.Flame), Rust = Mix(Of(Palette.Flame), Of(Palette.HideRed), 0.5f) * 0.8f, Yellow = Mix(Vivid(Palette.Glow, 1), Of(Palette.Flame), 0.22f), Pale = Mix(Of(Palette.Glow), White, 0.4f),
        Sky = Of(Palette.Sky), Navy = Of(Palette.Sky) * 0.25f, Ice = Mix(Mix(Sky * 1.9f, Of(Palette.WaterLight), 0.35f), White, 0.2f), Teal = Mix(Of(Palette.Fir), Of(Palette.Water), 0.5f),
        Violet = Vivid(Palette.Violet, 1.15f), Plum = Of(Palette.Violet) * 0.28f, Pink = Mix(Of(Palette.Pink), Of(Palette.Violet), 0.2f) * 1.15f,
        SkinLight = Of(Palette.Skin), Skin = Mix(Of(Palette.Skin), Of(Palette.Hide), 0.5f), Water = Of(Palette.Water);

    public static SKColor Screen(Vector3 paint) => new(Byte(paint.X), Byte(paint.Y), Byte(paint.Z));

    public static Vector3 Mix(Vector3 a, Vector3 b, float t) => Vector3.Lerp(a, b, Math.Clamp(t, 0, 1));

    private static Vector3 Of(Vector3 colour) => Palette.Linear(colour);

    /// <summary>A colour in stronger light; small pictures need a little more of it than the land.</summary>
    private static Vector3 Vivid(Vector3 colour, float light)
    {
        var c = Of(colour);
        var gray = Vector3.Dot(c, new Vector3(0.3f, 0.6f, 0.1f));
        // Pushes the colour 14 percent away from its grey; a channel that falls below zero is cut
        // to 0 before light scales the result.
        return Vector3.Max(Vector3.Zero, new Vector3(gray) + (c - new Vector3(gray)) * 1.14f) * light;
    }

    /// <summary>
    /// Gamma 2.2, cut down to a whole byte: 0.5 becomes 186.
    /// </summary>
    private static byte Byte(float v) => (byte)(Math.Clamp(MathF.Pow(v, 1 / 2.2f), 0, 1) * 255);
}
