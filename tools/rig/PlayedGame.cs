using System.IO;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Desktop;
using Tuppets.Server;
using Tuppets.Server.Notifications;
using Tuppets.Server.Storage;
using Tuppets.Server.User;
using Tuppets.Ui;

namespace Tuppets.Tools;

/// <summary>
/// The real game with a server of its own, played by a test or a tool. Both share a clock that goes with the frames.
/// An error line, an exception, a refused command and a wait that runs out all throw a <see cref="PlayFailure"/>.
/// </summary>
public sealed partial class PlayedGame : IDisposable
{
    // Of the real clock: a server that takes longer is hung, not busy.
    private static readonly TimeSpan _longestAnswer = TimeSpan.FromMinutes(2);

    private readonly PlaySettings _settings;
    private readonly FaultWatch _watch = new();
    private readonly HashSet<string> _warnings = [];
    private readonly HashSet<string> _surprises = [];
    private readonly Random _ids = new(1);
    private World? _world;
    private ServerHost? _server;
    private int _port;
    private string? _devicePlayer;
    private bool _hasFailed;

    /// <summary>Opens the game and waits for nothing; <see cref="Start(Action{PreparedPark})"/> plays on into the park.</summary>
    public PlayedGame(PlaySettings? settings = null)
    {
        _settings = settings ?? new PlaySettings();
        Folder = Directory.CreateDirectory(_settings.Folder ?? Directory.CreateTempSubdirectory("game").FullName).FullName;
        SetClock();
        if (_settings.OtherServer is null)
            StartServer();
        Open(_settings.Park);
    }

    public string Folder { get; }

    /// <summary>The next start is made on a device of that name, which has its own preferences and its own player.</summary>
    public string Device { get; set; } = "";

    public string DataFolder => Path.Combine(Folder, Device);

    /// <summary>Each start has a new one, and new entities too.</summary>
    public World World => _world ?? throw new PlayFailure("The game is closed.");

    public Window? Window { get; private set; }

    /// <summary>Whether somebody sees each frame, or only the pictures that are saved.</summary>
    public bool IsWatched { get; set; } = true;

    public ServerHost Server => _server ?? throw new PlayFailure("The server is stopped.");

    /// <summary>The latest lines of both logs.</summary>
    public IReadOnlyList<string> Lines => _watch.Lines;

    /// <summary>Error lines, exceptions and refusals, expected or not.</summary>
    public IReadOnlyList<string> Faults => _watch.Faults;

    /// <summary>Those of them that nobody has expected, each once. A strict game doesn't outlive the first.</summary>
    public IReadOnlyCollection<string> Surprises => _surprises;

    /// <summary>All services are ready.</summary>
    public bool IsRunning => _world != null && Bootstrap.Instance != null && ServiceLocator.Get<IInitializer>().AllInitialized;

    /// <summary>Whoever is logged in; before that, the player of the device.</summary>
    public string PlayerId => (IsRunning ? Get<IUserManager>().User.Id.Value : _devicePlayer) ?? FindDevicePlayer();

    /// <summary>A game in which the player has pressed start and sees the park.</summary>
    public static PlayedGame Start(Action<PreparedPark>? park = null) => Start(new PlaySettings { Park = park });

    public static PlayedGame Start(PlaySettings settings)
    {
        var game = new PlayedGame(settings);
        try
        {
            game.Enter();
            return game;
        }
        catch
        {
            game._hasFailed = true;
            game.Dispose();
            throw;
        }
    }

    /// <summary>A service of the running game.</summary>
    public T Get<T>()
        where T : class => ServiceLocator.Instance?.GetService<T>() ?? throw Failure($"The game has no {typeof(T).Name}.");

    /// <summary>Collects the messages of a kind from now on, until the game is closed.</summary>
    public List<T> Listen<T>()
        where T : class, IMessage
    {
        Until("the services are there", () => Bootstrap.Instance != null);
        var heard = new List<T>();
        _ = Get<IMessageBus>().Subscribe<T>(heard.Add);
        return heard;
    }

    /// <summary>From now on a fault that contains one of these texts is no failure.</summary>
    public void Expect(params string[] texts) => _watch.Expect(texts);

    /// <summary>Reads the player's records on the server.</summary>
    public T Ask<T>(Func<Player, T> question)
    {
        T answer = default!;
        Server.Change(PlayerId, player => answer = question(player));
        return answer;
    }

    /// <summary>Sends what the player has done and waits for the answer.</summary>
    public void Save() => Until("all is saved", Bootstrap.Instance.Save);

    /// <summary>Saves, then holds the running game against what the server would send to the next start. See <see cref="IAspect"/>.</summary>
    /// <param name="except">Beginnings of names that may differ, such as "counters".</param>
    public void AssertBothSidesAgree(params string[] except)
    {
        Save();
        var differences = Differences().Where(line => !except.Any(name => line.StartsWith(name, StringComparison.Ordinal))).ToArray();
        if (differences.Length > 0)
            throw Failure($"Game and server differ:\n  {string.Join("\n  ", differences)}", lines: 0);
    }

    /// <summary>Waits for the button of the loading screen, taps it, and lets the server hear of the time away.</summary>
    public void Enter()
    {
        Until("the start button", () => World.Scenes.Find<LoadingScreen>() is { SkipButton.Object.ActiveInHierarchy: true });
        Tap(World.Scenes.Find<LoadingScreen>()!.SkipButton!);
        Until("the loading screen has gone", () => World.Scenes.Find<LoadingScreen>() is null);
        Save();
    }

    /// <summary>Closes the game if it is open, starts it so much later and enters the park.</summary>
    public void ComeBack(TimeSpan away = default, Action<PreparedPark>? meanwhile = null)
    {
        Close();
        Advance(away);
        Open(meanwhile);
        Enter();
    }

    /// <summary>Starts the game anew and waits for nothing.</summary>
    public void Open(Action<PreparedPark>? meanwhile = null)
    {
        Close();
        NameDevice();
        _world = new World(new WorldSettings
        {
            Resources = [.. _settings.Resources, Folders.Resources],
            DataFolder = DataFolder,
            Assemblies = [typeof(ServiceManager).Assembly],
            ScreenWidth = _settings.Width,
            ScreenHeight = _settings.Height,
            DeviceTime = () => _server?.Now ?? Now,
            // Every run is the same, and no two starts in it are.
            Seed = 1 + (int)(Now - FirstMorning).TotalSeconds,
            IsDevelopment = true,
            IsRepeatable = !_settings.IsShown,
            IsSlow = _settings.IsSlow,
            EditedContent = _settings.EditedContent,
        });
        World.Log.Written += _watch.HearGame;
        if (!_settings.IsStrict)
            World.Log.Written += TellWarning;
        if (_settings.IsShown)
            Show();
        (World.System<Web>().HoldsFrames, World.System<Web>().FirstHold) = (true, _longestAnswer);
        World.System<Engine.Device>().OpenUrlWith = page => World.Log.Warn("No browser is opened for " + page);
        World.System<Engine.Device>().Language = "English";
        var values = World.System<ConfigOverrides>().Values;
        (values["remote/endpoint"], values["portal/endpoint"]) = (_settings.OtherServer ?? _settings.Endpoint(Server), _server?.PortalEndpoint ?? "");
        foreach (var (path, value) in _settings.Config)
            values[path] = value;
        if (_settings.HasPracticeStore)
            World.System<Purchasing>().Store = new Shop.PracticeStore(World);
        _devicePlayer = null;
        if (meanwhile != null)
            Server.Change(PlayerId, player => meanwhile(new PreparedPark(player)));
        WithholdGift();
        if (_settings is { HasPracticeStore: true, HasNews: false })
            Server.Change(PlayerId, player => player.Call.Tables["news"].ToList().ForEach(news => Notification.MarkFetched(player, (string)news["_id"]!)));
        World.Scenes.Load(_settings.Scene);
    }

    /// <summary>Gives the open game a window, if it has none.</summary>
    public Window Show() => Window ??= new Window(World, new WindowSettings { Title = "Tuppets", FrameLimit = 0 });

    /// <summary>Ends the game as its window's cross does: what the player did last is saved.</summary>
    public void Close()
    {
        if (IsRunning && !_hasFailed)
            Bootstrap.Instance.Leave();
        for (var end = Now.AddSeconds(3); IsRunning && !_hasFailed && !Bootstrap.Instance.Save() && Now < end;)
            Step();
        Kill();
    }

    /// <summary>Ends the game at once; what it hasn't sent is lost. <see cref="ComeBack"/> starts it again.</summary>
    public void Kill()
    {
        // The window ends its world itself.
        if (Window is { } window)
            window.Dispose();
        else
            _world?.Dispose();
        Leftovers.Forget();
        (_world, Window, _unsavedSince, _longestUnsaved) = (null, null, null, TimeSpan.Zero);
    }

    /// <summary>Starts the server, at the same address if it was stopped.</summary>
    public void StartServer()
    {
        var settings = new ServerSettings
        {
            DatabaseFile = Path.Combine(Folder, "parks.db"),
            Port = _port,
            Clock = () => Now + ClockError,
            Random = new Random(1),
            NewId = NewId,
            PasswordRounds = 1000,
            Log = _watch.HearServer,
        };
        _server ??= ServerHost.Start(_settings.Server(_settings.HasPracticeStore ? settings.WithPracticeStore() : settings));
        _port = new Uri(_server.Address).Port;
    }

    public void StopServer()
    {
        _server?.Dispose();
        _server = null;
    }

    public void Dispose()
    {
        try
        {
            Close();
            if (!_hasFailed)
                CheckFaults();
        }
        finally
        {
            Kill();
            StopServer();
            if (_settings.Folder is null)
                Directory.Delete(Folder, true);
        }
    }

    internal string[] Differences() => [.. new Sides(this, _longestUnsaved).Differences()];

    internal PlayFailure Failure(string text, int lines = 12)
    {
        // Whoever types the steps of a tour plays on after a mistyped one.
        _hasFailed |= _settings.IsStrict;
        var last = Lines.TakeLast(lines).Select(line => "\n  " + line[..Math.Min(line.Length, 200)]);
        return new PlayFailure(lines == 0 ? text : $"{text}\nThe last lines:{string.Concat(last)}");
    }

    private void CheckFaults()
    {
        if (_watch.TakeUnexpected() is not [_, ..] faults)
            return;
        if (_settings.IsStrict)
            throw Failure($"A fault that wasn't expected:\n{string.Join('\n', faults.Distinct())}");
        foreach (var fault in faults.Where(_surprises.Add))
            Console.Error.WriteLine("Fault: " + fault);
    }

    // A new folder has nothing in its caches.
    private void TellWarning(string text, string stack, LogKind kind)
    {
        if (kind is LogKind.Warning && !text.StartsWith("[Cache]", StringComparison.Ordinal) && _warnings.Add(text))
            Console.Error.WriteLine("Warning: " + text);
    }

    private void NameDevice()
    {
        var file = Path.Combine(Directory.CreateDirectory(DataFolder).FullName, "device");
        if (_server != null && !File.Exists(file))
            File.WriteAllText(file, MD5Helper.CalculateHash(Device));
    }

    // Things differ a little in looks by their ids, so every run has the same. The time is in them for parks that are played on by another run.
    private string NewId()
    {
        Span<byte> chance = stackalloc byte[8];
        _ids.NextBytes(chance);
        return $"{(int)Age.TotalSeconds:x8}{Convert.ToHexStringLower(chance)}";
    }

    // The server makes the player of a new device here just as it would at the login.
    private string FindDevicePlayer()
    {
        World.Enter();
        var identity = UniqueIdentifier.GetUniqueDeviceIdentifier(true, "");
        Server.Change("", nobody => _devicePlayer = new Accounts(nobody.Call).OfDevice(identity));
        return _devicePlayer!;
    }
}
