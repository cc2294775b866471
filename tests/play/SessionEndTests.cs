/*
 * Ends sessions in different ways and checks what the player is told and whether the program quits
 * or loads anew. Most tests publish a TerminateGameMessage on the bus; others delete the server's
 * sessions, log exceptions or start an outdated game. They then wait for the popup, compare its
 * words and press its button. Describe turns a popup into one line of text, and Translate turns
 * the expected text keys into the same form.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

public class SessionEndTests
{
    private const string Fault = "[general_error] [error_main_global_error_text]";

    /// <summary>Text keys stand in brackets. The last popup's button quits the program or loads the game anew.</summary>
    [Fact]
    public void Each_end_of_a_session_says_why_and_what_comes_next()
    {
        // One game goes through all the cases, so each must end with a running game before the
        // next begins.
        using var game = new PlayedGame();
        game.UntilRunning();
        // A batch of the session that has ended may arrive after the next login.
        game.Expect("logged in somewhere else");
        var quits = 0;
        game.World.System<Device>().QuitAsked += () => quits++;
        foreach (var (type, code, isQuit, popups) in new (TerminateError, int?, bool, string[])[]
        {
            (TerminateError.UncaughtException, null, false, [Fault]),
            (TerminateError.CriticalCommunicationFault, 7, false, [Fault + "\n\nbecause"]),
            (TerminateError.CriticalCommunicationTimeout, null, false, ["[communication_error] [error_communication_timeout]"]),
            (TerminateError.ForceRestart, null, false, ["[popup_app_restart_requested_title] [popup_app_restart_requested_content]"]),
            (TerminateError.WrongCredentials, null, false, ["Wrong credentials Username or password incorrect. App will restart."]),
            (TerminateError.AccountBanned, null, true, ["[popup_account_banned_title] [popup_account_banned_content]"]),
            (TerminateError.CriticalCommunicationFault, -1, false, ["[general_error] [error_duplicate_login]\n\nbecause"]),
            (TerminateError.CriticalCommunicationFault, -2, true, ["Currently not available [error_no_longer_logged_in]"]),
            (TerminateError.CriticalCommunicationFault, 1, true, [" because"]),
            (TerminateError.CriticalCommunicationFault, -3, true, [" because"]),
            (TerminateError.CriticalCommunicationFault, -4, false, ["Currently not available because", Fault + "\n\nbecause"]),
            (TerminateError.AbsentTimeExceeded, null, false, []),
        })
        {
            var logins = 0;
            // Subscribed before the end is published, so that the login after the reload is heard.
            // The subscription is disposed with each pass, which keeps the counts of the cases
            // apart.
            using var login = ServiceLocator.Get<IMessageBus>().Subscribe<UserLoggedInMessage>(_ => logins++);
            var error = code is { } number ? new WebError { code = number, message = "because" } : null;
            var expected = popups.Select(Translate).ToArray();
            // Takes at most the last 20 characters of each text. The minimum matters for short
            // ones: " because" has only 8, and a range reaching further back would throw.
            game.Expect([.. expected.Select(text => text[^Math.Min(text.Length, 20)..])]);
            // The second one comes too late to be told.
            for (var i = 0; i < 2; i++)
                ServiceLocator.Get<IMessageBus>().Publish(new TerminateGameMessage(this, type, i == 0 || type == TerminateError.WrongCredentials ? error : null));
            // Counting starts anew here, so only what the popups' buttons bring about is measured.
            quits = 0;
            // Wrong credentials are told for both messages, so their popup is expected twice; the
            // other types show their list once. With an empty list, as for AbsentTimeExceeded, the
            // game loads anew without a popup.
            foreach (var text in type == TerminateError.WrongCredentials ? [.. expected, .. expected] : expected)
            {
                game.UntilPopup();
                Assert.Equal(text, Describe(game.Popup!));
                // The next popup may follow at once, so the wait is for different data and not for
                // null.
                var data = game.Popup;
                game.Tap("PopupButton");
                game.Until("the popup is gone", () => game.Popup != data);
            }
            // Code -4 asks to quit once as well, yet comes back by itself after its second popup;
            // that is why it is not marked as a quit in the table.
            Assert.Equal(isQuit || code == -4 ? 1 : 0, quits);
            // After a quit nothing loads the game again, so the test does it to have a session for
            // the next case.
            if (isQuit)
                Bootstrap.Instance.ReloadGame();
            // The login marks the new session. Only after it does it make sense to ask whether the
            // services are ready.
            game.Until($"the game is loaded after {type} {code}", () => logins > 0);
            game.UntilRunning();
        }
    }

    [Fact]
    public void A_session_that_the_server_has_forgotten_ends_in_plain_words()
    {
        using var game = PlayedGame.Start();
        game.ClosePopups();
        var text = Loca.Get("error_no_longer_logged_in");
        game.Expect("error_no_longer_logged_in", text);
        // Empties the server's session table while the game goes on with its old session, so the
        // next requests come from a session the server doesn't know.
        game.Server.Change(game.PlayerId, player => player.Call.Database.Run("DELETE FROM sessions"));
        game.Get<Park.ParkSimulator>().RefreshMainParkSimulation();
        Bootstrap.Instance.Save();
        // Two popups with the same ending are expected one after the other, and the program has
        // quit once both buttons are pressed.
        for (var popup = 0; popup < 2; popup++)
        {
            game.UntilPopup();
            Assert.EndsWith(text, Describe(game.Popup!));
            game.Tap("PopupButton");
            game.Wait(1);
        }
        Assert.True(game.World.System<Device>().HasQuit);
    }

    /// <summary>A loading screen without words is all that was seen otherwise.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(1, true)]
    [InlineData(-2, true)]
    [InlineData(-3, true)]
    public void Maintenance_and_a_forgotten_session_are_told_over_waiting_popups_and_during_a_visit(int code, bool isVisit)
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        game.ClosePopups();
        game.Expect("because", Loca.Get("error_no_longer_logged_in"));
        if (isVisit)
            game.Visit(game.AddNeighbour());
        // Three popups wait with the priority of a user interaction, and none of them is pressed.
        // The end of the session must still come to the top within 5 seconds, and a single press
        // on it must quit.
        foreach (var text in new[] { "one", "two", "three" })
        {
            var data = new StandardNotificationData { Content = text, Icon = "error", Priority = PopupPriority.PRIORITY_USER_INTERACTION };
            ServiceLocator.Get<IMessageBus>().Publish(new ShowPopupMessage(this, typeof(StandardNotification), [new NotificationButton("OK", null)], data));
        }
        ServiceLocator.Get<IMessageBus>().Publish(new TerminateGameMessage(this, TerminateError.CriticalCommunicationFault, new WebError { code = code, message = "because" }));
        // For code -2 the game uses its own text in place of the server's message; for 1 and -3
        // the message itself is shown.
        var expected = code == -2 ? Loca.Get("error_no_longer_logged_in") : "because";
        game.Until("the end is told", () => game.Popup?.Content == expected, 5);
        game.Wait(1);
        game.Tap("PopupButton");
        Assert.True(game.World.System<Device>().HasQuit);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    public void A_whole_page_for_an_error_is_told_in_short(int code)
    {
        // The two codes take different ways to the popup: 1 shows the message alone, 7 puts it
        // below the general fault text. Both must cut a message of 3,000,006 characters.
        using var game = PlayedGame.Start();
        game.ClosePopups();
        game.Expect("<html>");
        ServiceLocator.Get<IMessageBus>().Publish(new TerminateGameMessage(this, TerminateError.CriticalCommunicationFault, new WebError { code = code, message = "<html>" + new string('x', 3_000_000) }));
        game.UntilPopup();
        // The upper bound proves that the text was cut, the lower one that it was not dropped
        // altogether.
        Assert.InRange(((Component)PopupManager.Instance!.GetCurrentNotification()!).Object.AllBelow<Label>().Max(label => label.Text.Length), 100, 300);
    }

    [Fact]
    public void The_back_key_leaves_nobody_on_a_dead_loading_screen()
    {
        using var game = PlayedGame.Start();
        game.Expect(Loca.Get("popup_app_restart_requested_title"));
        ServiceLocator.Get<IMessageBus>().Publish(new TerminateGameMessage(this, TerminateError.ForceRestart, null));
        game.UntilPopup();
        // Escape takes the place of the popup's button. The game must load anew all the same, or
        // Enter would not get into the park.
        game.Press(Key.Escape);
        game.Until("the popup is gone", () => game.Popup is null);
        game.Enter();
        game.Step(30);
        Assert.Null(game.Popup);
    }

    [Fact]
    public void Faults_of_the_game_end_the_session_once_and_three_of_them_are_reported()
    {
        using var player = new BadLineGame();
        player.Start();
        player.Game.Expect("InvalidOperationException");
        for (var session = 1; session <= 2; session++)
        {
            // Five exceptions with four different texts: the popup names the first one, and only
            // three requests reach the server.
            foreach (var text in new[] { "one", "one", "two", "three", "four" })
                player.Game.World.Log.Exception(new InvalidOperationException(text));
            player.Game.UntilPopup();
            Assert.EndsWith("\n\nInvalidOperationException: one", Describe(player.Game.Popup!));
            player.Restart();
            // The count runs on over both sessions, 3 and then 6. The same texts are thus reported
            // again after a restart.
            Assert.Equal(3 * session, player.CountRequests("throwException"));
        }
    }

    [Fact]
    public void An_outdated_game_asks_for_its_update_and_ends()
    {
        // The server gets another VersionSecret than usual, so it doesn't accept the version this
        // game presents.
        using var game = new PlayedGame(new PlaySettings { Server = settings => settings with { VersionSecret = "next year's" } });
        Assert.StartsWith("Error Update available.\n", Describe(game.UntilPopup()!));
        game.Tap("PopupButton");
        Assert.True(game.World.System<Device>().HasQuit);
    }

    /// <summary>
    /// Joins title and content with a space, so a popup without a title reads " because". Another
    /// kind of popup gives its type name, which then shows up in the failed comparison.
    /// </summary>
    private static string Describe(INotificationData popup) => popup switch
    {
        ErrorNotificationData error => $"{error.Title} {error.Content}",
        StandardNotificationData standard => $"{standard.Title} {standard.Content}",
        _ => popup.GetType().Name,
    };

    /// <summary>
    /// Replaces each key in brackets by its text and leaves the rest alone: in "[general_error]
    /// [error_duplicate_login]\n\nbecause" two keys are looked up and "because" stays. The texts
    /// must be loaded before it is called.
    /// </summary>
    private static string Translate(string text) =>
        System.Text.RegularExpressions.Regex.Replace(text, @"\[(\w+)\]", key => Loca.Get(key.Groups[1].Value));
}
