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

    void Open();

    void AddButtons(IEnumerable<NotificationButton> buttons);

    /// <summary>The back key closes it, which need not be a "no".</summary>
    void CloseOnBack();
}
