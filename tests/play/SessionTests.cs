using System.IO;
using System.Threading;
using System.Xml.Linq;
using System.Xml.XPath;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Desktop;
using Tuppets.Server;

namespace Tuppets.Play.Tests;

/// <summary>The player's session against the real server, over several starts of the game.</summary>
public sealed class SessionTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("session").FullName;
    private readonly ServerHost _server;
    private Game _game;

    public SessionTests()
    {
        _server = ServerHost.Start(new ServerSettings { DatabaseFile = Path.Combine(_folder, "parks.db"), ContentFolder = _folder, PasswordRounds = 1000 });
        _game = new Game(_server, Path.Combine(_folder, "one"));
    }

    public void Dispose()
    {
        _game.Dispose();
        _server.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void A_player_keeps_the_park_by_device_by_name_and_by_portal()
    {
        bool? isKnown = null;
        _ = ServiceLocator.Get<IMessageBus>().Subscribe<GameVersionValidatedMessage>(message => isKnown = message.VersionValid);
        _game.Users.ValidateVersion();
        _game.Until("the version is checked", () => isKnown == true);

        _game.LogIn(users => users.Login(""));
        var player = (string)_game.Users.User.Id;
        Assert.True(_game.Texts.HasKey("username_placeholder"));
        Assert.Equal(Loca.Get("username_placeholder"), _game.Users.User.Username);
        Assert.True(((UserManager)_game.Users).EnergyInfo.Energy > 0);

        _game.Users.SetAccount("Ann", "s3cret");
        _game.Until("the account is set", () => _game.Users.User.Settings.UsernameValidated);
        _game.Restart();
        _game.LogIn(users => users.Login(""));
        Assert.Equal(player, _game.Users.User.Id);

        // Another device, by name and password, and then by an account of the portal.
        using var other = new Game(_server, Path.Combine(_folder, "two"));
        other.LogIn(users => users.ValidateLogin("Ann", "s3cret", ""));
        Assert.Equal(player, other.Users.User.Id);
        other.Users.RegisterPortalAccount("AnnOfTheHill", "longer-s3cret", "ann@example.org");
        other.Until("the portal's account is kept", PortalLoginData.Exists);
        other.Restart();
        var kept = PortalLoginData.LoadFromPlayerPrefs()!;
        other.LogIn(users => users.LoginWithPortalData(kept.Name, kept.Password));
        Assert.Equal(player, other.Users.User.Id);
    }

    [Fact]
    public void A_wrong_password_costs_nothing_but_the_password()
    {
        _game.LogIn(users => users.Login(""));
        var player = (string)_game.Users.User.Id;
        new LoginData { Name = "Ann", Password = "mistyped" }.Save(_game.World);
        _game.Restart();
        _game.Users.ValidateLogin("Ann", "mistyped", "");
        _game.Until("the login is refused", () => _game.Ends.Contains(TerminateError.WrongCredentials));
        Assert.Null(LoginData.Load(_game.World));
        _game.Restart();
        _game.LogIn(users => users.Login(""));
        Assert.Equal(player, _game.Users.User.Id);
    }

    private sealed class Game : IDisposable
    {
        private readonly ServerHost _server;
        private readonly string _folder;
        private IDisposable _locator = null!;
        private ServiceManager _services = null!;

        public Game(ServerHost server, string folder)
        {
            (_server, _folder) = (server, folder);
            Start();
        }

        public World World { get; private set; } = null!;

        public IUserManager Users => _services.GetService<IUserManager>();

        public ILocalization Texts => _services.GetService<ILocalization>();

        public List<TerminateError> Ends { get; } = [];

        public void LogIn(Action<IUserManager> way)
        {
            var isIn = false;
            _ = _services.GetService<IMessageBus>().Subscribe<UserLoggedInMessage>(_ => isIn = true);
            way(Users);
            Until("the player is logged in", () => isIn);
            Texts.Initialize();
            ((IInitializable)Users).Initialize();
            Until("texts and record are there", () => Texts.IsInitialized && ((IInitializable)Users).IsInitialized);
        }

        public void Until(string what, Func<bool> isTrue)
        {
            var came = SpinWait.SpinUntil(
                () =>
                {
                    World.Step(1 / 30f);
                    _services.GetService<IUpdater>().Update(1 / 30f);
                    return isTrue();
                },
                TimeSpan.FromSeconds(30));
            Assert.True(came, $"Waited until {what}. {string.Join('|', Ends)}");
        }

        public void Restart()
        {
            Dispose();
            Start();
        }

        public void Dispose()
        {
            _locator.Dispose();
            World.Dispose();
        }

        private void Start()
        {
            Ends.Clear();
            World = new World(new WorldSettings { DataFolder = _folder, DeviceTime = () => DateTime.UtcNow });
            World.System<Web>().HoldsFrames = true;
            _services = new ServiceManager();
            _locator = ServiceLocator.Use(_services);
            var starter = new SceneObject("start");
            _services.Activated += built =>
            {
                (built as IConfigurable)?.Configure(new Config(_server));
                (built as IUpdatable)?.SetUpdater(_services.GetService<IUpdater>());
            };
            _services.RegisterSingleton<IUpdater, ApplicationUpdater>();
            _services.RegisterSingleton<IMessageBus, MessageBus>();
            _services.RegisterInstance<IWebMessageQueue>("WebMessageQueue", starter.Add<GameWebMessageQueue>());
            _services.RegisterInstance<ICoroutineStarter>(null, starter.Add<Starter>());
            _services.RegisterSingleton<IJsonConverter, GameJsonConverter>();
            _services.RegisterSingleton<IRemoteServices, RemoteServices>();
            _services.RegisterPerRequest<UtilService, UtilService>();
            _services.RegisterSingleton<UserService, UserService>();
            _services.RegisterSingleton<IUserManager, UserManager>();
            _services.RegisterSingleton<ILocalization, CachedLocalization>();
            _services.LoadServices();
            _ = _services.GetService<IMessageBus>().Subscribe<TerminateGameMessage>(end => Ends.Add(end.ErrorType));
        }
    }

    /// <summary>The game's own settings: what they share with the server has to be the same there.</summary>
    private sealed class Config(ServerHost server) : IConfig
    {
        private readonly XElement _settings = XElement.Load(Path.Combine(Folders.Resources, "config.xml"));

        public string? GetValue(string path) => path switch
        {
            "remote/endpoint" => server.Endpoint,
            "portal/endpoint" => server.PortalEndpoint,
            "maxRetries" => "3",
            "timeout" => "20",
            "maxTimeout" => "30",
            _ => _settings.XPathSelectElement(path)?.Value,
        };

        public void SetValue(string value, string key) => throw new NotSupportedException();
    }

    private sealed class Starter : Component, ICoroutineStarter
    {
        public void StartCoroutine(System.Collections.IEnumerator routine) => StartRoutine(routine);

        public void StopCoroutine(System.Collections.IEnumerator routine) => throw new NotSupportedException();
    }
}
