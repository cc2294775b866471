/*
 * Plays through the life of an account against a server: naming it, changing its password, linking
 * it to the portal, moving between villages and deleting it. Each test starts a game without
 * quests and prepares other players directly on the server. Answers arrive while the game runs on,
 * so the tests wait for a popup, a form or a condition before they check. SetAccount goes straight
 * to the user manager, while LogIn and Type work the login form with keys as a player would.
 */
using Engine;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

public sealed class AccountTests : IDisposable
{
    private readonly PlayedGame _game = PlayedGame.Start(park => park.NoQuests());

    private IUserManager Users => _game.Get<IUserManager>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_stored_login_follows_the_password_and_goes_with_the_account()
    {
        var player = _game.PlayerId;
        SetAccount("Ann", "first-secret");
        _game.Get<ISettingsManager>().ChangePassword("first-secret", "second-secret");
        Assert.Equal(Loca.Get("popup_change_password_success_text"), _game.UntilPopup()!.Content);
        _game.ClosePopups();
        // An empty password means that the old one stays: after the restart the name is Annie and
        // the password still second-secret.
        SetAccount("Annie", "");
        // Both passwords end in the same word, so one search finds either of them in the game's
        // lines.
        Assert.DoesNotContain(_game.Lines, line => line.Contains("-secret"));

        _game.ComeBack();
        Assert.Equal((player, "Annie", "second-secret"), (_game.PlayerId, Users.User.Username, Bootstrap.LoginData.LoadFromPlayerPrefs()!.Password));

        // Puts a portal login on the device, so that deleting the account has one to remove; at
        // the end neither kind of login may be left.
        new PortalLoginData("Ann", "third-secret").SaveToPlayerPrefs();
        _game.Get<ISettingsManager>().DeleteAccount("second-secret");
        _game.UntilPopup();
        _game.Back();
        Assert.True(_game.World.System<Device>().HasQuit);
        Assert.False(Bootstrap.HasOldLoginData(out _) || PortalLoginData.Exists());
    }

    [Fact]
    public void The_portal_does_not_give_a_name_that_another_player_has()
    {
        SetAccount("AnnOfTheHill", "");
        // With another device id the game comes back as a different player, for whom the name is
        // already taken.
        _game.Device = "other";
        _game.ComeBack();
        var nameless = Users.User.Username;
        Users.RegisterPortalAccount("AnnOfTheHill", "longer-secret", "ann@example.org");
        // The link succeeds although the name is refused, so two things are awaited in turn: the
        // stored portal login, then the return of the user name from before.
        _game.Until("the account is linked", PortalLoginData.Exists);
        _game.Until("the name is given back", () => Users.User.Username == nameless, 5);
        _game.AssertBothSidesAgree();
    }

    [Fact]
    public void Who_logs_in_to_another_village_can_secure_the_own_first_and_finds_the_way_back()
    {
        var own = _game.PlayerId;
        var other = _game.AddNeighbour();
        // Name and password are set on the server itself, so there is a second village that can be
        // logged in to.
        _game.Server.Change(other, player =>
        {
            var accounts = new Server.User.Accounts(player.Call);
            accounts.Rename(player, "Agga");
            accounts.SetLogin(player, "Agga", "mammoth");
        });
        _game.Tap("settings");
        _game.Wait(1);
        _game.Tap("account/login");
        // The own village has no login yet, so a warning comes before the login form. Answer
        // returns the title of the popup it has answered.
        Assert.Equal(Loca.Get("popup_no_way_back_title"), _game.Answer(Loca.Get("popup_set_account_title")));
        // A name alone opens no door.
        _game.Type("username/field", "Ugga");
        _game.Press(Key.Return);
        Assert.True(_game.UntilShown<SetAccountNotification>().InPassword.IsFocused);
        _game.Tap("submit");
        // Only the name was sent. It is known to the server now, but still there is no password.
        _game.Until("the server knows the name", () => Users.User.Settings.UsernameValidated && !_game.HasPopup);
        // A name without a password is no way back either, so the same warning appears again, this
        // time leading to a form that has the name filled in.
        _game.Tap("account/login");
        _game.Answer(Loca.Get("popup_set_account_title"));
        Assert.Equal("Ugga", _game.UntilShown<SetAccountNotification>().InUsername.Text);
        // Two blanks are a valid password and must not be trimmed, since the login as Ugga further
        // down relies on them. Return leads on to a second field, where the password is repeated.
        _game.Type("password/field", "  ");
        _game.Press(Key.Return);
        _game.Input.Type("  ");
        _game.Press(Key.Return);
        LogIn("Agga", "mammoth", other);

        _game.Tap("settings");
        _game.Wait(1);
        _game.Tap("account/login");
        // This is the other village's password, so the login is refused.
        Type("Ugga", "mammoth");
        Assert.Equal(Loca.Get("wrong_credentials"), _game.UntilPopup()!.Content);
        _game.ClosePopups();
        // A refused login neither stops the game nor touches the stored login.
        Assert.Equal((true, "Agga"), (_game.IsRunning, Bootstrap.LoginData.LoadFromPlayerPrefs()!.Name));
        _game.Tap("account/login");
        LogIn("Ugga", "  ", own);

        // A new name logs in at once, with the password of before.
        SetAccount("Uggy", "");
        _game.Tap("settings");
        _game.Wait(1);
        _game.Tap("account/login");
        LogIn("Uggy", "  ", own);
    }

    [Fact]
    public void An_account_that_has_a_village_already_takes_nobody_there_unwarned()
    {
        var other = _game.AddNeighbour();
        // Links a portal account to the neighbour's village before the player connects to it.
        _game.Server.Change(other, player =>
        {
            var portal = new Server.Portal.PortalAccounts(player.Call);
            portal.Register("Agga", "agga@example.org", "mammoth");
            portal.Link("Agga", other);
        });
        _game.Tap("settings");
        _game.Wait(1);
        _game.Tap("account/connect");
        _game.UntilShown<LoginNotification>();
        _game.Wait(0.5f);
        _game.Input.Type("Agga");
        _game.Press(Key.Return);
        _game.Input.Type("mammoth");
        _game.Press(Key.Return);
        // Two warnings have to be answered, first about the account that has a village already,
        // then about the own village that would be left without a way back. Only then does the
        // restart come.
        Assert.Equal(Loca.Get("popup_portal_login_info_title"), _game.Answer(Loca.Get("alert_button_yes")));
        _game.Expect(Loca.Get("popup_app_restart_requested_title"));
        Assert.Equal(Loca.Get("popup_no_way_back_title"), _game.Answer(Loca.Get("alert_button_leave_village")));
        _game.Tap("ErrorNotification/PopupButton");
        _game.Enter();
        Assert.Equal(other, _game.PlayerId);
    }

    /// <summary>
    /// The login form must be on its way already. The restart popup is announced before typing
    /// because the login itself brings it up. The game stops, the popup's button and Enter start it
    /// again, and the player's id tells which village was reached.
    /// </summary>
    private void LogIn(string name, string password, string player)
    {
        _game.Expect(Loca.Get("popup_app_restart_requested_title"));
        Type(name, password);
        _game.Until("the game starts anew", () => !_game.IsRunning);
        _game.Tap("ErrorNotification/PopupButton");
        _game.Enter();
        _game.Wait(1);
        _game.ClosePopups();
        Assert.Equal(player, _game.PlayerId);
    }

    private void Type(string name, string password)
    {
        var form = _game.UntilShown<LoginNotification>();
        _game.Wait(0.5f);
        // The button must stay disabled until both fields have text.
        var send = form.ButtonGroup!.GetBelow<Button>()!;
        Assert.False(send.Interactable);
        _game.Input.Type(name);
        _game.Press(Key.Return);
        Assert.True(form.InPassword.IsFocused);
        _game.Input.Type(password);
        // The form needs one step to take in the typed password before the button's state is read.
        _game.Step();
        Assert.True(send.Interactable);
        _game.Press(Key.Return);
    }

    private void SetAccount(string name, string password)
    {
        // Listening starts before the call, so an answer that comes at once is not missed. The
        // first answer must be a success, so this helper is only for names that the server
        // accepts.
        var answers = _game.Listen<ValidatedCredentialsMessage>();
        Users.SetAccount(name, password);
        _game.Until("the server has answered", () => answers.Count > 0);
        Assert.Equal(ValidatedCredentialsMessage.Reason.AccountSet, answers[0].MessageReason);
    }
}
