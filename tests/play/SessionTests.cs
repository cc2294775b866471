/*
 * Follows one player's park over restarts, a second device, a chosen name, a portal account and a
 * ban. Each test begins with a newly started game in _game, and ComeBack or Open starts it again
 * under the current device. The player's id, read before and after, tells whether the same park
 * was found. PickName goes through the account popup to give the player the name "Ann" and a
 * password, which other steps then log in with.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

/// <summary>One player over several starts and devices.</summary>
public sealed class SessionTests : IDisposable
{
    private readonly PlayedGame _game = PlayedGame.Start(park => park.NoQuests());

    /// <summary>
    /// Looked up at each use, so that after a restart it is the service of the new session that
    /// answers.
    /// </summary>
    private static IUserManager Users => ServiceLocator.Get<IUserManager>();

    private static string Player => Users.User.Id;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_park_is_found_again_by_device_by_name_and_by_portal()
    {
        var player = Player;
        Assert.Equal(Loca.Get("username_placeholder"), Users.User.Username);
        PickName(_game);
        Assert.Equal("Ann", Users.User.Username);
        _game.ComeBack();
        Assert.Equal(player, Player);

        // An unknown device gets a new player. Only the name and password set next lead back to
        // the first one.
        _game.Device = "two";
        _game.ComeBack();
        Assert.NotEqual(player, Player);
        Bootstrap.SetNewLoginData("Ann", "s3cret");
        _game.ComeBack();
        Assert.Equal(player, Player);

        Users.RegisterPortalAccount("AnnOfTheHill", "longer-s3cret", "ann@example.org");
        _game.Until("the portal's account is kept", PortalLoginData.Exists);
        _game.ComeBack();
        Assert.Equal(player, Player);
        // The id alone would not show which way the login took; this line proves that it was the
        // portal's.
        Assert.Contains(_game.Lines, line => line.Contains("logging in with portal data"));
        // The portal password contains the other one, so this one search covers both.
        Assert.DoesNotContain(_game.Lines, line => line.Contains("s3cret"));
    }

    [Fact]
    public void A_wrong_password_costs_nothing_but_the_password()
    {
        var player = Player;
        _game.Expect("credentials", Loca.Get("wrong_credentials"));
        Bootstrap.SetNewLoginData("Ann", "mistyped");
        _game.Open();
        _game.UntilPopup();
        // The mistyped data must already be gone while the popup is open, so that pressing its
        // button logs in by device and finds the same player.
        Assert.False(Bootstrap.HasOldLoginData(out _));
        _game.Tap("PopupButton");
        _game.UntilRunning();
        Assert.Equal(player, Player);
    }

    [Fact]
    public void A_taken_name_is_refused_and_stored_nowhere()
    {
        PickName(_game);
        _game.Device = "two";
        _game.ComeBack();
        var answers = new List<ValidatedCredentialsMessage.Reason>();
        // Subscribed before the name is sent. Every answer is collected, so a second one would
        // fail the comparison too.
        _ = ServiceLocator.Get<IMessageBus>().Subscribe<ValidatedCredentialsMessage>(message => answers.Add(message.MessageReason));
        Users.SetAccount("Ann", "0ther");
        _game.Until("the server has answered", () => answers.Count > 0);
        Assert.Equal([ValidatedCredentialsMessage.Reason.UsernameAllreadyGiven], answers);
        Assert.False(Bootstrap.HasOldLoginData(out _));
        Assert.False(Users.User.Settings.UsernameValidated);
    }

    [Fact]
    public void A_banned_player_is_told_and_finds_the_park_again_when_forgiven()
    {
        var player = Player;
        _game.Expect("banned", "The elders have spoken");
        // The role is changed on the server's side of the park before the login, and set back in
        // the same way before the last start.
        _game.Open(park => park.Player.User["role"] = (int)UserRole.Banned_Role);
        Assert.Equal("The elders have spoken", ((ErrorNotificationData)_game.UntilPopup()!).Title);
        _game.Tap("PopupButton");
        Assert.True(_game.World.System<Device>().HasQuit);

        _game.ComeBack(meanwhile: park => park.Player.User["role"] = (int)UserRole.User);
        Assert.Equal(player, Player);
    }

    private static void PickName(PlayedGame game)
    {
        var data = new SetAccountNotificationData
        {
            ShowPasswordOptions = true,
            OnSubmit = popup => Users.SetAccount(popup.InUsername.Text, popup.InPassword.Text),
        };
        _ = ServiceLocator.Get<IMessageBus>().Subscribe<ValidatedCredentialsMessage>(_ => Users.User.Username = "Ann");
        ServiceLocator.Get<IMessageBus>().Publish(new ShowPopupMessage(game, typeof(SetAccountNotification), [], data));
        game.Step(30);
        var popup = (SetAccountNotification)PopupManager.Instance!.GetCurrentNotification()!;
        // The submit button follows the fields: off without a name, on with a name alone, off
        // again once a password is typed that isn't repeated. A password is optional, but must be
        // entered twice.
        Assert.False(popup.BtnSubmit.Interactable);
        popup.InUsername.Text = "Ann";
        Assert.True(popup.BtnSubmit.Interactable);
        popup.InPassword.Text = "s3cret";
        Assert.False(popup.BtnSubmit.Interactable);
        Assert.True(popup.TxtPasswordsDontMatch.Object.ActiveSelf);
        popup.InRepeatPassword.Text = "s3cret";
        game.Tap("submit");
        // Waits for the server's validation as well as the closed popup, since callers go on to
        // restart or change the device.
        game.Until("the account is set and the popup gone", () => Users.User.Settings.UsernameValidated && !PopupManager.Instance.HasOpenPopup());
    }
}
