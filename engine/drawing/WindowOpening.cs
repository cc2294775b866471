using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Opens the window, if asked in the size that suits the player's display. Where that fails, the library logs it, goes on without one and
/// crashes: the line in its log is the last place for a word.
/// </summary>
internal static unsafe class WindowOpening
{
    // Its numbers for: no such interface, no such version, no such format, no display.
    private static readonly string[] Failures = ["GLFW: Failed to initialize", "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545", "GLFW: Error: 65550"];

    // Leaves room for the title bar and the desktop's own.
    private const float LargestShare = 0.9f;

    private static Log? _log;
    private static Action<string>? _refused;

    public static void Open(World world, WindowSettings settings)
    {
        (_log, _refused) = (world.Log, settings.Refused);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
        var screen = world.System<Screen>();
        Raylib.InitWindow(screen.Width, screen.Height, settings.Title);
        Raylib.SetTraceLogCallback(null);
        // macOS measures windows in points and scales them by itself.
        if (settings.IsScaled && !OperatingSystem.IsMacOS())
            Fit(new Vector2(screen.Width, screen.Height), Raylib.GetWindowScaleDPI().X);
    }

    private static void Fit(Vector2 size, float scale)
    {
        var monitor = Raylib.GetCurrentMonitor();
        var room = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        scale = Math.Min(scale, LargestShare * Math.Min(room.X / size.X, room.Y / size.Y));
        // Some displays don't tell their size.
        if (scale is 1 or <= 0)
            return;
        size *= scale;
        var place = Raylib.GetMonitorPosition(monitor) + ((room - size) / 2);
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* format, sbyte* values)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)values);
        _log?.Warn(text);
        if (!Array.Exists(Failures, failure => text.StartsWith(failure, StringComparison.Ordinal)))
            return;
        _refused?.Invoke($"No window can be opened: there is no screen, or no driver for OpenGL 3.3. {text.Split("Description: ")[^1]}");
        Environment.Exit(1);
    }
}
