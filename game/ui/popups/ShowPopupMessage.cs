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
}
