using System.Numerics;

namespace Engine;

public enum ControlState
{
    Normal,
    Highlighted,
    Pressed,
    Disabled,
}

/// <summary>Base of everything that reacts to the pointer: its states, how they look, and the soft give under the finger.</summary>
[Late(LateRound.Screen)]
public class Selectable : Component, IHitArea, IPaintEffect, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    private const float PressSeconds = 0.07f;
    private const float Stiffness = 600;
    private const float Damping = 26;

    private ControlState? _shown;
    private Sprite? _normalSprite;
    private bool _isOver;
    private bool _isHeld;
    private float _give;
    private float _speed;

    /// <summary>Switches the control itself off; groups above can do so too.</summary>
    public bool Interactable
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = true;

    /// <summary>What is coloured for the state; as a rule the first graphic on the same object.</summary>
    public Graphic? Face { get; set; }

    public Color NormalColor { get; set; } = Color.White;

    public Color HighlightedColor { get; set; } = Color.White;

    public Color PressedColor { get; set; } = new(232, 226, 218);

    public Color DisabledColor { get; set; } = Color.White;

    /// <summary>Shown in place of the face's sprite while pressed.</summary>
    public Sprite? PressedSprite { get; set; }

    public Sprite? DisabledSprite { get; set; }

    /// <summary>How much it shrinks under the finger.</summary>
    public float Shrink { get; set; } = 0.05f;

    /// <summary>How far it sinks, in canvas units.</summary>
    public float Sink { get; set; } = 1.5f;

    public ControlState State => !IsInteractable ? ControlState.Disabled : _isHeld && _isOver ? ControlState.Pressed : _isOver ? ControlState.Highlighted : ControlState.Normal;

    /// <summary>True if neither the control nor a group above it is switched off.</summary>
    public bool IsInteractable
    {
        get
        {
            if (!Interactable)
                return false;
            for (var place = Object; place != null; place = place.Parent)
            {
                if (place.Rect?.Parts.Of(place).Group is not { Enabled: true } group)
                    continue;
                if (!group.Interactable)
                    return false;
                if (group.IgnoresParents)
                    break;
            }
            return true;
        }
    }

    PaintEffect IPaintEffect.Effect => Math.Abs(_give) < 0.002f ? PaintEffect.None : new(new Vector2(1 - (Shrink * _give)), new Vector2(0, -Sink * _give), 1);

    public bool IsHit(Vector2 point) => Object.Rect is { } rect && rect.Area.Contains(point);

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        _isHeld = true;
        Refresh();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        _isHeld = false;
        Refresh();
    }

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        _isOver = true;
        Refresh();
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        _isOver = false;
        Refresh();
    }

    protected override void OnEnable()
    {
        (_isOver, _isHeld, _give, _speed) = (false, false, 0, 0);
        Refresh();
    }

    protected override void LateUpdate()
    {
        Refresh();
        var seconds = Math.Min(World.Time.RealDelta, 0.05f);
        if (_shown == ControlState.Pressed)
        {
            (_give, _speed) = (Math.Min(1, _give + (seconds / PressSeconds)), 0);
            return;
        }
        if (_give == 0 && _speed == 0)
            return;
        // A small spring: it comes up a little too far and settles.
        const int steps = 8;
        for (var i = 0; i < steps; i++)
        {
            _speed += ((-Stiffness * _give) - (Damping * _speed)) * seconds / steps;
            _give += _speed * seconds / steps;
        }
        if (Math.Abs(_give) < 0.004f && Math.Abs(_speed) < 0.1f)
            (_give, _speed) = (0, 0);
    }

    /// <summary>Called when the state has changed and the face already shows it.</summary>
    protected virtual void OnStateChanged(ControlState state)
    {
    }

    private void Refresh()
    {
        if (!Object.ActiveInHierarchy || State is var state && state == _shown)
            return;
        _shown = state;
        Face ??= Get<Graphic>();
        if (Face is { } face)
            face.StateTint = state switch
            {
                ControlState.Highlighted => HighlightedColor,
                ControlState.Pressed => PressedSprite is null ? PressedColor : NormalColor,
                ControlState.Disabled => DisabledColor,
                _ => NormalColor,
            };
        if (Face is Picture picture && (PressedSprite != null || DisabledSprite != null))
        {
            var special = state switch
            {
                ControlState.Pressed => PressedSprite,
                ControlState.Disabled => DisabledSprite,
                _ => null,
            };
            if (picture.Sprite != PressedSprite && picture.Sprite != DisabledSprite)
                _normalSprite = picture.Sprite;
            picture.Sprite = special ?? _normalSprite;
        }
        OnStateChanged(state);
    }
}
