using System.Numerics;

namespace Engine;

/// <summary>Shows which part of something long is seen, and lets the player drag it. The value 0 is at the left or at the bottom.</summary>
public class ScrollBar : Selectable, IBeginDrag, IDrag
{
    private float _value;
    private float _size = 1;
    private float _grip;

    public event Action<float>? Changed;

    public bool IsVertical { get; set; }

    public SceneObject? Handle { get; set; }

    /// <summary>Number of places at which it rests; 0: anywhere.</summary>
    public int Steps { get; set; }

    /// <summary>The handle's share of the bar.</summary>
    public float Size
    {
        get => _size;
        set
        {
            _size = Math.Clamp(value, 0.05f, 1);
            Show();
        }
    }

    public float Value
    {
        get => _value;
        set
        {
            var allowed = Math.Clamp(value, 0, 1);
            if (Steps > 1)
                allowed = MathF.Round(allowed * (Steps - 1)) / (Steps - 1);
            if (allowed == _value)
                return;
            _value = allowed;
            Show();
            Changed?.Invoke(allowed);
        }
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        // A press beside the handle brings its middle there; on it, it is held where it was taken.
        var start = _value * (1 - _size);
        var at = ShareAt(pointer.Position);
        _grip = at >= start && at <= start + _size ? at - start : _size / 2;
        Follow(pointer);
    }

    public void OnBeginDrag(PointerEvent pointer) => Follow(pointer);

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    /// <summary>Takes over what a scroll view shows without telling it so.</summary>
    internal void ShowQuietly(float value, float size)
    {
        (_value, _size) = (Math.Clamp(value, 0, 1), Math.Clamp(size, 0.05f, 1));
        Show();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    private void Follow(PointerEvent pointer)
    {
        if (IsInteractable && _size < 1)
            Value = (ShareAt(pointer.Position) - _grip) / (1 - _size);
    }

    private float ShareAt(Vector2 pixel)
    {
        var area = Object.Rect!.Area;
        var at = Object.Rect.FromScreen(pixel);
        return IsVertical ? (at.Y - area.Y) / Math.Max(1, area.Height) : (at.X - area.X) / Math.Max(1, area.Width);
    }

    private void Show()
    {
        if (Handle.Alive()?.Rect is not { } rect)
            return;
        var (from, to) = (_value * (1 - _size), (_value * (1 - _size)) + _size);
        rect.AnchorMin = IsVertical ? new Vector2(0, from) : new Vector2(from, 0);
        rect.AnchorMax = IsVertical ? new Vector2(1, to) : new Vector2(to, 1);
    }
}
