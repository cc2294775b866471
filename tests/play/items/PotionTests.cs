/*
 * Checks what potions do when they are drunk for energy or poured over a workshop or a harvest,
 * and what becomes of them on refusal, recall, reload and visits. A potion is first taken in hand
 * from the basket (Hold) and then used by a tap on a target (Pour), while an energy potion works
 * from its tile or by a drop on the energy bar. Tests read the result from the stock, from the
 * PotionIds and times of the job, and from the bubbling effect in the scene. StartWorkshop gives
 * the workshop tests a running job to start from.
 */
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Workshops;

namespace Tuppets.Tests.Play;

public sealed class PotionTests
{
    private const string Spark = "product_potion_spark", Haste = "product_potion_haste", Plenty = "product_potion_plenty";
    private const string Workshop = "building_workbench", Tree = "firtree";

    [Fact]
    public void Energy_is_drunk_by_tap_and_by_drag_and_too_much_only_after_a_question()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Energy(0).Goods(Spark, 2).Goods("product_potion_thunder", 1));
        var info = game.Get<IEnergyProvider>().EnergyInfo;
        game.OpenBasket();
        game.DoubleTap(game.Tile(Spark).Face);
        // The potion is gone from the stock at once, but its 15 energy counts only when it
        // arrives. The cast drops fractions of energy.
        Assert.Equal((1, 0), (game.Stock(Spark), (int)info.Energy));
        game.Until("it arrives", () => (int)info.Energy == 15, 3);
        game.AssertBothSidesAgree();

        // Drinking this one on top of the 15 would go past the maximum, so it is asked first. No
        // keeps the potion and the energy, and Yes fills up to the maximum and loses the rest.
        game.Tap(game.Tile("product_potion_thunder").Face);
        game.Answer("No");
        Assert.Equal((1, 15), (game.Stock("product_potion_thunder"), (int)info.Energy));
        game.Hand("product_potion_thunder", "potion area");
        game.Answer("Yes");
        Assert.Equal((0, info.MaxEnergy), (game.Stock("product_potion_thunder"), info.Energy));
        game.ComeBack();
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Just_below_the_bar_a_potion_can_be_dropped_but_a_tap_is_for_the_park()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Energy(0).Goods(Spark, 1));
        var below = game.PixelOf("potion area") - new Vector2(0, 34 * game.World.System<Interface>().Scale);
        game.Tap(below);
        Assert.Null(ToolTipManager.Instance!.Current);
        game.OpenBasket();
        // A villager is no place for an energy potion. The drop is answered with an explanation
        // and the potion is kept, so it is still there for the drop below the bar.
        game.Drag(game.Tile(Spark).Face, game.Villagers[0]);
        Assert.Equal(Loca.Get("popup_potion_of_mana_desc"), ((StandardNotificationData)game.UntilPopup()!).Content);
        game.Answer("OK");
        game.Drag(game.Tile(Spark).Face, below);
        Assert.Equal(0, game.Stock(Spark));
    }

    [Fact]
    public void A_workshop_takes_one_of_each_kind()
    {
        using var game = StartWorkshop();
        var slot = game.ProductionSlot(Workshop);
        Pour(game, Plenty, Workshop);
        // The three planned pieces become five, and one of the two potions is used.
        Assert.Equal((5, 1), (slot.Quantity, game.Stock(Plenty)));
        game.Until("it bubbles", () => Bubbles(game) == 1, 10);
        Pour(game, Plenty, Workshop);
        // The popup is answered before slot and stock are read, since the values of a tuple are
        // taken from left to right. A refused potion stays in the stock, and the five stay five.
        Assert.Equal(("Not there", 5, 1), (game.Answer("OK"), slot.Quantity, game.Stock(Plenty)));

        // Held and tapped in two steps instead of by Pour, because the end has to be read after
        // Hold has waited and right before the tap.
        Hold(game, Haste);
        var end = slot.CompletionTime!.ToLong();
        game.Tap(game.Thing(Workshop));
        // The potion takes off half of the time that is left when it is poured: with 100 to go,
        // the work ends 50 earlier. One more or less is allowed for rounding and for the moment
        // between tap and reading.
        var half = (end - App.EpochTime.NOW().ToLong()) / 2;
        game.UntilShown<ProductionIngameInfo>();
        game.Wait(2);
        Assert.InRange(end - slot.CompletionTime.ToLong(), half - 1, half + 1);
        game.AssertBothSidesAgree();

        game.ComeBack(TimeSpan.FromMinutes(1));
        game.TakeResult(Workshop);
        Assert.Equal(5, game.Stock("product_biface"));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Nothing_of_a_potion_outlives_the_session()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Energy(0).Goods(Plenty, 1).Goods(Spark, 1));
        game.Send(0, Tree);
        Pour(game, Plenty, Tree);
        game.Until("it bubbles", () => Bubbles(game) == 1);
        // The reload follows without waiting for the energy to arrive. Afterwards the 15 must be
        // there all the same, and exactly one effect may bubble, that of the tree.
        game.Tap(game.Tile(Spark).Face);
        game.Expect(App.Loca.Get("popup_app_restart_requested_title"));
        ReloadTests.Reload(game);
        game.Enter();
        game.Wait(5);
        Assert.Equal((1, 15), (Bubbles(game), (int)game.Get<IEnergyProvider>().EnergyInfo.Energy));
        game.AssertBothSidesAgree();

        game.Visit(game.AddNeighbour());
        Assert.Equal(0, Bubbles(game));
        game.GoHome();
        // This window and the popups come up on the way home and have to be closed before the park
        // goes on.
        game.UntilShown<Friends.FriendsWindow>();
        game.Wait(1);
        game.ClosePopups();
        game.Tap("FriendsWindow/ok");
        game.Until("it bubbles again", () => Bubbles(game) == 1, 10);
    }

    [Fact]
    public void A_harvest_takes_them_also_through_its_worker_and_loses_them_when_he_is_called_back()
    {
        // Two potions of plenty, because the first is lost when the worker is called back. The
        // wood starts at 0, so the stock at the end is just the yield.
        using var game = PlayedGame.Start(park => park.NoQuests().Goods("product_wood", 0).Goods(Haste, 1).Goods(Plenty, 2));
        game.Send(0, Tree);
        game.Hand(Plenty, game.Thing(Tree));
        Assert.Equal([Plenty], game.Supplier(Tree).PotionIds);
        game.Back();
        game.Tap(Tree);
        game.CallBack();
        Assert.Null(game.Supplier(Tree).PotionIds);
        game.AssertBothSidesAgree();

        game.Send(0, Tree);
        Hold(game, Plenty);
        // The potion is given to the worker, yet it ends up in the list of the tree he works at,
        // ahead of the one poured later.
        game.Tap(game.Villagers[0]);
        Pour(game, Haste, Tree);
        game.UntilShown<AccelerateIngameInfo>();
        game.Wait(2);
        Assert.Equal([Plenty, Haste], game.Supplier(Tree).PotionIds);
        game.AssertBothSidesAgree();

        game.ComeBack(TimeSpan.FromMinutes(20));
        game.Collect(Tree);
        Assert.Equal(15, game.Stock("product_wood"));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Arrows_follow_the_work_until_the_potion_is_put_away()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Goods(Haste, 1));
        var arrows = game.Listen<ShowEntityHighlightArrowsMessage>();
        var ends = game.Listen<PotionEffectInputModeEndedMessage>();
        game.Tap(game.Villagers[0]);
        game.Tap(game.Thing(Tree));
        // The potion is in hand before the work begins, so the tree must get its arrow without a
        // new choice.
        Hold(game, Haste);
        game.Until("the work begins", () => game.Supplier(Tree).CompletionTime != null);
        game.Step(2);
        Assert.Equal([game.Thing(Tree)], arrows[^1].GoodEntities);
        game.Skip(TimeSpan.FromMinutes(10));
        game.Wait(4);
        // The work is over and the arrows are gone, but the potion is still held. Only Back ends
        // the mode, and with exactly one message.
        Assert.Empty(arrows[^1].GoodEntities);
        game.Back();
        Assert.Single(ends);

        Pour(game, Haste, "rockpile");
        // Nobody works at the rockpile. The refusal keeps the potion and also ends the holding, so
        // no Back is needed.
        Assert.Equal(("Not there", 1, true), (game.Answer("OK"), game.Stock(Haste), game.Get<IInputManager>().IsDefaultInputMode()));

        Hold(game, Haste);
        game.Tap("chosen/remove");
        game.Tap("BtnIncrease");
        game.Answer("OK");
        // Throwing the potion away uses it up and ends the holding as well.
        Assert.Equal((0, true), (game.Stock(Haste), game.Get<IInputManager>().IsDefaultInputMode()));
    }

    [Fact]
    public void The_last_potion_is_poured_once_although_two_jobs_would_take_it()
    {
        using var game = StartWorkshop(haste: 1);
        // A second running job at the same workshop. With a single potion in the stock it must go
        // without, and no popup may complain about it.
        var second = new VOProductionSlot { CompletionTime = App.EpochTime.FromDelta(100) };
        game.Thing(Workshop).AddModule(new ProductionSlotModule(second));
        Pour(game, Haste, Workshop);
        game.Wait(2);
        Assert.Equal((0, null, false), (game.Stock(Haste), second.PotionIds, game.HasPopup));
        game.AssertBothSidesAgree();
    }

    private static int Bubbles(PlayedGame game) =>
        game.World.Scenes.Roots.SelectMany(root => root.AllBelow<Engine.Particles>(true)).Count(particles => particles.Object.Name == "PotionsEffectLooping");

    private static PlayedGame StartWorkshop(int haste = 2)
    {
        // No bifaces at the start, so that the stock later shows only what was made. The job gets
        // its time once it is planned, started and staffed, in this order.
        var game = PlayedGame.Start(park => park.Level(2).NoQuests().Food(50).Goods("product_stone", 9).Goods("product_biface", 0).Goods(Haste, haste).Goods(Plenty, 2).Building(Workshop));
        game.Plan(Workshop, "recipe_biface", 3);
        game.Tap("ProductionIngameInfo/StartButton");
        game.Staff(Workshop, 0);
        return game;
    }

    private static void Hold(PlayedGame game, string potion)
    {
        // The basket may still be open from the potion before.
        if (!WarehouseWidget.Instance!.IsOpen)
            game.OpenBasket();
        game.Tap(game.Tile(potion).Face);
        game.Wait(1);
    }

    private static void Pour(PlayedGame game, string potion, string place)
    {
        Hold(game, potion);
        game.Tap(game.Thing(place));
    }
}
