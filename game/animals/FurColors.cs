/*
 * Copies the figure's material once on waking and writes the given colours into the copy, leaving
 * those that are null as they were; without a skin or material it does nothing.
 */
using Engine;

namespace Tuppets.Animals;

/// <summary>Gives the figure of a rare kind colours of its own.</summary>
public class FurColors : Component
{
    public Color? Fur;
    public Color? Second;
    public Color? Third;

    protected override void Awake()
    {
        if (GetBelow<FigureSkin>() is not { Material: { } common } skin)
            return;
        // Colouring the material itself would also recolour other figures that share it.
        skin.Material = common.Copy();
        Set(skin.Material, "ColorA", Fur);
        Set(skin.Material, "ColorC", Second);
        Set(skin.Material, "ColorE", Third);
    }

    private static void Set(Material material, string name, Color? color)
    {
        if (color is { } given)
            material.SetColor(name, given);
    }
}
