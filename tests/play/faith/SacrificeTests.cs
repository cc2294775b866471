/*
 * Plays the altar, where goods fill a bowl, a wish spends what is in it, and the reward is
 * collected once its time is up. The tests open the altar, drag goods from the basket onto the
 * slot, choose a wish from the list and skip time, then compare stock, bowl and slot with the
 * server. They also cover refusals, cancelling, hurrying for crystals and the way window and
 * basket open and close together. The extension methods in Wishing hold the shared steps;
 * OpenAltar must come before a drag or a choice, and Wish needs the list of wishes to be open.
 */
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Faith;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

public sealed class SacrificeTests
{
    private const string Altar = Wishing.Altar, Plank = "product_plank", Shard = ProductManager.PRODUCT_PREMIUM_SHARD, Crystals = ProductManager.PRODUCT_CURRENCY_PREMIUM;

    [Fact]
    public void Gifts_fill_the_bowl_and_a_double_wish_comes_true_over_a_restart()
    {
        using var game = PlayedGame.Start(park => park.Level(9).NoQuests().Building(Altar, stage: 1).Goods(Plank, 40).Goods(Shard, 0).With(_ => park.Last["sacrifice_current"] = 290));
        game.OpenAltar();
        game.Drag(game.Tile(Plank).Face, "DropSlot");
        game.UntilPopup();
        // One tap raises the amount from one plank to two. Each is worth 10, so the bowl goes from
        // 290 to 310 and the stock from 40 to 38.
        game.Tap("BtnIncrease");
        game.Answer("OK");
        Assert.Equal((38, "310/700"), (game.Stock(Plank), game.UntilShown<SacrificeFillbar>().TxtAmount.Text));
        game.AssertBothSidesAgree();

        game.Tap("SelectionButton");
        var card = game.Wish("sacrifice_shards");
        Assert.False(WarehouseWidget.Instance!.IsOpen);
        // Doubling the wish raises its cost to 300, its time to three hours and its reward to
        // four. The button is then hidden, as two is the most this altar allows.
        game.Tap(card.ButtonIncrease);
        Assert.Equal(("300", "03:00:00", false), (card.TxtSacrificeValue.Text, card.TimeLabel.Text, card.ButtonIncrease.ActiveSelf));
        Assert.StartsWith("4x ", card.TitleLabel.Text);
        // A second tap must not pay again: 310 less 300 leaves 10.
        game.DoubleTap(card.ButtonStart);
        game.Wait(1);
        Assert.Equal((10, 2, false), (game.AltarRecord().sacrifice_current, Slot(game).Quantity, IsWindowOpen(game)));
        game.UntilShown<SacrificeIngameInfo>();
        game.AssertBothSidesAgree();

        game.ComeBack(TimeSpan.FromHours(1));
        game.UntilShown<SacrificeIngameInfo>();
        // One hour away and 2.1 hours here pass the three hours of the double wish.
        game.Skip(TimeSpan.FromHours(2.1));
        game.TapPinOver(Altar, SacrificeEntityModule.FinishPinType);
        Assert.Equal("x4", game.UntilShown<CollectSacrificeNotification>().SpawnedRewards.Single().AmountLabel!.Text);
        game.Answer("OK");
        // Four shards are paid, but the wish itself must still say 2. If doubling changed the
        // shared definition, the next wish would start from the wrong amount.
        Assert.Equal((4, false, "2"), (game.Stock(Shard), Slot(game).Started, game.Get<ISacrificeManager>().GetSacrifice("sacrifice_shards")!.Reward.Param("amount")));
        Assert.Null(game.World.Scenes.Find<SacrificeIngameInfo>());
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void An_altar_that_has_just_been_built_takes_gifts_and_wishes()
    {
        const string Plan = "construction_altar";
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Food(50).Goods("product_rope", 11).Unlock(Plan).SuppliedSite(Plan));
        var site = game.Site(Plan);
        game.SendBuilder(0, site);
        game.FinishSite(site);
        game.OpenAltar();
        game.Drag(game.Tile("product_rope").Face, "DropSlot");
        game.UntilPopup();
        // Holding the button raises the amount to all eleven ropes. At 11 each they make 121, and
        // the wish costs 110, which leaves the 11 checked below.
        game.Hold("BtnIncrease", 3);
        game.Answer("OK");
        game.Tap("SelectionButton");
        game.Tap(game.Wish("sacrifice_spark").ButtonStart);
        Assert.Equal((11, true), (game.AltarRecord().sacrifice_current, Slot(game).Started));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_wish_for_mana_waits_in_the_basket_while_the_bar_is_full()
    {
        const string Juice = "product_potion_spark";
        // The bowl holds exactly the 110 that this wish costs, and the energy bar is full from the
        // start.
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Energy(40).Put(Altar, change: altar => altar["sacrifice_current"] = 110));
        game.OpenAltar();
        game.Tap("SelectionButton");
        game.Tap(game.Wish("sacrifice_spark").ButtonStart);
        game.Skip(TimeSpan.FromMinutes(31));
        game.TapPinOver(Altar, SacrificeEntityModule.FinishPinType);
        game.Answer("OK");
        // As the bar has no room, the reward comes as a potion in the basket.
        Assert.Equal(1, game.Stock(Juice));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_wish_for_paint_brings_a_box_to_the_cave()
    {
        using var game = PlayedGame.Start(park => park.Level(12).NoQuests().Building(Altar, stage: 1).Last["sacrifice_current"] = 400);
        game.OpenAltar();
        game.Tap("SelectionButton");
        // The paint wish is on a later page of the list, and the wait lets the page finish turning
        // before the card is tapped.
        game.Tap("SacrificeSelectionView/Pager/next");
        game.Wait(0.6f);
        game.Tap(game.Wish("sacrifice_paint_hunt").ButtonStart);
        game.Skip(TimeSpan.FromHours(3.1));
        game.ClosePopups();
        game.TapPinOver(Altar, SacrificeEntityModule.FinishPinType);
        game.Answer("OK");
        game.AssertBothSidesAgree();
        // The box does not go into the basket, so it is checked by the server's count and by the
        // request that was logged.
        Assert.Equal(1, game.Ask(player => player.Counted("product_painting_box_hunt_collected")));
        Assert.Contains(game.Lines, line => line.Contains("createPaintingBox", StringComparison.Ordinal));
    }

    [Fact]
    public void The_bowl_says_what_it_does_not_take()
    {
        // This altar's bowl holds 300, so 298 leaves room for 2. A plank worth 10 is too much,
        // while wood worth 1 still fits twice.
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Goods(Plank, 5).Goods("product_mush", 1)
            .Goods("product_wood", 9).Put(Altar, change: altar => altar["sacrifice_current"] = 298));
        game.OpenAltar();
        Assert.Equal(Loca.Get("sacrifice_product_amount_select_unworthy"), Refusal("product_mush", "DropSlot"));
        Assert.Equal(Loca.Get("sacrifice_product_amount_select_full"), Refusal(Plank, "DropSlot"));
        game.Drag(game.Tile("product_wood").Face, "DropSlot");
        game.UntilPopup();
        // Holding on does not go past the room that is left: two of nine pieces are taken, leaving
        // 7, and the bowl stands at 300.
        game.Hold("BtnIncrease", 2);
        game.Answer("OK");
        Assert.Equal((7, 300), (game.Stock("product_wood"), game.AltarRecord().sacrifice_current));

        game.Tap("SelectionButton");
        Assert.Equal((false, "From level 9"), (game.Wish("sacrifice_seeds").Selection!.Unlocked, game.Wish("sacrifice_seeds").LockedInfo.Text));
        game.Tap(game.Wish("sacrifice_spark").ButtonStart);
        game.Wait(1);
        // Starting a wish closes the window, so it is opened again. While the wish runs, the slot
        // is replaced by a locked one with its own message.
        game.OpenAltar();
        Assert.Equal(Loca.Get("sacrifice_product_amount_locked"), Refusal(Plank, "LockedDropSlot"));
        game.AssertBothSidesAgree();

        // Returns the text of the popup that a drag brings and closes it, so that the next drag is
        // not blocked.
        string? Refusal(string product, string target)
        {
            game.Drag(game.Tile(product).Face, target);
            var text = game.UntilPopup()!.Content;
            game.Answer("OK");
            return text;
        }
    }

    [Fact]
    public void Window_and_basket_come_and_go_together()
    {
        // Runs one step and gives it a second to settle before reading both states, since window
        // and basket take time to open and close.
        using var game = PlayedGame.Start(park => park.Level(12).NoQuests().Building(Altar));
        (bool Window, bool Basket) After(Action action)
        {
            action();
            game.Wait(1);
            return (IsWindowOpen(game), WarehouseWidget.Instance!.IsOpen);
        }

        Assert.Equal((true, true), After(game.OpenAltar));
        Assert.Equal((true, false), After(() => game.Tap("SelectionButton")));
        Assert.Equal((true, true), After(() => game.Tap("BackButton")));
        Assert.Equal((true, false), After(() => game.Tap("UpgradeButton/improve")));
        game.UntilShown<UpgradeView>();
        Assert.Equal((true, true), After(() => game.Tap("UpgradeButton/work")));
        // Each of three ways to close, the last through the basket itself, must close both. The
        // altar is then opened again, because the next way needs an open window.
        foreach (var close in new Action[] { game.Back, () => game.Tap("SacrificeWindow/close"), WarehouseWidget.Instance!.CloseWarehouse })
        {
            Assert.Equal((false, false), After(close));
            Assert.Equal((true, true), After(game.OpenAltar));
        }
    }

    [Fact]
    public void A_wish_is_given_up_and_another_is_hurried_and_collected_in_the_window()
    {
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Crystals(10).Goods(Shard, 0).Put(Altar, change: altar => altar["sacrifice_current"] = 300));
        game.OpenAltar();
        game.Tap("SelectionButton");
        game.Tap(game.Wish("sacrifice_spark").ButtonStart);
        game.Wait(1);
        game.OpenAltar();
        game.Tap("SelectionButton");
        var card = game.Wish("sacrifice_shards");
        // Only one wish can run at a time, so the other card is covered until the first is given
        // up.
        Assert.True(card.DisabledOverlay.ActiveSelf);
        game.Tap(game.Wish("sacrifice_spark").ButtonCancel);
        game.Answer("OK");
        // Giving up does not refund the bowl: 300 less the 110 of the first wish stays 190, which
        // is still enough for the next.
        Assert.Equal((190, false, false), (game.AltarRecord().sacrifice_current, Slot(game).Started, card.DisabledOverlay.ActiveSelf));

        game.Tap(card.ButtonStart);
        // The single wish takes 90 minutes. With half of that gone, hurrying costs 5 of the 10
        // crystals.
        game.Skip(TimeSpan.FromMinutes(45));
        game.Tap("SacrificeIngameInfo/FinishButton");
        game.UntilPopup();
        game.Tap("PopupButton");
        game.Wait(1);
        Assert.Equal(5, game.Stock(Crystals));
        game.AssertBothSidesAgree();

        // Its pin lies over it.
        game.Thing(Altar).GetModule<SacrificeEntityModule>()!.EntityClicked(true);
        game.Tap("SelectionButton");
        game.Tap(game.Wish("sacrifice_shards").ButtonCollect);
        game.Answer("OK");
        Assert.Equal((2, false, null), (game.Stock(Shard), IsWindowOpen(game), game.PinOver(Altar, SacrificeEntityModule.FinishPinType)));
        game.AssertBothSidesAgree();
    }

    /// <summary>
    /// The doubled wish costs 10 crystals. With 10 it starts and leaves none; with 9 nothing is
    /// taken, no wish starts and another popup stays open.
    /// </summary>
    [Theory]
    [InlineData(10, 0, true)]
    [InlineData(9, 9, false)]
    public void A_wish_that_costs_crystals_takes_them_on_both_sides(int crystals, int left, bool starts)
    {
        using var game = PlayedGame.Start(park =>
        {
            park.Level(7).NoQuests().Crystals(crystals).Building(Altar, stage: 1).Last["sacrifice_current"] = 220;
            // The price is written into the table before the game starts, so that game and server
            // both charge it. The 220 in the bowl covers two wishes at 110.
            park.Player.Call.Tables.Row("products.product_sacrifice", "sacrifice_spark")["sacrifice_currency_premium"] = 5;
        });
        game.OpenAltar();
        game.Tap("SelectionButton");
        var card = game.Wish("sacrifice_spark");
        game.Tap(card.ButtonIncrease);
        Assert.Equal("10", card.PriceDisplay.PriceLabel!.Text);
        game.Tap(card.ButtonStart);
        game.UntilPopup();
        game.Tap("PopupButton");
        game.Wait(1);
        Assert.Equal((left, starts, !starts), (game.Stock(Crystals), Slot(game).Started, game.HasPopup));
        game.ClosePopups();
        game.AssertBothSidesAgree();
    }

    /// <summary>
    /// At the full 5400 seconds the price is 18, one second later it is 9. The lower prices fit one
    /// crystal for ten minutes: 1000 seconds cost 2.
    /// </summary>
    [Theory]
    [InlineData(5400, 18)]
    [InlineData(5399, 9)]
    [InlineData(1000, 2)]
    public void Hurrying_costs_double_in_the_first_second(int secondsLeft, uint price)
    {
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Put(Altar));
        // Half a second more, as the time that is left is cut to whole seconds.
        var end = EpochTime.NOW();
        // NOW need not match the game's own clock, so the difference is added first and then the
        // wanted seconds.
        end.Add(game.Now - end.DateTime + TimeSpan.FromSeconds(secondsLeft + 0.5));
        // This slot is handed straight to the manager and never put into the altar, so no wish has
        // to be started to reach an exact remaining time.
        var slot = new VOSacrificeSlot { Started = true, SacrificeId = "sacrifice_shards", Quantity = 1, CompletionTime = end };
        game.Get<ISacrificeManager>().AccerlerateSacrifice(slot, game.Thing(Altar));
        Assert.Equal(price, ((StandardNotificationData)game.UntilPopup()!).Prices!.Single().Amount);
    }

    private static VOSacrificeSlot Slot(PlayedGame game) => game.AltarRecord().sacrifice_slots![0];

    private static bool IsWindowOpen(PlayedGame game) => game.World.Scenes.Find<SacrificeWindow>() != null;
}

/// <summary>What a player does at the altar.</summary>
internal static class Wishing
{
    public const string Altar = "building_altar";

    public static VOBuilding AltarRecord(this PlayedGame game) => game.Thing(Altar).GetModule<BuildingDataProvider>()!.Data;

    public static void OpenAltar(this PlayedGame game)
    {
        game.Tap(Altar);
        game.UntilShown<SacrificeFillbar>();
        // The window is found before it has finished opening, so a short wait keeps later taps and
        // drags from coming too early.
        game.Wait(0.6f);
    }

    /// <summary>Its card in the list of wishes.</summary>
    public static SacrificeViewModel Wish(this PlayedGame game, string id)
    {
        // The list needs a moment to fill. Single then throws if the id has no card or more than
        // one.
        game.Wait(0.3f);
        return game.UntilShown<SacrificeSelectionView>().Object.AllBelow<SacrificeViewModel>().Single(card => card.Id == id);
    }
}
