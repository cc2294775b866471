using Tuppets.App;

namespace Tuppets.Ui;

/// <summary>A popup with a text; without buttons of its own it gets one that closes it.</summary>
public class ShowTextMessage(
    object sender,
    string? text,
    string? title,
    string? icon,
    IEnumerable<NotificationButton>? buttons = null,
    bool showInForeignPark = false,
    NotificationDelegate? onClose = null) : ShowPopupMessage(
        sender,
        typeof(StandardNotification),
        buttons ?? [new NotificationButton(Loca.Get("alert_button_ok"), null)],
        new StandardNotificationData { Icon = icon, Title = title, Content = text, ShowInForeignPark = showInForeignPark, OnClose = onClose });

/// <summary>A question: only "yes" does something.</summary>
public class ShowTextMessageYesNo(object sender, string? text, string? title, string? icon, NotificationButton.NotificationDelegate? yesDelegate) : ShowPopupMessage(
    sender,
    typeof(StandardNotification),
    [new NotificationButton(Loca.Get("alert_button_yes"), yesDelegate), new NotificationButton(Loca.Get("alert_button_no"), null)],
    new StandardNotificationData { Title = title, Content = text, Icon = icon });
