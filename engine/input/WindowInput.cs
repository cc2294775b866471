using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Tells the input state what the window's mouse, keys and fingers do.</summary>
internal static class WindowInput
{
    private static readonly Dictionary<KeyboardKey, Key> Known = Enum.GetValues<KeyboardKey>().Distinct().ToDictionary(key => key, KeyOf);
    private static readonly MouseButton[] AllButtons = Enum.GetValues<MouseButton>();

    // What the devices said last. Only their changes are told: what somebody else has put in stays until then.
    private static readonly HashSet<KeyboardKey> KeysDown = [];
    private static readonly bool[] ButtonsDown = new bool[InputState.Buttons];
    private static Vector2? _mouse;
    private static bool _isHandStillDown;

    public static void Fill(InputState input)
    {
        if (!Raylib.IsWindowReady())
            return;
        input.ClipboardDevice ??= (Raylib.GetClipboardText_, Raylib.SetClipboardText);
        var scale = new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) / new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        var high = Raylib.GetRenderHeight();
        FillFingers(input, scale, high);
        var mouse = Upright(Raylib.GetMousePosition());
        if (mouse != _mouse && (_mouse != null || Raylib.IsCursorOnScreen()))
        {
            _mouse = mouse;
            input.MoveMouse(mouse);
        }
        FillButtons(input);
        if (Raylib.GetMouseWheelMove() is not 0 and var notches)
            input.TurnWheel(notches);
        FillKeys(input);
        while (Raylib.GetCharPressed() is not 0 and var letter)
            input.Type(char.ConvertFromUtf32(letter));

        Vector2 Upright(Vector2 position) => new(position.X * scale.X, high - (position.Y * scale.Y));
    }

    /// <summary>Whether the mouse has done anything since the last frame. Nothing of it is lost to the next.</summary>
    public static bool IsStirred() =>
        BriefClicks.IsSealBroken || Raylib.GetMouseDelta() != Vector2.Zero || Raylib.GetMouseWheelMove() != 0 || Raylib.GetTouchPointCount() > 1;

    private static void FillButtons(InputState input)
    {
        var wasUsed = BriefClicks.WasButtonUsed();
        // Buttons at the side of the mouse mean nothing here, but they are no brief click either.
        var isSeen = Array.Exists(AllButtons, static button => Raylib.IsMouseButtonDown(button) || Raylib.IsMouseButtonReleased(button));
        for (var button = 0; button < InputState.Buttons; button++)
        {
            var isDown = Raylib.IsMouseButtonDown((MouseButton)button);
            if (isDown == ButtonsDown[button])
                continue;
            input.SetButton(button, ButtonsDown[button] = isDown);
            // The library lets go when the focus is lost, and reports the hand's own lift later.
            _isHandStillDown = !isDown && !Raylib.IsWindowFocused();
        }
        if (!wasUsed || isSeen)
            return;
        // Which button it was isn't known; the left one is the only one that does anything.
        if (!_isHandStillDown)
        {
            input.SetButton(0, true);
            input.SetButton(0, false);
        }
        _isHandStillDown = false;
    }

    private static void FillKeys(InputState input)
    {
        while ((KeyboardKey)Raylib.GetKeyPressed() is not KeyboardKey.Null and var pressed)
        {
            // It is up again already.
            if (!Raylib.IsKeyDown(pressed) && !KeysDown.Contains(pressed) && Known.GetValueOrDefault(pressed) is not Key.None and var brief)
            {
                input.SetKey(brief, true);
                input.SetKey(brief, false);
            }
        }
        foreach (var (theirs, key) in Known)
        {
            if (key == Key.None || (bool)Raylib.IsKeyDown(theirs) == KeysDown.Contains(theirs))
                continue;
            _ = KeysDown.Remove(theirs) || KeysDown.Add(theirs);
            input.SetKey(key, KeysDown.Contains(theirs));
        }
    }

    private static void FillFingers(InputState input, Vector2 scale, int high)
    {
        var count = Raylib.GetTouchPointCount();
        // Some desktops report the mouse as a single finger that never lifts.
        if (count == 1 && Raylib.GetTouchPosition(0) == Raylib.GetMousePosition())
            count = 0;
        Span<int> seen = stackalloc int[count];
        for (var i = 0; i < count; i++)
        {
            seen[i] = Raylib.GetTouchPointId(i);
            var position = Raylib.GetTouchPosition(i) * scale;
            input.SetFinger(seen[i], true, position with { Y = high - position.Y });
        }
        foreach (var touch in input.Touches)
        {
            if (touch.IsDown && !seen.Contains(touch.Finger))
                input.SetFinger(touch.Finger, false, touch.Position);
        }
    }

    private static Key KeyOf(KeyboardKey key) => key switch
    {
        KeyboardKey.Enter => Key.Return,
        KeyboardKey.Grave => Key.Backquote,
        KeyboardKey.Apostrophe => Key.Quote,
        KeyboardKey.Equal => Key.Equals,
        >= KeyboardKey.Zero and <= KeyboardKey.Nine => Key.Digit0 + (key - KeyboardKey.Zero),
        >= KeyboardKey.Kp0 and <= KeyboardKey.Kp9 => Key.Keypad0 + (key - KeyboardKey.Kp0),
        KeyboardKey.KpDecimal => Key.KeypadPeriod,
        KeyboardKey.KpDivide => Key.KeypadDivide,
        KeyboardKey.KpMultiply => Key.KeypadMultiply,
        KeyboardKey.KpSubtract => Key.KeypadMinus,
        KeyboardKey.KpAdd => Key.KeypadPlus,
        KeyboardKey.KpEnter => Key.KeypadEnter,
        _ => Enum.TryParse<Key>(key.ToString(), out var same) ? same : Key.None,
    };
}
