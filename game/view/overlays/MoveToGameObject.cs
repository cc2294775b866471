using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>An element of the interface that stays over a place in the park while the view moves and zooms.</summary>
[Late(LateRound.Screen)]
public class MoveToGameObject : Component
{
    // In units of the interface.
    private const float LeastJump = 16;
    private const float JumpLeftAfterSecond = 1e-8f;

    [ThreadStatic]
    private static CameraComponent? _camera;

    /// <summary>The canvas that fills the screen; none: the nearest one above.</summary>
    public SceneObject? RootCanvasRect;

    /// <summary>Away from its place, in units of the interface; grows with the zoom.</summary>
    public int ManualOffsetX;
    public int ManualOffsetY;

    /// <summary>Stays on the screen when its place leaves it.</summary>
    public bool DoKeepInBounds;

    /// <summary>How far it then keeps away from the edges.</summary>
    public float BoundsXBorder;
    public float BoundsYBorder;

    protected Vector2 _mPos;
    protected bool _doScale;
    protected bool _moveWithEntity = true;

    // Opening, it still finds its size.
    private const float SecondsToSettle = 0.3f;

    private (Vector2 Over, Vector2 Place) _rest;
    private double _settlesAt;
    private Vector2 _away;
    private Vector2 _pivot;
    private Vector2 _behind;
    private long _lastFrame = -2;
    private bool _isSeen;

    public Vector3 WorldPosition { get; set; }

    protected static CameraComponent? CameraComponent => _camera.Alive();

    /// <summary>Where an element that is kept in bounds comes to rest.</summary>
    protected Vector2 Rest => _rest.Place;

    /// <summary>1 where the most is seen, more the nearer the park is.</summary>
    protected static float Zoom => CameraComponent?.Zoom ?? 1;

    protected virtual float Scale => 1;

    protected Vector2 CanvasSize => RootCanvasRect.Alive()?.Rect?.Size ?? World.System<Interface>().Size;

    /// <summary>Where a place in the park is seen, from the lower left corner of the canvas.</summary>
    public Vector2 WorldToViewPortPoint(Vector3 worldPos)
    {
        if (CameraComponent is not { } camera)
            return GetScreenSpaceOffset();
        var seen = camera.mainCamera.WorldToViewport(worldPos);
        return (new Vector2(seen.X, seen.Y) * CanvasSize) + GetScreenSpaceOffset();
    }

    /// <summary>Moves the view here.</summary>
    public void Focus() => ServiceLocator.Get<IMessageBus>().Publish(new FocusTransformMessage(GetWorldPosition(), this));

    protected override void Awake() => OnAwake();

    protected virtual void OnAwake() => _camera = _camera.Alive() ?? World.Scenes.Find<CameraComponent>(true);

    protected virtual Vector3 GetWorldPosition() => WorldPosition;

    protected virtual Vector2 GetScreenSpaceOffset() => new Vector2(ManualOffsetX, ManualOffsetY) * Zoom;

    protected override void LateUpdate()
    {
        if (Object.Rect is not { } rect)
            return;
        if (rect.AnchorMin != Vector2.Zero || rect.AnchorMax != Vector2.Zero)
            (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.Zero);
        _mPos = WorldToViewPortPoint(GetWorldPosition());
        if (_doScale && Object.LocalScale != new Vector3(Scale))
            Object.LocalScale = new Vector3(Scale);
        var place = DoKeepInBounds ? Glide(FindRest()) : _mPos;
        if (rect.AnchoredPosition != place)
            rect.AnchoredPosition = place;
    }

    private Vector2 FindRest()
    {
        var now = World.Time.RealNow;
        if (World.Time.FrameCount != _lastFrame + 1)
            _settlesAt = now + SecondsToSettle;
        if (_rest.Over != _mPos || now < _settlesAt || !MayRest(_rest.Place))
            _rest = (_mPos, KeepInBounds(_mPos));
        return _rest.Place;
    }

    // Where the room ends on one side of its place, it moves to the other without a jump.
    private Vector2 Glide(Vector2 place)
    {
        var rect = Object.Rect!;
        // Another pivot alone moves nothing.
        var turned = (rect.Pivot - _pivot) * rect.Size * Object.LocalScale.X;
        var (jump, wasSeen) = (place - _mPos - _away - turned, _isSeen && World.Time.FrameCount == _lastFrame + 1);
        (_away, _pivot, _lastFrame, _isSeen) = (place - _mPos, rect.Pivot, World.Time.FrameCount, new Area(0, 0, CanvasSize.X, CanvasSize.Y).Contains(place));
        if (!wasSeen || !_isSeen)
            _behind = Vector2.Zero;
        else if (jump.Length() > LeastJump)
            _behind += jump;
        _behind *= MathF.Pow(JumpLeftAfterSecond, World.Time.RealDelta);
        return place - _behind;
    }

    /// <summary>What can be tapped stands still: it stays where it was while the view does, whatever stirs below it.</summary>
    /// <returns>False when it needs another place now.</returns>
    protected virtual bool MayRest(Vector2 place) => false;

    /// <returns>The nearest place at which all of the element is on the screen.</returns>
    protected virtual Vector2 KeepInBounds(Vector2 place)
    {
        var rect = Object.Rect!;
        var size = rect.Size * Object.LocalScale.X;
        var border = new Vector2(MathF.Abs(BoundsXBorder), MathF.Abs(BoundsYBorder));
        var low = (size * rect.Pivot) + border;
        var high = CanvasSize - (size * (Vector2.One - rect.Pivot)) - border;
        return Vector2.Max(low, Vector2.Min(place, Vector2.Max(low, high)));
    }
}
