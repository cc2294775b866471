/*
 * Holds the fixed colours and the selectable colour sets for figures, computed once when the class
 * is first used. Each entry is mixed from palette colours first and passed through Linear last, so
 * new entries should keep that order.
 */
using System.Numerics;
using static Engine.Palette;

namespace Tuppets.Content.Figures;

/// <summary>What figures are made of, mixed from the palette. Linear, as model files want it.</summary>
public static class Dyes
{
    /// <summary>
    /// Names that exist both here and in the palette need the full Engine.Palette prefix. A plain
    /// Bone would mean this class's own field, which is still zero while its initialiser runs.
    /// </summary>
    public static readonly Vector3
        Ink = Linear(Dark * .82f), Bone = Linear(Engine.Palette.Bone), White = Linear(Engine.Palette.White), Mouth = Linear(Mix(Ochre, Dark, .55f)),
        Stone = Linear(Engine.Palette.Stone), Slate = Linear(Mix(WaterDeep, StoneSun, .38f)), Nose = Linear(Mix(Pink, Engine.Palette.Skin, .45f)),
        Wood = Linear(Engine.Palette.Wood), Bark = Linear(Engine.Palette.Bark), Straw = Linear(Engine.Palette.Straw), Flint = Linear(StoneDeep), Copper = Linear(Mix(Flame, HideRed, .45f)),
        Leaf = Linear(GrassDeep), Gold = Linear(Mix(Glow, Flame, .35f)), Red = Linear(Ochre), Amber = Linear(Flame);

    public static readonly Vector3[]
        Skin = Each(Engine.Palette.Skin, Mix(Engine.Palette.Skin, Hide, .52f), Mix(Hide, HideRed, .30f), Mix(HideRed, Soil, .45f)),
        Hair = Each(Mix(Dark, HideRed, .08f), Mix(Engine.Palette.Bark, HideRed, .25f), Mix(Mix(Ochre, Flame, .50f), HideRed, .28f), Mix(Engine.Palette.Straw, Glow, .45f), Engine.Palette.Bone * .95f),
        Cloth = Each(Mix(Flame, Engine.Palette.Straw, .55f), Mix(Ochre, HideRed, .15f), Mix(Fir, Water, .50f), Mix(Oak, GrassDeep, .40f), Mix(Violet, HideRed, .52f), Sand),
        Shoe = Each(Engine.Palette.Bark, Engine.Palette.Wood, Mix(Dark, StoneDeep, .35f)),
        Accessory = Each(Engine.Palette.Bone, Mix(Water, Fir, .22f), Mix(Ochre, Pink, .38f), Glow);

    /// <summary>
    /// Applies Linear to each finished mix, so callers pass palette colours that are not yet
    /// converted.
    /// </summary>
    private static Vector3[] Each(params Vector3[] colours) => [.. colours.Select(Linear)];
}
