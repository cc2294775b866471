namespace Engine.Tests;

public class CardTests
{
    [Fact]
    public void A_name_leads_to_a_picture_of_its_own_or_to_one_of_the_atlas()
    {
        using var ui = new UiWorld();
        ui.Write("Atlas/Cards/names.json", """{"buildings/hut":"constructions/hut","pets/hut":"constructions/hut","research/logs":"wood","pets/gone":"pets/gone"}""");
        ui.Write("Atlas/Cards/constructions/hut.png", "................\0\0\0\u0078\0\0\0\u0064");
        var atlas = ui.World.System<Interface>().Atlas;

        var hut = atlas.Find("Sprites/Icons/Buildings/hut")!;
        Assert.Equal((60, 50), (hut.Size.X, hut.Size.Y));
        Assert.Same(hut, atlas.Find("pets/hut"));
        Assert.Same(atlas.Find("wood"), atlas.Find("Sprites/Icons/research/logs"));
        Assert.Null(atlas.Find("pets/gone"));
        Assert.Null(atlas.Find("pets/never"));
    }
}
