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
    private Vector2 _size;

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

    /// <summary>Width and height. Setting it changes the size delta, so it holds until the room between the anchors changes.</summary>
    public Vector2 Size
    {
        get
        {
            if (Object is null)
                return _sizeDelta;
            Object.FindPlace();
            return _size;
        }
        set => SizeDelta = value - Room;
    }

    public float Width => Size.X;

    public float Height => Size.Y;

    /// <summary>The rectangle around the pivot, which is the origin.</summary>
    public Area Area
    {
        get
        {
            var size = Size;
            return new Area(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>Lower left, upper left, upper right and lower right corner in the world.</summary>
    public Vector3[] WorldCorners
    {
        get
        {
            var area = Area;
            return
            [
                Object.ToWorld(new Vector3(area.X, area.Y, 0)), Object.ToWorld(new Vector3(area.X, area.Top, 0)),
                Object.ToWorld(new Vector3(area.Right, area.Top, 0)), Object.ToWorld(new Vector3(area.Right, area.Y, 0)),
            ];
        }
    }

    /// <summary>The upright rectangle around the world corners.</summary>
    public Area WorldArea
    {
        get
        {
            var corners = WorldCorners;
            var (min, max) = (corners[0], corners[0]);
            foreach (var corner in corners)
                (min, max) = (Vector3.Min(min, corner), Vector3.Max(max, corner));
            return new Area(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        }
    }

    public SceneObject Object { get; internal set; } = null!;

    internal Vector2 LocalPosition
    {
        get => AnchorPoint + _anchoredPosition;
        set => AnchoredPosition = value - AnchorPoint;
    }

    /// <summary>The size of which the components were told last.</summary>
    internal Vector2 ToldSize { get; set; } = new(float.NaN);

    /// <summary>What stands on the object, sorted for the interface.</summary>
    internal UiParts Parts { get; } = new();

    private Vector2 Room => (Object?.Parent?.Rect?.Size ?? Vector2.Zero) * (_anchorMax - _anchorMin);

    private Vector2 AnchorPoint
    {
        get
        {
            var parent = Object?.Parent?.Rect;
            if (parent is null)
                return Vector2.Zero;
            return parent.Size * (_anchorMin + ((_anchorMax - _anchorMin) * _pivot) - parent.Pivot);
        }
    }

    /// <summary>A point of the screen in pixels, in this rectangle's own space around the pivot.</summary>
    public Vector2 FromScreen(Vector2 pixel)
    {
        var world = Object.World.System<Interface>().FromScreen(pixel);
        var local = Object.ToLocal(new Vector3(world, 0));
        return new Vector2(local.X, local.Y);
    }

    public bool ContainsScreen(Vector2 pixel) => Area.Contains(FromScreen(pixel));

    public UiRect Copy() => new()
    {
        _anchorMin = _anchorMin,
        _anchorMax = _anchorMax,
        _pivot = _pivot,
        _anchoredPosition = _anchoredPosition,
        _sizeDelta = _sizeDelta,
    };

    /// <summary>Fills the whole parent, but for these margins.</summary>
    public void Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        SizeDelta = new Vector2(-left - right, -top - bottom);
        AnchoredPosition = new Vector2((left * (1 - _pivot.X)) - (right * _pivot.X), (bottom * (1 - _pivot.Y)) - (top * _pivot.Y));
    }

    /// <summary>Puts the upper left corner so far from the parent's, whatever the anchors are.</summary>
    internal void PutCorner(float left, float top)
    {
        var parent = Object.Parent?.Rect?.Area ?? default;
        var area = Area;
        LocalPosition = new Vector2(parent.X + left - area.X, parent.Top - top - area.Top);
    }

    /// <summary>Called when the place is looked for anew, parents first.</summary>
    internal void FindSize() => _size = Room + _sizeDelta;

    private void Set(ref Vector2 member, Vector2 value)
    {
        if (member == value)
            return;
        member = value;
        Object?.InvalidatePlace();
    }
}
