using System.IO;
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Desktop;
using Tuppets.Server;

namespace Tuppets.Tools;

/// <summary>The real game with a server of its own, played by a program. Without a window it runs much faster.</summary>
public sealed class PlayedGame : IDisposable
{
    public const float FrameSeconds = 1 / 30f;

    private const float LongestStart = 120;

    private readonly ServerHost _server;
    private readonly List<string> _faults = [];
    private readonly HashSet<string> _warnings = [];

    public PlayedGame(string folder, int width, int height, bool isShown = true)
    {
        Directory.CreateDirectory(folder);
        var start = DateTime.UtcNow;
        _server = ServerHost.Start(new ServerSettings { DatabaseFile = Path.Combine(folder, "parks.db"), Log = _ => { }, Clock = () => start + Passed });
        World = new World(new WorldSettings
        {
            Resources = [Folders.Resources],
            DataFolder = folder,
            Assemblies = [typeof(Core.ServiceManager).Assembly],
            ScreenWidth = width,
            ScreenHeight = height,
            DeviceTime = () => start + Passed,
            Seed = 1,
            IsDevelopment = true,
        });
        World.Log.Written += Hear;
        Window = isShown ? new Window(World, new WindowSettings { Title = "Tuppets", FrameLimit = 0 }) : null;
        World.System<Web>().HoldsFrames = true;
        var values = World.System<ConfigOverrides>().Values;
        (values["remote/endpoint"], values["portal/endpoint"]) = (_server.Endpoint, _server.PortalEndpoint);
        World.Scenes.Load("default");
    }

    public World World { get; }

    /// <summary>Both clocks go with the frames, however quickly these are played.</summary>
    public TimeSpan Passed { get; private set; }

    public Window? Window { get; }

    /// <summary>Error lines and exceptions, each told once.</summary>
    public IReadOnlyList<string> Faults => _faults;

    public InputState Input => World.System<InputState>();

    /// <summary>Changes the park of the player of that folder, who is a new one if there was none.</summary>
    public static void Settle(string folder, Action<Server.Storage.Player> change)
    {
        string player;
        using (var game = new PlayedGame(folder, 1280, 720, isShown: false))
        {
            game.UntilPlaying();
            player = Core.ServiceLocator.Get<IUserManager>().User.Id;
        }
        using var server = ServerHost.Start(new ServerSettings { DatabaseFile = Path.Combine(folder, "parks.db"), Log = Console.WriteLine });
        server.Change(player, change);
    }

    public void UntilPlaying()
    {
        Until(() => Bootstrap.Instance != null && Core.ServiceLocator.Get<Core.IInitializer>().AllInitialized);
        Wait(1);
    }

    /// <summary>Waits for the button of the loading screen and taps it.</summary>
    public void Enter()
    {
        Until(() => World.Scenes.FindObject("start") is { ActiveInHierarchy: true });
        Wait(0.5f);
        Tap(World.System<Interface>().ToScreen(World.Scenes.FindObject("start")!.Rect!.WorldArea.Center));
        Wait(1);
    }

    public void Wait(float seconds)
    {
        for (var passed = 0f; passed < seconds - 0.001f; passed += FrameSeconds)
            Step();
    }

    public void Until(Func<bool> condition)
    {
        for (var passed = 0f; passed < LongestStart && !condition(); passed += FrameSeconds)
            Step();
    }

    public void Tap(Vector2 pixel)
    {
        Input.MoveMouse(pixel);
        Step();
        Input.SetButton(0, true);
        Wait(FrameSeconds * 2);
        Input.SetButton(0, false);
        Step();
    }

    public void Drag(Vector2 from, Vector2 to, float holdFor = 0)
    {
        Input.MoveMouse(from);
        Step();
        Input.SetButton(0, true);
        Wait(holdFor);
        for (var share = 0f; share <= 1; share += 0.1f)
        {
            Input.MoveMouse(Vector2.Lerp(from, to, share));
            Step();
        }
        Input.SetButton(0, false);
        Step();
    }

    public void Press(Key key)
    {
        Input.SetKey(key, true);
        Wait(FrameSeconds * 2);
        Input.SetKey(key, false);
        Wait(0.5f);
    }

    public void LookAt(int x, int y)
    {
        Core.ServiceLocator.Get<Core.IMessageBus>().Publish(new View.FocusMessage(Core.Cell.GetCell(x, y, 0), this, tween: false));
        Wait(FrameSeconds * 2);
    }

    /// <summary>Where the camera shows the middle of a park object.</summary>
    public Vector2 PixelOf(Core.GameEntity entity)
    {
        var cells = entity.Spatial.OccupiedCells.ToArray();
        var middle = cells.Length == 0
            ? new Vector3(entity.Spatial.X, 0.3f, -entity.Spatial.Y)
            : new Vector3(cells.Average(cell => cell.X + 0.5f), 0.3f, -cells.Average(cell => cell.Y + 0.5f));
        var pixel = World.System<Cameras>().Main!.WorldToScreen(middle);
        return new Vector2(pixel.X, pixel.Y);
    }

    public void Dispose()
    {
        // The window ends its world itself.
        if (Window is { } window)
            window.Dispose();
        else
            World.Dispose();
        _server.Dispose();
    }

    // Logging in as somebody else ends the session, and so does a wrong password; every such end is logged as an error.
    private static bool IsAskedFor(string text) =>
        text.StartsWith(Loca.Get("popup_app_restart_requested_title") + ": ", StringComparison.Ordinal)
        || text.StartsWith("Wrong credentials: ", StringComparison.Ordinal) || text == Loca.Get("wrong_credentials");

    private void Step()
    {
        Passed += TimeSpan.FromSeconds(FrameSeconds);
        if (Window is { } window)
            window.Step(FrameSeconds);
        else
            World.Step(FrameSeconds);
    }

    private void Hear(string text, string stack, LogKind kind)
    {
        if (kind is LogKind.Log)
            return;
        var line = $"{kind}: {text}{(kind == LogKind.Exception ? "\n" + stack : "")}";
        if (kind is LogKind.Warning || IsAskedFor(text))
        {
            // Its folder is new as a rule, so nothing is in a cache.
            if (!text.StartsWith("[Cache]", StringComparison.Ordinal) && _warnings.Add(line))
                Console.WriteLine(line);
        }
        else if (!_faults.Contains(line))
        {
            _faults.Add(line);
            Console.WriteLine(line);
        }
    }
}
