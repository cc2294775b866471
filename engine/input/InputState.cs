using System.Numerics;

namespace Engine;

/// <summary>
/// Everything that the player's hands do. The window (or a test) tells it at the bottom of this class; the rest of the frame reads it.
/// Positions are pixels from the lower left corner of the screen.
/// </summary>
public sealed class InputState : WorldSystem
{
    public const int Buttons = 3;

    private readonly List<Event> _waiting = [];
    private readonly HashSet<(Kind, int)> _changed = [];
    private readonly HashSet<Key> _keys = [];
    private readonly List<Touch> _touches = [];
    private readonly bool[] _buttons = new bool[Buttons];
    private bool _isBackUsed;

    private enum Kind
    {
        Mouse,
        Button,
        Wheel,
        Key,
        Text,
        Finger,
        FingerLost,
    }

    /// <summary>Raised at the start of each frame, so that the window can tell what the devices say.</summary>
    public event Action<InputState>? Filling;

    public override int Order => -100;

    public Vector2 Mouse { get; private set; }

    public Vector2 MouseDelta { get; private set; }

    /// <summary>False until a mouse was seen: then nothing is under the pointer.</summary>
    public bool HasMouse { get; private set; }

    /// <summary>Notches turned in this frame; positive ones away from the player.</summary>
    public float Wheel { get; private set; }

    /// <summary>What was typed in this frame.</summary>
    public string Typed { get; private set; } = "";

    /// <summary>The fingers on the screen, and those that left it in this frame. The mouse is none of them.</summary>
    public IReadOnlyList<Touch> Touches => _touches;

    /// <summary>The device's way back: the back key there, Escape here.</summary>
    public bool IsBackReleased => WentUp(Key.Escape) && !_isBackUsed;

    /// <summary>Reads and writes the device's clipboard; without a device it is a text of this world.</summary>
    public (Func<string> Read, Action<string> Write)? ClipboardDevice { get; set; }

    public string Clipboard
    {
        get => ClipboardDevice?.Read() ?? field;
        set
        {
            field = value;
            ClipboardDevice?.Write(value);
        }
    } = "";

    public bool IsShiftHeld => IsHeld(Key.LeftShift) || IsHeld(Key.RightShift);

    /// <summary>The key for shortcuts: Control, or Command on a Mac.</summary>
    public bool IsCommandHeld => IsHeld(Key.LeftControl) || IsHeld(Key.RightControl) || IsHeld(Key.LeftSuper) || IsHeld(Key.RightSuper);

    /// <summary>Buttons are 0 left, 1 right, 2 middle.</summary>
    public bool IsHeld(int button) => _buttons[button];

    public bool WentDown(int button) => _buttons[button] && _changed.Contains((Kind.Button, button));

    public bool WentUp(int button) => !_buttons[button] && _changed.Contains((Kind.Button, button));

    public bool IsHeld(Key key) => _keys.Contains(key);

    public bool WentDown(Key key) => _keys.Contains(key) && _changed.Contains((Kind.Key, (int)key));

    public bool WentUp(Key key) => !_keys.Contains(key) && _changed.Contains((Kind.Key, (int)key));

    /// <summary>Keeps the way back from anybody else until the key is up: something small has been closed with it.</summary>
    public void UseBack() => _isBackUsed = true;

    public bool WentDown(string key) => WentDown(Keys.Parse(key));

    public override void ReadInput()
    {
        Filling?.Invoke(this);
        if (!IsHeld(Key.Escape))
            _isBackUsed = false;
        _changed.Clear();
        (MouseDelta, Wheel, Typed) = (Vector2.Zero, 0, "");
        for (var i = _touches.Count - 1; i >= 0; i--)
        {
            if (!_touches[i].IsDown)
                _touches.RemoveAt(i);
            else
                _touches[i] = _touches[i] with { Phase = TouchPhase.Stationary, Delta = Vector2.Zero };
        }
        // A key that goes down and up between two frames is seen down in one and up in the next.
        var read = 0;
        while (read < _waiting.Count && Apply(_waiting[read]))
            read++;
        _waiting.RemoveRange(0, read);
    }

    public void MoveMouse(Vector2 position) => _waiting.Add(new Event(Kind.Mouse, Position: position));

    public void SetButton(int button, bool isDown) => _waiting.Add(new Event(Kind.Button, button, isDown));

    public void TurnWheel(float notches) => _waiting.Add(new Event(Kind.Wheel, Amount: notches));

    public void SetKey(Key key, bool isDown) => _waiting.Add(new Event(Kind.Key, (int)key, isDown));

    public void Type(string text) => _waiting.Add(new Event(Kind.Text, Text: text));

    /// <summary>A finger that touches, moves or lifts.</summary>
    public void SetFinger(int finger, bool isDown, Vector2 position) => _waiting.Add(new Event(Kind.Finger, finger, isDown, position));

    /// <summary>The device took the finger away, for a call or a gesture of its own.</summary>
    public void CancelFinger(int finger) => _waiting.Add(new Event(Kind.FingerLost, finger));

    /// <summary>False if this belongs to the next frame.</summary>
    private bool Apply(in Event happened)
    {
        switch (happened.Kind)
        {
            case Kind.Mouse:
                if (HasMouse)
                    MouseDelta += happened.Position - Mouse;
                (Mouse, HasMouse) = (happened.Position, true);
                return true;
            case Kind.Button:
                if (!MaySwitch(happened, _buttons[happened.Id]))
                    return false;
                _buttons[happened.Id] = happened.IsDown;
                return true;
            case Kind.Key:
                var key = (Key)happened.Id;
                if (!MaySwitch(happened, _keys.Contains(key)))
                    return false;
                _ = happened.IsDown ? _keys.Add(key) : _keys.Remove(key);
                return true;
            case Kind.Wheel:
                Wheel += happened.Amount;
                return true;
            case Kind.Text:
                Typed += happened.Text;
                return true;
            default:
                return ApplyFinger(happened);
        }
    }

    private bool MaySwitch(in Event happened, bool isDown) => isDown == happened.IsDown || _changed.Add((happened.Kind, happened.Id));

    private bool ApplyFinger(in Event happened)
    {
        var finger = happened.Id;
        var index = _touches.FindIndex(touch => touch.Finger == finger);
        if (index < 0)
        {
            if (happened.Kind == Kind.Finger && happened.IsDown)
                _touches.Add(new Touch(finger, TouchPhase.Began, happened.Position, Vector2.Zero));
            return true;
        }
        var before = _touches[index];
        if (before.Phase == TouchPhase.Began || !before.IsDown)
            return false;
        if (happened.Kind == Kind.FingerLost)
        {
            _touches[index] = before with { Phase = TouchPhase.Cancelled };
            return true;
        }
        var delta = before.Delta + happened.Position - before.Position;
        var phase = !happened.IsDown ? TouchPhase.Ended : delta == Vector2.Zero ? TouchPhase.Stationary : TouchPhase.Moved;
        _touches[index] = new Touch(finger, phase, happened.Position, delta);
        return true;
    }

    private readonly record struct Event(Kind Kind, int Id = 0, bool IsDown = false, Vector2 Position = default, float Amount = 0, string Text = "");
}
