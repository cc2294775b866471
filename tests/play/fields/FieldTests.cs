/*
 * Follows a field from sowing to harvest, including missing seeds, a full store, crops given up,
 * and where workers may walk. The tests share three helpers: Sow drags the first seed of the list
 * onto a field, Plot reads the state of the small field, and AssertLooks waits until its
 * appearance fits that state. One sowing of peas uses three seeds, which is behind the stock
 * figures throughout.
 */
using Tuppets.Agents;
using Tuppets.Animals;
using Tuppets.Items;
using Tuppets.View;

namespace Tuppets.Tests.Play;

public sealed class FieldTests
{
    private const string Patch = "plot_field_small", Terrace = "plot_field_terrace", Seeds = "product_seed_peas", Peas = "product_peas";
    private const string Crystals = ProductManager.PRODUCT_CURRENCY_PREMIUM;

    [Fact]
    public void Peas_are_sown_ripen_under_a_workers_hands_through_a_restart_and_are_harvested()
    {
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests().Field(Patch).Goods(Seeds, 4));
        var peas = game.Stock(Peas);
        Sow(game, Patch);
        Assert.Equal(1, game.Stock(Seeds));
        game.Until("the list is gone", () => game.World.Scenes.Find<FieldContextMenu>() == null, 2);
        game.Skip(TimeSpan.FromMinutes(10));
        AssertLooks(game, "level1");
        // Ten minutes without a worker don't ripen the peas; the pin asks for somebody instead.
        Assert.NotNull(game.PinOver(Patch, "missing_worker_icon"));

        game.Staff(Patch, 0);
        // Returns 100 seconds before the crop is ripe, so it still shows level2. The three minutes
        // skipped afterwards are more than enough for level3.
        game.ComeBack(TimeSpan.FromSeconds(Plot(game).CompletionTime!.GetRemainingSeconds() - 100));
        AssertLooks(game, "level2");
        game.Skip(TimeSpan.FromMinutes(3));
        AssertLooks(game, "level3");
        game.TapPinOver(Patch, "icon_finish");
        AssertLooks(game, "empty");
        // The harvest brings 9 peas and 3 seeds: one seed was left after sowing, which makes 4.
        // The worker is free again.
        Assert.Equal((peas + 9, 4, false), (game.Stock(Peas), game.Stock(Seeds), game.Villagers[0].IsWorking));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Missing_seeds_are_bought_in_full_and_ripeness_is_bought_without_a_worker_but_needs_room()
    {
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests().Field(Patch).Goods(Seeds, 2).Crystals(5).FreeSpace(3));
        Sow(game, Patch);
        game.UntilPopup();
        game.Back();
        game.Until("the question is gone", () => !game.HasPopup);
        // Backing out of the question must leave the field unsown.
        Assert.False(Plot(game).IsPlanted);
        Sow(game, Patch);
        game.Tap("PopupButton");
        game.Wait(0.5f);
        // One crystal buys the full three seeds, not just the missing one: 2 + 3 - 3 leaves 2.
        Assert.Equal((2, 4, true), (game.Stock(Seeds), game.Stock(Crystals), Plot(game).IsPlanted));

        game.Tap(game.Thing(Patch));
        game.Tap("FieldIngameInfo/FinishButton");
        game.Tap("PopupButton");
        game.Wait(0.5f);
        // Ripening at once costs another crystal and needs nobody at the field.
        Assert.Equal((3, true), (game.Stock(Crystals), Plot(game).IsRipe));
        // The harvest doesn't fit into the little space left, so the crop must stay ripe and its
        // pin must return.
        game.TapPinOver(Patch, "icon_finish");
        game.UntilPopup();
        game.ClosePopups();
        Assert.True(Plot(game).IsRipe);
        game.Until("the pin is back", () => game.PinOver(Patch, "icon_finish") != null, 5);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_crop_is_given_up_with_its_seeds_but_not_one_that_ripens_behind_the_question()
    {
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests().Field(Patch).Goods(Seeds, 6));
        // In the first round the answer comes in time: the crop is gone and the worker free. In
        // the second it ripens while the question is open, so the same answer must change nothing.
        foreach (var ripens in new[] { false, true })
        {
            Sow(game, Patch);
            game.Staff(Patch, 0);
            game.Tap(game.Thing(Patch));
            game.Tap("FieldIngameInfo/CancelButton");
            if (ripens)
                game.Skip(TimeSpan.FromMinutes(20));
            game.Answer("OK");
            Assert.Equal((ripens, ripens), (Plot(game).IsPlanted, game.Villagers[0].IsWorking));
        }
        // Each round used three of the six seeds, and giving up the crop returned none.
        Assert.Equal(0, game.Stock(Seeds));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Seeds_come_out_of_the_basket_too_but_only_seeds_and_only_once()
    {
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests().Field(Patch).Goods(Seeds, 6).Goods("product_wood", 3));
        game.Hand("product_wood", game.Thing(Patch));
        Assert.False(Plot(game).IsPlanted);
        // Listens only from here, so a text caused by the wood wouldn't be in the list.
        var texts = game.Listen<ShowScrollingMessageMessage>();
        game.Tap(game.Villagers[0]);
        game.Tap(game.Thing(Patch));
        game.Drag(game.UntilShown<FieldContextMenu>().Object.AllBelow<SeedViewModel>()[0], "berrybush");
        game.Hand(Seeds, game.Thing(Patch));
        game.Hand(Seeds, game.Thing(Patch));
        // Of three attempts only the first drop on the field uses seeds. The one at the bush and
        // the one on the sown field cost nothing.
        Assert.Equal(3, game.Stock(Seeds));
        Assert.Equal(["Seeds first!", App.Loca.Get("seed_dropped_elsewhere"), "Something already grows here"], texts.Select(text => text.State.Text));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Nobody_sows_on_a_field_that_is_being_moved()
    {
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests().Field("plot_field_small"));
        game.Tap("plot_field_small");
        game.UntilShown<FieldContextMenu>();
        // The hold starts moving the field, and the open list has to close with it.
        game.Hold("plot_field_small");
        game.Wait(0.5f);
        Assert.Empty(game.World.Scenes.FindAll<FieldContextMenu>());
    }

    [Fact]
    public void A_seed_of_a_later_level_stays_in_the_list()
    {
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests().Field(Patch).Goods("product_seed_carrot", 9));
        game.Tap(game.Thing(Patch));
        var menu = game.UntilShown<FieldContextMenu>();
        game.Wait(0.5f);
        var carrot = menu.Object.AllBelow<SeedViewModel>()[1];
        Assert.Equal(("3x", "9", true), (menu.InfoText.Text, carrot.LevelText.Text, carrot.Overlay.ActiveSelf));
        // The carrot is shown with its level but covered, and the cover must take the tap away
        // from it.
        Assert.False(game.CanTap(carrot));
        game.Tap("FieldContextMenu/NextPage");
        Assert.Equal("product_seed_woad", carrot.Object.Parent!.AllBelow<SeedViewModel>()[0].SeedInfo!.ProductTemplate.Id);
    }

    [Fact]
    public void Workers_keep_off_the_raised_beds_of_a_terrace_from_whichever_side_they_come()
    {
        using var game = PlayedGame.Start(park => park.Level(20).NoQuests().Field(Terrace).Goods(Seeds, 8));
        Sow(game, Terrace);
        var middle = game.Thing(Terrace).Spatial.OccupiedCells.MiddleAt(0);
        for (var villager = 0; villager < 3; villager++)
            game.Staff(Terrace, villager);
        var hasBeenInside = false;
        for (var i = 0; i < 250; i++)
        {
            game.Wait(0.2f);
            foreach (var at in game.Villagers.Take(3).Select(worker => worker.Owner.GetModule<AgentModule>()!.Controller!.GetPosition() - middle))
            {
                // Positions are measured from the middle of the field. Somebody at X 1 and Z 0
                // stands on a bed and fails the test, while X 1 and Z -2 is the strip in front,
                // where work is allowed.
                Assert.False(Math.Abs(at.X) < 2.9f && at.Z is > -1.1f and < 2.9f, $"Somebody stands at {at}.");
                hasBeenInside |= Math.Abs(at.X) < 2.9f && at.Z is > -2.9f and < 0;
            }
        }
        // Without this the test would also pass if no worker ever came near the field during the
        // 50 seconds.
        Assert.True(hasBeenInside);
        game.AssertBothSidesAgree();
    }

    private static FieldDataProvider Plot(PlayedGame game) => game.Thing(Patch).GetModule<FieldDataProvider>()!;

    private static void Sow(PlayedGame game, string id)
    {
        // The list may still be open from an earlier step, so the field is tapped only when none
        // is shown.
        if (game.World.Scenes.Find<FieldContextMenu>() == null)
            game.Tap(game.Thing(id));
        game.Drag(game.UntilShown<FieldContextMenu>().Object.AllBelow<SeedViewModel>()[0], game.Thing(id));
    }

    private static void AssertLooks(PlayedGame game, string state)
    {
        var root = game.World.Scenes.FindAll<GameEntityComponent>().Single(shown => shown.GameEntity == game.Thing(Patch)).Object;
        // Both signs have to agree within five seconds: the named state, and objects standing on
        // the bed in every state but empty.
        game.Until($"the field shows {state}", () => Plot(game).HasVisualState(state) && root.AllBelow<StandsOnBed>().Count > 0 == (state != "empty"), 5);
    }
}
