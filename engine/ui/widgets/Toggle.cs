namespace Engine;

/// <summary>A switch or tab that is on or off. Setting it by code tells the listeners as well.</summary>
public class Toggle : Selectable, IPointerClick, ISubmit
{
    private const float SlideSeconds = 0.12f;

    private float _slide = -1;

    public event Action<bool>? Changed;

    public bool IsOn
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Group?.Note(this);
            Show();
            Changed?.Invoke(value);
        }
    }

    /// <summary>Among its members one is on.</summary>
    public ToggleGroup? Group { get; set; }

    /// <summary>Shown while it is on.</summary>
    public SceneObject? OnMark { get; set; }

    /// <summary>Shown while it is off.</summary>
    public SceneObject? OffMark { get; set; }

    /// <summary>Slides from the left end of its parent to the right one when it is switched on.</summary>
    public SceneObject? Knob { get; set; }

    public virtual void OnPointerClick(PointerEvent pointer) => OnSubmit();

    public virtual void OnSubmit()
    {
        if (IsActiveAndEnabled && IsInteractable && !(IsOn && Group is { AllowsNone: false }))
            IsOn = !IsOn;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        _slide = IsOn ? 1 : 0;
        Group?.Add(this);
        Show();
        MoveKnob();
    }

    protected override void OnDisable() => Group?.Remove(this);

    protected override void LateUpdate()
    {
        base.LateUpdate();
        var goal = IsOn ? 1 : 0;
        if (_slide == goal)
            return;
        var step = World.Time.RealDelta / SlideSeconds;
        _slide = Math.Clamp(goal, _slide - step, _slide + step);
        MoveKnob();
    }

    private void Show()
    {
        OnMark.Alive()?.SetActive(IsOn);
        OffMark.Alive()?.SetActive(!IsOn);
    }

    private void MoveKnob()
    {
        if (Knob.Alive()?.Rect is not { } rect)
            return;
        var smooth = _slide * _slide * (3 - (2 * _slide));
        rect.AnchorMin = rect.AnchorMin with { X = smooth };
        rect.AnchorMax = rect.AnchorMax with { X = smooth };
        rect.Pivot = rect.Pivot with { X = smooth };
    }
}

/// <summary>Switches the other members off when one is switched on.</summary>
public sealed class ToggleGroup : Component
{
    private readonly List<Toggle> _members = [];

    /// <summary>Whether the one that is on can be switched off again.</summary>
    public bool AllowsNone { get; set; }

    public IReadOnlyList<Toggle> Members => _members;

    public Toggle? On => _members.Find(member => member.IsOn);

    internal void Add(Toggle toggle)
    {
        if (!_members.Contains(toggle))
            _members.Add(toggle);
        Note(toggle);
    }

    internal void Remove(Toggle toggle) => _members.Remove(toggle);

    internal void Note(Toggle toggle)
    {
        if (!toggle.IsOn)
            return;
        foreach (var other in _members.ToArray())
        {
            if (other != toggle && other.IsOn)
                other.IsOn = false;
        }
    }
}
