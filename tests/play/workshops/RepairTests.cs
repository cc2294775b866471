/*
 * Plays the mending of worn axes at the repair bench: hanging them on hooks, planning, starting,
 * staffing, paying with crystals and carrying the mended axe again. Tests build a park with a worn
 * axe of known durability, then act through small helpers: Open shows the window, Plan fills the
 * first hook and brings up the panel, Collect taps the finish pin. A piece on a hook has left the
 * basket and belongs to the slot until it is taken off or collected, so the tests watch stock and
 * hooks together. Slot and Hook look up the current state at each call, which keeps them usable
 * after ComeBack has reloaded the game.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.View;
using Tuppets.Workshops;

namespace Tuppets.Tests.Play;

public sealed class RepairTests
{
    private const string Bench = "building_repair_bench", Axe = "product_stone_axe", Stone = "product_stone", Crystals = "product_currency_premium";
    /// <summary>
    /// Durability of an unworn axe, against which the shares given to Worn are measured.
    /// </summary>
    private const float NewAxe = 10800;

    [Fact]
    public void A_worn_axe_is_mended_through_a_restart_and_carried_again()
    {
        using var game = Start(park => Worn(park, 0.3f));
        // With nothing on the hooks there is nothing to start.
        Assert.False(Open(game).StartButton.Interactable);
        // Stone can't be mended, and the second hook is still locked, so neither attempt may leave
        // anything in the slot.
        game.Hand(Stone, Hook(game, 0));
        game.Hand(Axe, Hook(game, 1));
        Assert.Empty(Slot(game).Repairings);
        game.Hand(Axe, Hook(game, 0));
        // The axe on the hook no longer counts in the basket.
        Assert.Equal(("30%", 0), (Hook(game, 0).Durability.Text, game.Stock(Axe)));
        // The window's button only plans; the panel's button of the same name starts, closes the
        // basket and takes 1 of the 5 stones.
        game.DoubleTap("RepairWindow/StartButton");
        game.Tap("RepairIngameInfo/StartButton");
        Assert.Equal((false, 4), (WarehouseWidget.Instance!.IsOpen, game.Stock(Stone)));
        Assert.NotNull(game.PinOver(Bench, PinTemplate.NOTIFICATION_WORKER_MISSING.PinType));
        game.Staff(Bench, 0);
        Assert.InRange(Slot(game).CompletionTime!.GetRemainingSeconds(), 290, 300);
        game.AssertBothSidesAgree();

        // Mending takes five minutes, so after six it is finished. With a full basket the axe must
        // stay at the bench, and it can still be collected once there is room for one.
        game.ComeBack(TimeSpan.FromMinutes(6), park => park.FreeSpace(0));
        Collect(game);
        game.UntilPopup();
        Assert.Equal(0, game.Stock(Axe));
        game.ComeBack(meanwhile: park => park.FreeSpace(1));
        Collect(game);
        Assert.Equal((1, null), (game.Stock(Axe), game.Villagers[0].CurrentAssignment));
        game.AssertBothSidesAgree();

        game.Tap(game.Villagers[0]);
        game.Hand(Axe, game.Cell(0));
        // One mending adds 60 points: 30% + 60% = 90%. The axe is better but not new, and the
        // villager's place shows it.
        Assert.Equal("90%", game.Cell(0).Durability.Text);
        game.ComeBack();
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Hooks_are_bought_in_order_and_what_hangs_there_can_be_taken_back()
    {
        using var game = Start(park => Worn(Worn(park, 0.7f), 0.7f).Crystals(6));
        Open(game);
        // Tapping the last hook buys the next one in order, the second. It costs 5 of the 6
        // crystals.
        game.Tap(Hook(game, 3));
        game.Answer("Yes");
        Assert.Equal([false, false, true, true], Slot(game).EquipmentSlots.Select(hook => hook.Locked));
        game.Tap(Hook(game, 2));
        game.Answer("Yes");
        game.ClosePopups();
        // The 1 crystal left doesn't pay for the third hook, so it stays locked and the crystal is
        // kept.
        Assert.Equal((true, 1), (Slot(game).EquipmentSlots[2].Locked, game.Stock(Crystals)));

        game.Hand(Axe, Hook(game, 0));
        game.Hand(Axe, Hook(game, 1));
        // Both axes need stone, which is summed into one entry: 1 each, 2 in all.
        Assert.Equal(2, Assert.Single(Slot(game).GetRequiredProducts()).Count);
        // Dropping the piece on any tile of the basket, here the stone's, returns it; it needn't
        // land on its own kind.
        game.Drag(Hook(game, 0), game.Tile(Stone).Face);
        game.Step(2);
        Assert.Equal((1, 1, null), (game.Stock(Axe), Slot(game).Repairings.Count, Hook(game, 0).Slot!.Equipment));
        game.Back();
        game.Wait(1);
        Assert.Equal((false, 0), (WarehouseWidget.Instance!.IsOpen, game.Controls("RepairWindow").Length));
        game.AssertBothSidesAgree();

        // Hooks that are only filled offer their start to a villager who is sent there.
        game.ComeBack();
        Offer(game);
        Open(game);
        // Takes off the last piece. An empty bench has nothing to start, so the panel must go as
        // well.
        game.Drag(Hook(game, 1), game.Tile(Stone).Face);
        game.Wait(1);
        Assert.Null(game.World.Scenes.Find<RepairIngameInfo>());
        game.Hand(Axe, Hook(game, 0));
        game.Tap("RepairWindow/close");
        game.Wait(1);
        Offer(game);
        game.Tap("RepairIngameInfo/StartButton");
        game.Tap(Bench);
        Confirm(game, "FinishButton");
        Collect(game);
        // Two axes are in the basket again, one still at 0.7 and one mended from 0.7 to the full
        // 1.0; 0.85 lies midway. The tolerance of 2 absorbs what Worn rounds off.
        Assert.Equal(0.85f * NewAxe, Durability(game), 2f);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_cancel_keeps_the_piece_and_what_lacks_is_bought_but_nothing_without_crystals()
    {
        using var game = Start(park => Worn(park, 0.5f).Goods(Stone, 1).Crystals(0));
        Plan(game);
        game.Tap("RepairIngameInfo/CloseButton");
        // Dropping a mere plan asks nothing, and the axe stays on its hook for the next Plan.
        Assert.Equal((false, false), (game.HasPopup, Slot(game).Planned));

        Plan(game);
        game.Tap("RepairIngameInfo/StartButton");
        game.Staff(Bench, 0);
        var finished = game.Listen<RepairingFinishedMessage>();
        game.Tap(Bench);
        Confirm(game, "FinishButton");
        game.ClosePopups();
        Assert.Empty(finished);
        Confirm(game, "CloseButton");
        // Giving up started work keeps the axe on the hook, but the stone is spent and the
        // villager is free.
        Assert.Equal((false, 1, 0, null), (Slot(game).Started, Slot(game).Repairings.Count, game.Stock(Stone), game.Villagers[0].CurrentAssignment));
        game.AssertBothSidesAgree();

        game.ComeBack(meanwhile: park => park.Crystals(1));
        Plan(game);
        Confirm(game, "BuyButton");
        // The stone lost to the cancel is what lacks now, and 1 crystal buys it. That purchase
        // starts the work at once.
        Assert.Equal((true, 0), (Slot(game).Started, game.Stock(Crystals)));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Crystals_as_a_material_and_missing_goods_must_both_be_affordable()
    {
        using var game = Start(park => Worn(park, 0.5f).Goods(Stone, 0).Crystals(5));
        var recipe = (VORepairing)game.Get<IRepairManager>().GetRepairing("repair_stone_axe");
        // The mending now takes 5 crystals besides the stone. The 5 in stock cover these but not
        // the missing stone as well, so the two costs must be added up before anything is taken.
        recipe.Sources = [.. recipe.Sources!, new() { Quantity = 5, Product = game.Get<IProductManager>().GetTemplate(Crystals) }];
        Plan(game);
        Confirm(game, "BuyButton");
        game.Answer("Yes");
        // Even after both questions are agreed to, a popup remains, nothing starts and no crystal
        // is gone.
        Assert.Equal((true, false, 5), (game.HasPopup, Slot(game).Started, game.Stock(Crystals)));
    }

    [Fact]
    public void What_is_as_good_as_new_stays_in_the_basket()
    {
        const string Feed = "product_feed_grass";
        using var game = Start(park => park.Goods(Axe, 1).Goods(Feed, 1));
        // He can't mend anything yet, so the tap is for the bench.
        game.Tap(game.Villagers[0]);
        Open(game);
        game.Hand(Axe, Hook(game, 0));
        Assert.Equal(("Nothing to mend", 1, null), (game.Answer("OK"), game.Stock(Axe), Hook(game, 0).Slot!.Equipment));
        // Nor does it take what animals eat, and says so.
        game.Hand(Feed, Hook(game, 0));
        Assert.Equal(("Nothing to mend", 1, null), (game.Answer("OK"), game.Stock(Feed), Hook(game, 0).Slot!.Equipment));
        game.AssertBothSidesAgree();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_piece_that_nobody_mends_any_more_comes_back_as_it_was(bool isAlone)
    {
        using var game = Start(park => Worn(park, 0.5f));
        // Looks for a product that counts as equipment and as animal food, since the bench refuses
        // food. First throws if the tables no longer hold one.
        var unmendable = game.Get<IProductManager>().GetTemplates()
            .First(product => product.HasExtensionData<IEquipmentTemplate>() && product.Categories.Contains(ProductCategory.AnimalFood)).Id.Value;
        Plan(game);
        game.Tap("RepairIngameInfo/StartButton");
        game.Staff(Bench, 0);
        game.ComeBack(TimeSpan.FromMinutes(6), park => park.With(player =>
            player.Documents.All("buildings").Find(building => (string?)building["building_id"] == Bench)!["repair_slots"]![0]!["equipment_slots"]![isAlone ? 0 : 1]!["equipment"] =
                new JObject { ["equipment_id"] = unmendable, ["durability"] = 0.5 }));
        // Alone, there is no finished work to collect, so the piece is taken off by hand. Beside
        // the axe it comes back with the collecting.
        if (isAlone)
        {
            Open(game);
            game.Drag(Hook(game, 0), game.Tile(Stone).Face);
        }
        else
        {
            Collect(game);
        }
        Assert.Equal((1, null), (game.Stock(unmendable!), game.Villagers[0].CurrentAssignment));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_new_bench_works_at_once()
    {
        const string Site = "construction_repair_bench";
        using var game = PlayedGame.Start(park => Worn(park.Level(2).NoQuests().Food(200).Goods(Stone, 5).Crystals(50), 0.5f).Villager(0, tools: ["product_stone_hammer"]).SuppliedSite(Site));
        game.SendBuilder(0, game.Site(Site));
        // Lets the building time pass before the site is finished; the bench must then take work
        // without a reload.
        game.Skip(TimeSpan.FromHours(12));
        game.FinishSite(game.Site(Site));
        game.ClosePopups();
        Plan(game);
        game.Tap("RepairIngameInfo/StartButton");
        Assert.True(Slot(game).Started);
        game.AssertBothSidesAgree();
    }

    private static PlayedGame Start(Func<PreparedPark, PreparedPark> prepare) =>
        PlayedGame.Start(park => prepare(park.Level(2).NoQuests().Food(50).Goods(Axe, 0).Goods(Stone, 5).Building(Bench)));

    /// <summary>
    /// Returns one used axe to the stock, a point below the share: 0.5 gives 5400 - 1 = 5399.
    /// Calling it twice adds two axes.
    /// </summary>
    private static PreparedPark Worn(PreparedPark park, float share) => park.With(player => player.Stock.Return(Axe, MathF.Floor(share * NewAxe) - 1));

    private static float Durability(PlayedGame game) => ((EquipmentManager)game.Get<IEquipmentManager>()).GetWarehouseEquipment(Axe)!.Durability;

    private static VORepairSlot Slot(PlayedGame game) => game.Thing(Bench).GetModule<BuildingDataProvider>()!.Data.repair_slots![0];

    /// <summary>
    /// Counts hooks from 0 in the order of the window, and waits for the window to be shown.
    /// </summary>
    private static EquipmentSlotViewModel Hook(PlayedGame game, int place) => game.UntilShown<RepairWindow>().Object.AllBelow<EquipmentSlotViewModel>()[place];

    private static RepairWindow Open(PlayedGame game)
    {
        game.Tap(Bench);
        game.Wait(1);
        return game.UntilShown<RepairWindow>();
    }

    private static void Plan(PlayedGame game)
    {
        Open(game);
        // An axe that already hangs from an earlier plan isn't in the stock, so there is nothing
        // to hand over and the hook is left as it is.
        if (game.Stock(Axe) > 0)
            game.Hand(Axe, Hook(game, 0));
        game.Tap("RepairWindow/StartButton");
        game.UntilShown<RepairIngameInfo>();
    }

    /// <summary>
    /// Sends a villager to a bench that hasn't started and demands the panel. Back leaves that
    /// panel usable: a test taps its StartButton right afterwards.
    /// </summary>
    private static void Offer(PlayedGame game)
    {
        game.Tap(game.Villagers[0]);
        game.Tap(game.Thing(Bench));
        game.UntilShown<RepairIngameInfo>();
        game.Back();
    }

    private static void Collect(PlayedGame game) => game.TapPinOver(Bench, RepairEntityModule.FinishPinType);

    private static void Confirm(PlayedGame game, string button)
    {
        game.Tap("RepairIngameInfo/" + button);
        game.UntilPopup();
        game.Tap("PopupButton");
        game.Wait(1);
    }
}
