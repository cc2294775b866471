namespace Tuppets.Ui;

/// <summary>Tells of maintenance; it is shown over the loading screen too.</summary>
public class SpecialErrorNotification : StandardNotification
{
    protected override void ProcessData(StandardNotificationData data)
    {
        base.ProcessData(data);
        TextLabel?.Text = ErrorNotification.Shorten(data.Content);
    }
}
