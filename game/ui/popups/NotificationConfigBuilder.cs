/*
 * Puts together what a yes-or-no popup needs, the view's class, the buttons and the data, into a
 * config that a ShowPopupMessage can carry to PopupManager.
 */
using Tuppets.App;
using Tuppets.Shop;

namespace Tuppets.Ui;

public static class NotificationConfigBuilder
{
    /// <summary>A question that the player answers with yes, or with no, or by closing the popup.</summary>
    public static NotificationConfig CreatePopupNotificationConfig(
        string title,
        string content,
        NotificationButton.NotificationDelegate onConfirmed,
        IEnumerable<IBasePrice> prices,
        string? icon = null,
        NotificationDelegate? onClose = null,
        bool showInForeignPark = false,
        bool showNegativButton = false)
    {
        var buttons = new List<NotificationButton> { new(Loca.Get("alert_button_yes"), onConfirmed) };
        // The null handler makes HasAction false, so this button only closes the popup. AddButtons
        // keeps it to the right of "yes" and gives it the quiet look if the view has one.
        if (showNegativButton)
            buttons.Add(new NotificationButton(Loca.Get("alert_button_no"), null));
        var data = new StandardNotificationData
        {
            Title = title,
            Content = content,
            Icon = icon,
            Prices = prices,
            OnClose = onClose,
            ShowInForeignPark = showInForeignPark,
            Priority = PopupPriority.PRIORITY_USER_INTERACTION,
        };
        return new NotificationConfig(typeof(StandardNotification), buttons, data);
    }
}
