using System.Numerics;
using Engine;

namespace Tuppets.View;

// The view flies to where something wants to be seen.
public sealed partial class ParkInputComponent
{
    private const float FocusSeconds = 0.3f;
    private const float CloseEnough = 5;

    private static readonly Vector3 _nowhere = new(-1);

    // Where the camera's parent should get; one step may end at the edge of the ground that is open around the view.
    private Vector3 _target = _nowhere;
    private Tween? _camMover;

    private void OnFocus(FocusMessage message)
    {
        var view = GetCurrentWorldViewPosition();
        var delta = new Vector3(message.Cell.X - MathF.Floor(view.X), 0, MathF.Floor(-view.Z) - message.Cell.Y);
        var target = MainCameraParentTransform.Position + delta;
        if (message.Tween)
        {
            _FocusPosition(delta, target);
            return;
        }
        _target = target;
        MainCameraParentTransform.Position += delta;
    }

    private void OnFocusTransform(FocusTransformMessage message)
    {
        var delta = (message.Target - GetCurrentWorldViewPosition()) with { Y = 0 };
        _FocusPosition(delta, MainCameraParentTransform.Position + delta);
    }

    private void _FocusPosition(Vector3 delta, Vector3 target)
    {
        var interrupted = _camMover != null;
        _CancelCamMover();
        // A move that interrupts another one gets one try.
        _target = interrupted ? _nowhere : target;
        _inertiaScrolling.Reset();
        _camMover = MainCameraParentTransform.MoveTo(MainCameraParentTransform.Position + _ClampedOffset(delta), FocusSeconds, Ease.InOutCubic).Then(OnCamMoved);
    }

    private void OnCamMoved()
    {
        _camMover = null;
        if (_target != _nowhere && Vector3.Distance(MainCameraParentTransform.Position, _target) > CloseEnough)
        {
            _FocusPosition(_target - MainCameraParentTransform.Position, _target);
            return;
        }
        _target = _nowhere;
    }

    private void _CancelCamMover()
    {
        _target = _nowhere;
        _camMover?.Cancel();
        _camMover = null;
    }
}
