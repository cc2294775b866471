using Engine;

namespace Tuppets.Tutorial;

/// <summary>Shows a tool tip for its element after a short press, and on a tap or under a resting mouse.</summary>
public abstract class BaseToolTipTrigger : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
{
    private const float WaitSeconds = 0.4f;

    /// <summary>Tips open on a tap instead of under a resting mouse.</summary>
    public static bool TRIGGER_ON_TAP = true;

    public bool HideOnMouseExit = true;

    private PointerEvent? _pointer;
    private float? _wait;

    [NotCopied]
    public bool Displayed { get; internal set; }

    /// <summary>How often it has shown its tip.</summary>
    [NotCopied]
    public int Triggered { get; private set; }

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        if (!TRIGGER_ON_TAP && pointer.Pointer == Pointers.MousePointer)
            (_pointer, _wait) = (pointer, WaitSeconds);
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        _wait = null;

        // A finger that has tapped leaves by lifting: its tip is still to be read.
        if (HideOnMouseExit && pointer.Pointer == Pointers.MousePointer)
            Hide();
    }

    public virtual void OnPointerDown(PointerEvent pointer) => (_pointer, _wait) = (pointer, WaitSeconds);

    public virtual void OnPointerUp(PointerEvent pointer) => _wait = null;

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (TRIGGER_ON_TAP)
            Show();
    }

    public void Show()
    {
        _wait = null;
        if (Displayed || ToolTipManager.Instance is not { } manager || CreateToolTipConfig() is not { } config)
            return;
        manager.ShowToolTip(config);
        Displayed = true;
        Triggered++;
    }

    public void Hide()
    {
        if (Displayed)
            ToolTipManager.Instance?.HideToolTip();
    }

    /// <returns>None: there is nothing to tell.</returns>
    public virtual IToolTipConfig? CreateToolTipConfig() => null;

    protected override void Update()
    {
        if (_pointer is { IsDragging: true })
        {
            (_pointer, _wait) = (null, null);
            Hide();
        }
        else if ((_wait -= World.Time.RealDelta) <= 0)
        {
            Show();
        }
    }

    protected override void OnDisable()
    {
        _wait = null;
        Hide();
    }
}
