using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Ui;

/// <summary>A popup that stands for a notification of the server. Closing it tells the server that it was seen.</summary>
public abstract class BackendNotification<T> : AbstractNotification<T>
    where T : BackendNotificationData
{
    public override void Close()
    {
        if (!IsClosing)
            SetFetched();
        base.Close();
    }

    protected virtual void SetFetched()
    {
        if (Id is { } id)
            ServiceLocator.Get<IBackendNotificationManager>().SetNotificationFetched(id);
    }

    protected override void ProcessData(T data) => Id = data.Id;
}

public class BackendNotificationData : StandardNotificationData
{
    public MongoId? Id { get; set; }
}
