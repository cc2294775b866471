/*
 * Checks that a colour scheme passes its colours to a material and that greying the hair works
 * once.
 */
using Engine;

namespace Tuppets.Agents.Tests;

public class ColorSchemeTests
{
    [Fact]
    public void Colours_reach_the_material_and_hair_turns_grey_once()
    {
        var colors = new ColorSchemeModule { HairColor = new Color(200, 100, 50), SkinColor = new Color(1, 2, 3) };
        var material = new Material();
        // Hair and skin were set before the material and must be copied now; the shoes follow when
        // set.
        colors.ColorableMaterial = material;
        colors.ShoeColor = new Color(9, 8, 7);
        Assert.Equal([colors.HairColor, colors.SkinColor, colors.ShoeColor], new[] { "ColorA", "ColorB", "ColorD" }.Select(material.GetColor));
        colors.Grey();
        var grey = colors.HairColor;
        // Red and blue were 150 apart.
        Assert.True(grey.R - grey.B < 60 && grey.R > 150, grey.ToString());
        Assert.Equal(grey, material.GetColor("ColorA"));
        colors.Grey();
        Assert.Equal(grey, colors.HairColor);
    }
}
