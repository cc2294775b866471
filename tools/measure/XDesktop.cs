/*
 * Drives another program's window through Xlib: moves the pointer, takes the focus away, and gives
 * it back with a click. The constructor remembers the window that has the focus at that moment,
 * and everything later is aimed at it, so the program must be in front by then. Check IsThere
 * before making one. Xlib gathers requests in a buffer, so each action ends with a flush;
 * otherwise a caller that sleeps next might wait for something not yet sent.
 */
using System.Runtime.InteropServices;

namespace Tuppets.Tools;

/// <summary>Does to the window that has the focus what a player and a window manager would, from outside its program. Needs X11.</summary>
public sealed class XDesktop : IDisposable
{
    private const string Library = "libX11.so.6";
    /// <summary>
    /// Event numbers as the X11 protocol defines them.
    /// </summary>
    private const int ButtonPress = 4;
    private const int ButtonRelease = 5;

    private readonly nint _display;
    private readonly nint _window;

    /// <param name="name">Another one than that on which this program runs.</param>
    public XDesktop(string? name = null)
    {
        _display = XOpenDisplay(name);
        _ = XGetInputFocus(_display, out _window, out _);
    }

    public static bool IsThere => OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 };

    public void PointAt(int x, int y)
    {
        // With the window as the destination, x and y count from its upper left corner, not from
        // that of the screen.
        _ = XWarpPointer(_display, 0, _window, 0, 0, 0, 0, x, y);
        _ = XFlush(_display);
    }

    /// <summary>
    /// Zero is no window at all: keys go nowhere until the focus is set again.
    /// </summary>
    public void TakeFocusAway() => Focus(0);

    /// <summary>Gives the focus back with a click as brief as a tap on a touchpad.</summary>
    public void Click()
    {
        Focus(_window);
        // Press and release go out with no pause between them. The empty event mask addresses them
        // to the client that created the window.
        foreach (var type in new[] { ButtonPress, ButtonRelease })
            _ = XSendEvent(_display, _window, 0, 0, new ButtonEvent { Type = type, Window = _window, Button = 1 });
        _ = XFlush(_display);
    }

    public void Dispose() => _ = XCloseDisplay(_display);

    private void Focus(nint window)
    {
        _ = XSetInputFocus(_display, window, 0, 0);
        _ = XFlush(_display);
    }

    [DllImport(Library, CharSet = CharSet.Ansi, BestFitMapping = false)]
    private static extern nint XOpenDisplay([MarshalAs(UnmanagedType.LPStr)] string? name);

    [DllImport(Library)]
    private static extern int XCloseDisplay(nint display);

    [DllImport(Library)]
    private static extern int XFlush(nint display);

    [DllImport(Library)]
    private static extern int XGetInputFocus(nint display, out nint window, out int revert);

    [DllImport(Library)]
    private static extern int XSetInputFocus(nint display, nint window, int revert, nint time);

    [DllImport(Library)]
    private static extern int XWarpPointer(nint display, nint from, nint to, int fromX, int fromY, uint width, uint height, int x, int y);

    [DllImport(Library)]
    private static extern int XSendEvent(nint display, nint window, int propagate, nint mask, in ButtonEvent sent);

    /// <summary>
    /// Follows Xlib's button event on 64-bit systems, where an event union takes 24 longs of 8
    /// bytes, so 192. Fields not named here stay zero, the position among them.
    /// </summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct ButtonEvent
    {
        [FieldOffset(0)]
        public int Type;
        [FieldOffset(32)]
        public nint Window;
        [FieldOffset(84)]
        public int Button;
    }
}
