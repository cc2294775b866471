/*
 * Plays praying at the circle, where villagers work for a fixed time and a tap on the finish pin
 * then brings shards. The tests follow one prayer through restart, cancelling, a late answer and a
 * full basket, and check that the circle is free for research again afterwards. Staff sends
 * villagers by index, time is skipped, and Prayer reaches the module for what no window shows.
 */
using Tuppets.Faith;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Villagers;
using Tuppets.Workshops;
using static Tuppets.Tests.Play.Workshopping;

namespace Tuppets.Tests.Play;

public sealed class PrayingTests
{
    private const string Religion = "research_religion", Shard = ProductManager.PRODUCT_PREMIUM_SHARD, Crystals = ProductManager.PRODUCT_CURRENCY_PREMIUM;

    [Fact]
    public void Three_pray_through_a_restart_and_ten_shards_become_a_crystal()
    {
        // Seven shards and the three that a prayer brings make the ten that are exchanged below.
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Research(Religion).Goods(Shard, 7).Crystals(0));
        game.Staff(Circle, 0);
        game.Staff(Circle, 1);
        // The third villager is sent by double taps instead of Staff, to check that the second tap
        // on the circle does not also open the research window.
        game.DoubleTap(game.Villagers[2]);
        game.DoubleTap(Circle);
        game.Until("he prays too", () => game.Villagers[2].IsWorking);
        Assert.Null(game.World.Scenes.Find<ResearchWindow>());
        Assert.InRange(Prayer(game).CompletionTime!.GetRemainingSeconds(), 5000, 7200);
        game.UntilShown<PrayingIngameInfo>();
        game.AssertBothSidesAgree();

        game.ComeBack(TimeSpan.FromHours(1));
        game.ClosePopups();
        game.UntilShown<PrayingIngameInfo>();
        // One hour away and 1.1 hours here make 2.1, more than the two hours that were left at
        // most.
        game.Skip(TimeSpan.FromHours(1.1));
        game.ClosePopups();
        game.Until("the pin is there", () => game.PinOver(Circle, PrayingEntityModule.FinishPinType) != null);
        // Again a double tap: the shards must come once, making 10 and not 13, and the second tap
        // must not reach the circle underneath.
        game.DoubleTap(game.PinOver(Circle, PrayingEntityModule.FinishPinType)!);
        game.Wait(0.5f);
        Assert.Equal((10, false, null), (game.Stock(Shard), game.Villagers.Any(villager => villager.IsWorking), game.World.Scenes.Find<PrayingIngameInfo>()));
        Assert.Null(game.World.Scenes.Find<ResearchWindow>());
        game.AssertBothSidesAgree();

        game.OpenBasket();
        game.Tap(game.Tile(Shard).Face);
        game.UntilPopup();
        // The button exchanges all ten shards for one crystal, hence 0 and 1 below.
        game.Tap("PopupButton");
        game.Wait(1);
        Assert.Equal((0, 1), (game.Stock(Shard), game.Stock(Crystals)));
        game.AssertBothSidesAgree();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_prayer_that_is_given_up_or_left_brings_nothing_and_frees_the_circle(bool byPanel)
    {
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Research(Religion).Goods(Shard, 0));
        game.Staff(Circle, 0);
        game.ComeBack(TimeSpan.FromMinutes(10));
        game.UntilShown<PrayingIngameInfo>();
        if (byPanel)
        {
            game.Tap("PrayingIngameInfo/CancelButton");
            game.Answer("Yes");
        }
        else
        {
            // The other way to end a prayer: the workers are called back directly, with no
            // question to confirm.
            Prayer(game).CallWorkersBack();
        }
        game.Until("the panel is gone", () => game.World.Scenes.Find<PrayingIngameInfo>() is null, 4);
        Assert.Equal((0, false), (game.Stock(Shard), game.Villagers[0].IsWorking));
        // A tap on the circle opens research only when nobody prays there, so this shows that it
        // is free.
        game.Tap(Circle);
        game.UntilShown<ResearchWindow>();
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_yes_that_comes_after_the_answer_gives_nothing_up()
    {
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Research(Religion).Goods(Shard, 0));
        game.Staff(Circle, 0);
        game.Tap("PrayingIngameInfo/CancelButton");
        game.UntilPopup();
        // The prayer ends while the question is still open. The late yes must not cancel it, so
        // the three shards can still be collected.
        game.Skip(TimeSpan.FromHours(6.1));
        game.Answer("Yes");
        game.ClosePopups();
        game.TapPinOver(Circle, PrayingEntityModule.FinishPinType);
        Assert.Equal(3, game.Stock(Shard));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void The_shards_wait_until_the_basket_has_room()
    {
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Research(Religion).Goods(Shard, 0).FreeSpace(0));
        game.Staff(Circle, 0);
        game.Skip(TimeSpan.FromHours(6.1));
        game.ClosePopups();
        game.TapPinOver(Circle, PrayingEntityModule.FinishPinType);
        // With no free space the tap brings a message instead of shards, and the pin must return
        // so that they can be collected later.
        Assert.Equal((App.Loca.Get("warehouse_full_popup_title"), 0), (game.UntilPopup()!.Title, game.Stock(Shard)));
        game.ClosePopups();
        game.Until("the pin is back", () => game.PinOver(Circle, PrayingEntityModule.FinishPinType) != null, 4);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Nobody_prays_before_the_tribe_knows_how_or_while_the_circle_is_busy()
    {
        // The block disposes of this game before the next one starts.
        using (var early = PlayedGame.Start(park => park.Level(7).NoQuests()))
            Assert.Equal(HasJobResultType.None, Prayer(early).HasJob([]));

        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Research(Religion));
        var circle = game.Thing(Circle).GetModule<BuildingDataProvider>()!;
        Assert.Equal(HasJobResultType.Accept, Prayer(game).HasJob([]));
        // Each reason for being busy is tested alone, so the planned research is taken back before
        // a planned upgrade is added.
        game.ResearchSlot().Planned = true;
        Assert.Equal(HasJobResultType.None, Prayer(game).HasJob([]));
        game.ResearchSlot().Planned = false;
        circle.Data.Upgrades!.Add(new() { Planned = true });
        Assert.Equal(HasJobResultType.None, Prayer(game).HasJob([]));
    }

    private static PrayingModule Prayer(PlayedGame game) => game.Thing(Circle).GetModule<PrayingModule>()!;
}
