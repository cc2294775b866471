/*
 * Puts the steps a player takes with an animal into single calls that return once the game has
 * reacted, so that tests can follow one with the next.
 */
using Tuppets.Animals;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

/// <summary>What a player does with an animal.</summary>
internal static class Keeping
{
    public const string SmallPen = "pen_enclosure_round_small";

    /// <summary>
    /// Looks the animal up anew at every call, which lets it be used in waiting conditions and
    /// after a restart.
    /// </summary>
    public static AnimalDataProvider Animal(this PlayedGame game, string id) => game.Thing(id).GetModule<AnimalDataProvider>()!;

    /// <summary>Sends a villager and waits until he has the job.</summary>
    /// <param name="choice">Which button to tap, if the game asks.</param>
    public static void SendToAnimal(this PlayedGame game, int villager, string id, int choice = 0)
    {
        game.Tap(game.Villagers[villager]);
        game.Tap(game.Thing(id));
        // The menu takes a moment to open. Without one, the tap on the animal was already the
        // order.
        game.Wait(0.3f);
        if (game.World.Scenes.Find<ButtonRowMenu>() is { } menu)
            game.Tap(menu.Object.AllBelow<ContextMenuButton>()[choice]);
        game.Until("he has the job", () => game.Villagers[villager].IsWorking);
    }

    public static void BuyRestAt(this PlayedGame game, string id)
    {
        // The stock is noted before paying, since its fall is the sign that the purchase went
        // through.
        var crystals = game.Stock("product_currency_premium");
        game.Tap(game.Thing(id));
        game.Tap("FinishButton");
        game.UntilPopup();
        game.Tap("PopupButton");
        game.Until("it is paid", () => game.Stock("product_currency_premium") < crystals && !game.HasPopup, 3);
    }

    public static void Restart(this PlayedGame game, int minutes = 0)
    {
        // Compared before leaving, so a difference is not hidden by loading the state afresh.
        game.AssertBothSidesAgree();
        game.ComeBack(TimeSpan.FromMinutes(minutes));
        game.ClosePopups();
    }
}
