namespace Tuppets.Ui;

/// <summary>A "no" that has something to do. It looks like one that only closes the popup.</summary>
public class QuietNotificationButton(string label, NotificationButton.NotificationDelegate handler) : NotificationButton(label, handler)
{
    public override bool HasAction => false;
}
