using System.IO;
using System.Threading;
using Raylib_cs;

namespace Engine;

public sealed class WindowSettings
{
    public string Title { get; init; } = "";

    public bool IsFullScreen { get; init; }

    public bool IsMaximised { get; init; }

    /// <summary>Fitted to the player's display; otherwise the size is meant as it is given.</summary>
    public bool IsScaled { get; init; }

    /// <summary>Frames a second at most; 0: as many as the machine can.</summary>
    public int FrameLimit { get; init; } = 30;

    /// <summary>A PNG file for the title bar, or none.</summary>
    public byte[]? Icon { get; init; }

    /// <summary>Hears why no window can be opened. The program ends then, whatever this does: the graphics library doesn't survive it.</summary>
#pragma warning disable RS0030 // There is no other place to say it.
    public Action<string> Refused { get; init; } = Console.Error.WriteLine;
#pragma warning restore RS0030
}

/// <summary>The window on the desktop, and the loop that steps its world.</summary>
public sealed class Window : IDisposable
{
    // Longer frames count as this long: after a pause of the machine nothing may leap.
    private const float LongestFrame = 1;

    // Loading that takes longer waits for something that more frames won't bring, such as an answer to a popup.
    private const double LongestHurry = 20;

    private readonly Doze _doze = new();
    private readonly World _world;
    private readonly Screen _screen;
    private readonly List<string> _pictures = [];
    private bool _isGivenUp;
    private double _last;
    private double _drawn;

    public Window(World world, WindowSettings settings)
    {
        _world = world;
        _screen = world.System<Screen>();
        Heap.KeepMemory();
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow);
        WindowOpening.Open(world, settings);
        Raylib.SetWindowMinSize(640, 360);
        if (settings.IsMaximised)
            Raylib.MaximizeWindow();
        Raylib.SetExitKey(KeyboardKey.Null);
        FrameLimit = settings.FrameLimit;
        if (settings.Icon is { } icon)
            ShowIcon(icon);
        _screen.Attach(this);
        world.System<InputState>().Filling += FillInput;
        var device = world.System<Device>();
        device.FullScreenWith = _screen.SetFullScreen;
        device.QuitAsked += Close;
        (device.ScreenWidth, device.ScreenHeight) = (Raylib.GetMonitorWidth(Raylib.GetCurrentMonitor()), Raylib.GetMonitorHeight(Raylib.GetCurrentMonitor()));
        if (settings.IsFullScreen)
            _screen.SetFullScreen(true);
        _screen.NoteSize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        _last = Raylib.GetTime();
    }

    /// <summary>Asked when the player closes the window; false keeps it open.</summary>
    public Func<bool> MayClose { get; set; } = static () => true;

    public int FrameLimit { get; set; }

    public bool IsOpen => !_isGivenUp;

    public bool IsMaximised => Raylib.IsWindowMaximized();

    // On Windows a minimised window is 0 by 0. Nobody is to lay out or divide by that.
    private static bool HasSize => Raylib.GetRenderWidth() > 0 && Raylib.GetRenderHeight() > 0;

    private bool IsHurried => _screen.IsLoading && _screen.SinceLoading < LongestHurry;

    /// <summary>Steps the world until the window is closed.</summary>
    public void Run()
    {
        while (Step())
        {
        }
    }

    /// <summary>Ends the loop after this frame, without asking.</summary>
    public void Close() => _isGivenUp = true;

    /// <summary>
    /// One frame that lasts as long as told. Without a length the real clock decides: the frame lasts as long as the last one took,
    /// undrawn ones follow it while the game loads, and it is left out while nobody looks. False once the window is to be closed.
    /// </summary>
    public bool Step(float? seconds = null)
    {
        if (seconds is null)
            StepByClock();
        else
            Draw(seconds, FrameLimit);
        if (!_screen.IsTidy && (_screen.IsResting || !_screen.IsCovered))
        {
            _screen.IsTidy = true;
            Heap.Trim();
        }
        if (Raylib.WindowShouldClose() && MayClose())
            _isGivenUp = true;
        return !_isGivenUp;
    }

    /// <summary>A frame that nobody needs to see, for tools that hurry through time.</summary>
    public void StepUndrawn(float seconds) => StepWorld(seconds, isDrawn: false);

    /// <summary>Compiles the shaders that nothing has needed yet, so that a broken one is found. Throws for the first.</summary>
    public void CompileShaders() => _world.System<ShaderPrograms>().CompileAll();

    public void SavePicture(string path) => _pictures.Add(path);

    public void Dispose()
    {
        _world.Dispose();
        _screen.Attach(null);
        Raylib.CloseWindow();
    }

    internal void Change(int width, int height, bool isFullScreen)
    {
        Fill(isFullScreen);
        if (!isFullScreen)
            Raylib.SetWindowSize(width, height);
        _screen.NoteSize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    internal void Fill(bool isFullScreen)
    {
        if (isFullScreen == Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode))
            return;
        // The desktop keeps its own resolution: the window grows to its edges.
        Raylib.ToggleBorderlessWindowed();
        // The library also puts it above all others, and it would hide whatever the player changes to.
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
        _screen.NoteSize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    private void StepByClock()
    {
        var begin = Raylib.GetTime();
        var isStirred = IsHurried || _isGivenUp || _pictures.Count > 0 || Raylib.IsWindowResized() || WindowInput.IsStirred();
        var work = _doze.Decide(begin, Raylib.IsWindowFocused(), Raylib.IsWindowMinimized(), isStirred);
        if (work != DozeWork.Draw)
        {
            if (work == DozeWork.Step)
                StepWorld(null, isDrawn: false);
            Rest(Doze.Nap);
            Raylib.PollInputEvents();
        }
        else if (IsHurried && FrameLimit > 0)
        {
            Hurry(begin + (1.0 / FrameLimit));
            Draw(null, 0);
        }
        else
        {
            Draw(null, FrameLimit);
        }
    }

    // Each frame waits for the answers that it would have had in a whole one, so everything happens in the order of a slow start.
    private void Hurry(double until)
    {
        var web = _world.System<Web>();
        while (_screen.IsLoading && until - Raylib.GetTime() is > 0 and var left && web.AwaitAnswers(TimeSpan.FromSeconds(left)))
        {
            StepWorld(null, isDrawn: false);
            // Other threads are at work, and need the cores more.
            if (_screen.IsPreparing && !_screen.IsFilling)
                Rest(0.001);
        }
    }

    private void Draw(float? seconds, int frameLimit)
    {
        Raylib.BeginDrawing();
        StepWorld(seconds, isDrawn: true);
        Rlgl.DrawRenderBatchActive();
        foreach (var path in _pictures)
            Save(path);
        _pictures.Clear();
        EndDrawing(frameLimit);
    }

    // As the library does it, without its key F12, which writes a picture into whatever folder the game was started from.
    private void EndDrawing(int frameLimit)
    {
        Raylib.SwapScreenBuffer();
        if (frameLimit > 0 && _drawn + (1.0 / frameLimit) - Raylib.GetTime() is > 0 and var left)
            Raylib.WaitTime(left);
        _drawn = Raylib.GetTime();
        Raylib.PollInputEvents();
    }

    private void StepWorld(float? seconds, bool isDrawn)
    {
        var now = Raylib.GetTime();
        var passed = seconds ?? Math.Min((float)(now - _last), LongestFrame);
        _last = now;
        _screen.IsDrawn = isDrawn;
        if (HasSize)
            _screen.NoteSize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        _world.SetFocused(Raylib.IsWindowFocused());
        _world.SetPaused(Raylib.IsWindowMinimized());
        _world.Step(passed);
    }

    // The devices are asked once for each picture; the frames between would count a turn of the wheel again.
    private void FillInput(InputState input)
    {
        if (_screen.IsDrawn && HasSize)
            WindowInput.Fill(input);
    }

#pragma warning disable RS0030 // The loop itself is the one who may wait.
    private static void Rest(double seconds) => Thread.Sleep((int)(seconds * 1000));
#pragma warning restore RS0030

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
