using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.View;

/// <summary>A button of a menu. Its control stands below it, so that taps on one that is switched off arrive here.</summary>
public class ContextMenuButton : Component, IPointerClick
{
    private const float FaintAlpha = 0.45f;

    public Picture? Icon;
    public Label? Label;
    public Selectable? Button;

    /// <summary>Takes the taps in place of a control that is switched off.</summary>
    public SceneObject? DisabledClickCollider;

    private ContextMenuButtonConfig? _config;

    public event ContextMenuButtonClicked? OnClicked;

    [NotCopied]
    public ContextMenuButtonConfig? Config
    {
        get => _config;
        set
        {
            OnClicked -= _config?.ClickDelegate;
            _config = value;
            OnClicked += _config?.ClickDelegate;
            Refresh();
        }
    }

    public virtual void Refresh()
    {
        Object.SetActive(_config != null);
        if (_config is not { } config)
            return;
        if (Icon is { } icon)
        {
            icon.Object.SetActive(!string.IsNullOrEmpty(config.Icon));
            icon.Sprite = string.IsNullOrEmpty(config.Icon) ? icon.Sprite : IconUtils.GetIcon(config.Icon);
            icon.Color = icon.Color.WithAlpha(config.Enabled ? 1 : FaintAlpha);
        }
        if (Button is { } control)
            (control.Interactable, control.Enabled) = (config.Enabled, config.Enabled);
        DisabledClickCollider?.SetActive(!config.Enabled);
        if (Label is { } label)
        {
            label.Object.SetActive(config.Label.Length > 0);
            label.Text = config.Label;
            label.Color = label.Color.WithAlpha(config.Enabled ? 1 : FaintAlpha);
        }
    }

    public void OnPointerClick(PointerEvent pointer) => Clicked();

    /// <summary>A button that is switched off does nothing, but may close the menu all the same.</summary>
    public void Clicked()
    {
        if (_config is not { } config)
            return;
        if (config.Enabled)
            OnClicked?.Invoke(this);
        if (config.CloseOnClick)
            ServiceLocator.Get<IMessageBus>().Publish(new HideContextMenuMessage(this, null));
    }
}
