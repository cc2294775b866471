using System.Numerics;

namespace Engine;

/// <summary>A value that is dragged along its rectangle, from left to right or from the bottom up.</summary>
public class Slider : Selectable, IBeginDrag, IDrag
{
    private float _value;

    public event Action<float>? Changed;

    public float Min { get; set; }

    public float Max { get; set; } = 1;

    /// <summary>Only whole numbers.</summary>
    public bool IsWhole { get; set; }

    public bool IsVertical { get; set; }

    /// <summary>Reaches from the beginning to the value.</summary>
    public SceneObject? Fill { get; set; }

    /// <summary>Stands at the value.</summary>
    public SceneObject? Handle { get; set; }

    public float Value
    {
        get => _value;
        set
        {
            var allowed = Math.Clamp(IsWhole ? MathF.Round(value) : value, Min, Math.Max(Min, Max));
            if (allowed == _value)
                return;
            _value = allowed;
            Show();
            Changed?.Invoke(allowed);
        }
    }

    /// <summary>The value as a share of the way from the smallest to the largest.</summary>
    public float Share
    {
        get => Max > Min ? (_value - Min) / (Max - Min) : 0;
        set => Value = Min + (Math.Clamp(value, 0, 1) * (Max - Min));
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
    }

    public void OnBeginDrag(PointerEvent pointer) => Follow(pointer);

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    protected override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    private void Follow(PointerEvent pointer)
    {
        if (!IsInteractable || Object.Rect is not { } rect)
            return;
        var (area, at) = (rect.Area, rect.FromScreen(pointer.Position));
        // The handle's middle can't reach the very ends.
        var half = Handle.Alive()?.Rect is { } handle ? (IsVertical ? handle.Height : handle.Width) / 2 : 0;
        var (from, room) = IsVertical ? (at.Y - area.Y, area.Height) : (at.X - area.X, area.Width);
        Share = room > 2 * half ? (from - half) / (room - (2 * half)) : 0;
    }

    private void Show()
    {
        var share = Share;
        if (Handle.Alive()?.Rect is { } handle)
        {
            var place = IsVertical ? new Vector2(handle.AnchorMin.X, share) : new Vector2(share, handle.AnchorMin.Y);
            (handle.AnchorMin, handle.AnchorMax) = (place, place);
            handle.Pivot = IsVertical ? handle.Pivot with { Y = share } : handle.Pivot with { X = share };
        }
        if (Fill.Alive()?.Rect is { } fill)
        {
            fill.AnchorMax = IsVertical ? fill.AnchorMax with { Y = share } : fill.AnchorMax with { X = share };
            fill.Object.SetActive(share > 0.001f);
        }
    }
}
