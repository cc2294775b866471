namespace Engine;

/// <summary>Shows a tip after the mouse has rested here for a moment, or a finger has pressed long, until the pointer leaves.</summary>
public class TipTrigger : Component, IPointerEnter, IPointerExit, IPointerUp, IPointerDown, ILongPress
{
    private float _left = -1;

    public event Action? Shown;

    public event Action? Hidden;

    /// <summary>Seconds of rest.</summary>
    public float Delay { get; set; } = 0.4f;

    /// <summary>An object that is simply switched on and off; more is done by listening.</summary>
    public SceneObject? Tip { get; set; }

    [NotCopied]
    public bool IsShown { get; private set; }

    public virtual void OnPointerEnter(PointerEvent pointer) => _left = pointer.Pointer == Pointers.MousePointer ? Delay : -1;

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        _left = -1;
        Hide();
    }

    public virtual void OnPointerDown(PointerEvent pointer) => _left = -1;

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        if (pointer.Pointer != Pointers.MousePointer)
            Hide();
    }

    public virtual void OnLongPress(PointerEvent pointer) => Show();

    public void Show()
    {
        if (IsShown)
            return;
        IsShown = true;
        Tip.Alive()?.SetActive(true);
        Shown?.Invoke();
    }

    public void Hide()
    {
        if (!IsShown)
            return;
        IsShown = false;
        Tip.Alive()?.SetActive(false);
        Hidden?.Invoke();
    }

    protected override void OnEnable() => Tip.Alive()?.SetActive(false);

    protected override void OnDisable() => Hide();

    protected override void Update()
    {
        if (_left < 0)
            return;
        _left -= World.Time.RealDelta;
        if (_left < 0)
            Show();
    }
}
