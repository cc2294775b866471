using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

/// <summary>What a player does with the practice store and the sample offers.</summary>
internal static class Shopping
{
    public const int FirstCrystals = 120;

    public static PlaySettings WithStore { get; } = new() { HasPracticeStore = true, Park = park => park.NoQuests().Crystals(FirstCrystals) };

    /// <summary>The chest, which greets every start, is put aside.</summary>
    public static PlayedGame Start(PlaySettings? settings = null)
    {
        var game = PlayedGame.Start(settings ?? WithStore);
        game.ClosePopups();
        return game;
    }

    public static int Crystals(this PlayedGame game) => game.Stock(ProductManager.PRODUCT_CURRENCY_PREMIUM);

    public static PracticeStore Store(this PlayedGame game) => (PracticeStore)game.World.System<Purchasing>().Store;

    public static string[] Offers(this PlayedGame game) => [.. game.UntilShown<ActionButtons>().Buttons.Select(button => button.Offer?.ToString()).OfType<string>()];

    /// <summary>Up to the store's dialog.</summary>
    /// <param name="place">Counts from 1.</param>
    public static void ChoosePackage(this PlayedGame game, int place)
    {
        if (game.Controls("BankWindow").Length == 0)
            game.Tap("crystals/more");
        game.Wait(1);
        game.Tap($"PackageCard#{place}/BuyButton");
        Assert.Contains("No money is taken", game.UntilPopup()!.Content);
    }

    /// <summary>Closes popup after popup, and tells their titles.</summary>
    public static List<string?> ReadPopups(this PlayedGame game)
    {
        var titles = new List<string?>();
        for (game.Wait(2); game.HasPopup; game.Wait(2))
        {
            titles.Add(game.Popup!.Title);
            game.Back();
        }
        return titles;
    }

    /// <summary>Ends the session as the server may; its popup waits behind the one that is open.</summary>
    public static void EndSession(this PlayedGame game)
    {
        game.Expect(Loca.Get("popup_app_restart_requested_title"));
        game.Get<IMessageBus>().Publish(new TerminateGameMessage(game, TerminateError.ForceRestart));
        game.Until("the session has ended", () => !game.IsRunning);
    }

    public static void Reenter(this PlayedGame game)
    {
        game.Tap("ErrorNotification/PopupButton");
        game.Enter();
    }
}
