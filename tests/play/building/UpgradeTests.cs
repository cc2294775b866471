/*
 * Plays through the stages that buildings can be upgraded to, from planning in the window to the
 * tap on the finish pin. A test starts a park with fixed goods, level and unlocks, then drives it
 * with taps, waits and skipped time, and reads the result from stock, villagers, models and the
 * building's UpgradeModule. Choose plans a stage by hand, Lead goes the way a quest does, and
 * Cards reads the open window. Planning takes no goods; the start button does, after which
 * villagers must be staffed before time counts. Tests that change the park mostly end by comparing
 * game and server, so a change made on one side alone fails there.
 */
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;
using static Tuppets.Tests.Play.Workshopping;

namespace Tuppets.Tests.Play;

public sealed class UpgradeTests
{
    private const string Bench = "building_workbench", Hut = "building_grass_hut", Wood = "product_wood", Stone = "product_stone";
    private const string Crystals = ProductManager.PRODUCT_CURRENCY_PREMIUM, FinishPin = "icon_finish_upgrade", WorkerPin = "upgrade_missing_worker_icon";

    [Fact]
    public void Three_build_the_circles_next_stage_through_a_restart_and_the_one_after_starts_anew()
    {
        // The 25 of each are just what the first stage takes, so the stock is 0 after the start.
        // Stage 2 is unlocked beforehand because the end of the test plans it as well.
        using var game = PlayedGame.Start(park => park.Level(9).NoQuests().Goods(Wood, 25).Goods(Stone, 25).Unlock($"upgrade_{Circle}_2"));
        // Has to be read before the stage is finished, since the gain of 10 is measured against
        // it.
        var energy = game.Get<IEnergyProvider>().EnergyInfo.MaxEnergy;
        Choose(game, Circle);
        game.Tap("UpgradeIngameInfo/StartButton");
        Assert.Equal((0, 0), (game.Stock(Wood), game.Stock(Stone)));
        game.Until("it asks for a worker", () => game.PinOver(Circle, WorkerPin) != null, 4);
        for (var villager = 0; villager < 3; villager++)
            game.Staff(Circle, villager);
        // Three builders leave between 100 and 270 seconds. The steps below rest on this: after
        // one minute away at least 40 seconds remain, so the scaffold must still stand, and the
        // skipped ten minutes are more than the longest rest.
        Assert.InRange(Stages(game, Circle).CompletionTime!.GetRemainingSeconds(), 100, 270);
        game.AssertBothSidesAgree();

        game.ComeBack(TimeSpan.FromMinutes(1));
        AssertShows(game, Circle, "cult-place", "scaffold_5x5");
        game.Tap(Circle);
        game.UntilShown<UpgradeIngameInfo>();
        game.Skip(TimeSpan.FromMinutes(10));
        // Listening starts before the tap, or the message that the tap sets off would be missed
        // and the count below would be 0.
        var finished = game.Listen<UpgradeFinishedMessage>();
        game.TapPinOver(Circle, FinishPin);
        AssertShows(game, Circle, "cult-place-1");
        // Three results of one tap: the message came exactly once, the energy limit grew by 10,
        // and no villager is left at work.
        Assert.Equal((1, energy + 10, false), (finished.Count, game.Get<IEnergyProvider>().EnergyInfo.MaxEnergy, game.Villagers.Any(villager => villager.IsWorking)));

        // The builders would catch the tap.
        game.Wait(10);
        var panel = Choose(game, Circle);
        // The first stage used up all goods, so the new plan offers to buy them. There is nothing
        // to finish yet, because a planned stage has no running time.
        Assert.Equal(($"upgrade_{Circle}_2", true, false), (panel.Id, panel.BuyButton!.ActiveSelf, panel.FinishButton!.ActiveSelf));
        // Called on the module itself, since the panel hides its finish button at this point.
        // Speeding up a stage that is only planned must neither ask a question nor change anything
        // on one side alone.
        Stages(game, Circle).AccelerateUpgrade();
        game.Wait(0.5f);
        Assert.False(game.HasPopup);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void What_is_missing_and_the_time_are_bought_while_the_crystals_last()
    {
        using var game = PlayedGame.Start(park => park.Level(6).NoQuests().Building(Bench).Unlock($"upgrade_{Bench}_1").Goods(Wood, 30).Crystals(0));
        // The batch size before the upgrade; the finished stage has to raise it by 2.
        var batch = game.ProductionSlot(Bench).MaxProduction;
        Choose(game, Bench);
        game.Tap("UpgradeIngameInfo/BuyButton");
        game.Answer("OK");
        game.ClosePopups();
        // Without crystals the purchase fails, but the plan must outlive the refusal, as the rest
        // of the test buys for the same plan.
        Assert.True(Stages(game, Bench).GetCurrentUpgrade()!.Planned);
        // A builder who comes too early brings the panel back, which tells what lacks.
        game.Tap(game.Villagers[0]);
        // Shows that the tap on the villager has closed the panel. Otherwise the wait below would
        // be satisfied by the old panel and prove nothing about the tap on the bench.
        Assert.Empty(game.Controls("UpgradeIngameInfo/BuyButton"));
        game.Tap(Bench);
        game.UntilShown<UpgradeIngameInfo>();

        game.ComeBack(meanwhile: park => park.Crystals(50));
        // Worked out before buying, because afterwards nothing is missing and the price could no
        // longer be derived. The first template is the stage that is planned here.
        var price = UpgradeModule.CalcPrice(game.Get<IProductManager>().GetMissingProducts(Stages(game, Bench).Templates.First().GetNeeds()));
        game.Tap(Bench);
        game.Tap("UpgradeIngameInfo/BuyButton");
        game.Answer("OK");
        // Wood ends at 0 and not at 30: what was bought and what was in stock both go straight
        // into the stage, and only the missing part is paid for.
        Assert.Equal((0, 50 - price), (game.Stock(Wood), game.Stock(Crystals)));

        game.Tap(Bench);
        game.Tap("UpgradeIngameInfo/FinishButton");
        game.Tap("PopupButton");
        game.TapPinOver(Bench, FinishPin);
        game.Until("the firework goes up", () => game.World.Scenes.FindAll<Particles>().Exists(sparks => sparks.Object.Name == "3DFirework" && sparks.IsPlaying), 1);
        // The price for finishing is taken from the shop's own option, so the test holds when that
        // price changes. It is charged once, on top of the price for the goods.
        var hour = (int)game.Get<Shop.IPaymentManager>().GetBuyOption("finish_upgrade_base").Amount;
        Assert.Equal((50 - price - hour, batch + 2), (game.Stock(Crystals), game.ProductionSlot(Bench).MaxProduction));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_plan_is_taken_back_for_nothing_and_started_work_at_the_cost_of_its_goods()
    {
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests().Goods(Wood, 25).Goods(Stone, 25));
        Choose(game, Circle);
        game.Tap("UpgradeIngameInfo/CancelButton");
        // A plan has taken no goods yet, so giving it up leaves all 25 and needs no question.
        Assert.Equal((false, 25), (Stages(game, Circle).Active, game.Stock(Wood)));

        Choose(game, Circle);
        game.Tap("UpgradeIngameInfo/StartButton");
        game.Staff(Circle, 0);
        game.Tap(Circle);
        game.Tap("UpgradeIngameInfo/CancelButton");
        // With work begun the same button asks first. Closing the question without an answer
        // counts as a no, which the villager who is still working proves.
        game.UntilPopup();
        game.ClosePopups();
        Assert.True(game.Villagers[0].IsWorking);
        game.Tap(Circle);
        game.Tap("UpgradeIngameInfo/CancelButton");
        game.Answer("OK");
        // After the OK the stage is gone and the villager is free, but the wood stays at 0: goods
        // that went into started work are not given back.
        Assert.Equal((false, false, 0), (Stages(game, Circle).Active, game.Villagers[0].IsWorking, game.Stock(Wood)));
        AssertShows(game, Circle, "cult-place");
        Assert.Null(game.PinOver(Circle, WorkerPin));
        game.AssertBothSidesAgree();
    }

    /// <summary>
    /// Both buttons open a question, and the stage runs out while that question is still open. The
    /// late answer must then do nothing: all 9 crystals remain, and the stage can be finished as
    /// usual and counts as the first.
    /// </summary>
    [Theory]
    [InlineData("FinishButton")]
    [InlineData("CancelButton")]
    public void A_stage_that_ends_behind_a_question_is_neither_paid_for_nor_torn_down(string button)
    {
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests().Goods(Wood, 25).Goods(Stone, 25).Crystals(9));
        Choose(game, Circle);
        game.Tap("UpgradeIngameInfo/StartButton");
        game.Staff(Circle, 0);
        game.Tap(Circle);
        game.Tap("UpgradeIngameInfo/" + button);
        // Must come between the button and the answer. Twenty minutes are enough for the single
        // builder to be done, so the answer refers to work that no longer runs.
        game.Skip(TimeSpan.FromMinutes(20));
        game.Tap("PopupButton");
        game.TapPinOver(Circle, FinishPin);
        Assert.Equal((9, 1), (game.Stock(Crystals), Stages(game, Circle).CurrentStage));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void The_card_of_a_running_stage_lacks_nothing_and_closes_once_the_rest_is_bought()
    {
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests().Goods(Wood, 25).Goods(Stone, 25).Crystals(9));
        Choose(game, Circle);
        game.Tap("UpgradeIngameInfo/StartButton");
        game.Staff(Circle, 0);
        Lead(game, Circle, 1);
        var card = Cards(game).Single(card => card.UpgradeInfo!.Upgrading);
        // The stock is 0 since the start, yet no tile may be marked as lacking: a running stage
        // already has its goods, so the card must not measure them against the stock.
        Assert.All(card.PagedListConfig!.Tiles, tile => Assert.Equal(("25x", false), (tile.Count!.Text, tile.InvalidBackground!.Object.ActiveSelf)));
        game.Tap(card.AccelerateButton!);
        game.UntilPopup();
        game.Tap("PopupButton");
        game.Until("the window is closed", () => game.World.Scenes.Find<BaseWindow>() == null, 2);
        // Only the tick is left, and nothing hides it.
        Lead(game, Circle, 1);
        Assert.Null(game.World.Scenes.Find<BaseWindow>());
        game.TapPinOver(Circle, FinishPin);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void The_cards_tell_what_keeps_a_stage_closed()
    {
        using var game = PlayedGame.Start(park => park.Level(9).NoQuests());
        Lead(game, Circle, 1);
        // The player is at level 9 with nothing unlocked. The first card is open and has no text,
        // the second waits for research and the third for level 15.
        Assert.Equal(["", "Research first: Story posts", "From level 15"], Cards(game).Take(3).Select(card => card.NeedUnlockText!.Text));
        // A lock has a level only as long as that is to be reached.
        Assert.Equal([false, false, true], Cards(game).Take(3).Select(card => card.LockLevel!.ActiveInHierarchy));
        game.Tap(Cards(game)[1].ResearchLink!);
        game.Until("the idea is in sight", () => game.CanTap("research_story_posts/StartButton"), 3);
        game.Tap("UpgradeButton/improve");
        // Shows the same building again with research as the reason for the whole view. The first
        // card, which had no text before, must now name it, and no card may offer its button.
        game.UntilShown<UpgradeView>().Show(game.Thing(Circle).GetModule<BuildingDataProvider>()!, UpgradeView.LockedReason.Research);
        game.Wait(0.5f);
        Assert.Equal("First finish the research.", Cards(game)[0].NeedUnlockText!.Text);
        Assert.DoesNotContain(Cards(game), card => card.UpgradeButton!.Object.ActiveSelf);
    }

    /// <summary>
    /// Orders given in a window must lead the view to the building concerned, once for research and
    /// once for an upgrade. The emptied research list leaves something to order, and looking
    /// elsewhere first makes sure that the panel is not in sight by chance.
    /// </summary>
    [Theory]
    [InlineData("research_storing/StartButton", "ResearchIngameInfo/BuyButton")]
    [InlineData("UpgradeCard/UpgradeButton", "UpgradeIngameInfo/BuyButton")]
    public void What_is_ordered_from_afar_is_shown_over_its_building(string order, string panel)
    {
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests().With(player => player.User["finished_research"] = new JArray()));
        game.LookAt(70, 110);
        game.Wait(0.5f);
        game.Tap("research");
        game.Wait(1);
        // The research window is open at this point. Only the upgrade order needs the other tab;
        // for research a switch would hide the button that is tapped next.
        if (!order.StartsWith("research", StringComparison.Ordinal))
            game.Tap("UpgradeButton/improve");
        game.Tap(order);
        game.Until("what is missing is in sight", () => game.CanTap(panel), 3);
    }

    [Fact]
    public void A_quest_leads_to_the_hut_that_lacks_only_that_stage_and_it_becomes_a_leather_hut()
    {
        // Two huts are needed, because the quest names only a kind and a stage, and the game has
        // to pick the hut that fits.
        using var game = PlayedGame.Start(park =>
            park.Level(5).NoQuests().Building(Hut).Building(Hut, 1).Unlock($"upgrade_{Hut}_1").Goods(Wood, 20).Goods("product_leather", 2));
        Lead(game, Hut, 2);
        Assert.Equal("Wooden hut", Cards(game).Single().Name!.Text);
        game.Back();
        Lead(game, Hut, 1);
        Assert.Equal("Leather hut", Cards(game).Single().Name!.Text);
        game.DoubleTap(Cards(game)[0].UpgradeButton!);
        Lead(game, Hut, 1);
        Assert.Null(game.World.Scenes.Find<BaseWindow>());
        game.Tap("UpgradeIngameInfo/StartButton");
        // Names the hut whose stage is active. FindIndex counts from 0 and the number after the
        // sign from 1, so index 0 becomes #1. With no active hut it would give -1 and thus #0.
        var hut = $"{Hut}#{Array.FindIndex(game.Things(Hut), entity => entity.GetModule<UpgradeModule>()!.Active) + 1}";
        game.Staff(hut, 0);
        game.Skip(TimeSpan.FromMinutes(30));
        game.TapPinOver(hut, FinishPin);
        AssertShows(game, hut, "grass-hut-1");
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void The_window_shows_each_building_on_the_cards_of_its_kind()
    {
        const string ground = "building_festival_ground", house = "building_long_house";
        using var game = PlayedGame.Start(park => park.Level(24).NoQuests().Building(house).Building(ground, 1));
        // The house comes twice, before and after the festival ground, so that cards left over
        // from another kind of building would show up as wrong names.
        foreach (var (id, names) in new[] { (house, "Warm floor"), (ground, "Stage 2,Stage 3,Stage 4"), (house, "Warm floor") })
        {
            var action = new UpgradeWindowAction(game.Thing(id).GetModule<BuildingDataProvider>()!, id == house);
            game.Get<IMessageBus>().Publish(new Navigate(this, typeof(UpgradeWindow), NavigateAction.Show, WindowMode.RessourcesUsable, action));
            game.Wait(1);
            // The names are sorted before they are joined, so this checks which cards are there
            // and not their order.
            Assert.Equal(names, string.Join(',', Cards(game).Select(card => card.Name!.Text).Order()));
            game.Back();
            game.Wait(1);
        }
    }

    [Fact]
    public void A_stage_that_the_game_no_longer_knows_stands_in_nobodys_way()
    {
        // Puts a stage with an unknown id among the saved upgrades before the game starts. The
        // circle must still offer its own first stage, and the two sides must still agree.
        using var game = PlayedGame.Start(park =>
            ((JArray)park.Level(4).NoQuests().Stage(Circle, 0).Last["upgrades"]!).Add(Server.Upgrades.Stage.Create("upgrade_gone_1").Record));
        Assert.Equal($"upgrade_{Circle}_1", Choose(game, Circle).Id);
        game.AssertBothSidesAgree();
    }

    /// <summary>
    /// Looks the building up anew at each call, so it also gives the current module after a
    /// restart, when one kept from before would belong to the old game.
    /// </summary>
    private static UpgradeModule Stages(PlayedGame game, string building) => game.Thing(building).GetModule<UpgradeModule>()!;

    /// <summary>
    /// Waits for the upgrade view first, so it fails if no window opens. To check that there is
    /// none, look for BaseWindow instead.
    /// </summary>
    private static List<UpgradeViewModel> Cards(PlayedGame game) => game.UntilShown<UpgradeView>().Object.AllBelow<UpgradeViewModel>();

    /// <summary>
    /// Does what a quest's link does. The id is put together from building and stage:
    /// building_grass_hut and 2 give upgrade_building_grass_hut_2. Whether a window opens depends
    /// on the state of the stage, so callers check that themselves.
    /// </summary>
    private static void Lead(PlayedGame game, string building, int stage)
    {
        new UpgradeTaskAction($"upgrade_{building}_{stage}", game.Get<IMessageBus>()).Do();
        game.Wait(1);
    }

    /// <summary>Plans the next stage in the building's own window.</summary>
    private static UpgradeIngameInfo Choose(PlayedGame game, string building)
    {
        game.Tap(building);
        game.Wait(1);
        game.Tap("UpgradeButton/improve");
        game.Wait(0.5f);
        // Single demands exactly one card that may be upgraded. With none or several it throws, so
        // the park has to be set up with one open stage for the building.
        game.Tap(Cards(game).Single(card => card.UpgradeInfo!.MayUpgrade).UpgradeButton!);
        game.Until("the window is closed", () => game.World.Scenes.Find<BaseWindow>() == null, 2);
        return game.UntilShown<UpgradeIngameInfo>();
    }

    /// <summary>
    /// The enabled models are sorted by name and must match the whole list, so expected names have
    /// to be given in that order and an extra model fails too. It keeps looking up to the limit, as
    /// models may change a little after the tap.
    /// </summary>
    private static void AssertShows(PlayedGame game, string building, params string[] models)
    {
        var root = game.World.Scenes.FindAll<GameEntityComponent>().Single(shown => shown.GameEntity == game.Thing(building)).Object;
        game.Until($"{string.Join(" and ", models)} is shown", () => models.SequenceEqual(root.AllBelow<ModelView>().Where(view => view.Enabled).Select(view => view.Object.Name).Order()), 5);
    }
}
