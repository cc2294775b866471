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
        SetAccount("Annie", "");
        Assert.DoesNotContain(_game.Lines, line => line.Contains("-secret"));

        _game.ComeBack();
        Assert.Equal((player, "Annie", "second-secret"), (_game.PlayerId, Users.User.Username, Bootstrap.LoginData.LoadFromPlayerPrefs()!.Password));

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
        _game.Device = "other";
        _game.ComeBack();
        var nameless = Users.User.Username;
        Users.RegisterPortalAccount("AnnOfTheHill", "longer-secret", "ann@example.org");
        _game.Until("the account is linked", PortalLoginData.Exists);
        _game.Until("the name is given back", () => Users.User.Username == nameless, 5);
        _game.AssertBothSidesAgree();
    }

    private void SetAccount(string name, string password)
    {
        var answers = _game.Listen<ValidatedCredentialsMessage>();
        Users.SetAccount(name, password);
        _game.Until("the server has answered", () => answers.Count > 0);
        Assert.Equal(ValidatedCredentialsMessage.Reason.AccountSet, answers[0].MessageReason);
    }
}
