/*
 * Fills the labels and pictures of a popup in Init from _data, and leaves them as they are when
 * there is none. Missing texts become empty, and a picture without an icon name is hidden.
 */
using Engine;

namespace Tuppets.Ui;

/// <summary>A notification of the server with a title, a text and perhaps an icon.</summary>
public class StandardBackendNotification : BackendNotification<BackendNotificationData>
{
    public Label TitleLabel = null!;
    public Label TextLabel = null!;
    public Label? SubTitle;
    public Picture? Icon;
    public SceneObject? IconBackground;
    public Picture? IconOverlay;

    protected override void Init()
    {
        base.Init();
        if (_data is not { } data)
            return;
        _onClose = data.OnClose;
        (TitleLabel.Text, TextLabel.Text) = (data.Title ?? "", data.Content ?? "");
        SubTitle?.Text = data.SubTitle ?? "";
        SubTitle?.Object.SetActive(!string.IsNullOrEmpty(data.SubTitle));
        IconBackground?.SetActive(true);
        // The overlay needs the icon under it: when Show is false for the icon, the name passed on
        // is null, which hides the overlay too.
        Show(IconOverlay, Show(Icon, data.Icon) ? data.IconOverlay : null);
    }

    private static bool Show(Picture? picture, string? icon)
    {
        picture?.Object.SetActive(!string.IsNullOrEmpty(icon));
        if (picture is null || string.IsNullOrEmpty(icon))
            return false;
        picture.Sprite = IconUtils.GetIcon(icon);
        return true;
    }
}
