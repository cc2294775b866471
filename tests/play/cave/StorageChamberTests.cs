/*
 * Plays the chambers that keep decorations and festival buildings, from carrying a thing in to
 * placing it in the park again. CarryIn, TakeOut and PutDown do the steps by tapping, and
 * EnterNook or EnterChamber opens the right room. TakeOut only starts the placing, so a test must
 * then confirm it, cancel it or send the thing back. Stored things keep their id, uses and stage,
 * which the tests read from the chamber modules and compare with the server. The last tests start
 * from saved parks in which the cave or some of its chambers are missing.
 */
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Faith;
using static Tuppets.Tests.Play.CaveVisits;

namespace Tuppets.Tests.Play;

/// <summary>The cave keeps decorations and the buildings of festivals.</summary>
public sealed class StorageChamberTests
{
    private const string Pile = "deco_log_pile", Ground = "building_festival_ground", Wood = "product_wood", Crystals = "product_currency_premium";

    [Fact]
    public void A_decoration_goes_into_the_cave_gives_its_present_there_and_comes_out_again()
    {
        using var game = PlayedGame.Start(park => park.Level(3).NoQuests().Put(Pile));
        // Noted before the move: the id must be the same when the pile comes back, and the wood
        // shows whether a present was given.
        var (id, wood) = (game.Thing(Pile).GetModule<DecorationDataProvider>()!.Id, game.Stock(Wood));
        CarryIn(game, Pile);
        Assert.Empty(game.Things(Pile));
        Assert.True(game.Chamber<DecoStorageChamberModule>().NewContent);
        game.AssertBothSidesAgree();

        // Five hours are enough for the pile's present to become ready while it lies in the cave.
        game.ComeBack(TimeSpan.FromHours(5));
        game.Tap(Cave);
        game.UntilShown<ContainerWindow>();
        Assert.Single(game.Controls("ActionRequired"));
        EnterNook(game);
        game.Get<Core.IMessageBus>().Publish(new View.EffectMessage(this, new View.PathGoalSetEffect(default, "OnClickMarker")));
        // The second tap must not collect again; the use count of 1 further below would reveal it.
        game.DoubleTap("=1x Collect");
        Assert.True(game.Stock(Wood) > wood);
        Assert.NotEmpty(game.Controls("effects/DroppedResourceEffect"));
        // News, not an answer to the tap.
        var news = new Ui.StandardNotificationData { Title = "news", Priority = Ui.PopupPriority.PRIORITY_TASKS };
        game.Get<Core.IMessageBus>().Publish(new Ui.ShowPopupMessage(this, typeof(Ui.DeleteAccountNotification), [], news));
        // Ends with whichever comes first. If the popup came before the present had flown off, the
        // next line would fail, so news has to wait until the effect is over.
        game.Until("it has flown", () => game.HasPopup || game.Controls("effects/DroppedResourceEffect").Length == 0);
        Assert.False(game.HasPopup);
        Assert.Same(news, game.UntilPopup());
        game.ClosePopups();

        // Giving up leaves it in the cave, and so does the button that leads there.
        TakeOut(game);
        game.Tap("PlacementButtons/cancel");
        EnterNook(game);
        TakeOut(game);
        game.Tap("PlacementButtons/cave");
        game.Answer("Yes");
        Assert.Equal((0, 1), (game.Things(Pile).Length, game.Chamber<DecoStorageChamberModule>().Chamber.Decorations.Count));

        EnterNook(game);
        TakeOut(game);
        PutDown(game);
        var placed = game.Thing(Pile).GetModule<DecorationDataProvider>()!;
        // It is the same pile with its one use from the cave, and the chamber is empty. A new id
        // would mean that a fresh pile was made instead.
        Assert.Equal((id, 1, 0), (placed.Id, placed.Data.times_used, game.Chamber<DecoStorageChamberModule>().Chamber.Decorations.Count));
        game.AssertBothSidesAgree();
        game.Skip(TimeSpan.FromHours(5));
        wood = game.Stock(Wood);
        game.Tap(Pile);
        Assert.True(game.Stock(Wood) > wood);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_full_chamber_takes_more_of_a_kind_but_a_new_kind_needs_a_bought_slot()
    {
        // Three kinds fill the chamber. Another pile still fits, because it joins its own kind and
        // shows as x2, but the drum is a fourth kind and is refused.
        using var game = PlayedGame.Start(park => park.Level(3).NoQuests().Crystals(40).Stored(Pile).Stored("deco_torch").Stored("deco_totem").Put(Pile).Put("deco_drum"));
        CarryIn(game, Pile);
        CarryIn(game, "deco_drum");
        Assert.Equal(Loca.Get("popup_deco_slots_full_title"), game.UntilPopup()!.Title);
        game.ClosePopups();

        EnterNook(game);
        Assert.Single(game.Controls("=x2"));
        // Slots cost 5, 12 and 19 crystals: 40 falls to 35, 23 and 4. The fourth try finds too
        // little and changes nothing, so there are 3 bought slots and 6 in all.
        foreach (var left in new[] { 35, 23, 4, 4 })
        {
            game.Tap("Locked/open");
            game.UntilPopup();
            game.Tap("PopupButton");
            game.Wait(1);
            game.ClosePopups();
            Assert.Equal(left, game.Stock(Crystals));
        }
        game.Back();
        CarryIn(game, "deco_drum");
        Assert.Equal((0, 6), (game.Things("deco_drum").Length, game.Chamber<DecoStorageChamberModule>().Chamber.MaxSlots));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_full_basket_leaves_the_present_and_only_a_yes_throws_something_away()
    {
        using var game = PlayedGame.Start(park => park.Level(3).NoQuests().FreeSpace(0).Stored("deco_torch").Stored(Pile, -1).Stored(Pile));
        EnterNook(game);
        game.Tap("=1x Collect");
        Assert.Equal(Loca.Get("warehouse_full_popup_title"), game.UntilPopup()!.Title);
        game.ClosePopups();
        // The refused present must still be there to collect, or a full basket would cost the
        // player a gift.
        Assert.True(game.Chamber<DecoStorageChamberModule>().Collectable(Pile));

        // Starts with two kinds. No leaves both, and Yes removes the first and leaves one.
        foreach (var (answer, kinds) in new[] { ("No", 2), ("Yes", 1) })
        {
            game.Tap("Content#1");
            game.Tap("ChamberDecoNotification/remove");
            game.Tap("=" + answer);
            game.Wait(0.5f);
            Assert.Equal(kinds, game.Controls("DecoStorageChamberWindow/Content").Length);
        }
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Of_two_festival_buildings_the_one_that_is_tapped_gives_its_present_and_comes_back_with_its_stages()
    {
        // Both buildings are of one kind and differ only in their stage, 1 and 3, so the stage
        // tells them apart. The limit is set to 2 in the saved park to give both a place.
        using var game = PlayedGame.Start(park => park.Level(10).NoQuests().Energy(0).Stored(Ground, -1, stage: 1).Stored(Ground, -1, stage: 3)
            .With(player => player.Documents.All("containers")[0].SelectToken("chambers[*].building_slots_max")!.Replace(2)));
        game.EnterChamber<EventStorageChamberWindow>("Festival cellar");
        game.Tap("BtnCollect#2");
        // Only the second, whose button was tapped, counts a use. A search by kind alone would hit
        // the first.
        Assert.Equal([0, 1], game.Chamber<EventStorageChamberModule>().Chamber.Buildings.Select(stored => stored.EventBuildingSlot.times_used));
        game.Wait(0.5f);

        game.Tap("Content#2");
        game.Tap("to park");
        PutDown(game);
        var building = game.Thing(Ground);
        Assert.True(building.GetModule<UpgradeModule>()!.HasVisualState($"upgrade_{Ground}_3"));
        game.AssertBothSidesAgree();

        CarryIn(game, Ground);
        // After the trip to the park and back, each must still have its own stage; throwing away
        // the second then leaves the one with stage 1.
        Assert.Equal([1, 3], game.Chamber<EventStorageChamberModule>().Chamber.Buildings.Select(stored => stored.UpgradeStage));
        game.AssertBothSidesAgree();

        game.EnterChamber<EventStorageChamberWindow>("Festival cellar");
        game.Tap("Content#2");
        game.Tap("ChamberDecoNotification/remove");
        game.Tap("=Yes");
        Assert.Equal(1, game.Chamber<EventStorageChamberModule>().Chamber.Buildings.Single().UpgradeStage);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_festival_building_in_the_cave_is_the_only_one_and_looks_as_it_is_while_it_is_placed()
    {
        const string Plan = "construction_festival_ground";
        using var game = PlayedGame.Start(park => park.Level(10).NoQuests().Unlock(Plan).Stored(Ground, 3600, stage: 2));
        game.OpenBuildWindow();
        // The building in the cave counts against the limit, so no second one can be built while
        // the first is stored.
        Assert.Equal("You have 1 of 1", game.Card(Plan).SlotLockedText.Text);
        game.Back();
        game.EnterChamber<EventStorageChamberWindow>("Festival cellar");
        game.Tap("Content");
        game.Tap("to park");
        game.Wait(1);
        // Checked before the place is confirmed: the building that is being moved must already
        // show its second stage.
        Assert.True(game.Thing(Ground).GetModule<UpgradeModule>()!.HasVisualState($"upgrade_{Ground}_2"));
    }

    [Fact]
    public void A_park_without_a_cave_gets_one_which_opens_at_its_level()
    {
        // Takes the cave out of the saved park before the start. The game has to create it at its
        // fixed place with 4 chambers, and closed, as the level is too low.
        using var game = PlayedGame.Start(park => park.NoQuests().With(player => player.Documents.Remove("containers", (string)player.Documents.All("containers")[0]["_id"]!)));
        var cave = game.Thing(Cave).GetModule<ContainerModule>()!.Data;
        Assert.Equal((70, 87, 4), (cave.cell_x, cave.cell_y, cave.Chambers.Count));
        game.Tap(Cave);
        Assert.Equal("The tribe is not ready for this yet. Come back at level 3.", game.UntilPopup()!.Content);
        game.AssertBothSidesAgree();
        // A second start must find the saved cave and not add another.
        game.ComeBack(TimeSpan.Zero);
        Assert.Single(game.Things(Cave));
    }

    [Fact]
    public void An_older_cave_gets_the_chambers_that_it_lacks_and_calls_the_player_to_the_walls()
    {
        // Keeps only the first chamber of the saved cave, as the start has to fill in the others.
        // Json.NET copies a token that already has a parent, so it can be put into the new array
        // directly.
        using var game = PlayedGame.Start(park => park.Level(3).NoQuests().With(player =>
            player.Documents.All("containers")[0]["chambers"] = new JArray(player.Documents.All("containers")[0]["chambers"]![0]!)));
        Assert.True(game.Chamber<PaintingsChamberModule>().ActionRequired);
        game.AssertBothSidesAgree();

        game.EnterChamber<PaintingsChamberWindow>("Painted walls");
        Assert.Single(game.Controls("=The tribe is not ready for this yet. Come back at level 8."));
        game.Tap("back");
        game.UntilShown<ContainerWindow>();
        // The visit alone ends the call, even though the room is still closed until level 8.
        Assert.Empty(game.Controls("ActionRequired"));
    }

    private static void EnterNook(PlayedGame game) => game.EnterChamber<DecoStorageChamberWindow>("Treasure nook");

    /// <summary>
    /// Needs the thing to stand in the park, with no window in the way. The yes only confirms the
    /// wish: a full chamber can still refuse, so callers check the outcome.
    /// </summary>
    private static void CarryIn(PlayedGame game, string thing)
    {
        game.Tap(thing);
        game.Tap("BtnMoveCave");
        game.Answer("Yes");
    }

    /// <summary>
    /// Takes the first entry and ends with the thing in hand, not yet placed. Until the place is
    /// confirmed it still belongs to the cave.
    /// </summary>
    private static void TakeOut(PlayedGame game)
    {
        game.Tap("Content#1");
        game.Tap("to park");
        game.Wait(1);
    }

    /// <summary>
    /// Confirms the place that the game itself proposes, so the park needs free ground there. The
    /// waits let the placing begin and end before the next check.
    /// </summary>
    private static void PutDown(PlayedGame game)
    {
        game.Wait(1);
        game.Tap("confirm");
        game.Wait(0.5f);
    }
}
