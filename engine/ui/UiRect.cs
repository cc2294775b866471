using System.Numerics;

namespace Engine;

/// <summary>The anchored rectangle of an interface object, in the units of its canvas; y grows upwards.</summary>
public sealed class UiRect
{
    private Vector2 _anchorMin = new(0.5f, 0.5f);
    private Vector2 _anchorMax = new(0.5f, 0.5f);
    private Vector2 _pivot = new(0.5f, 0.5f);
    private Vector2 _anchoredPosition;
    private Vector2 _sizeDelta;

    /// <summary>Lower left anchor, as a share of the parent's rectangle.</summary>
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Set(ref _anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Set(ref _anchorMax, value);
    }

    public Vector2 Pivot
    {
        get => _pivot;
        set => Set(ref _pivot, value);
    }

    /// <summary>Where the pivot lies, seen from its place between the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set => Set(ref _anchoredPosition, value);
    }

    /// <summary>How much larger than the room between the anchors.</summary>
    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set => Set(ref _sizeDelta, value);
    }

    public Vector2 Size => (ParentSize * (_anchorMax - _anchorMin)) + _sizeDelta;

    /// <summary>The rectangle around the pivot, which is the origin.</summary>
    public Area Area
    {
        get
        {
            var size = Size;
            return new Area(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    public SceneObject Object { get; internal set; } = null!;

    internal Vector2 LocalPosition
    {
        get => AnchorPoint + _anchoredPosition;
        set => AnchoredPosition = value - AnchorPoint;
    }

    private Vector2 ParentSize => Object.Parent?.Rect?.Size ?? Vector2.Zero;

    private Vector2 AnchorPoint
    {
        get
        {
            var parent = Object.Parent?.Rect;
            if (parent is null)
                return Vector2.Zero;
            return parent.Size * (_anchorMin + ((_anchorMax - _anchorMin) * _pivot) - parent.Pivot);
        }
    }

    public UiRect Copy() => new()
    {
        _anchorMin = _anchorMin,
        _anchorMax = _anchorMax,
        _pivot = _pivot,
        _anchoredPosition = _anchoredPosition,
        _sizeDelta = _sizeDelta,
    };

    private void Set(ref Vector2 member, Vector2 value)
    {
        if (member == value)
            return;
        member = value;
        Object?.InvalidatePlace();
    }
}
