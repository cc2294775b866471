/*
 * Buys the ground Level02 through its shrine. The first test goes the whole way: a villager is
 * turned away, a spell charges the shrine, the price is paid, and ParkExtendedMessage tells that
 * the ground is open. Only then are the fog, the suppliers, the next shrine and the rabbits
 * checked, and both sides compared. The second test does the same with the watch tower and looks
 * only at when the quest's popup comes.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.View;

namespace Tuppets.Tests.Play;

/// <summary>The player buys new ground from the real server.</summary>
public sealed class LandTests
{
    [Fact]
    public void A_charged_shrine_opens_new_ground_with_all_that_stands_there()
    {
        using var game = PlayedGame.Start(prepared => prepared.Level(4).NoQuests().Goods("product_wood", 40).Energy(40).Goods("product_stone", 24));
        var extended = game.Listen<ParkExtendedMessage>();
        var park = ServiceLocator.Get<IInstanceManager>().Own;
        var territory = ServiceLocator.Get<IExtensionManager>();
        var products = ServiceLocator.Get<IProductManager>();
        // There may be several shrines, so the one wanted is found by the ground it opens.
        var shrine = park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS)
            .First(entity => entity.GetModule<ExtensionBuildingDataProvider>()?.Data.extension_id == "Level02");
        var gate = shrine.GetModule<ExtensionBuildingDataProvider>()!;
        var suppliers = park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.MATERIAL_SUPPLIER).Count();

        // Listening starts just before the villager is sent, so that Single counts only the answer
        // to this assignment.
        var texts = game.Listen<ShowScrollingMessageMessage>();
        AssignmentTests.Send(game, 0, shrine);
        Assert.Equal(Loca.Get("extension_use_mana_scrolling_message"), Assert.Single(texts).State.Text);
        game.Wait(0.5f);
        game.Tap("spell");
        game.Tap(shrine);
        Assert.True(gate.Data.charged);
        // Charging alone opens nothing, as the price in goods is still to be paid.
        Assert.False(territory.IsPositionUnlocked(114, 97));
        Assert.Equal("49/50", game.UntilShown<ExtensionIngameInfo>().TimeLabel!.Text);
        game.Back();
        game.Back();
        Assert.Null(game.World.Scenes.Find<ExtensionIngameInfo>());

        // With the last stones the price shows itself, and stays.
        game.Gather("rockpile");
        game.UntilShown<ExtensionIngameInfo>();
        game.Tap("berrybush");
        game.LookAt(shrine.Spatial.Cell.X, shrine.Spatial.Cell.Y);
        game.Tap("FinishButton");
        Assert.Null(game.World.Scenes.Find<ExtensionIngameInfo>());
        // 25 of the 40 pieces of wood are gone. The 24 stones were not enough by themselves; with
        // those gathered, 1 is left after paying.
        Assert.Equal((15, 1), (products.GetProductCount("product_wood"), products.GetProductCount("product_stone")));

        // Payment and opening are separate steps, so the checks below have to wait for the
        // message.
        game.Until("the ground is open", () => extended.Count == 1);
        Assert.True(territory.IsPositionUnlocked(114, 97));
        // The fog texture has one pixel for each cell, under the same coordinates, and black means
        // no fog there.
        Assert.Equal(Color.Black, game.World.Scenes.Find<FogTextureUpdater>()!.Texture.GetPixel(114, 97));
        Assert.True(park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.MATERIAL_SUPPLIER).Count() > suppliers);
        Assert.Contains(
            park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS), entity => entity.GetModule<ExtensionBuildingDataProvider>()?.Data.extension_id == "Level03");
        Assert.Equal(3, game.Things("rabbit").Length);
        Assert.All(game.Things("rabbit"), rabbit => Assert.Equal("Level02", territory.GetDefContainingPosition(rabbit.Spatial.Cell.X, rabbit.Spatial.Cell.Y).Id));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void New_ground_is_seen_before_the_popup_of_its_quest()
    {
        using var game = PlayedGame.Start(prepared => prepared.Level(4).Done("q_04_hill_3").Goods("product_wood", 40).Goods("product_stone", 40).Energy(40));
        var extended = game.Listen<ParkExtendedMessage>();
        // Popups from the start would otherwise be taken for the quest's popup in the loop below.
        game.ClosePopups();
        game.Tap("spell");
        game.Tap("building_watch_tower");
        game.Tap("FinishButton");
        game.Until("the ground is open", () => extended.Count == 1);
        // Looks at once and then after each of four seconds, so a popup that opens within that
        // time fails the test. After the fifth second it may come.
        for (var second = 0; second < 5; second++)
        {
            Assert.False(game.HasPopup);
            game.Wait(1);
        }
        Assert.IsType<StoryTaskCompletedNotificationData>(game.UntilPopup());
    }
}
