using Tuppets.Park;

namespace Tuppets.Ui;

/// <summary>Makes a popup of a notification.</summary>
public delegate NotificationConfig BackendNotificationHandler(VOBackendNotification notification);

public delegate void NotificationFetchedHandler();

/// <summary>Shows what the server tells, and tells the server what was seen.</summary>
public interface IBackendNotificationManager
{
    /// <summary>The last handler of a type stays.</summary>
    void AddNotificationHandler(int type, BackendNotificationHandler handler);

    void RefreshNotifications();

    void SetNotificationFetched(MongoId id);

    void SetNotificationFetched(MongoId id, Dictionary<string, string>? param);

    /// <param name="id">Id of the notification that was seen.</param>
    /// <param name="param">What the server may need to know of it.</param>
    /// <param name="onFetched">Called once the server knows.</param>
    void SetNotificationFetched(MongoId id, Dictionary<string, string>? param, NotificationFetchedHandler onFetched);

    void SetNotificationFetched_OnComplete(MongoId id);
}
