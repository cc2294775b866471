/*
 * Plays the life of a batch at the workbench in a running game, from choosing a recipe to
 * collecting the goods, by tapping the controls a player would use. A played test prepares its own
 * park, through Start or PlayedGame.Start, and disposes of the game when it ends; the order of
 * recipes is checked without a game. The plain path is Plan, StartButton, Staff, TakeResult, and
 * its order matters: materials leave the stock at the start, the clock runs once a villager is at
 * work, and the goods arrive with the collecting. ComeBack reloads the park midway, with time gone
 * by or the stock altered, and AssertBothSidesAgree then checks that the two sides hold the same
 * state.
 */
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Shop;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Workshops;

namespace Tuppets.Tests.Play;

public sealed class ProductionTests
{
    private const string Bench = "building_workbench", Stone = "product_stone", Biface = "product_biface", Crystals = "product_currency_premium";

    [Fact]
    public void A_batch_is_planned_started_worked_through_a_restart_and_collected()
    {
        using var game = Start(park => park.Goods(Stone, 10));
        // Planning alone takes nothing, so the stock is still 10 on the next line.
        Assert.True(game.Plan(Bench, "recipe_biface", 3).ForceShow);
        Assert.Equal(10, game.Stock(Stone));
        // One axe takes 3 stones, so a batch of 3 leaves 10 - 9 = 1. The double tap must count as
        // one start: a second one would find too little stone and raise a popup.
        game.DoubleTap("ProductionIngameInfo/StartButton");
        Assert.False(game.HasPopup);
        Assert.Equal(1, game.Stock(Stone));
        Assert.NotNull(game.PinOver(Bench, PinTemplate.NOTIFICATION_WORKER_MISSING.PinType));
        game.Staff(Bench, 0);
        // The batch of 3 takes one minute in all. The range leaves up to ten seconds for what has
        // run off since the work began.
        Assert.InRange(game.ProductionSlot(Bench).CompletionTime!.GetRemainingSeconds(), 50, 60);
        game.Wait(4);
        Assert.Equal((true, null), (IsSmoking(game), game.PinOver(Bench, PinTemplate.NOTIFICATION_WORKER_MISSING.PinType)));
        game.AssertBothSidesAgree();

        game.ComeBack();
        game.Until("it smokes again", () => IsSmoking(game), 5);
        // Starts at -1 so that a message that never came can be told from one that came while the
        // stock was 0. The subscription is made after ComeBack, on the bus of the reloaded game.
        var stockWhenTold = -1;
        using var token = game.Get<Core.IMessageBus>().Subscribe<ProductionFinishedMessage>(_ => stockWhenTold = game.Stock(Biface));
        game.Until("the work is done", () => game.ProductionSlot(Bench).IsFinished(), 120);
        var texts = game.Listen<ShowScrollingMessageMessage>();
        game.Wait(3);
        // Tapping the finished workshop itself collects nothing and gives one hint; the goods come
        // by the pin that TakeResult taps.
        game.Tap(game.Thing(Bench));
        Assert.Equal("Done! Tap the green tick.", Assert.Single(texts).State.Text);
        game.TakeResult(Bench);
        // The first 0 shows that the finish message came before any axe was in the stock; the 3
        // are there only after the collecting. Worker and smoke are gone by then too.
        Assert.Equal((0, 3, null, false), (stockWhenTold, game.Stock(Biface), game.Villagers[0].CurrentAssignment, IsSmoking(game)));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void What_is_missing_is_bought_and_the_rest_of_the_work_too_while_the_crystals_last()
    {
        using var game = Start(park => park.Goods(Stone, 1).Crystals(0));
        // Two axes need 6 stones and 1 is there, so the panel shows its part for missing products.
        Assert.True(game.Plan(Bench, "recipe_biface", 2).ProductParent!.ActiveSelf);
        Confirm(game, "BuyButton");
        game.ClosePopups();
        // Without crystals the purchase comes to nothing and the batch stays planned, which is why
        // the panel can be reached again after ComeBack.
        Assert.False(game.ProductionSlot(Bench).Started);

        var products = game.Get<IProductManager>();
        // 6 needed - 1 in stock = 5 stones to buy. The price is worked out by the game's own rule,
        // so the test holds when prices change.
        var price = ProductionManager.CalcPrice([new ProductCount { Product = products.GetTemplate(Stone)!, Count = 5 }]).Amount;
        // Exactly the price is given, so the crystals must end at 0; a crystal too many or too few
        // charged would show up in the stock.
        game.ComeBack(meanwhile: park => park.Crystals((int)price));
        game.Tap(Bench);
        Confirm(game, "BuyButton");
        Assert.Equal((true, 0, 0), (game.ProductionSlot(Bench).Started, game.Stock(Stone), game.Stock(Crystals)));
        var finished = game.Listen<ProductionFinishedMessage>();
        Confirm(game, "FinishButton");
        game.ClosePopups();
        // With the crystals spent, the purchase of the remaining time must not end the batch, not
        // even by a message.
        Assert.Empty(finished);

        // Nobody has to work at what is bought; a second tap on the workshop leads from the panel to the window.
        game.ComeBack(meanwhile: park => park.Crystals(1));
        game.Tap(Bench);
        game.UntilShown<ProductionIngameInfo>();
        game.Wait(1);
        game.Tap(Bench);
        Confirm(game, "recipe_biface/ButtonAccelerate");
        game.Tap("recipe_biface/ButtonFinish");
        // One crystal paid for the whole remaining time, and ButtonFinish in the window collected
        // both axes without a pin.
        Assert.Equal((2, 0), (game.Stock(Biface), game.Stock(Crystals)));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_plan_goes_at_once_and_started_work_only_after_a_question()
    {
        using var game = Start(park => park.Goods(Stone, 10));
        game.Plan(Bench, "recipe_biface");
        game.Tap("ProductionIngameInfo/CloseButton");
        // A batch that is only planned has cost nothing yet, so closing drops it without a
        // question and empties the slot.
        Assert.Equal((false, null), (game.HasPopup, game.ProductionSlot(Bench).ProductConversion));

        game.Plan(Bench, "recipe_biface", 3);
        game.Tap("ProductionIngameInfo/StartButton");
        game.Staff(Bench, 0);
        game.Tap(Bench);
        game.Tap("ProductionIngameInfo/CloseButton");
        game.UntilPopup();
        // Closing the question without agreeing counts as a no: the work goes on, and the panel is
        // still there for the second try.
        game.ClosePopups();
        Assert.True(game.ProductionSlot(Bench).Started);
        Confirm(game, "ProductionIngameInfo/CloseButton");
        // The 9 stones of the started batch are lost, so 10 - 9 = 1 remain. The villager is let go
        // and the smoke stops.
        Assert.Equal((false, 1, null, false), (game.ProductionSlot(Bench).Started, game.Stock(Stone), game.Villagers[0].CurrentAssignment, IsSmoking(game)));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_double_tap_on_the_pin_sends_the_villager_and_does_no_more()
    {
        using var game = Start(park => park.Goods(Stone, 3));
        game.Plan(Bench, "recipe_biface");
        game.Tap("ProductionIngameInfo/StartButton");
        game.Tap("CyclerButton");
        game.Wait(1);
        game.DoubleTap(game.PinOver(Bench, PinTemplate.NOTIFICATION_WORKER_MISSING.PinType)!);
        game.Wait(1);
        // The first tap sends a villager; the second must not fall through to the workshop and
        // open a window.
        Assert.Null(game.World.Scenes.Find<BaseWindow>());
        game.Until("the work begins", () => game.Villagers.Any(villager => villager.CurrentAssignment != null));
    }

    [Fact]
    public void A_full_basket_leaves_the_batch_in_the_workshop()
    {
        using var game = Start(park => park.Goods(Stone, 3));
        game.Plan(Bench, "recipe_biface");
        game.Tap("ProductionIngameInfo/StartButton");
        game.Staff(Bench, 0);
        // Two minutes are enough for a single axe, since three take one. The space is taken away
        // only now, so the batch is finished but has nowhere to go.
        game.ComeBack(TimeSpan.FromMinutes(2), park => park.FreeSpace(0));
        game.TakeResult(Bench);
        game.UntilPopup();
        game.ClosePopups();
        // The pin goes when it is tapped and has to return after the refusal, or the batch could
        // not be collected later.
        game.Until("the pin is back", () => game.PinOver(Bench, ProductionEntityModule.FinishPinType) != null, 4);
        Assert.Equal((0, true), (game.Stock(Biface), game.ProductionSlot(Bench).IsFinished()));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_villager_sent_to_an_idle_workshop_opens_its_recipes()
    {
        using var game = Start(park => park);
        game.Tap(game.Villagers[0]);
        game.Tap(game.Thing(Bench));
        var window = game.UntilShown<ProductionWindow>();
        for (var tap = 0; tap < 2; tap++)
            game.Tap("recipe_biface/ButtonIncrease");
        var cards = window.Object.AllBelow<ProductionViewModel>();
        // Two taps raise the amount from 1 to 3. There ButtonIncrease vanishes, as 3 is the most
        // for this recipe, and time and food are shown for the whole batch.
        Assert.Equal(("3x Hand axe", "00:01:00", "-3", false), (cards[0].TitleLabel.Text, cards[0].TimeLabel.Text, cards[0].NeededFood.Count.Text, cards[0].ButtonIncrease.ActiveSelf));
        // The park stands at level 2, so the third recipe is shown with the level it needs but
        // can't be selected.
        Assert.Equal(["", "", "From level 3"], cards.Take(3).Select(card => card.LockedInfo.Text));
        Assert.False(cards[2].ButtonSelect.Object.ActiveSelf);
        // A look at the stages changes nothing; whoever comes again begins anew.
        game.Tap("ProductionWindow/UpgradeButton");
        game.Tap("ProductionWindow/UpgradeButton");
        Assert.Equal("3x Hand axe", cards[0].TitleLabel.Text);
        game.Back();
        game.Until("it is closed", () => !window.Object.ActiveSelf, 2);
        game.Tap(game.Thing(Bench));
        game.Until("one is offered", () => window.Object.GetBelow<ProductionViewModel>()?.TitleLabel.Text == "1x Hand axe", 2);
    }

    [Fact]
    public void A_recipe_that_has_left_the_tables_frees_its_slot_and_its_worker()
    {
        using var game = Start(park => park.Goods(Stone, 10));
        game.Plan(Bench, "recipe_biface", 2);
        game.Tap("ProductionIngameInfo/StartButton");
        game.Staff(Bench, 0);
        // Writes an unknown recipe into the saved building while the villager is at work, so the
        // reloaded game finds a running slot that it can't look up.
        game.ComeBack(meanwhile: park => park.With(player =>
            player.Documents.All("buildings").Find(building => (string?)building["building_id"] == Bench)!["production_slots"]![0]!["product_conversion_id"] = "recipe_gone"));
        Assert.Null(game.Villagers[0].CurrentAssignment);
        // Plan waits for the panel, so it succeeds only if the slot was really freed.
        game.Plan(Bench, "recipe_biface");
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Crystals_as_a_material_are_asked_for_the_whole_batch()
    {
        using var game = Start(park => park.Goods(Stone, 9).Crystals(14));
        var recipe = (VOProductConversion)game.Get<IProductionManager>().GetConversion("recipe_biface")!;
        // Adds 5 crystals per axe to the game's own recipe, before Plan reads it. The 9 stones
        // just cover three axes, so crystals are all that lacks.
        recipe.Sources = [.. recipe.Sources!, new() { ProductId = Crystals, Quantity = 5, Product = game.Get<IProductManager>().GetTemplate(Crystals) }];
        game.Plan(Bench, "recipe_biface", 3);
        game.Tap("BuyButton");
        // 3 axes at 5 crystals make 15, the price of the whole batch and not the 1 crystal missing
        // from 14.
        Assert.Equal(15u, Assert.IsType<VOPrice>(Assert.IsType<MultiplePremiumNotificationData>(game.UntilPopup()).FirstPrice).Amount);
        game.Tap("PopupButton");
        // Agreeing without enough crystals must take nothing, neither crystals nor stones.
        Assert.Equal((false, 14, 9), (game.ProductionSlot(Bench).Started, game.Stock(Crystals), game.Stock(Stone)));
    }

    [Fact]
    public void A_batch_that_is_bought_to_its_end_fulfils_its_quest()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Quest("q_01_edge_2").Goods(Stone, 3).Crystals(5).Building(Bench));
        game.ClosePopups();
        game.Plan(Bench, "recipe_biface");
        game.Tap("ProductionIngameInfo/StartButton");
        game.Staff(Bench, 0);
        game.Tap(Bench);
        Confirm(game, "FinishButton");
        // Buying the remaining time ends the work but doesn't collect it; the pin still has to be
        // tapped.
        Assert.NotNull(game.PinOver(Bench, ProductionEntityModule.FinishPinType));
        game.TakeResult(Bench);
        game.Until("the quest is done", () => game.Get<IStoryTaskManager>().IsStoryTaskDone("q_01_edge_2"), 10);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_new_workshop_works_at_once_and_a_cancel_sends_home_who_is_on_the_way()
    {
        const string Site = "construction_workbench";
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests().Food(50).Goods(Stone, 3).SuppliedSite(Site));
        game.SendBuilder(0, game.Site(Site));
        game.FinishSite(game.Site(Site));
        game.ClosePopups();
        game.Plan(Bench, "recipe_biface");
        game.Tap("ProductionIngameInfo/StartButton");
        game.AssertBothSidesAgree();

        // Tapped by hand and not through Staff, which would wait until he is at work. The cancel
        // has to reach him while he is still walking, and the missing CompletionTime proves that
        // he is.
        game.Tap(game.Villagers[1]);
        game.Tap(game.Thing(Bench));
        Assert.Null(game.ProductionSlot(Bench).CompletionTime);
        game.Get<IProductionManager>().CancelProduction(game.ProductionSlot(Bench), game.Thing(Bench), false);
        // Long enough for him to arrive had he not been called back; a late arrival must not
        // assign him to the emptied slot.
        game.Wait(20);
        Assert.Null(game.Villagers[1].CurrentAssignment);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Recipes_of_a_festival_stand_first_and_those_of_later_stages_last()
    {
        VOProductConversion[] recipes =
        [
            new() { Id = "stage", UpgradeStage = 1 }, new() { Id = "level", Evolevel = 2 }, new() { Id = "long", Duration = 9 }, new() { Id = "off", InActive = true },
            new() { Id = "feast 1", TimeChallengeId = "feast" }, new() { Id = "short" }, new() { Id = "feast 2", TimeChallengeId = "feast", Duration = 5 },
        ];
        // The inactive recipe is dropped. "short" goes ahead of "long" though it is given later,
        // while "feast 2" goes ahead of "feast 1" though it has a duration and the other has none.
        Assert.Equal(["feast 2", "feast 1", "short", "long", "level", "stage"], ProductSelectionView.Arrange(recipes).Select(recipe => recipe.Id.Value));
    }

    /// <summary>
    /// The test's own wishes are applied last, on top of this common ground. Axes start at 0, so
    /// that each count found later comes from the batch.
    /// </summary>
    private static PlayedGame Start(Func<PreparedPark, PreparedPark> prepare) =>
        PlayedGame.Start(park => prepare(park.Level(2).NoQuests().Food(50).Goods(Biface, 0).Building(Bench)));

    /// <summary>
    /// Asks for both the state and the running effect. Without any smoke in the scene the pattern
    /// meets null and gives false.
    /// </summary>
    private static bool IsSmoking(PlayedGame game) => game.World.Scenes.Find<WorkshopSmoke>() is { IsSmoking: true, Smoke.IsPlaying: true };

    /// <summary>
    /// Presses a button that asks before it acts, and agrees. It fails if no question appears, so
    /// it also proves that there is one.
    /// </summary>
    private static void Confirm(PlayedGame game, string button)
    {
        game.Tap(button);
        game.UntilPopup();
        game.Tap("PopupButton");
        game.Wait(1);
    }
}
