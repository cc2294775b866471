using System.Numerics;
using Engine;

namespace Tuppets.View;

/// <summary>
/// Zooms the park's camera with wheel and fingers. Its field of view is the zoom; whatever follows the park on the screen
/// reads it here.
/// </summary>
public sealed class CameraComponent : Component
{
    public const float MinOrthographicSize = 8;
    public const float MaxOrthographicSize = 20;
    public const float MouseWheelModificator = -100;

    // The limits are made for this shape of the screen; a wider one shows less height, a narrower one less width.
    private const float UsualAspect = 4 / 3f;
    private const float AspectTolerance = 0.05f;

    // One notch of the wheel on the axis from -1 to 1, and how quickly it takes effect.
    private const float AxisPerNotch = 0.25f;
    private const float WheelPace = 16;
    private const float LeastWheel = 0.002f;

    public Camera mainCamera = null!;

    /// <summary>Change of the size for each unit of zoom input.</summary>
    public float orthoZoomSpeed = 0.05f;

    /// <summary>Change of the field of view, in degrees, for each unit of zoom input.</summary>
    public float perspectiveZoomSpeed = 0.1f;

    public bool ignoreZoomResctriction;

    /// <summary>While one of them is shown, wheel and fingers don't zoom.</summary>
    public List<SceneObject> ZoomBlockingObjects = [];

    public float MinFieldOfView = 25;
    public float MaxFieldOfView = 50;

    private float _usualMin;
    private float _usualMax;
    private float _wheel;
    private InputState _input = null!;

    /// <summary>1 where the most is seen, more the nearer the park is.</summary>
    public float Zoom => MaxFieldOfView / mainCamera.FieldOfView;

    /// <summary>0 where the park is nearest.</summary>
    public float ZoomNomalized => (mainCamera.FieldOfView - MinFieldOfView) / MaxFieldOfView;

    private bool IsBlocked
    {
        get
        {
            foreach (var blocking in ZoomBlockingObjects)
            {
                if (blocking.Alive() is { ActiveInHierarchy: true })
                    return true;
            }
            return false;
        }
    }

    public void ZoomCamera(float deltaMagnitudeDiff)
    {
        if (mainCamera.Orthographic)
        {
            var size = mainCamera.OrthographicSize + (orthoZoomSpeed * deltaMagnitudeDiff);
            mainCamera.OrthographicSize = ignoreZoomResctriction ? size : Math.Clamp(size, MinOrthographicSize, MaxOrthographicSize);
            return;
        }
        var angle = Math.Clamp(mainCamera.FieldOfView + (perspectiveZoomSpeed * deltaMagnitudeDiff), MinFieldOfView, MaxFieldOfView);
        mainCamera.FieldOfView = Math.Clamp(angle, 0.1f, 179.9f);
    }

    protected override void Awake()
    {
        _input = World.System<InputState>();
        (_usualMin, _usualMax) = (MinFieldOfView, MaxFieldOfView);
        if (mainCamera.Orthographic)
            mainCamera.OrthographicSize = MinOrthographicSize;
        AdaptToScreen();
        World.System<Screen>().Resized += AdaptToScreen;
    }

    protected override void OnDestroyed() => World.System<Screen>().Resized -= AdaptToScreen;

    protected override void Update()
    {
        ZoomByWheel();
        ZoomByFingers();
    }

    // The window can take another shape at any time; the zoom stays where it was between the limits.
    private void AdaptToScreen()
    {
        var aspect = mainCamera.Aspect;
        var share = aspect > UsualAspect + AspectTolerance ? UsualAspect / aspect : 1;
        var angle = mainCamera.FieldOfView / MaxFieldOfView;
        (MinFieldOfView, MaxFieldOfView) = (_usualMin * share, _usualMax * share);
        mainCamera.FieldOfView = angle * MaxFieldOfView;
    }

    // A notch is a jump, so it is spread over a few frames.
    private void ZoomByWheel()
    {
        if (_input.Wheel != 0 && !IsBlocked && !IsOverList())
            _wheel += _input.Wheel * AxisPerNotch;
        if (IsBlocked)
            _wheel = 0;
        var now = MathF.Abs(_wheel) < LeastWheel ? _wheel : _wheel * (1 - MathF.Exp(-WheelPace * World.Time.RealDelta));
        _wheel -= now;
        ZoomAt(_input.Mouse, now * MouseWheelModificator);
    }

    /// <summary>Lists turn with the wheel themselves; pins and buttons have no use for it.</summary>
    private bool IsOverList() => World.System<Interface>().HitsAt(_input.Mouse) is [{ Object: var top }, ..] && (top.Get<IScroll>() ?? top.GetAbove<IScroll>()) != null;

    private void ZoomByFingers()
    {
        if (_input.Touches is not [{ IsDown: true } first, { IsDown: true } second] || IsBlocked)
            return;
        var before = Vector2.Distance(first.Position - first.Delta, second.Position - second.Delta);
        var apart = before - Vector2.Distance(first.Position, second.Position);
        ZoomAt((first.Position + second.Position) / 2, apart / World.System<Interface>().Scale);
    }

    /// <summary>Zooms and keeps the ground under that point of the screen where it is, as far as the park reaches.</summary>
    private void ZoomAt(Vector2 pixel, float by)
    {
        var before = mainCamera.ScreenPointToRay(pixel).OnLevel();
        var angle = mainCamera.FieldOfView;
        ZoomCamera(by);
        if (angle != mainCamera.FieldOfView && before is { } kept && mainCamera.ScreenPointToRay(pixel).OnLevel() is { } now)
            ParkInputComponent.Instance?.MoveView(kept - now);
    }
}
