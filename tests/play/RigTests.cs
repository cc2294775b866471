/*
 * Tests the rig that the other tests play with. The first two tests show that time, absence and a
 * prepared park leave game and server in agreement. The last two do the opposite: they make
 * differences and faults on purpose and demand a PlayFailure whose text names the cause. If they
 * stopped failing, other tests could pass without checking anything.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

/// <summary>All other tests here trust the rig to fail when something is wrong.</summary>
public sealed class RigTests
{
    [Fact]
    public void A_tap_an_hour_and_a_day_leave_both_sides_the_same()
    {
        using var game = PlayedGame.Start(park => park.Energy(1));
        game.Tap(game.Villagers[0]);
        Assert.Same(game.Villagers[0], EmployeeDataProvider.CurrentSelected);
        game.Skip(TimeSpan.FromHours(1));
        // Energy grows by 0.12 a minute: 1 + 60 * 0.12 = 8.2.
        Assert.Equal(1 + (60 * 0.12f), game.Get<IEnergyProvider>().EnergyInfo.Energy, 0.01f);
        game.AssertBothSidesAgree();
        game.ComeBack(TimeSpan.FromDays(1));
        // A day would add 172.8, so this shows that the growth stops at 40, also while the game is
        // closed.
        Assert.Equal(40, game.Get<IEnergyProvider>().EnergyInfo.Energy);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_prepared_park_has_all_that_was_asked_for()
    {
        using var game = PlayedGame.Start(park => PlayOptions.Apply(
            "level:6 noquests goods:product_wood,400 crystals:77 building:building_workbench,stage=1 field:plot_field_small,product_seed_peas put:deco_torch put:goat "
            + "pen:pen_enclosure_round_small,rabbit+rabbit villager:0,home=building_grass_hut,tools=product_biface+product_stone_axe addvillager:phase=4", park));
        Assert.Equal((400, 77), (game.Stock("product_wood"), game.Stock("product_currency_premium")));
        Assert.Equal(["Level01", "Level02", "Level03"], game.Parks.Own.ParkManager.ParkData!.UnlockedExtensions);
        // Ask looks at the server's player, so this shows more than what the game believes.
        Assert.True(game.Ask(player => player.Has("construction_kitchen") && player.Contains("finished_research", "research_storing")));
        Assert.Equal(1, game.Thing("building_workbench").GetModule<BuildingDataProvider>()!.Data.UpgradeStage);
        // A new park has three villagers, so the added one is the fourth.
        var (first, last) = (game.Villagers[0].Employee, game.Villagers[3].Employee);
        Assert.Equal((2, 4u), (first.GetEquipment().Count(), last.LifePhase));
        Assert.Equal(game.Thing("building_grass_hut").GetModule<BuildingDataProvider>()!.Id, first.LivingPlaceId?.Value);
        game.ClosePopups();
        // The pixel itself isn't used; the call is made for its failure when a thing can't be
        // found on the screen. One thing of each sprite is enough.
        foreach (var thing in game.Entities.DistinctBy(entity => entity.Renderer.SpriteName))
            game.PixelOf(thing);
        game.Skip(TimeSpan.FromMinutes(30));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void What_differs_is_named()
    {
        // The field and the tool are there only so that their completion time and durability can
        // be altered below.
        using var game = PlayedGame.Start(park => park.Field("plot_field_small", "product_seed_peas", growth: 1).Villager(1, tools: ["product_biface"]));
        // Changes the server's player behind the game's back, so that each change is a difference
        // the comparison must find.
        game.Server.Change(game.PlayerId, player =>
        {
            new PreparedPark(player).Goods("product_stone", 99).Food(3).Energy(2).Put("deco_torch").Unlock("construction_fence").NoQuests().Villager(0, experience: 5);
            player.Documents.All("fields")[0]["completion_time"] = player.Call.Now + 300;
            player.Documents.All("employees")[1].SelectToken("inventory.slots[0].equipment")!["durability"] = 1;
        });
        var told = Assert.Throws<PlayFailure>(() => game.AssertBothSidesAgree()).Message;
        string[] names = ["stock.product_stone", "food.current", "energy", "objects.deco_torch", "construction_fence", "quests[e_01_fire]", "Experience.Current", "completion_time", "Durability"];
        // All nine names are looked for in one message, so the comparison may not stop at the
        // first difference.
        Assert.All(names, name => Assert.Contains(name, told));
    }

    [Fact]
    public void Nothing_fails_in_silence()
    {
        using var game = PlayedGame.Start(park => park.Goods("product_wood", 1));
        Assert.Contains("pigs fly", Failure(() => game.Until("pigs fly", () => false, 1)));
        Assert.Contains("there is none", Failure(() => game.Tap("no such button")));

        // An open popup must keep taps from what lies under it, both from a button and from a
        // thing in the park.
        game.Get<IMessageBus>().Publish<ShowPopupMessage>(new ShowTextMessage(this, "text", "title", "hint"));
        game.UntilPopup();
        Assert.Contains("covered", Failure(() => game.Tap("settings")));
        Assert.Contains("covered", Failure(() => game.Tap("building_campfire")));
        game.ClosePopups();

        game.World.Log.Error("out of tune");
        Assert.Contains("out of tune", Failure(() => game.Step()));
        // The same error passes once it has been announced, which shows that it was the log line
        // that made the step fail before.
        game.Expect("out of tune");
        game.World.Log.Error("out of tune");
        game.Step();

        // The wood is gone on the server while the game still has it. The command therefore works
        // in the game, and the refusal comes only with the save.
        game.Server.Change(game.PlayerId, player => player.Stock.Take("product_wood", 1));
        new RemoveProductsCommand(game.Get<IProductManager>().GetTemplate("product_wood")!, 1).Execute();
        Assert.Contains("was refused", Failure(game.Save));

        // Throws accepts only PlayFailure itself, so any other exception fails the test.
        static string Failure(Action act) => Assert.Throws<PlayFailure>(act).Message;
    }
}
