using Engine;
using Tuppets.Core;
using Tuppets.Tutorial;

namespace Tuppets.Ui;

/// <summary>A button with a second picture that goes grey with it, and with a sound of its own.</summary>
public class ButtonWithGraphic : Button
{
    private readonly GraphicTint _tint = new();

    public Graphic? ButtonGraphic { get; set; }

    public new Color DisabledColor { get; set; } = GraphicTint.Gray;

    public override void OnPointerClick(PointerEvent pointer)
    {
        // The click itself may switch it off.
        var isRefused = !IsInteractable;
        Get<PlayUISound>()?.PlaySound();
        base.OnPointerClick(pointer);
        if (isRefused)
            ServiceLocator.Get<IMessageBus>().Publish(new AnimateHintMessage(this));
    }

    protected override void OnStateChanged(ControlState state) => _tint.Show(ButtonGraphic, state, DisabledColor);
}

/// <summary>The same as a switch.</summary>
public class ToggleWithGraphic : Toggle
{
    private readonly GraphicTint _tint = new();

    public Graphic? ToggleGraphic { get; set; }

    public new Color DisabledColor { get; set; } = GraphicTint.Gray;

    public override void OnPointerClick(PointerEvent pointer)
    {
        Get<PlayUISound>()?.PlaySound();
        base.OnPointerClick(pointer);
    }

    protected override void OnStateChanged(ControlState state) => _tint.Show(ToggleGraphic, state, DisabledColor);
}

/// <summary>Keeps a graphic's own colour while another one is shown.</summary>
internal sealed class GraphicTint
{
    public static readonly Color Gray = new(128, 128, 128, 128);

    private Color? _own;

    public void Show(Graphic? graphic, ControlState state, Color disabled)
    {
        if (graphic is null)
            return;
        _own ??= graphic.Color;
        graphic.Color = state == ControlState.Disabled ? disabled : _own.Value;
    }
}
