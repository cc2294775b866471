namespace Tuppets.Ui;

/// <summary>A popup on the screen.</summary>
public interface INotification
{
    void SetData(INotificationData data);

    INotificationData? GetData();

    void Close();

    void Open();

    void AddButtons(IEnumerable<NotificationButton> buttons);
}

public delegate void NotificationDelegate(INotification notification);
