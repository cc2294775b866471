using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Net.Http;
using System.Runtime;
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using Engine;
using Tuppets.App;
using Tuppets.Server;
using Tuppets.Server.Storage;
using Tuppets.Ui;

namespace Tuppets.Desktop;

public static class Program
{
    /// <summary>Begins the line of the log that tells how many seconds the player saw nothing.</summary>
    public const string FirstPicture = "First picture after ";

    /// <summary>Begins the line that tells after how many seconds the player could enter the park.</summary>
    public const string StartButton = "Start button after ";

    private const string SavedGame = "The saved game";
    private const string Maximised = "window_maximised";
    private const int UsualPort = 8421;
    private const float LongestFarewell = 3;

    // What Windows, Linux and macOS answer when another program has the file.
    private static readonly int[] HeldByAnother = [unchecked((int)0x80070020), 11, 35];

    public static int Main(string[] words)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        if (words is ["--help" or "-h"])
        {
            Notice.Tell(Console.Out, Options.Help);
            return 0;
        }
        Options options;
        try
        {
            options = Options.Read(words);
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            Notice.Tell(Console.Error, $"{fault.Message}\n{Options.Help}");
            return 2;
        }
        try
        {
            return Start(options);
        }
        catch (Exception fault) when (fault is DirectoryNotFoundException or DllNotFoundException)
        {
            // Whoever starts the program inside its archive has nothing else.
            Notice.Tell(Console.Error, $"Part of the game isn't there. Unpack or copy all of it, then start it again.\n{FirstSentence(fault)}");
            return 1;
        }
    }

    private static int Start(Options options)
    {
        FileStream claim;
        try
        {
            claim = Claim(options.DataFolder);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Notice.ShowAlone(options, Array.IndexOf(HeldByAnother, fault.HResult) >= 0
                ? "Tuppets is running already. For a second village beside it, start with --data FOLDER."
                : $"The village can't be kept in {options.DataFolder}: {fault.Message}\nAnother folder can be given with --data FOLDER.");
            return 1;
        }
        using var claimed = claim;
        // What the last start had to compile is compiled ahead on another core.
        ProfileOptimization.SetProfileRoot(options.DataFolder);
        ProfileOptimization.StartProfile("start.profile");
        return Run(options);
    }

    // Two games in one folder would overwrite each other's park, settings and log. The system lets go of the file however the program ends.
    private static FileStream Claim(string folder)
    {
        // One that was there before may hold more than the game, for others too.
        var isNew = !Directory.Exists(folder);
        Directory.CreateDirectory(folder);
        if (isNew)
            OwnerOnly.Keep(folder);
        return new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
    }

    private static int Run(Options options)
    {
        using var log = new LogFile(Path.Combine(options.DataFolder, "game.log"), options.IsVerbose);
        // Beside the window, which takes as long to open.
        var starting = Task.Run(() => options.Endpoint.Length == 0 ? StartServer(options, log) : (null, "", null));

        ServerHost? host = null;
        var world = new World(new WorldSettings
        {
            Resources = [Folders.Resources],
            DataFolder = options.DataFolder,
            Assemblies = [typeof(Core.ServiceManager).Assembly],
            ScreenWidth = options.Width,
            ScreenHeight = options.Height,
            DeviceTime = () => host?.Now ?? DateTime.UtcNow,
            IsLoggedInFull = true,
        });
        world.Log.Written += log.Write;
        using var ahead = new ReadAhead(world.Assets, Path.Combine(options.DataFolder, "start.assets"));
        var preferences = world.System<Preferences>();
        var isMaximised = !options.HasSize && preferences.GetInt(Maximised) == 1;
        using var window = new Window(world, Notice.Frame(options, options.IsFullScreen, isMaximised));
        var (started, title, notice) = starting.GetAwaiter().GetResult();
        using var server = host = started;
        if (notice != null)
        {
            log.Write(notice);
            if (!Notice.Show(world, window, title, notice, options.Picture) || server == null)
                return 1;
        }
        TellAddresses(world, options, server);
        // As the switch in the settings does, or the game would go back to what that said last.
        if (options.IsFullScreen)
            preferences.Set("fullscreen_enabled", 1);
        // Without an account this is the only key to the park. The files that hold it may be lost while the park is not, or belong to another park.
        if (server?.ReplaceLostIdentity(UniqueIdentifier.Identifier) is { } identity)
            UniqueIdentifier.Identifier = identity;
        if (options.HasPracticeStore)
            world.System<Purchasing>().Store = new Shop.PracticeStore(world);
        world.Scenes.Load("default");

        var picture = options.Picture.Length > 0 ? new PictureTaker(window, options.Picture) : null;
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        // The terminal in which the game was started has been closed.
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        var (visitor, isLoading) = (new Visitor(world, options.WindowButton), true);
        for (var frame = 0; window.Step(); frame++)
        {
            if (frame == 0)
                log.Write(FirstPicture + SecondsSinceStart().ToString("0.00"));
            if (isLoading && world.Scenes.Find<LoadingScreen>()?.SkipButton?.Object.ActiveInHierarchy == true)
            {
                isLoading = false;
                var seconds = SecondsSinceStart();
                ahead.Finish();
                // Ends the recording and writes it, however this run may end.
                ProfileOptimization.StartProfile(null);
                // Whoever waits for this line may end the program at once: what makes the next start quick is written by now.
                log.Write(StartButton + seconds.ToString("0.00"));
            }
            picture?.Step(world.Time.RealDelta, visitor.HasArrived());
        }
        Save(world, window);
        if (!world.System<Screen>().IsFullScreen)
            preferences.Set(Maximised, window.IsMaximised ? 1 : 0);
        if (picture is not { HasGivenUp: true })
            return 0;
        Console.Error.WriteLine("The park or the window didn't come up in time; the picture shows how far the game got.");
        return 1;

        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            window.Close();
        }
    }

    private static double SecondsSinceStart()
    {
        using var process = Process.GetCurrentProcess();
        return (DateTime.Now - process.StartTime).TotalSeconds;
    }

    // What the player did last still has to reach the server.
    private static void Save(World world, Window window)
    {
        Bootstrap.Instance?.Leave();
        var end = world.Time.RealNow + LongestFarewell;
        while (Bootstrap.Instance?.Save() == false && world.Time.RealNow < end)
            window.Step();
    }

    // The same port each time lets the game find what it has kept of this server; a second game on the machine takes another.
    private static (ServerHost? Server, string Title, string? Notice) StartServer(Options options, LogFile log, int port = UsualPort)
    {
        string? notice = null;
        try
        {
            var settings = new ServerSettings { DatabaseFile = Path.Combine(options.DataFolder, "parks.db"), Log = log.Write, Port = port, TellPlayer = text => notice = text };
            return (Greet(ServerHost.Start(options.HasPracticeStore ? settings.WithPracticeStore() : settings)), SavedGame, notice);
        }
        catch (IOException) when (port != 0)
        {
            var (server, title, later) = StartServer(options, log, 0);
            return (server, title, later ?? notice);
        }
        catch (StorageFault fault)
        {
            return (null, SavedGame, fault.Message);
        }
        catch (Exception fault)
        {
            log.Write(fault.ToString());
            return (null, Notice.Title, $"The game's own server can't start. {FirstSentence(fault)}");
        }
    }

    // The rest is advice for developers.
    private static string FirstSentence(Exception fault) => fault.GetBaseException().Message.Split(". ")[0].TrimEnd('.') + ".";

    // The first request of a program takes a third of a second on both ends, whatever it asks. Nobody waits for this one.
    private static ServerHost Greet(ServerHost server)
    {
        _ = Task.Run(async () =>
        {
            using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
            using var answer = await client.PostAsync(server.Address, new ByteArrayContent([]));
        });
        return server;
    }

    // The game finds the server that runs now, not the one its built-in settings name.
    private static void TellAddresses(World world, Options options, ServerHost? server)
    {
        world.System<ConfigOverrides>().Server = options.Endpoint.Length == 0 ? "" : new Uri(options.Endpoint).Authority;
        var values = world.System<ConfigOverrides>().Values;
        values["remote/endpoint"] = server?.Endpoint ?? options.Endpoint;
        values["portal/endpoint"] = server?.PortalEndpoint ?? new Uri(new Uri(options.Endpoint), ServerHost.PortalPath).AbsoluteUri;
    }
}
