/*
 * Checks how the atlas turns names into pictures and when it swaps one for a finer print. Each
 * test writes name lists, atlas descriptions and bare PNG heads into a UiWorld before it asks for
 * the atlas, then compares sizes and identity of the sprites found.
 */
namespace Engine.Tests;

public class CardTests
{
    [Fact]
    public void A_name_leads_to_a_picture_of_its_own_or_to_one_of_the_atlas()
    {
        using var ui = new UiWorld();
        ui.Write("Atlas/Cards/names.json", """{"buildings/hut":"constructions/hut","pets/hut":"constructions/hut","research/logs":"wood","pets/gone":"pets/gone"}""");
        // A PNG holds width and height as big-endian numbers after its first 16 bytes: here 120
        // and 100, which give a size of 60 by 50.
        ui.Write("Atlas/Cards/constructions/hut.png", "................\0\0\0\u0078\0\0\0\u0064");
        var atlas = ui.World.System<Interface>().Atlas;

        // The folder prefix and the capital letter must not matter, for the list has only
        // "buildings/hut".
        var hut = atlas.Find("Sprites/Icons/Buildings/hut")!;
        Assert.Equal((60, 50), (hut.Size.X, hut.Size.Y));
        Assert.Same(hut, atlas.Find("pets/hut"));
        Assert.Same(atlas.Find("wood"), atlas.Find("Sprites/Icons/research/logs"));
        Assert.Null(atlas.Find("pets/gone"));
        Assert.Null(atlas.Find("pets/never"));
    }

    [Fact]
    public void A_finer_print_is_taken_only_for_what_is_enlarged_and_at_half_its_size_on_a_small_screen()
    {
        using var ui = new UiWorld();
        ui.Write("Atlas/Cards/names.json", """{"hut":"hut"}""");
        ui.Write("Atlas/Cards/hut.png", "................\0\0\0\u0040\0\0\0\u0020");
        ui.Write("Atlas/Cards/close/hut.png", "................\0\0\0\u0060\0\0\0\u0030");
        // Wood measures 16 units in both atlases: 16 pixels at scale 1, 32 at scale 2.
        ui.Write("Atlas/ui1.json", """{"scale":1,"sprites":{"wood":[0,0,16,16,0,0,0,0,0,0]},"closeUps":{"wood":"Atlas/close/wood"}}""");
        ui.Write("Atlas/ui2.json", """{"scale":2,"sprites":{"wood":[0,0,32,32,0,0,0,0,0,0],"lost":[0,0,32,32,0,0,0,0,0,0]},"closeUps":{"wood":"Atlas/close/wood","lost":"Atlas/close/lost"}}""");
        ui.Write("Atlas/ui2.png", "................\0\0\0\u0040\0\0\0\u0040");
        ui.Write("Atlas/close/wood.png", "................\0\0\0\u0040\0\0\0\u0040");
        var atlas = ui.World.System<Interface>().Atlas;
        var (hut, wood) = (atlas.Find("hut")!, atlas.Find("wood")!);
        Assert.Same(hut, atlas.PrintOf(hut, 200));
        Assert.Same(wood, atlas.PrintOf(wood, 16));
        // The finer print has 64 pixels but comes at half of that, 32, while its Size stays that
        // of wood, so a layout would not shift.
        Assert.Equal((32, wood.Size), (atlas.PrintOf(wood, 24).Pixels.Width, atlas.PrintOf(wood, 24).Size));

        atlas.Fit(2);

        Assert.Same(hut, atlas.PrintOf(hut, 66));
        // 66 is barely more than the 64 pixels of the hut and changes nothing; 90 brings the print
        // of 96.
        Assert.Equal((96, hut.Size), (atlas.PrintOf(hut, 90).Pixels.Width, atlas.PrintOf(hut, 90).Size));
        Assert.Equal((64, wood.Size), (atlas.PrintOf(wood, 60).Pixels.Width, atlas.PrintOf(wood, 60).Size));
        // A finer print is named for this sprite but no such file was written, so the sprite
        // itself comes back.
        Assert.Same(atlas.Find("lost"), atlas.PrintOf(atlas.Find("lost")!, 60));
    }
}
