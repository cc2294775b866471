using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Runtime.InteropServices;
using Engine;
using Tuppets.App;
using Tuppets.Server;
using Tuppets.Ui;

namespace Tuppets.Desktop;

public static class Program
{
    /// <summary>Begins the line of the log that tells how many seconds the player saw nothing.</summary>
    public const string FirstPicture = "First picture after ";

    private const int UsualPort = 8421;
    private const float LongestFarewell = 3;

    public static int Main(string[] words)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Options options;
        try
        {
            options = Options.Read(words);
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            Console.Error.WriteLine($"{fault.Message}\n{Options.Help}");
            return 2;
        }
        return Run(options);
    }

    private static int Run(Options options)
    {
        Directory.CreateDirectory(options.DataFolder);
        using var log = new LogFile(Path.Combine(options.DataFolder, "game.log"));
        var isGame = options.Scene.Length == 0;
        using var server = isGame && options.Endpoint.Length == 0
            ? StartServer(Path.Combine(options.DataFolder, "parks.db"), log)
            : null;

        var world = new World(new WorldSettings
        {
            Resources = [Folders.Resources],
            DataFolder = options.DataFolder,
            Assemblies = [typeof(Core.ServiceManager).Assembly],
            ScreenWidth = options.Width,
            ScreenHeight = options.Height,
            DeviceTime = static () => DateTime.UtcNow,
            IsDevelopment = true,
        });
        world.Log.Written += log.Write;
        using var window = new Window(world, new WindowSettings { Title = "Tuppets", IsFullScreen = options.IsFullScreen });
        if (isGame)
            TellAddresses(world, options, server);
        world.Scenes.Load(isGame ? "default" : options.Scene);

        var picture = options.Picture.Length > 0 ? new PictureTaker(window, options.Picture) : null;
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        for (var frame = 0; window.Step(); frame++)
        {
            if (frame == 0)
                log.Write(FirstPicture + SecondsSinceStart().ToString("0.00"));
            picture?.Step(world.Time.RealDelta, !isGame || ShowsPark(world));
        }
        Save(world, window);
        return 0;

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
        var end = world.Time.RealNow + LongestFarewell;
        while (Bootstrap.Instance?.Save() == false && world.Time.RealNow < end)
            window.Step();
    }

    // Leaves the start screen as a player would.
    private static bool ShowsPark(World world)
    {
        if (Bootstrap.Instance is not { IsRunning: true })
            return false;
        if (world.Scenes.Find<LoadingScreen>() is not { } start)
            return true;
        // A person needs a moment, too.
        if (start.SkipButton?.Object.ActiveInHierarchy == true && world.Time.FrameCount % 30 == 0)
            start.SkipIntro();
        return false;
    }

    // The same port each time lets the game find what it has kept of this server; a second game on the machine takes another.
    private static ServerHost StartServer(string file, LogFile log)
    {
        try
        {
            return ServerHost.Start(new ServerSettings { DatabaseFile = file, Log = log.Write, Port = UsualPort });
        }
        catch (IOException)
        {
            return ServerHost.Start(new ServerSettings { DatabaseFile = file, Log = log.Write });
        }
    }

    // The game finds the server that runs now, not the one its built-in settings name.
    private static void TellAddresses(World world, Options options, ServerHost? server)
    {
        var values = world.System<ConfigOverrides>().Values;
        values["remote/endpoint"] = server?.Endpoint ?? options.Endpoint;
        if (server != null)
            values["portal/endpoint"] = server.PortalEndpoint;
    }
}
