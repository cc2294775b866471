using System.Numerics;

namespace Engine;

/// <summary>Turns fingers and mouse into events for what lies under them: the interface first, then the world behind it.</summary>
public sealed class Pointers : WorldSystem
{
    public const int MousePointer = -1;
    public const float DoubleTapSeconds = 0.35f;
    private const float DoubleTapReach = 12;

    private readonly Dictionary<int, Pointing> _pointing = [];
    private InputState _input = null!;
    private Interface _interface = null!;
    private SceneObject? _selected;
    private Vector2 _lastPlace;
    private bool _wasInWorld;
    private bool _hadFocus;

    /// <summary>Raised before an object answers a click, while it still is as the player saw it.</summary>
    public event Action<SceneObject>? Clicking;

    /// <summary>Raised after an object has answered a click. It may be gone by now.</summary>
    public event Action<SceneObject>? Clicked;

    public override int Order => -50;

    /// <summary>In real time, as <see cref="Clock.RealNow"/>.</summary>
    public double LastClick { get; private set; } = double.NegativeInfinity;

    /// <summary>While a click is answered: whether it is the second half of a double tap, wherever the first one went.</summary>
    public bool IsSecondTap { get; private set; }

    /// <summary>Finds what lies behind the interface; objects with colliders as long as nobody knows better.</summary>
    public IPicker Picker { get; set; } = null!;

    /// <summary>The object that gets the keys, such as an input field.</summary>
    public SceneObject? Selected
    {
        get => _selected.Alive();
        set
        {
            if (value == Selected)
                return;
            var before = Selected;
            _selected = value;
            if (before != null)
                Send<IDeselect>(before, static handler => handler.OnDeselect());
            if (value != null)
                Send<ISelect>(value, static handler => handler.OnSelect());
        }
    }

    /// <summary>Pixels that a pointer may tremble before it counts as dragging.</summary>
    public float DragThreshold => 8 * _interface.Scale;

    public override void Begin()
    {
        _input = World.System<InputState>();
        _interface = World.System<Interface>();
        Picker ??= new ColliderPicker(World);
    }

    public override void ReadInput()
    {
        if (Selected is { ActiveInHierarchy: true } selected)
            Send<ITakesKeys>(selected, handler => handler.OnKeys(_input));
        if (_input.Touches.Count > 0)
        {
            foreach (var touch in _input.Touches)
                Track(touch);
            return;
        }
        if (!_input.HasMouse)
            return;
        var mouse = Of(MousePointer);
        mouse.Move(_input.Mouse, TopOfInterface(_input.Mouse));
        if (_input.WentDown(0))
        {
            _hadFocus = World.HasFocus;
            mouse.Press();
        }
        mouse.Hold();
        if (_input.WentUp(0))
        {
            // The window lost the focus and let go by itself.
            if (_hadFocus && !World.HasFocus)
                mouse.Cancel();
            mouse.Release();
        }
        if (_input.Wheel != 0)
            mouse.Scroll(_input.Wheel);
    }

    /// <summary>Keeps the buttons that are held now from being clicked, for a gesture that turned out to be something else.</summary>
    public void DropPresses()
    {
        foreach (var pointing in _pointing.Values)
            pointing.DropPress();
    }

    /// <summary>Whether a click there and now is the second half of a double tap.</summary>
    public bool IsDoubleTapAt(Vector2 place) =>
        World.Time.RealNow - LastClick < DoubleTapSeconds && Vector2.Distance(place, _lastPlace) < DoubleTapReach * _interface.Scale;

    /// <summary>Presses a button by code.</summary>
    public static bool Submit(SceneObject target) => Send<ISubmit>(target, static handler => handler.OnSubmit());

    /// <returns>False for the second half of a double tap on what the first one has opened, or has moved there over the world.</returns>
    internal bool TellClicking(SceneObject clicked, Vector2 place)
    {
        IsSecondTap = IsDoubleTapAt(place);
        if (IsSecondTap && (clicked.ActiveSince >= LastClick || (_wasInWorld && clicked.Rect != null)))
            return IsSecondTap = false;
        (_lastPlace, _wasInWorld) = (place, clicked.Rect == null);
        Clicking?.Invoke(clicked);
        return true;
    }

    /// <summary>Nobody answers a tap. Quick taps on the world go on for a while after the first has opened something: all of them are lost.</summary>
    internal void TellLost(Vector2 place)
    {
        if (_wasInWorld && IsDoubleTapAt(place))
            LastClick = World.Time.RealNow;
    }

    internal void TellClicked(SceneObject clicked)
    {
        LastClick = World.Time.RealNow;
        Clicked?.Invoke(clicked);
        IsSecondTap = false;
    }

    internal PointerHit? Top(Vector2 pixel) => TopOfInterface(pixel) ?? (Picker.Pick(pixel) is [var first, ..] ? first : null);

    /// <summary>Calls every enabled component of the object that answers; false if there is none.</summary>
    internal static bool Send<T>(SceneObject target, Action<T> call)
        where T : class
    {
        var isHeard = false;
        foreach (var component in target.Components.ToArray())
        {
            if (component is not T handler || !component.IsActiveAndEnabled)
                continue;
            isHeard = true;
            try
            {
                call(handler);
            }
            catch (Exception fault)
            {
                target.World.Log.Exception(fault);
            }
        }
        return isHeard;
    }

    /// <summary>The object itself or the nearest above it with a component that answers.</summary>
    internal static SceneObject? HandlerOf<T>(SceneObject? place)
        where T : class
    {
        for (; place != null; place = place.Parent)
        {
            foreach (var component in place.Components)
            {
                if (component is T && component.IsActiveAndEnabled)
                    return place;
            }
        }
        return null;
    }

    private PointerHit? TopOfInterface(Vector2 pixel) => _interface.HitsAt(pixel) is [var first, ..] ? first : null;

    private Pointing Of(int pointer)
    {
        if (!_pointing.TryGetValue(pointer, out var pointing))
            _pointing[pointer] = pointing = new Pointing(this, pointer);
        return pointing;
    }

    private void Track(in Touch touch)
    {
        var pointing = Of(touch.Finger);
        pointing.Move(touch.Position, TopOfInterface(touch.Position));
        if (touch.Phase == TouchPhase.Began)
            pointing.Press();
        if (touch.Phase == TouchPhase.Cancelled)
            pointing.Cancel();
        pointing.Hold();
        if (touch.IsDown)
            return;
        pointing.Release();
        pointing.Leave();
        _pointing.Remove(touch.Finger);
    }
}
