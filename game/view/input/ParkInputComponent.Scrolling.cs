using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.View;

// Drags: those of the current mode, and those that hold the ground and move the view.
public sealed partial class ParkInputComponent : IBeginDrag, IDrag, IEndDrag
{
    private const float MinBorderScrollDistanceFromCenter = 0.25f;
    private const float MaxBorderScrollCellsPerSecond = 50;
    private const float MBorderScroll = MaxBorderScrollCellsPerSecond / (0.5f - MinBorderScrollDistanceFromCenter);
    private const float CBorderScroll = -MBorderScroll * MinBorderScrollDistanceFromCenter;

    public Margin Margin;

    private readonly InertiaScrolling _inertiaScrolling = new(3, 0.25f, 0);
    private readonly HashSet<int> _holdingPointers = [];
    private int _holdingTouches;
    private int? _modePointer;
    private Vector3 _dragStartWorld;
    private Vector3 _currentDrag;
    private Vector3 _borderScroll;
    private bool _scrolling;

    public void OnBeginDrag(PointerEvent pointer)
    {
        _modeAwaitsLift = false;
        if (_scrolling)
        {
            _holdingPointers.Add(pointer.Pointer);
            return;
        }
        if (_modePointer != null)
            return;
        _modePointer = pointer.Pointer;
        // It is a drag only after a few pixels, but what it takes along was taken where the finger came down.
        var cell = GetCellAt(pointer.PressPosition);
        if (_inputManager.GetCurrentInputMode() is MoveEntityInputMode moving && IsSeenAt(pointer.PressPosition, moving.Entity))
            moving.Grab();
        if (_inputManager.Handles(cell))
        {
            _inputManager.InjectDown(cell);
            _inputManager.InjectCurrentCell(GetCurrentCell());
            WriteGridPosition();
            if (!_scrollingActive)
                return;
        }
        _modePointer = null;
        _scrolling = true;
        _holdingPointers.Add(pointer.Pointer);
        _holdingTouches = CountTouches();
        UpdateWorldPosition(pointer.PressPosition);
        _dragStartWorld = _currentWorldPos;
    }

    public void OnDrag(PointerEvent pointer)
    {
        _holdDownEntity = null;
        if (_scrolling)
        {
            _borderScroll = Vector3.Zero;
            if (_holdingTouches != CountTouches())
                SnapshotPosition();
            UpdateWorldPosition(FindHold());
            _currentDrag = _currentWorldPos - _dragStartWorld;
            return;
        }
        if (_modePointer is { } holding && holding != pointer.Pointer)
            return;
        var cell = GetCurrentCell();
        _inputManager.InjectCurrentCell(cell);
        WriteGridPosition();
        _borderScroll = _inputManager.SchouldScrollAtBorder
            ? GetBorderScroll(PointerPosition / new Vector2(MainCamera.Width, MainCamera.Height))
            : Vector3.Zero;
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        var isLast = !_holdingPointers.Remove(pointer.Pointer) || _holdingPointers.Count == 0;
        if (!isLast || (_modePointer is { } holding && holding != pointer.Pointer))
            return;
        var cell = GetCurrentCell();
        if (_inputManager.Handles(cell))
            _inputManager.InjectUp(cell);
        (_scrolling, _modePointer) = (false, null);
        _borderScroll = Vector3.Zero;
    }

    /// <summary>Speed at which the ground moves while something is held near the edge of the screen.</summary>
    /// <param name="viewportPoint">Both parts from 0 to 1.</param>
    public static Vector3 GetBorderScroll(Vector2 viewportPoint)
    {
        static float Along(float place)
        {
            var away = place - 0.5f;
            return -MathF.Sign(away) * MathF.Max(0, (MathF.Abs(away) * MBorderScroll) + CBorderScroll);
        }
        return new Vector3(Along(viewportPoint.X), 0, Along(viewportPoint.Y));
    }

    /// <summary>Takes hold of the ground under the pointer.</summary>
    public void SnapshotPosition()
    {
        _holdingTouches = CountTouches();
        UpdateWorldPosition(FindHold());
        _dragStartWorld = _currentWorldPos;
    }

    /// <summary>Moves the view as far as the park reaches.</summary>
    public void MoveView(Vector3 offset) => MainCameraParentTransformLocalPosition += _ClampedOffset(offset);

    /// <summary>Keeps the middle of the view on the open ground around it.</summary>
    public Vector3 _ClampedOffset(Vector3 offset)
    {
        var view = GetCurrentWorldViewPosition();
        if (_extensionManager.GetAccessibleBounds((int)MathF.Round(view.X), (int)MathF.Round(-view.Z)) is not { } bounds)
            return offset;
        var zoom = CameraComponent.ZoomNomalized;
        var (x, y) = (view.X + offset.X, -view.Z - offset.Z);
        // Where there is less room than both margins need, the right and the upper edge count.
        var openX = MathF.Min(MathF.Max(x, bounds.X + (zoom * Margin.Left)), bounds.X2 - (zoom * Margin.Right));
        var openY = MathF.Max(MathF.Min(y, bounds.Y2 - (zoom * Margin.Bottom)), bounds.Y + (zoom * Margin.Top));
        return offset + new Vector3(openX - x, 0, y - openY);
    }

    private bool IsSeenAt(Vector2 pixel, GameEntity entity) =>
        Picker.Pick(pixel).Exists(hit => GameEntityComponent.EntityOf(hit.Object) == entity);

    private int CountTouches() => _input.Touches.Count(touch => touch.IsDown);

    /// <summary>Several fingers hold the ground between them.</summary>
    private Vector2 FindHold()
    {
        var (sum, count) = (Vector2.Zero, 0);
        foreach (var touch in _input.Touches)
        {
            if (touch.IsDown)
                (sum, count) = (sum + touch.Position, count + 1);
        }
        return count == 0 ? PointerPosition : sum / count;
    }

    private void UpdateDragging()
    {
        var seconds = World.Time.Delta;
        _inertiaScrolling.Update(_scrolling, _currentDrag, seconds);
        var move = _inertiaScrolling.GetDrag() + (_borderScroll * seconds);
        if (move.LengthSquared() > float.Epsilon)
        {
            MoveView(-move);
            if (_borderScroll != Vector3.Zero)
            {
                // What the finger holds comes along, although the finger rests.
                ForceCurrentCellUpdate();
            }
        }
        _currentDrag = Vector3.Zero;
    }
}
