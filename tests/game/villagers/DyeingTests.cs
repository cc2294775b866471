/*
 * Checks that DyeingModule recolours one kind of clothing through the entity's ColorSchemeModule
 * and keeps the colour from before the first dyeing.
 */
using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Villagers.Tests;

public class DyeingTests
{
    private static readonly Color _leather = new(115, 73, 47);

    [Fact]
    public void The_first_colour_comes_back_however_often_it_was_dyed()
    {
        using var entity = new GameEntity();
        var dyeing = new DyeingModule();
        entity.AddModule(dyeing);
        // Without a ColorSchemeModule there is nothing to dye, and the call passes without a
        // trace.
        dyeing.Dye(ClothingType.Shoe, Color.White);
        Assert.False(dyeing.IsDyed(ClothingType.Shoe));

        var colors = new ColorSchemeModule { ShoeColor = _leather, ClothColor = _leather };
        entity.AddModule(colors);
        dyeing.Dye(ClothingType.Shoe, Color.White);
        dyeing.Dye(ClothingType.Shoe, Color.Black);
        Assert.Equal((Color.Black, _leather, true), (colors.ShoeColor, colors.ClothColor, dyeing.IsDyed(ClothingType.Shoe)));
        // Shoes went from leather to white to black. Undyeing returns to leather, not white, and a
        // second call changes nothing.
        dyeing.UnDye(ClothingType.Shoe);
        dyeing.UnDye(ClothingType.Shoe);
        Assert.Equal((_leather, false), (colors.ShoeColor, dyeing.IsDyed(ClothingType.Shoe)));
    }
}
