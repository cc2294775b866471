/*
 * Plays through the sample offers: when their buttons and popups appear, what a purchase changes,
 * and when the clock or the player's level ends them. The settings come from Shopping.WithStore,
 * which gives 120 crystals unless a test sets its own park. Shopping.Start closes the chest's
 * greeting first; tests that need the popups of the start use PlayedGame directly.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Shop;
using static Tuppets.Tests.Play.Shopping;

namespace Tuppets.Tests.Play;

public sealed class OfferTests
{
    [Fact]
    public void The_chest_greets_the_player_and_is_sold_once()
    {
        using var game = PlayedGame.Start(WithStore);
        var chest = game.UntilShown<PremiumChestNotification>();
        Assert.Equal(("+50%", "100", "150"), (chest.TxtDiscount.Text, chest.TxtPriceNeeded.Text, chest.TxtPriceRewarded.Text));
        game.ClosePopups();
        game.Tap("PremiumChestButton");
        game.DoubleTap("buy");
        Assert.Empty(game.ReadPopups());
        // The chest takes 100 and gives 150, so one sale leaves 120 − 100 + 150 = 170. Had the
        // double tap bought twice, it would be 220.
        Assert.Equal(FirstCrystals + 50, game.Crystals());
        Assert.DoesNotContain("PremiumChest", game.Offers());
        game.AssertBothSidesAgree();
        game.ComeBack();
        Assert.Empty(game.ReadPopups());
        Assert.DoesNotContain("PremiumChest", game.Offers());
    }

    [Fact]
    public void A_chest_that_still_waits_at_a_reload_comes_once()
    {
        using var game = new PlayedGame(WithStore);
        game.UntilRunning();
        // The session ends as soon as the game runs, with the chest's popup not yet closed. A
        // greeting queued by both sessions would make two popups after the reentry.
        game.EndSession();
        game.Reenter();
        Assert.Single(game.ReadPopups());
    }

    [Theory]
    [InlineData(4, "product_stone", 20)]
    [InlineData(5, "product_plank", 40)]
    public void A_bargain_holds_what_fits_the_level_and_a_poor_player_is_shown_the_bank(int level, string product, int count)
    {
        using var game = Start(WithStore with { Park = park => park.Level(level).NoQuests().Crystals(100).FreeSpace(200) });
        var before = game.Stock(product);
        // The bargain is opened and bought twice, but the crystals suffice for one.
        for (var showing = 0; showing < 2; showing++)
        {
            game.Tap("PrimeDayOfferButton");
            var offer = game.UntilShown<PrimeDayOfferNotification>();
            Assert.Equal(("40%", 4), (offer.TxtDiscount.Text, offer.RewardRoot.Children.Count));
            game.Tap("buy");
            game.Wait(1);
        }
        // The first purchase takes 60 of the 100 crystals. The 40 left are too few for the second,
        // so the product is added once and the way to the bank is offered.
        Assert.Equal((40, before + count), (game.Crystals(), game.Stock(product)));
        game.Tap("=Get crystals");
        game.UntilShown<BankWindow>();
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Offers_end_by_the_clock_also_while_the_player_looks_away()
    {
        using var game = PlayedGame.Start(WithStore);
        game.UntilShown<PremiumChestNotification>();
        // Six hours outlast the chest but not the bargain; the three days below end that too. The
        // two offers for money stay.
        game.LookAway(TimeSpan.FromHours(6));
        game.Until("the chest has closed", () => game.Popup is not PremiumChestNotificationData, 3);
        Assert.Equal(["PrimeDayOfferButton", "Starterpack", "FirstPayment"], game.Offers());
        game.ComeBack(TimeSpan.FromDays(3));
        game.ClosePopups();
        Assert.Equal(["Starterpack", "FirstPayment"], game.Offers());
        Assert.All(game.Get<Payment.PaymentManager>().GetPaymentViewData(), row => Assert.Null(row.BonusItems));
    }

    [Fact]
    public void Offers_follow_the_level_and_nobody_pays_for_one_outside_of_it()
    {
        // Without a store there are no buttons for the starter pack and the first payment, so the
        // counts below speak of chests and bargains alone.
        using var game = Start(WithStore with { HasPracticeStore = false });
        var (offers, user) = (game.Get<ISpecialOfferManager>(), game.Get<IUserManager>().User);
        VOPrimeDayOfferTemplate Bargain(int fromHour, int toHour, params (int Min, int Max)[] levels) => new()
        {
            Price = 5,
            StartTimeStamp = game.Now.AddHours(fromHour),
            EndTimeStamp = game.Now.AddHours(toHour),
            EvolevelRewards = [.. levels.Select(range => new VOPrimeDayEvoRewards { MinEvolevel = range.Min, MaxEvolevel = range.Max })],
        };
        VOPremiumChestTemplate Chest(int start, int duration, int level) => new() { StartDate = EpochTime.FromDelta(start), Duration = duration, MinEvolevel = level };
        // Changes the level on the client only, and publishes the message by which the offers
        // learn of it.
        int ButtonsAt(int level)
        {
            user.EvoLevel = level;
            game.Get<IMessageBus>().Publish(new NewEpochReachedMessage(this, null!, level));
            return game.Offers().Length;
        }

        offers.SetPremiumChestOffers([null, Chest(-3600, 3600, 0), Chest(60, 3600, 0), Chest(-60, 3600, 1)]);
        // Null entries must be tolerated. Of the bargains one is still to come, one is over, and
        // the last runs now for levels 1, 2 and 4 to 9, with a gap at 3.
        offers.SetPrimeDayOffers([null, Bargain(1, 2, (1, 9)), Bargain(-2, -1, (1, 9)), Bargain(-1, 1, (1, 1), (2, 2), (4, 9))]);
        Assert.Equal(["PrimeDayOfferButton"], game.Offers());
        Assert.Equal(1, ButtonsAt(2));
        game.Tap("PrimeDayOfferButton");
        game.UntilPopup();
        // The popup was opened at level 2 and is still there when its offer ends, so the tap on
        // "buy" below must bring a message and cost nothing.
        Assert.Equal(0, ButtonsAt(3));
        game.Tap("buy");
        Assert.Single(game.ReadPopups());
        Assert.Equal(FirstCrystals, game.Crystals());

        ((SpecialOffersManager)offers).OnShowPrimeDayOffer(Bargain(-1, 1, (4, 9)));
        // Even a direct call shows no popup, as the player is at level 3 and this bargain starts
        // at 4.
        Assert.Empty(game.ReadPopups());
        Assert.Equal(1, ButtonsAt(4));
    }

    [Fact]
    public void The_daily_gift_is_tripled_for_crystals()
    {
        using var game = PlayedGame.Start(WithStore with { HasGifts = true });
        var berries = game.Stock("product_berries");
        // Other popups may come before the question, and they are closed one by one. If the
        // question never comes, Popup is null in the end and the test fails here.
        for (game.UntilPopup(); game.Popup!.Title != "More of this?"; game.Wait(2))
            game.Back();
        Assert.Equal("You get 12 Berries. With 3 times as many it would be 36.", game.Popup.Content);
        game.Tap("=Yes");
        Assert.DoesNotContain("More of this?", game.ReadPopups());
        // The gift's own 12 berries are not part of the rise: 3 × 12 − 12 = 24.
        Assert.Equal((FirstCrystals - 2, berries + 24), (game.Crystals(), game.Stock("product_berries")));
        game.AssertBothSidesAgree();
    }
}
