/*
 * Takes a whole game through its start, a reload, a lost server and the back key. The tests share
 * Start, which brings the game to the point where its start button is visible but not yet pressed.
 * From there they publish messages or stop the server, wait for the popup and press its button,
 * then check what comes next.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

public class StartTests
{
    [Fact]
    public void The_game_starts_shows_its_start_button_and_does_so_again_after_a_reload()
    {
        using var game = new PlayedGame();
        Start(game);
        game.Expect(Loca.Get("popup_app_restart_requested_title"));
        Assert.Equal(1, Screen(game).LoadingBar!.Value);

        var logins = 0;
        _ = ServiceLocator.Get<IMessageBus>().Subscribe<UserLoggedInMessage>(_ => logins++);
        ServiceLocator.Get<IMessageBus>().Publish(new TerminateGameMessage(this, TerminateError.ForceRestart));
        game.Until("the popup is up", () => PopupManager.Instance!.HasOpenPopup());
        // Gives the popup some frames to settle, so that the tap meets its button.
        game.Step(20);
        game.Tap("PopupButton");
        game.Until("logged in again", () => logins == 1);
        Start(game);
        Assert.False(PopupManager.Instance!.HasOpenPopup());
    }

    [Fact]
    public void A_server_that_went_away_is_told_once_and_the_game_goes_on_when_it_is_back()
    {
        using var game = new PlayedGame();
        Start(game);
        game.Expect(Loca.Get("communication_error"), "refused");
        game.StopServer();
        ServiceLocator.Get<IUserManager>().ValidateVersion();
        // The second failing request must not add a second popup, which the check of HasNext below
        // confirms.
        ServiceLocator.Get<IUserManager>().ValidateVersion();
        game.Until("the popup is up", () => PopupManager.Instance!.HasOpenPopup());
        Assert.Equal("icon_disconnected", ((ErrorNotificationData)PopupManager.Instance!.GetCurrentNotification()!.GetData()!).Icon);
        Assert.False(PopupManager.Instance.HasNext());
        game.Step(20);

        // Still away: the player hears of it again instead of looking at a loading screen for ever.
        var first = PopupManager.Instance.GetCurrentNotification()!.GetData();
        game.Tap("PopupButton");
        // Compares with the first popup's data, as an open popup alone could still be the old one.
        game.Until("the next popup is up", () => PopupManager.Instance.GetCurrentNotification()?.GetData() is { } data && data != first);
        game.Step(20);

        // The server must be back before the tap, because the button starts the next attempt.
        game.StartServer();
        game.Tap("PopupButton");
        game.Until("the old popup is gone", () => !PopupManager.Instance.HasOpenPopup());
        Start(game);
    }

    [Fact]
    public void The_back_key_closes_the_popup_then_the_window_then_asks_whether_to_quit()
    {
        using var game = new PlayedGame();
        var isPaused = false;
        // While the game is still loading, the back key must not open the question whether to
        // quit.
        game.Back();
        Assert.False(PopupManager.Instance!.HasOpenPopup());
        Start(game);
        game.Tap("start");
        _ = ServiceLocator.Get<IMessageBus>().Subscribe<GamePausedMessage>(_ => isPaused = true);
        game.Until("the loading screen has gone", () => game.World.Scenes.Find<LoadingScreen>() is null);

        // The type argument is written out because the compiler would otherwise infer
        // ShowTextMessage, and the message is meant to go out as a ShowPopupMessage.
        ServiceLocator.Get<IMessageBus>().Publish<ShowPopupMessage>(new ShowTextMessage(this, "text", "title", "hint"));
        game.Step(20);
        game.Back();
        game.Until("the popup is closed", () => !PopupManager.Instance.HasOpenPopup(), 2);
        // The first press only closes the popup; the pause comes with the next press, together
        // with the question whose button quits.
        Assert.False(isPaused);

        game.Back();
        Assert.True(isPaused);
        game.Step(20);
        game.Tap("PopupButton");
        Assert.True(game.World.System<Device>().HasQuit);
    }

    private static LoadingScreen Screen(PlayedGame game) => game.World.Scenes.Find<LoadingScreen>()!;

    /// <summary>
    /// The message may only go out when the services are ready, as the bus is one of them. It
    /// leaves the loading screen in place, with its button now active.
    /// </summary>
    private static void Start(PlayedGame game)
    {
        game.Until("all services are ready", () => Bootstrap.Instance != null && ServiceLocator.Get<IInitializer>().AllInitialized);
        ServiceLocator.Get<IMessageBus>().Publish(new HideLoadingScreenMessage(game));
        game.Until("the start button", () => Screen(game).SkipButton!.Object.ActiveInHierarchy);
    }
}
