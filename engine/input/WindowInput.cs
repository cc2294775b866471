using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Tells the input state what the window's mouse, keys and fingers do.</summary>
internal static class WindowInput
{
    private static readonly Dictionary<KeyboardKey, Key> Known = Enum.GetValues<KeyboardKey>().Distinct().ToDictionary(key => key, KeyOf);

    public static void Fill(InputState input)
    {
        if (!Raylib.IsWindowReady())
            return;
        input.ClipboardDevice ??= (Raylib.GetClipboardText_, Raylib.SetClipboardText);
        var scale = new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) / new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        var high = Raylib.GetRenderHeight();
        FillFingers(input, scale, high);
        if (Raylib.IsCursorOnScreen() || input.HasMouse)
        {
            var mouse = Upright(Raylib.GetMousePosition());
            if (mouse != input.Mouse || !input.HasMouse)
                input.MoveMouse(mouse);
        }
        for (var button = 0; button < InputState.Buttons; button++)
        {
            var isDown = Raylib.IsMouseButtonDown((MouseButton)button);
            if (isDown != input.IsHeld(button))
                input.SetButton(button, isDown);
        }
        if (Raylib.GetMouseWheelMove() is not 0 and var notches)
            input.TurnWheel(notches);
        foreach (var (theirs, key) in Known)
        {
            if (key != Key.None && Raylib.IsKeyDown(theirs) != input.IsHeld(key))
                input.SetKey(key, Raylib.IsKeyDown(theirs));
        }
        while (Raylib.GetCharPressed() is not 0 and var letter)
            input.Type(char.ConvertFromUtf32(letter));

        Vector2 Upright(Vector2 position) => new(position.X * scale.X, high - (position.Y * scale.Y));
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
