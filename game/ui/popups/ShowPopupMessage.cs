using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Asks for a popup. Requests of derived classes are published under this type too: <c>Publish&lt;ShowPopupMessage&gt;</c>.</summary>
public class ShowPopupMessage(object sender, Type type, IEnumerable<NotificationButton> buttons, INotificationData data) : MessageBase(sender)
{
    public ShowPopupMessage(object sender, NotificationConfig config) : this(sender, config.Type, config.Buttons, config.Data)
    {
    }

    public Type PopupType { get; } = type;

    public IEnumerable<NotificationButton> Buttons { get; } = buttons;

    public INotificationData Data { get; } = data;

    /// <summary>Whoever taps or goes back wants to hear at once, not after whatever is to be seen. Plain texts and what a view asks for are such answers.</summary>
    public bool IsAnswer { get; init; } = sender is ViewModelBehavior || type == typeof(StandardNotification) || data.Priority >= PopupPriority.PRIORITY_USER_INTERACTION;
}
