/*
 * Stores five colours and passes each change on to a material, if there is one. Colours may be set
 * before the material arrives, as assigning ColorableMaterial writes them all again. Grey goes
 * through HairColor, so the faded hair reaches the material the same way.
 */
using Engine;
using Tuppets.Core;

namespace Tuppets.Agents;

/// <summary>The colours of a villager, kept up to date in the material of its figure.</summary>
public class ColorSchemeModule : IGameEntityModule
{
    /// <summary>
    /// These names have to match those that ActorFactory.RandomizeColors writes.
    /// </summary>
    private const string Hair = "_ColorA";
    private const string Skin = "_ColorB";
    private const string Cloth = "_ColorC";
    private const string Shoe = "_ColorD";
    private const string Accessory = "_ColorE";

    private Material? _colorableMaterial;

    public virtual GameEntity Owner { get; set; } = null!;

    /// <summary>The hair of a villager who has turned grey; none before.</summary>
    public Color? OriginalHairColor { get; set; }

    public Color HairColor
    {
        get;
        // The colour is stored even while there is no material to show it.
        set => Set(Hair, field = value);
    }

    public Color SkinColor
    {
        get;
        set => Set(Skin, field = value);
    }

    public Color ClothColor
    {
        get;
        set => Set(Cloth, field = value);
    }

    public Color ShoeColor
    {
        get;
        set => Set(Shoe, field = value);
    }

    public Color AccessoryColor
    {
        get;
        set => Set(Accessory, field = value);
    }

    public Material? ColorableMaterial
    {
        get => _colorableMaterial;
        set
        {
            _colorableMaterial = value;
            Set(Hair, HairColor);
            Set(Skin, SkinColor);
            Set(Cloth, ClothColor);
            Set(Shoe, ShoeColor);
            Set(Accessory, AccessoryColor);
        }
    }

    /// <summary>Turns the hair grey, once in a life.</summary>
    public void Grey()
    {
        // A value here marks hair that has already turned, so a second call can't fade it further.
        if (OriginalHairColor != null)
            return;
        var (r, g, b) = (HairColor.R / 255f, HairColor.G / 255f, HairColor.B / 255f);
        // Weighted brightness of the colour, with parts from 0 to 1. Pure red gives √0.299, about
        // 0.547.
        var light = MathF.Sqrt(0.299f * r * r + 0.587f * g * g + 0.114f * b * b);
        HairColor = Color.Of(Fade(r), Fade(g), Fade(b));
        OriginalHairColor = HairColor;

        // Keeps a fifth of each part's distance from the brightness, then lightens by half. For
        // pure red, 1 becomes about 0.96 and 0 about 0.66.
        float Fade(float part) => (light + (part - light) * 0.2f) * 1.5f;
    }

    private void Set(string name, Color color) => _colorableMaterial?.SetColor(name, color);
}
