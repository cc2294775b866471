/*
 * Holds the data and the view of error popups. PopupManager hands the data to the view with
 * SetData, which calls ProcessData. Views of this class and its subclasses may open while the
 * loading screen is up.
 */
using Engine;

namespace Tuppets.Ui;

public class ErrorNotificationData : INotificationData
{
    public string? Title { get; set; }

    public string? Content { get; set; }

    public string? Icon { get; set; }

    public PopupPriority Priority => PopupPriority.PRIORITY_ERROR;

    public bool ShowInForeignPark { get; set; }

    public NotificationDelegate? OnClose { get; set; }

    public int FixedImageHeight { get; set; }

    public float FixedImageAspect { get; set; }
}

/// <summary>Tells why a session has ended.</summary>
public class ErrorNotification : AbstractNotification<ErrorNotificationData>
{
    // A server may answer with a whole page.
    private const int LongestContent = 250;

    public Label? TitleLabel { get; set; }

    public Label? ContentLabel { get; set; }

    public Picture? Icon { get; set; }

    /// <summary>
    /// At 250 characters the text stays whole; at 251 the first 250 and three dots make 253. Null
    /// does not match the pattern and becomes empty.
    /// </summary>
    public static string Shorten(string? content) => content is { Length: > LongestContent } ? content[..LongestContent] + "..." : content ?? "";

    protected override void ProcessData(ErrorNotificationData data)
    {
        base.ProcessData(data);
        // HandBack clears _onClose after each showing, so a view that is used again needs it set
        // anew.
        _onClose = data.OnClose;
        if (TitleLabel != null)
            TitleLabel.Text = data.Title ?? "";
        if (ContentLabel != null)
            ContentLabel.Text = Shorten(data.Content);
        if (Icon is null)
            return;
        Icon.Object.SetActive(!string.IsNullOrEmpty(data.Icon));
        if (!string.IsNullOrEmpty(data.Icon))
            Icon.Sprite = IconUtils.GetIcon(data.Icon);
    }
}
