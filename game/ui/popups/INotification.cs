namespace Tuppets.Ui;

public delegate void NotificationDelegate(INotification notification);

/// <summary>A popup on the screen.</summary>
public interface INotification
{
    /// <summary>Who shows it and takes over when it has closed.</summary>
    PopupManager? Manager { get; set; }

    void SetData(INotificationData data);

    INotificationData? GetData();

    void Close();

    /// <summary>The cross and the back key.</summary>
    void ClickClose();

    void Open();

    void AddButtons(IEnumerable<NotificationButton> buttons);
}
