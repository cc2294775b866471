namespace Engine;

/// <summary>Keys that act once when pressed and again and again while they are held.</summary>
internal sealed class KeyRepeat
{
    private const float FirstDelay = 0.45f;
    private const float NextDelay = 0.04f;

    private static readonly Key[] Watched =
    [
        Key.Backspace, Key.Delete, Key.Left, Key.Right, Key.Up, Key.Down, Key.Home, Key.End, Key.Return, Key.KeypadEnter, Key.Tab, Key.A, Key.C, Key.V, Key.X,
    ];

    private Key _held;
    private float _left;

    /// <summary>The key that acts in this frame, or none.</summary>
    public Key Next(InputState input, float seconds)
    {
        foreach (var key in Watched)
        {
            if (input.WentDown(key))
            {
                (_held, _left) = (key, FirstDelay);
                return key;
            }
        }
        if (_held == Key.None || !input.IsHeld(_held))
        {
            _held = Key.None;
            return Key.None;
        }
        _left -= seconds;
        if (_left > 0 || _held is Key.Return or Key.KeypadEnter or Key.Tab)
            return Key.None;
        _left += NextDelay;
        return _held;
    }
}
