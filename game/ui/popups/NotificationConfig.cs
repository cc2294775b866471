namespace Tuppets.Ui;

/// <summary>The class of a popup's view, its buttons in their order, and what it shows.</summary>
public record NotificationConfig(Type Type, IEnumerable<NotificationButton> Buttons, INotificationData Data);
