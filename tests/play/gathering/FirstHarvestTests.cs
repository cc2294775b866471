/*
 * Plays one long first session at the suppliers, from gathering by hand to collecting what
 * villagers have harvested an hour later. The steps build on each other: stocks are read once at
 * the start and each later sum counts from there, and the three villagers sent out together are
 * then called back, paid for and waited for. AssertBothSidesAgree follows each stage, so a
 * difference shows up close to the step that caused it. The extension methods in Harvesting are
 * the moves at a supplier, which other tests use too.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

public sealed class FirstHarvestTests
{
    [Fact]
    public void A_new_player_gathers_strikes_feeds_sends_calls_back_buys_and_collects_an_hour_later()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var (berries, wood, stone, grass) = (game.Stock("product_berries"), game.Stock("product_wood"), game.Stock("product_stone"), game.Stock("product_grass"));

        game.Gather("berrybush");
        // One series of taps takes one quarry and brings two berries, which leaves three.
        Assert.Equal((berries + 2, 3), (game.Stock("product_berries"), game.Supplier("berrybush").QuarriesLeft));
        game.AssertBothSidesAgree();

        var energy = game.Get<IEnergyProvider>().EnergyInfo;
        var before = energy.Energy;
        game.Tap("spell");
        game.Tap("berrybush");
        game.Until("the bush is bare", () => game.Thing("berrybush").Renderer.State == "empty", 2);
        // The strike empties the three remaining quarries at once: 3 x 2 = 6 berries on top of the
        // first 2 makes 8, for 3 energy.
        Assert.Equal((berries + 8, before - 3), (game.Stock("product_berries"), energy.Energy));
        // The spell stays in hand after a strike; a second tap on its button puts it away, and
        // only then do taps select villagers again.
        game.Tap("spell");
        Assert.True(game.Get<IInputManager>().IsDefaultInputMode());
        game.AssertBothSidesAgree();

        game.Hand("product_berries", "NeedsWidget/drop area");
        game.Back();
        // All berries are eaten and each adds 2 to the food of 25. With 10 berries at the start,
        // 18 are fed and the food is 25 + 36 = 61.
        Assert.Equal((0, 25 + ((berries + 8) * 2)), (game.Stock("product_berries"), game.Get<IFoodManager>().CurrentFood));
        game.AssertBothSidesAgree();

        game.Send(1, "rockpile");
        game.Send(0, "firtree");
        game.Send(2, "tallgrass");
        game.AssertBothSidesAgree();

        game.Tap("rockpile");
        game.CallBack();
        Assert.Null(game.Villagers[1].CurrentAssignment);
        // After the call back the rockpile has no end time and its normal look, as if nobody had
        // been sent.
        Assert.Equal((null, null), (game.Supplier("rockpile").CompletionTime, game.Thing("rockpile").Renderer.State));
        game.AssertBothSidesAgree();

        var crystals = game.Stock("product_currency_premium");
        game.Tap("firtree");
        game.Tap("FinishButton");
        game.UntilPopup();
        game.Tap("PopupButton");
        // The price is taken a moment after the tap, so the test waits for the crystals to fall
        // before it looks for the pin.
        game.Until("it is paid", () => game.Stock("product_currency_premium") < crystals, 2);
        Assert.Null(game.World.Scenes.Find<AccelerateIngameInfo>());
        game.Collect("firtree");
        Assert.Equal((wood + 10, null), (game.Stock("product_wood"), game.Villagers[0].CurrentAssignment));
        game.AssertBothSidesAgree();

        game.ComeBack(TimeSpan.FromHours(1));
        game.ClosePopups();
        game.Collect("tallgrass");
        // The grass was finished while the game was closed. The stone must be unchanged, because
        // that villager was called back.
        Assert.Equal((grass + 12, stone), (game.Stock("product_grass"), game.Stock("product_stone")));
        Assert.All(game.Villagers, villager => Assert.Null(villager.CurrentAssignment));
        game.AssertBothSidesAgree();
    }
}

/// <summary>What a player does at a supplier.</summary>
internal static class Harvesting
{
    /// <summary>
    /// A thing that is no supplier gives null despite the return type, so callers need the id of a
    /// real one.
    /// </summary>
    public static MaterialSupplierDataProvider Supplier(this PlayedGame game, string id) => game.Thing(id).GetModule<MaterialSupplierDataProvider>()!;

    /// <summary>Gives the job up whose panel is open, and says yes to the question.</summary>
    public static void CallBack(this PlayedGame game)
    {
        // The panel must have been opened by a tap on the supplier before, and the job only ends
        // with the button of the popup that follows.
        game.Tap("AccelerateIngameInfo/CancelButton");
        game.UntilPopup();
        game.Tap("PopupButton");
    }

    /// <summary>One series of taps.</summary>
    public static void Gather(this PlayedGame game, string id)
    {
        // The taps follow each other without a wait, because a pause of about five seconds makes
        // the supplier forget the earlier ones.
        for (var tap = 0; tap < game.Supplier(id).Template.ClicksNeeded; tap++)
            game.Tap(game.Thing(id));
    }

    /// <summary>Sends a villager and waits until he is at work.</summary>
    public static void Send(this PlayedGame game, int villager, string id, int? option = null)
    {
        // The villager has to be tapped first: without a selection the tap on the thing would
        // gather by hand.
        game.Tap(game.Villagers[villager]);
        game.Tap(game.Thing(id));
        // Options are counted from one, so 3 taps the button at index 2. Pass one only where the
        // menu appears, else the wait for it fails.
        if (option != null)
            game.Tap(game.UntilShown<ChooseWorkingOptionMenu>().Object.AllBelow<View.ContextMenuButton>()[option.Value - 1]);
        game.Until("the work begins", () => game.Supplier(id).CompletionTime != null);
        game.Wait(2);
    }

    /// <summary>Taps the pin of a finished harvest.</summary>
    public static void Collect(this PlayedGame game, string id)
    {
        var thing = game.Thing(id);
        game.LookAt(thing.Spatial.Cell.X, thing.Spatial.Cell.Y);
        // Searches again at each call, since the pin may not exist yet. Entity and pin type must
        // both match, so that neither another supplier's pin nor one of another type is tapped.
        View.Pin? Pin() => game.World.Scenes.FindAll<View.Pin>().Find(pin => pin.Config?.PinProvider?.Entity == thing && pin.PinType == MaterialSupplierDataProvider.FinishPinType);
        game.Until("the pin is there", () => Pin() != null, 5);
        game.Tap(Pin()!);
    }
}
