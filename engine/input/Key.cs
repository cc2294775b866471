/*
 * Numbers the keys and turns written key names into them, through a table built once from the
 * enum's own names plus digits, signs and short forms.
 */
namespace Engine;

/// <summary>
/// None must stay at zero, since Parse returns the default for an unknown name. The digits and the
/// keypad digits must each stay an unbroken ascending run, because Named counts on from Digit0 and
/// Keypad0.
/// </summary>
public enum Key
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Up, Down, Left, Right,
    Space, Return, Escape, Tab, Backspace, Delete, Insert, Home, End, PageUp, PageDown, Pause, PrintScreen, Menu,
    LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt, LeftSuper, RightSuper, CapsLock,
    Backquote, Minus, Equals, LeftBracket, RightBracket, Backslash, Semicolon, Quote, Comma, Period, Slash,
    Keypad0, Keypad1, Keypad2, Keypad3, Keypad4, Keypad5, Keypad6, Keypad7, Keypad8, Keypad9,
    KeypadPeriod, KeypadDivide, KeypadMultiply, KeypadMinus, KeypadPlus, KeypadEnter,
}

public static class Keys
{
    private static readonly Dictionary<string, Key> Names = Named();

    /// <summary>The key of a name like "space", "left shift", "f1" or "a"; none if there is no such key.</summary>
    public static Key Parse(string name) => Names.GetValueOrDefault(name.Trim().Replace(" ", "").ToLowerInvariant());

    private static Dictionary<string, Key> Named()
    {
        // Entries must be lower case and without spaces, the form to which Parse reduces its
        // input: "Left Shift" is looked up as "leftshift".
        var names = Enum.GetValues<Key>().ToDictionary(key => key.ToString().ToLowerInvariant());
        for (var i = 0; i <= 9; i++)
        {
            // So "5" gives Digit5, while "[5]" gives Keypad5.
            names[i.ToString()] = Key.Digit0 + i;
            names[$"[{i}]"] = Key.Keypad0 + i;
        }
        foreach (var (name, key) in new[]
        {
            ("enter", Key.Return), ("esc", Key.Escape), ("`", Key.Backquote), ("-", Key.Minus), ("=", Key.Equals), ("[", Key.LeftBracket), ("]", Key.RightBracket),
            ("\\", Key.Backslash), (";", Key.Semicolon), ("'", Key.Quote), (",", Key.Comma), (".", Key.Period), ("/", Key.Slash), ("leftctrl", Key.LeftControl), ("rightctrl", Key.RightControl),
        })
            names[name] = key;
        return names;
    }
}
