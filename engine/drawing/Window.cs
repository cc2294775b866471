using System.IO;
using Raylib_cs;

namespace Engine;

public sealed class WindowSettings
{
    public string Title { get; init; } = "";

    public bool IsFullScreen { get; init; }

    /// <summary>Frames a second at most; 0: as many as the machine can.</summary>
    public int FrameLimit { get; init; } = 30;

    /// <summary>A PNG file for the title bar, or none.</summary>
    public byte[]? Icon { get; init; }
}

/// <summary>The window on the desktop, and the loop that steps its world.</summary>
public sealed class Window : IDisposable
{
    // Longer frames count as this long: after a pause of the machine nothing may leap.
    private const float LongestFrame = 1;

    private readonly World _world;
    private readonly Screen _screen;
    private readonly List<string> _pictures = [];
    private bool _isGivenUp;
    private double _last;

    public Window(World world, WindowSettings settings)
    {
        _world = world;
        _screen = world.System<Screen>();
        Heap.KeepMemory();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(_screen.Width, _screen.Height, settings.Title);
        if (!Raylib.IsWindowReady())
            throw new InvalidOperationException("No window can be opened: there is no screen or no graphics driver.");
        Raylib.SetWindowMinSize(640, 360);
        Raylib.SetExitKey(KeyboardKey.Null);
        FrameLimit = settings.FrameLimit;
        if (settings.Icon is { } icon)
            ShowIcon(icon);
        _screen.Attach(this);
        world.System<InputState>().Filling += WindowInput.Fill;
        var device = world.System<Device>();
        device.FullScreenWith = full => _screen.SetSize(_screen.Width, _screen.Height, full);
        device.QuitAsked += Close;
        (device.ScreenWidth, device.ScreenHeight) = (Raylib.GetMonitorWidth(Raylib.GetCurrentMonitor()), Raylib.GetMonitorHeight(Raylib.GetCurrentMonitor()));
        if (settings.IsFullScreen)
            _screen.SetSize(_screen.Width, _screen.Height, true);
        _screen.NoteSize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        _last = Raylib.GetTime();
    }

    /// <summary>Asked when the player closes the window; false keeps it open.</summary>
    public Func<bool> MayClose { get; set; } = static () => true;

    public int FrameLimit
    {
        get;
        set
        {
            field = value;
            Raylib.SetTargetFPS(value);
        }
    }

    /// <summary>Steps the world until the window is closed.</summary>
    public void Run()
    {
        while (Step())
        {
        }
    }

    /// <summary>Ends the loop after this frame, without asking.</summary>
    public void Close() => _isGivenUp = true;

    /// <summary>One frame that lasts as long as the last one took, or as told. False once the window is to be closed.</summary>
    public bool Step(float? seconds = null)
    {
        var now = Raylib.GetTime();
        var passed = seconds ?? Math.Min((float)(now - _last), LongestFrame);
        _last = now;
        _screen.NoteSize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        _world.SetFocused(Raylib.IsWindowFocused());
        _world.SetPaused(Raylib.IsWindowMinimized());
        Raylib.BeginDrawing();
        _world.Step(passed);
        Rlgl.DrawRenderBatchActive();
        foreach (var path in _pictures)
            Save(path);
        _pictures.Clear();
        Raylib.EndDrawing();
        if (Raylib.WindowShouldClose() && MayClose())
            _isGivenUp = true;
        return !_isGivenUp;
    }

    public void SavePicture(string path) => _pictures.Add(path);

    public void Dispose()
    {
        _world.Dispose();
        _screen.Attach(null);
        Raylib.CloseWindow();
    }

    internal void Change(int width, int height, bool isFullScreen)
    {
        // The desktop keeps its own resolution: the window grows to its edges.
        if (isFullScreen != Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode))
            Raylib.ToggleBorderlessWindowed();
        if (!isFullScreen)
            Raylib.SetWindowSize(width, height);
        _screen.NoteSize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    private static void Save(string path)
    {
        var folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
        Directory.CreateDirectory(folder);
        var image = Raylib.LoadImageFromScreen();
        // The frame's alpha means nothing on a screen; in a file it would make holes.
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8);
        var isSaved = Raylib.ExportImage(image, path);
        Raylib.UnloadImage(image);
        if (!isSaved)
            throw new IOException($"The picture {path} can't be written.");
    }

    private static void ShowIcon(byte[] file)
    {
        var icon = Raylib.LoadImageFromMemory(".png", file);
        Raylib.ImageFormat(ref icon, PixelFormat.UncompressedR8G8B8A8);
        Raylib.SetWindowIcon(icon);
        Raylib.UnloadImage(icon);
    }
}
