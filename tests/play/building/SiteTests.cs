/*
 * Follows a building site from its marking out to the finished building, with the stock, the
 * builders and the ground around it. Most tests begin with a supplied site to skip the deliveries,
 * send villagers there and end with FinishSite, while others buy, cancel or flip the site. Growth
 * tells the stage: 0 for a plan that lacks its start, 1 once started, more while somebody works,
 * up to FullGrowth. After a restart the site must be looked up again before it is used.
 */
using System.Numerics;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

/// <summary>From the plan to what stands in the park.</summary>
public sealed class SiteTests
{
    private const string Hut = "construction_grass_hut", Kitchen = "construction_kitchen", Store = "construction_storage_hut";
    private const string Wood = "product_wood", Grass = "product_grass", Stone = "product_stone", Crystals = "product_currency_premium";

    [Fact]
    public void A_hut_is_marked_out_supplied_built_and_finished()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Goods(Wood, 10).Goods(Grass, 15));
        var huts = game.Things("building_grass_hut").Length;
        var site = game.MarkOut(Hut);
        var cell = site.Owner.Spatial.Cell;
        Assert.Equal((huts, 0), (game.Things("building_grass_hut").Length, site.Growth));
        game.AssertBothSidesAgree();

        game.DoubleTap("StartButton");
        Assert.False(game.HasPopup);
        // The double tap must pay only once: 10 wood less 8 leaves 2, and 15 grass less 15 leaves
        // 0. Growth 1 means started but without a builder.
        Assert.Equal((2, 0, 1), (game.Stock(Wood), game.Stock(Grass), site.Growth));
        game.SendBuilder(0, site);
        Assert.InRange(site.Data.CompletionTime!.GetRemainingSeconds(), 20, 28);
        game.AssertBothSidesAgree();

        var steps = new SortedSet<int>();
        // Add is true only for a growth not seen before, so the wait ends at the first sight of
        // FullGrowth, and all stages on the way are collected.
        game.Until("the work is done", () => steps.Add(site.Growth) && site.Growth == ConstructionDataProvider.FullGrowth);
        // No stage may be skipped. It begins with 2 because the builder had arrived before the
        // first look.
        Assert.Equal([2, 3, 4, 5, 6, 7], steps);
        var finished = game.Listen<FinishedConstructionMessage>();
        game.FinishSite(site);
        Assert.Equal((huts + 1, cell), (game.Things("building_grass_hut").Length, finished.Single().Entity!.Spatial.Cell));
        Assert.False(game.Villagers[0].IsWorking);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Builders_who_are_called_off_just_after_the_end_have_done_their_work()
    {
        using var game = PlayedGame.Start(park => park.Level(8).NoQuests().Food(60).SuppliedSite(Store));
        var site = game.Site(Store);
        // They arrive one after the other, with a save after each, so that the end of the work is
        // reckoned anew at each arrival.
        foreach (var villager in Enumerable.Range(0, 3))
        {
            game.SendBuilder(villager, site);
            game.Wait(3);
            game.Save();
        }
        game.Until("the work is done", () => site.Data.CompletionTime!.GetRemainingSeconds() == 0);
        // Two of the three are called off when no time remains but the site is not yet collected.
        // The finished work must not be undone by that, or FinishSite would find no pin.
        foreach (var villager in game.Villagers[..2])
        {
            new UnassignEmployeeCommand(villager.CurrentAssignment!, villager).Execute();
            game.Save();
        }
        game.FinishSite(site);
        game.AssertBothSidesAgree();
    }

    [Theory]
    [InlineData("construction_torch")]
    [InlineData("construction_fence")]
    [InlineData("construction_lily_pond")]
    [InlineData("construction_workbench")]
    [InlineData("construction_storage_hut")]
    [InlineData("construction_food_store")]
    [InlineData("construction_field_small")]
    [InlineData("construction_enclosure_round_small")]
    public void Four_builders_keep_apart_and_nobody_is_walled_in(string plan)
    {
        using var game = PlayedGame.Start(park => park.Level(8).NoQuests().Food(60).Building("building_grass_hut").AddVillager(phase: 3, home: "building_grass_hut").SuppliedSite(plan));
        var site = game.Site(plan);
        // Small things would stand before the last builder has come.
        site.Template.ConstructionTime = Math.Max(site.Template.ConstructionTime, 3000);
        foreach (var villager in Enumerable.Range(0, 4))
        {
            game.SendBuilder(villager, site);
            game.Wait(3);
        }
        game.Wait(12);
        var places = site.GetWorkers().Select(Place).ToArray();
        Assert.Equal(4, places.Length);
        // Each place matches itself at distance 0. Single therefore demands that no other builder
        // is nearer than 0.6.
        Assert.All(places, place => Assert.Single(places, other => Vector3.Distance(place, other) < 0.6f));

        // A copy is kept, since the cells are needed after the site itself is gone.
        var ground = site.Owner.Spatial.OccupiedCells.Clone();
        // At that very moment: the way to the fire may lead back over the beds of a field.
        var cells = new List<Cell>();
        using var token = game.Get<IMessageBus>().Subscribe<FinishedConstructionMessage>(_ => cells.AddRange(game.Villagers.Select(builder => WalkingGround.CellAt(Place(builder)))));
        game.FinishSite(site);
        // When the building appears, all four must stand outside the ground it takes.
        Assert.Equal(4, cells.Count(cell => !ground.Contains(cell)));
        // Only cells that are closed to everybody count as walls. A building that closes none
        // leaves the list empty, and the frames below then have nothing to forbid.
        var walls = ground.Where(cell => !game.Parks.Own.PathNetwork.IsCellFree(cell, PathNetwork.PathGroups.AllDudes)).ToArray();
        for (var frame = 0; frame < 60; frame++, game.Step())
            Assert.All(game.Villagers, villager => Assert.DoesNotContain(WalkingGround.CellAt(Place(villager)), walls));
        game.AssertBothSidesAgree();

        static Vector3 Place(EmployeeDataProvider villager) => villager.Owner.GetModule<AgentModule>()!.Controller!.GetPosition();
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.35f)]
    [InlineData(1f)]
    public void Builders_find_their_site_and_stay_there_in_the_long_frames_of_a_window_that_dozes(float seconds)
    {
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Food(30).SuppliedSite(Kitchen));
        var site = game.Site(Kitchen);
        foreach (var villager in game.Villagers)
        {
            // Plain taps instead of SendBuilder, because that one would wait in ordinary frames,
            // and the walk itself is to be tested in the long ones.
            game.Tap(villager);
            game.Tap(site.Owner);
        }
        var middle = View.CellMiddles.MiddleAt(site.Owner.Spatial.OccupiedCells, 0);
        // About 90 seconds are played whatever the frame length, which makes some 450 steps at 0.2
        // and 90 at 1.
        for (var passed = 0f; passed < 90; passed += seconds)
        {
            game.World.Step(seconds);
            // The first 20 seconds are left for the walk. From then on, each builder must stay
            // within 4.5 of the middle, so a long step may not throw him off.
            if (passed > 20)
                Assert.All(game.Villagers, builder => Assert.InRange(Vector3.Distance(builder.Owner.GetModule<AgentModule>()!.Controller!.GetPosition(), middle), 0, 4.5f));
        }
        Assert.Equal(3, site.GetWorkers().Length);
    }

    [Fact]
    public void A_second_builder_halves_the_time_and_a_restart_changes_nothing()
    {
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Food(30).SuppliedSite(Store));
        var site = game.Site(Store);
        game.SendBuilder(0, site);
        game.SendBuilder(1, site);
        Assert.InRange(site.Data.CompletionTime!.GetRemainingSeconds(), 40, 70);
        game.ComeBack(TimeSpan.FromSeconds(10));
        // The restart builds the park anew, so the old reference no longer shows the current site.
        site = game.Site(Store);
        Assert.Equal(2, site.GetWorkers().Length);
        Assert.InRange(site.Growth, 2, 5);
        game.AssertBothSidesAgree();

        site.CallWorkersBack();
        // Without workers there is no completion time, and the growth falls back to 1, the stage
        // of a started site with nobody at it.
        Assert.Equal((null, 1), (site.Data.CompletionTime, site.Growth));
        game.AssertBothSidesAgree();
        game.Wait(10);
        game.SendBuilder(0, site);
        // The hour passes while the game is away, so the work has to be found finished on the
        // return.
        game.ComeBack(TimeSpan.FromHours(1));
        game.FinishSite(game.Site(Store));
        Assert.Single(game.Things("building_storage_hut"));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void What_lacks_is_bought_together_with_the_crystals_that_go_in()
    {
        const string Rainbow = "construction_rainbow_stone";
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Goods(Stone, 0).Crystals(10).Put(Rainbow));
        void Buy()
        {
            game.Tap(Rainbow);
            game.Tap("BuyButton");
            game.UntilPopup();
            game.Tap("=" + Loca.Get("alert_button_ok"));
            game.Wait(1);
        }
        Buy();
        // The site takes 10 crystals itself and there are just 10, so nothing is left to pay for
        // the stones. The purchase must fail as a whole and take none.
        Assert.Equal((false, 10), (game.Site(Rainbow).Data.IsDelivered, game.Stock(Crystals)));
        game.ClosePopups();

        game.ComeBack(meanwhile: park => park.Crystals(50));
        var price = BuyMissingProductsCommand.GetValue(ProductUtils.Counts([(Stone, 12)]));
        Buy();
        // Of the 50 crystals 10 go into the site, and the price of 12 stones comes on top. The
        // bought stones go in as well, so the stock stays at 0.
        Assert.Equal((true, 40 - (int)price, 0), (game.Site(Rainbow).Data.IsDelivered, game.Stock(Crystals), game.Stock(Stone)));
        game.AssertBothSidesAgree();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_work_can_be_bought(bool hasBuilder)
    {
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Food(30).Crystals(50).SuppliedSite(Store));
        var site = game.Site(Store);
        // Without a builder no completion time runs before the purchase. Both cases must end ready
        // and be collected in the same way.
        if (hasBuilder)
            game.SendBuilder(0, site);
        game.Tap(site.Owner);
        game.Tap("FinishButton");
        game.UntilPopup();
        game.Tap("PopupButton");
        game.Wait(1);
        Assert.True(site.Data.IsReady && game.Stock(Crystals) < 50);
        game.AssertBothSidesAgree();
        game.FinishSite(site);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_site_is_taken_down_under_those_who_work_there_and_those_on_their_way()
    {
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Food(30).SuppliedSite(Kitchen));
        var site = game.Site(Kitchen);
        game.SendBuilder(0, site);
        game.Tap(game.Villagers[1]);
        game.Tap(site.Owner);
        // Long enough for the second villager to set out, too short for him to arrive, so one
        // works and one walks when the site is taken down.
        game.Wait(0.4f);
        game.Tap(site.Owner);
        game.Tap("ConstructionIngameInfo/CancelButton");
        game.UntilPopup();
        game.Tap("PopupButton");
        // The wait gives the walker time to reach the spot, where he must not take up work at a
        // site that is gone.
        game.Wait(20);
        Assert.Empty(game.Things(Kitchen));
        Assert.All(game.Villagers, villager => Assert.False(villager.IsWorking || villager.WalkingToAssignment));
        game.AssertBothSidesAgree();
    }

    [Theory]
    [InlineData(0, "construction_missing_resources_scrolling_message")]
    [InlineData(20, "construction_not_started_scrolling_message")]
    public void Nobody_works_before_the_materials_are_there(int stock, string key)
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Goods(Wood, stock).Goods(Grass, stock).Put(Hut));
        var texts = game.Listen<View.ShowScrollingMessageMessage>();
        game.Wait(3.5f);
        // The button appears by itself only when the stock covers the needs. With 20 of each it
        // does, yet a villager is still refused, because nobody has pressed it.
        Assert.Equal(stock > 0, game.Controls("StartButton").Length > 0);
        game.Tap(game.Villagers[0]);
        game.Tap(Hut);
        game.Until("he is refused", () => texts.Count > 0);
        Assert.Equal((Loca.Get(key), false), (texts[0].State.Text, game.Villagers[0].IsWorking));
    }

    [Fact]
    public void A_new_hut_looks_for_room_beside_a_rock_that_is_worked_at()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        game.Send(0, "rockpile");
        // There may be several rockpiles; the one with a completion time is the one where the
        // villager works.
        var rock = game.Things("rockpile").Single(rock => rock.GetModule<MaterialSupplierDataProvider>()!.CompletionTime != null);
        game.LookAt(rock.Spatial.Cell.X, rock.Spatial.Cell.Y);
        Assert.DoesNotContain(game.MarkOut(Hut).Owner.Spatial.OccupiedCells, rock.Spatial.Occupies);
    }

    [Fact]
    public void A_flipped_plan_stays_flipped_and_gives_back_the_bush_that_it_covered()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Put("berrybush"));
        var bush = game.Things("berrybush")[^1].GetModule<MaterialSupplierDataProvider>()!;
        game.ChoosePlan(Hut);
        var mode = (ConstructionPlanPlacementInputmode)game.Get<IInputManager>().GetCurrentInputMode()!;
        mode.Entity.Spatial.MoveTo(bush.Owner.Spatial.Cell);
        mode.Flip();
        game.Get<IInputManager>().StopInputMode(InputModeStop.Commit);
        // The bush is hidden and not removed, which is what lets the cancelling below bring it
        // back.
        Assert.True(bush.IsHidden);
        game.AssertBothSidesAgree();
        // Asks the player's stored documents and not the view, so the flip is known to have been
        // kept with the site.
        Assert.True(game.Ask(player => (bool)player.Documents.All("constructions").Single()["flipped"]!));

        game.Site(Hut).CancelOrAbortConstruction(false);
        Assert.False(bush.IsHidden);
        game.AssertBothSidesAgree();
    }
}
