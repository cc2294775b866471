namespace Tuppets.Ui;

/// <summary>A button of a popup. It acts on its first click and closes the popup.</summary>
public class NotificationButton(string label, NotificationButton.NotificationDelegate? handler)
{
    private bool _clicked;

    public delegate void NotificationDelegate(INotification notification);

    /// <summary>The popup that shows the button.</summary>
    public INotification? Notification { get; set; }

    public string Label { get; } = label;

    public void Click()
    {
        if (_clicked)
            return;
        OnClickHandler();
        Notification?.Close();
        _clicked = true;
    }

    public virtual void OnClickHandler() => handler?.Invoke(Notification!);
}
