/*
 * Follows a decoration through its round: it charges, sparkles, hands over its present and charges
 * again for longer. Some tests let the time pass by Skip or ComeBack, others put the next charge
 * time into the past to begin with a ready present. The helpers at the end look up the pile and
 * its sparkle anew at each call, so they also hold after a restart.
 */
using Tuppets.Buildings;
using Tuppets.Progress;

namespace Tuppets.Tests.Play;

/// <summary>Decorations charge, sparkle and give presents.</summary>
public sealed class DecorationTests
{
    private const string Pile = "deco_log_pile", Wood = "product_wood", Crystals = "product_currency_premium";

    [Fact]
    public void A_present_charges_sparkles_and_comes_later_each_time()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Put(Pile));
        var (collected, wood) = (game.Listen<DecoRewardCollectedMessage>(), game.Stock(Wood));
        game.Tap(Pile);
        var panel = game.UntilShown<DecorationIngameInfo>();
        Assert.Single(panel.Object.AllBelow<RewardViewModel>());
        Assert.False(Sparkles(game));

        game.Skip(TimeSpan.FromHours(4));
        game.Until("it sparkles", () => Sparkles(game));
        Assert.False(panel.FinishButton.ActiveSelf);
        // The amount is read before the taps, because taking the present starts the next round
        // with rewards of its own.
        var present = Decoration(game).Data.next_rewards!.Single().Number("amount");
        game.DoubleTap(Pile);
        // Two quick taps must bring one message and one present.
        Assert.Equal((1, wood + present, false), (collected.Count, game.Stock(Wood), Sparkles(game)));
        // About 15840 seconds are 4 hours and 24 minutes. The first present was ready after a skip
        // of 4 hours, so the second wait is longer, and the 5 hours below cover it.
        Assert.InRange(Decoration(game).Data.next_charge_time!.GetRemainingSeconds(), 15830, 15845);
        game.AssertBothSidesAgree();

        game.ComeBack(TimeSpan.FromHours(5));
        game.Until("it sparkles again", () => Sparkles(game));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_wait_that_is_bought_right_after_a_present_brings_the_next()
    {
        // A charge time one second in the past makes the present ready from the start.
        using var game = PlayedGame.Start(park => park.NoQuests().Crystals(100).Put(Pile, change: pile => pile["next_charge_time"] = park.Player.Call.Now - 1));
        game.Until("it sparkles", () => Sparkles(game));
        game.Tap(Pile);
        game.Wait(0.5f);
        var wood = game.Stock(Wood);
        // The tap before took the present. This one finds the pile charging and so opens the panel
        // with the button that buys the wait.
        game.Tap(Pile);
        game.Tap("FinishButton");
        game.UntilPopup();
        game.Tap("PopupButton");
        game.Until("the question is gone", () => !game.HasPopup);
        Assert.True(Sparkles(game));
        // The wait costs five times the amount of the buy option, taken once from the 100
        // crystals.
        Assert.Equal(100 - (5 * (int)game.Get<Shop.IPaymentManager>().GetBuyOption("finish_deco_reward_base").Amount), game.Stock(Crystals));
        game.Tap(Pile);
        Assert.True(game.Stock(Wood) > wood);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_full_basket_leaves_the_present_where_it_is()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().FreeSpace(0).Put(Pile, change: pile => pile["next_charge_time"] = park.Player.Call.Now - 1));
        game.Until("it sparkles", () => Sparkles(game));
        game.Tap(Pile);
        game.UntilPopup();
        game.ClosePopups();
        // With no free space the tap only raises a popup. The sparkle shows that the present was
        // not used up.
        Assert.True(Sparkles(game));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void It_is_thrown_away_only_on_a_yes()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Put(Pile));
        game.Tap(Pile);
        game.Tap("RemoveButton");
        game.UntilPopup();
        // Back counts as a no. The pile and its panel must outlast it, or the second tap on
        // RemoveButton would find nothing.
        game.Back();
        game.Until("the question is gone", () => !game.HasPopup);
        game.Tap("RemoveButton");
        game.UntilPopup();
        game.Tap("PopupButton#1");
        game.Wait(1);
        Assert.Empty(game.Things(Pile));
        Assert.Empty(game.Controls("RemoveButton"));
        game.AssertBothSidesAgree();
    }

    private static DecorationDataProvider Decoration(PlayedGame game) => game.Thing(Pile).GetModule<DecorationDataProvider>()!;

    /// <summary>
    /// An effect that is missing and one that is switched off both count as no sparkle.
    /// </summary>
    private static bool Sparkles(PlayedGame game) => game.World.Scenes.FindObject("SparkleEffect") is { ActiveInHierarchy: true };
}
