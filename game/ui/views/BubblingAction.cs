using Engine;
using Tuppets.Tutorial;

namespace Tuppets.Ui;

/// <summary>A click here calls an operation of the nearest view model above that has it, with this object.</summary>
public class BubblingAction : Binder, IPointerClick
{
    private Selectable? _selectableComp;
    private BaseToolTipTrigger? _toolTip;
    private int _toolTipTriggered;

    public enum Trigger
    {
        OnClick,

        /// <summary>Only <see cref="TriggerAction"/> sends.</summary>
        Custom,
    }

    public string functionName { get; set; } = "";

    public Trigger trigger { get; set; }

    /// <summary>Also sends while the control on the same object is switched off.</summary>
    public bool BubbleIfNotInteractable { get; set; }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (trigger != Trigger.OnClick)
            return;
        // The press that brought up the tip was meant for it.
        if (_toolTip is { Displayed: true } && _toolTip.Triggered != _toolTipTriggered)
            _toolTipTriggered = _toolTip.Triggered;
        else
            Send();
    }

    public void TriggerAction() => Send();

    public void Send()
    {
        if (functionName.Length > 0 && (_selectableComp is null or { IsInteractable: true } || BubbleIfNotInteractable))
            Invoke(functionName, Object);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _selectableComp = Get<Selectable>();
        _toolTip = Get<BaseToolTipTrigger>();
    }
}
