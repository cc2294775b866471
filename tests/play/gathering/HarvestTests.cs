/*
 * Plays the rules of harvesting one by one: tapping by hand, sending villagers, striking with
 * lightning, a full basket, paying to finish early, and the panels that show all this. Each test
 * starts a PlayedGame whose park is prepared for a single case, acts by taps, and then compares
 * stocks, quarries and texts. The moves Send, Gather, Collect and Supplier come from Harvesting.
 * Many tests end with AssertBothSidesAgree, which needs the actions before it to be complete.
 * Message listeners are opened just before the tap they are meant for, so that earlier messages do
 * not count.
 */
using System.Numerics;
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

public sealed class HarvestTests
{
    private const string Crystals = "product_currency_premium";

    [Fact]
    public void Taps_count_only_in_a_row_and_the_last_quarry_brings_the_loot()
    {
        // The bush is put in anew with two quarries and a reward of two flints, so that the second
        // series of taps is the last one.
        using var game = PlayedGame.Start(park => park.NoQuests().Crystals(0).Remove("berrybush").Put("berrybush", change: bush =>
        {
            bush["quarries_left"] = 2;
            bush["next_rewards"] = JArray.Parse("""[{"type":"Product","params":{"product_id":"product_flint","amount":"2"}}]""");
        }));
        var berries = game.Stock("product_berries");
        game.Tap("berrybush");
        game.Tap("berrybush");
        Assert.Equal("2", game.UntilShown<PlayerHelpIngameInfo>().Bar.InfoText);
        // After 5.2 seconds the help panel is gone and the two taps are forgotten. The next tap is
        // the first of a new series and brings no berries.
        game.Wait(5.2f);
        Assert.Null(game.World.Scenes.Find<PlayerHelpIngameInfo>());
        game.Tap("berrybush");
        Assert.Equal(berries, game.Stock("product_berries"));

        // This pause drops the single tap above; otherwise Gather would start with one tap already
        // counted.
        game.Wait(5.2f);
        game.Gather("berrybush");
        // The first quarry brings only its two berries. The flint comes with the second, when none
        // is left.
        Assert.Equal((berries + 2, 0), (game.Stock("product_berries"), game.Stock("product_flint")));
        game.AssertBothSidesAgree();
        game.Gather("berrybush");
        Assert.Equal((berries + 4, 2), (game.Stock("product_berries"), game.Stock("product_flint")));
        game.AssertBothSidesAgree();

        var texts = game.Listen<ShowScrollingMessageMessage>();
        game.Tap("berrybush");
        Assert.Equal(Loca.Get("material_supplier_empty_scrolling_message"), Assert.Single(texts).State.Text);
    }

    [Theory]
    [InlineData(1, "hazelbush", "Too tough for fingers. Send a villager!")]
    [InlineData(1, "fish_swarm", "We learn that at level 3")]
    [InlineData(30, "marble_rock", "Too tough for fingers. Send a villager!")]
    [InlineData(1, "building_campfire", "Where jobs are discussed until somebody does them.")]
    [InlineData(30, "building_watch_tower", "All this land is ours already!")]
    public void What_the_player_can_do_nothing_with_tells_what_it_wants_and_not_with_every_tap(int level, string thing, string answer)
    {
        using var game = PlayedGame.Start(park => park.Level(level).NoQuests());
        var texts = game.Listen<ShowScrollingMessageMessage>();
        game.Tap(thing);
        Assert.Equal(answer, Assert.Single(texts).State.Text);
        // For buildings the text is all there is to check; the rest concerns suppliers only.
        if (game.Thing(thing).GetModule<MaterialSupplierDataProvider>() is not { } supplier)
            return;
        // A tap right after the first must not bring the text a second time, so the list still
        // holds one.
        game.Tap(thing);
        Assert.Single(texts);
        // The text carries an icon exactly when the supplier asks for some activity other than
        // NONE.
        Assert.Equal(supplier.Template.ActivityTypes.Exists(type => type != ActivityType.NONE), texts[0].Icon != null);
    }

    [Fact]
    public void A_bush_that_is_too_tough_for_fingers_tells_when_somebody_is_on_the_way()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        game.Tap(game.Villagers[0]);
        game.Tap("hazelbush");
        Assert.True(game.Villagers[0].WalkingToAssignment);
        // Listening starts after the villager has been sent, so only the answer to the second tap
        // on the bush is counted.
        var texts = game.Listen<ShowScrollingMessageMessage>();
        game.Wait(0.5f);
        game.Tap("hazelbush");
        Assert.Equal("On the way", Assert.Single(texts).State.Text);
    }

    [Fact]
    public void A_tap_just_beside_a_trunk_sends_the_villager_to_the_tree_and_one_further_off_to_the_ground()
    {
        // All other suppliers are removed, so that none of them can catch a tap that misses this
        // tree.
        using var game = PlayedGame.Start(park => park.NoQuests().Food(40).Remove("material_suppliers").Put("firtree", 100, 112));
        var tree = game.Thing("firtree");
        game.LookAt(tree.Spatial.Cell.X, tree.Spatial.Cell.Y);
        var trunk = game.World.System<Cameras>().Main!.WorldToScreen(tree.Spatial.OccupiedCells.MiddleAt(0));
        game.Tap(game.Villagers[0]);
        // The wider miss comes first: 60 pixels off is ground, 25 pixels off is still the tree.
        // The villager is not tapped again in between, so he has to stay selected after being sent
        // to the ground.
        game.Tap(new Vector2(trunk.X + 60, trunk.Y));
        Assert.False(game.Villagers[0].WalkingToAssignment);
        game.Tap(new Vector2(trunk.X + 25, trunk.Y));
        Assert.True(tree.GetModule<IWorkingPlace>()!.IsWorkerWalking);
    }

    [Fact]
    public void A_full_basket_says_so_and_costs_nothing()
    {
        // Room for one is less than a quarry yields, so each harvest below has to be refused.
        using var game = PlayedGame.Start(park => park.NoQuests().FreeSpace(1));
        game.Tap("firtree");
        Assert.Equal(Loca.Get("warehouse_full_popup_title"), Title(game));
        // The place of the button can only be read while the popup is open; it is used for the
        // taps further down.
        var button = game.PixelOf("PopupButton");
        game.ClosePopups();

        // Now "More room" comes up where the finger still gathers.
        var canvas = game.World.System<Interface>();
        // See wants the place as a share of the screen, so the pixel is divided by the size of the
        // canvas in pixels.
        game.See(game.Thing("firtree"), button / (canvas.Size * canvas.Scale));
        // Twelve taps on one spot are more than the tree needs. The surplus ones hit the popup's
        // button and must not press it, or the popup would be gone afterwards.
        for (var taps = 0; taps < 12; taps++)
            game.Tap(button);
        Assert.Equal(Loca.Get("warehouse_full_popup_title"), Title(game));
        game.ClosePopups();

        var energy = game.Get<IEnergyProvider>().EnergyInfo.Energy;
        var texts = game.Listen<ShowScrollingMessageMessage>();
        game.Tap("spell");
        game.Tap("firtree");
        // With lightning in hand the refusal is a scrolling text instead of a popup, and the
        // energy is not spent.
        Assert.Equal((Loca.Get("error_warhouse_full"), energy), (Assert.Single(texts).State.Text, game.Get<IEnergyProvider>().EnergyInfo.Energy));
        game.Back();

        game.Send(0, "tallgrass");
        game.Tap("tallgrass");
        // Looking at a running job is no harvest, so the full basket is not mentioned yet.
        Assert.False(game.HasPopup);
        game.Skip(TimeSpan.FromMinutes(1));
        // The second try shows that a refused collection leaves the pin and the harvest where they
        // are.
        for (var tries = 0; tries < 2; tries++)
        {
            game.Collect("tallgrass");
            Assert.Equal(Loca.Get("warehouse_full_popup_title"), Title(game));
            game.ClosePopups();
        }

        Assert.Equal((5, 4), (game.Supplier("firtree").QuarriesLeft, game.Supplier("tallgrass").QuarriesLeft));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Lightning_strikes_once_spares_workers_and_offers_more_energy()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Energy(6).Crystals(50));
        var (energy, wood) = (game.Get<IEnergyProvider>().EnergyInfo, game.Stock("product_wood"));
        game.Send(0, "tallgrass");
        game.Tap("spell");
        game.Tap("tallgrass");
        // A supplier with a worker is refused by a popup, and the spell stays in hand for the taps
        // that follow.
        Assert.Equal(Loca.Get("popup_cant_use_energy_worker_assigned_title"), Title(game));
        game.Tap("PopupButton");

        var missed = game.Listen<EnergyModeInvalidTargetMessage>();
        game.Tap("Hint");
        // A tap on the hint itself is no missed strike; the one on the campfire is.
        Assert.Empty(missed);
        game.Tap("Hint/read");
        game.Tap("building_campfire");
        Assert.Single(missed);

        // Two quick taps must cost one strike: 6 - 5 = 1 energy is left. The tree reports itself
        // as empty at once, which stops the second tap, while the wood arrives about a second
        // later.
        game.DoubleTap("firtree");
        Assert.Equal(SupplierHasJobType.NoMaterialLeft, game.Supplier("firtree").HasJob([]));
        game.Wait(1.2f);
        // The cast drops the fraction of energy that has grown back in the meantime.
        Assert.Equal((wood + 10, 1), (game.Stock("product_wood"), (int)energy.Energy));

        game.Tap("rockpile");
        Assert.Equal(Loca.Get("not_enough_energy_popup_title"), Title(game));
        // With 1 energy of the 5 needed, 4 are missing, and the pattern allows any wait from 20 to
        // 39 minutes.
        Assert.Matches("This takes 5 mana. In [23][0-9]m [0-9]{2}s we have enough", game.Popup!.Content);
        game.Tap("PopupButton");
        // The refill offer takes the place of the first popup, so waiting for just any popup could
        // catch the old one; the title tells them apart.
        game.Until("the refill is offered", () => game.Popup is StandardNotificationData data && data.Title == Loca.Get("refill_energy_popup_title"));
        game.Tap("PopupButton");
        game.Until("the bar is full", () => game.World.Scenes.Find<EnergyWidget>()!.EnergyBar.FillText!.Text == "40/40", 3);

        // The game ends between the strike and the falling stones.
        var stone = game.Stock("product_stone");
        game.Tap("rockpile");
        // No wait comes before this: the strike has to count although its stones never fell on the
        // screen.
        game.ComeBack();
        Assert.Equal((stone + 10, 0), (game.Stock("product_stone"), game.Supplier("rockpile").QuarriesLeft));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Energy_that_has_come_back_by_itself_is_not_paid_for()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Energy(35).Crystals(99));
        game.Tap("EnergyWidget/refill");
        // The question about the refill is open while two hours pass and the energy fills up. The
        // "Yes" then comes too late and must cost none of the 99 crystals.
        game.Skip(TimeSpan.FromHours(2));
        game.Answer("Yes");
        Assert.Equal(99, game.Stock(Crystals));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_reload_in_the_middle_of_a_strike_puts_the_lightning_away_and_the_bush_grows_back()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        // The id is kept rather than the supplier, because the reload builds new entities and the
        // old object would no longer change.
        var (id, berries) = (game.Supplier("berrybush").Id, game.Stock("product_berries"));
        game.Tap("spell");
        game.Tap("berrybush");
        // Saving before the restart makes the strike part of what is loaded again.
        game.Save();
        // The popup has to be announced before the message that causes it.
        game.Expect(Loca.Get("popup_app_restart_requested_title"));
        game.Get<IMessageBus>().Publish(new TerminateGameMessage(this, TerminateError.ForceRestart));
        game.UntilPopup();
        game.Tap("PopupButton");
        game.Enter();
        Assert.Equal((true, false), (game.Get<IInputManager>().IsDefaultInputMode(), game.World.Scenes.Find<EnergyWidget>()!.Spells[0].Active));
        Assert.Equal((berries + 8, "empty"), (game.Stock("product_berries"), game.Thing(id).Renderer.State));

        game.Skip(TimeSpan.FromHours(1));
        // After an hour the bush has its four quarries and its normal look back.
        Assert.Equal((4, null), (game.Supplier(id).QuarriesLeft, game.Thing(id).Renderer.State));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void What_does_not_grow_back_goes_although_the_answer_comes_before_the_lightning_is_over()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var (bush, count) = (game.Supplier("berrybush"), game.Things("berrybush").Length);
        // Set before the strike, so that the emptied bush is to be removed instead of growing
        // back.
        bush.Template.Respawn = false;
        game.Tap("spell");
        game.Tap(bush);
        game.Save();
        // The answer has arrived, yet the bush must still stand with its old count, because the
        // lightning is still playing on it. It goes once the 1.2 seconds are over.
        Assert.Equal((4, count), (bush.QuarriesLeft, game.Things("berrybush").Length));
        game.Wait(1.2f);
        Assert.Equal(count - 1, game.Things("berrybush").Length);
    }

    [Fact]
    public void Nothing_is_bought_without_crystals_or_after_the_work_has_ended()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Unlock("feature_working_options").Crystals(0));
        // The third working option runs for more than 3000 seconds, so the job is surely
        // unfinished when the purchase is refused.
        game.Send(0, "firtree", 3);
        Ask();
        game.Tap("PopupButton");
        game.Wait(1);
        // Without crystals the button does not end the matter: a popup is still there a second
        // later, and the panel and the job stay as they were.
        Assert.True(game.HasPopup);
        game.ClosePopups();
        Assert.True(IngameInfoManager.Instance!.IsIngameInfoVisible(typeof(AccelerateIngameInfo), game.Thing("firtree")));
        Assert.True(game.Supplier("firtree").CompletionTime!.GetRemainingSeconds() > 3000);

        game.ComeBack(TimeSpan.Zero, park => park.Crystals(20));
        Ask();
        // The work ends while the question is open. Agreeing after that must leave the 20 crystals
        // alone, and the harvest is collected as usual.
        game.Skip(TimeSpan.FromHours(1));
        game.Tap("PopupButton");
        game.Wait(1);
        Assert.Equal(20, game.Stock(Crystals));
        game.Collect("firtree");
        game.AssertBothSidesAgree();

        // Opens the panel of the tree and asks to finish the work now, but leaves the answer to
        // the caller.
        void Ask()
        {
            game.Tap("firtree");
            game.Tap("FinishButton");
            game.UntilPopup();
        }
    }

    [Fact]
    public void A_panel_closes_with_a_tap_elsewhere_and_the_way_back_unless_the_player_keeps_them()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        game.Send(0, "firtree");
        game.Send(1, "rockpile");
        var (tree, rock) = (game.Thing("firtree"), game.Thing("rockpile"));

        game.Tap(tree);
        // A second tap on the same tree must not open a second panel.
        game.Tap(tree);
        Assert.Equal([tree], Shown());
        game.Tap(rock);
        Assert.Equal([rock], Shown());
        game.Back();
        // The way back is used up by closing the panel and brings no popup as well.
        Assert.Equal((0, false), (Shown().Length, game.HasPopup));

        game.Get<ISettingsManager>().Settings.ShowIngameInfos = true;
        game.Tap(rock);
        game.Tap(tree);
        Assert.Equal([rock, tree], Shown());
        // With panels kept open, a tap on a thing that already has one moves its panel to the end
        // of the order, in front of the other.
        game.Tap(rock);
        Assert.Equal([tree, rock], Shown());

        rock.EntityManager.RemoveEntity(rock);
        // The panel goes in the step after its thing has been removed, not at the moment of
        // removal.
        game.Step();
        Assert.Equal([tree], Shown());

        // Sorted by sibling index, so the last entity is the one whose panel is drawn on top.
        GameEntity[] Shown() => [.. game.World.Scenes.FindAll<IngameInfo>().OrderBy(panel => panel.Object.SiblingIndex).Select(panel => panel.Entity)];
    }

    /// <summary>
    /// Waits for the popup first. IsType accepts this exact class only, so a popup with data of a
    /// derived class fails the test.
    /// </summary>
    private static string? Title(PlayedGame game) => Assert.IsType<StandardNotificationData>(game.UntilPopup()).Title;
}
