using System.IO;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Server;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

/// <summary>One player over several starts and devices.</summary>
public sealed class SessionTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("session").FullName;

    private static IUserManager Users => ServiceLocator.Get<IUserManager>();

    private static string Player => Users.User.Id;

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void A_park_is_found_again_by_device_by_name_and_by_portal()
    {
        string player;
        using (var game = Start("one"))
        {
            player = Player;
            Assert.Equal(Loca.Get("username_placeholder"), Users.User.Username);
            PickName(game);
            Assert.Equal("Ann", Users.User.Username);
        }
        using (Start("one"))
            Assert.Equal(player, Player);

        using (var game = Start("two"))
        {
            Assert.NotEqual(player, Player);
            Bootstrap.SetNewLoginData("Ann", "s3cret");
        }
        using (var game = Start("two"))
        {
            Assert.Equal(player, Player);
            Users.RegisterPortalAccount("AnnOfTheHill", "longer-s3cret", "ann@example.org");
            game.Until("the portal's account is kept", PortalLoginData.Exists);
            Assert.DoesNotContain(game.Lines, line => line.Contains("s3cret"));
        }
        using (var game = Start("two"))
        {
            Assert.Equal(player, Player);
            Assert.Contains(game.Lines, line => line.Contains("logging in with portal data"));
        }
    }

    [Fact]
    public void A_wrong_password_costs_nothing_but_the_password()
    {
        string player;
        using (var game = Start("one"))
        {
            player = Player;
            Bootstrap.SetNewLoginData("Ann", "mistyped");
        }
        using var next = Open("one");
        next.Until("the login is refused", () => PopupManager.Instance?.HasOpenPopup() == true);
        Assert.False(Bootstrap.HasOldLoginData(out _));
        next.Step(20);
        next.Tap("PopupButton");
        next.Until("the device logs in", () => ServiceLocator.Get<IInitializer>().AllInitialized);
        Assert.Equal(player, Player);
    }

    [Fact]
    public void A_taken_name_is_refused_and_stored_nowhere()
    {
        using (var game = Start("one"))
            PickName(game);
        using var other = Start("two");
        var answers = new List<ValidatedCredentialsMessage.Reason>();
        _ = ServiceLocator.Get<IMessageBus>().Subscribe<ValidatedCredentialsMessage>(message => answers.Add(message.MessageReason));
        Users.SetAccount("Ann", "0ther");
        other.Until("the server has answered", () => answers.Count > 0);
        Assert.Equal([ValidatedCredentialsMessage.Reason.UsernameAllreadyGiven], answers);
        Assert.False(Bootstrap.HasOldLoginData(out _));
        Assert.False(Users.User.Settings.UsernameValidated);
    }

    [Fact]
    public void A_banned_player_is_told_and_finds_the_park_again_when_forgiven()
    {
        string player;
        using (Start("one"))
            player = Player;
        SetRole(UserRole.Banned_Role);
        using (var game = Open("one"))
        {
            game.UntilPopup();
            Assert.Equal("The elders have spoken", ((ErrorNotificationData)game.Popup!).Title);
            game.Tap("PopupButton");
            Assert.True(game.World.System<Device>().HasQuit);
        }
        SetRole(UserRole.User);
        using (Start("one"))
            Assert.Equal(player, Player);

        void SetRole(UserRole role)
        {
            using var server = StartServer();
            server.Change(player, documents => documents.User["role"] = (int)role);
        }
    }

    private static void PickName(RunningGame game)
    {
        ServiceLocator.Get<IMessageBus>().Publish(new LoadingScreenHiddenMessage(game));
        game.World.Scenes.Find<LoadingScreen>()?.Object.SetActive(false);
        var data = new SetAccountNotificationData
        {
            ShowPasswordOptions = true,
            OnSubmit = popup => Users.SetAccount(popup.InUsername.Text, popup.InPassword.Text),
        };
        _ = ServiceLocator.Get<IMessageBus>().Subscribe<ValidatedCredentialsMessage>(_ => Users.User.Username = "Ann");
        ServiceLocator.Get<IMessageBus>().Publish(new ShowPopupMessage(game, typeof(SetAccountNotification), [], data));
        game.Step(30);
        var popup = (SetAccountNotification)PopupManager.Instance!.GetCurrentNotification()!;
        Assert.False(popup.BtnSubmit.Interactable);
        popup.InUsername.Text = "Ann";
        Assert.True(popup.BtnSubmit.Interactable);
        popup.InPassword.Text = "s3cret";
        Assert.False(popup.BtnSubmit.Interactable);
        Assert.True(popup.TxtPasswordsDontMatch.Object.ActiveSelf);
        popup.InRepeatPassword.Text = "s3cret";
        game.Tap("submit");
        game.Until("the account is set and the popup gone", () => Users.User.Settings.UsernameValidated && !PopupManager.Instance.HasOpenPopup());
    }

    private RunningGame Start(string device)
    {
        var game = Open(device);
        game.UntilRunning();
        return game;
    }

    private RunningGame Open(string device)
        => new(Path.Combine(_folder, device), StartServer());

    private ServerHost StartServer() => ServerHost.Start(new ServerSettings { DatabaseFile = Path.Combine(_folder, "parks.db"), PasswordRounds = 1000, Log = _ => { } });
}
