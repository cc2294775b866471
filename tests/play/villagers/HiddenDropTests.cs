/*
 * Drops a tool where the villager himself isn't the first thing under the pointer: behind a tree,
 * and on the arrow above his head. Both tests grab the tile by hand, move, and release at the end,
 * because the scene has to be arranged or looked up while the drag is running.
 */
using Engine;
using Tuppets.View;

namespace Tuppets.Tests.Play;

public sealed class HiddenDropTests
{
    [Fact]
    public void A_tool_reaches_the_villager_behind_a_tree()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Goods("product_biface", 1));
        var (villager, tree) = (game.Villagers[0], game.Thing("firtree"));
        game.LookAt(villager.Owner.Spatial.Cell.X, villager.Owner.Spatial.Cell.Y);
        game.OpenBasket();
        game.Grab(game.Tile("product_biface").Face);
        game.MoveTo(villager);
        // Up to 4 x 7 = 28 cells are tried for the tree. Any stops at the first one that hides the
        // villager and leaves the tree standing there for the release.
        var isHidden = Enumerable.Range(0, 4).SelectMany(down => Enumerable.Range(-3, 7).Select(aside => villager.Owner.Spatial.Cell.Translated(aside, down, 0))).Any(cell =>
        {
            tree.Spatial.MoveTo(cell);
            game.Step();
            game.Input.MoveMouse(game.PixelOf(villager));
            return game.World.System<Pointers>().Picker.Pick(game.Input.Mouse)[0].Object.GetAbove<GameEntityComponent>()?.GameEntity == tree;
        });
        Assert.True(isHidden);
        game.Release();
        Assert.Equal(0, game.Stock("product_biface"));
    }

    [Fact]
    public void A_tool_that_falls_on_the_arrow_over_a_villager_is_his()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Goods("product_biface", 1));
        var villager = game.Villagers[1];
        game.OpenBasket();
        game.Grab(game.Tile("product_biface").Face);
        game.MoveTo(villager);
        var arrow = game.World.Scenes.FindAll<EntityHighlightArrow>().Single(arrow => arrow.Entity == villager.Owner);
        // The arrow is looked up during the drag, and the centre of its area is turned into a
        // screen position for the mouse.
        game.MoveTo(game.World.System<Interface>().ToScreen(arrow.Object.Rect!.WorldArea.Center));
        game.Release();
        Assert.StartsWith("biface", villager.Carried(), StringComparison.Ordinal);
    }
}
