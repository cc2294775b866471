using Tuppets.App;

namespace Tuppets.Ui;

/// <summary>A popup that tells of an error.</summary>
public class ShowErrorMessage(object sender, string text, string? title = null) : ShowPopupMessage(
    sender,
    typeof(StandardNotification),
    [new NotificationButton(Loca.Get("alert_button_ok"), null)],
    new StandardNotificationData { Title = title ?? Loca.Get("general_error"), Content = text, Icon = "error" });
