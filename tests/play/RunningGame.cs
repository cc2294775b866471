using System.IO;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Desktop;
using Tuppets.Server;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

/// <summary>The whole game without a window, against a real server, with a data folder of its own.</summary>
public sealed class RunningGame : IDisposable
{
    private const float FrameSeconds = 1 / 30f;

    private readonly bool _ownsFolder;

    public RunningGame(string? dataFolder = null, ServerHost? server = null, int width = 1280, int height = 720, string? endpoint = null, TimeSpan clockError = default)
    {
        _ownsFolder = dataFolder is null;
        DataFolder = dataFolder ?? Directory.CreateTempSubdirectory("game").FullName;
        Server = server ?? ServerHost.Start(new ServerSettings { DatabaseFile = Path.Combine(DataFolder, "parks.db"), Log = ServerLines.Add });
        World = new World(new WorldSettings
        {
            Resources = [Folders.Resources],
            DataFolder = DataFolder,
            Assemblies = [typeof(ServiceManager).Assembly],
            ScreenWidth = width,
            ScreenHeight = height,
            DeviceTime = () => DateTime.UtcNow + clockError,
            Seed = 1,
            IsDevelopment = true,
        });
        World.Log.Written += (text, stack, kind) =>
        {
            Lines.Add($"{kind}: {text}");
            if (kind is LogKind.Error or LogKind.Exception)
                Faults.Add(text + stack);
        };
        World.System<Web>().HoldsFrames = true;
        var values = World.System<ConfigOverrides>().Values;
        values["remote/endpoint"] = endpoint ?? Server.Endpoint;
        values["portal/endpoint"] = Server.PortalEndpoint;
        World.Scenes.Load("default");
    }

    public string DataFolder { get; }

    public ServerHost Server { get; }

    public World World { get; }

    public List<string> Lines { get; } = [];

    public List<string> ServerLines { get; } = [];

    /// <summary>Error lines and exceptions of the game.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>What the popup on top says; null while there is none.</summary>
    public INotificationData? Popup => PopupManager.Instance is { } popups && popups.HasOpenPopup() ? popups.GetCurrentNotification()?.GetData() : null;

    /// <summary>Plays on until all services are ready, which they also become after a reload.</summary>
    public void UntilRunning() => Until("all services are ready", () => Bootstrap.Instance != null && ServiceLocator.Get<IInitializer>().AllInitialized);

    /// <summary>Waits for the start button and presses it.</summary>
    public void PressStart()
    {
        Until("the start button", () => World.Scenes.Find<LoadingScreen>() is { SkipButton.Object.ActiveInHierarchy: true });
        Tap("start");
        Until("the loading screen has gone", () => World.Scenes.Find<LoadingScreen>() is null);
    }

    /// <summary>Plays on until a popup is open and its buttons are where a player finds them.</summary>
    public void UntilPopup()
    {
        Until("a popup is open", () => Popup != null);
        Step(20);
    }

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Frame();
    }

    /// <summary>Plays on until the condition holds, at most so many seconds of the game's time.</summary>
    public void Until(string what, Func<bool> condition, float seconds = 120)
    {
        for (var passed = 0f; passed < seconds; passed += FrameSeconds)
        {
            if (condition())
                return;
            Frame();
        }
        Assert.Fail($"{what}: not within {seconds} seconds.\n{string.Join('\n', Lines.TakeLast(30).Concat(Faults.Take(3)))}");
    }

    /// <summary>Presses the middle of an active interface object of that name, as a player would.</summary>
    public void Tap(string name)
    {
        var thing = World.Scenes.FindObject(name);
        Assert.True(thing?.Rect != null, $"There is no {name} to tap.");
        Tap(World.System<Interface>().ToScreen(thing!.Rect!.WorldArea.Center));
    }

    public void Tap(System.Numerics.Vector2 pixel)
    {
        var input = World.System<InputState>();
        input.MoveMouse(pixel);
        Step();
        input.SetButton(0, true);
        Step();
        input.SetButton(0, false);
        Step(2);
    }

    public void Press(Key key)
    {
        World.System<InputState>().SetKey(key, true);
        World.System<InputState>().SetKey(key, false);
        Step(3);
    }

    public void Dispose()
    {
        World.Dispose();
        Server.Dispose();
        if (_ownsFolder)
            Directory.Delete(DataFolder, true);
    }

    // An empty calendar keeps the daily gift's popup out of the way.
    private void Frame()
    {
        World.Step(FrameSeconds);
        if (Bootstrap.Instance != null)
            ServiceLocator.Get<Progress.IGiftsManager>()?.AddProvider("daily", new Progress.DailyGiftsProvider([], null!));
    }
}
