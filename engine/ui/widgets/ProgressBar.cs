namespace Engine;

/// <summary>Stretches a part of itself over a share of its width.</summary>
public class ProgressBar : Component
{
    private float _shown = -1;

    /// <summary>From 0 to 1.</summary>
    public float Amount
    {
        get;
        set => field = Math.Clamp(float.IsNaN(value) ? 0 : value, 0, 1);
    }

    public SceneObject? Fill { get; set; }

    /// <summary>Seconds in which it follows a change; 0: at once.</summary>
    public float Seconds { get; set; } = 0.25f;

    protected override void OnEnable()
    {
        _shown = Amount;
        Show();
    }

    protected override void LateUpdate()
    {
        if (_shown == Amount)
            return;
        var step = Seconds > 0 ? World.Time.RealDelta / Seconds : 1;
        _shown += Math.Clamp(Amount - _shown, -step, step);
        Show();
    }

    // The filling keeps the width of its round ends as long as there is anything to show.
    private void Show()
    {
        if (Fill.Alive()?.Rect is not { } rect)
            return;
        rect.Object.SetActive(_shown > 0.005f);
        rect.AnchorMax = rect.AnchorMax with { X = _shown };
        var room = (Object.Rect?.Width ?? 0) + rect.SizeDelta.X;
        if (room * _shown < rect.Height && room > 0)
            rect.AnchorMax = rect.AnchorMax with { X = Math.Min(1, (rect.Height - rect.SizeDelta.X) / Object.Rect!.Width) };
    }
}
