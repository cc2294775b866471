/*
 * Sorts the server's notifications by type: two types become pages of news, one an advert, and the
 * others go to the handlers given to AddNotificationHandler, whose popups go out on the bus.
 * InitializeSelf hooks OnNotifications to the user service and DeInitializeSelf unhooks it. The
 * other way, SetNotificationFetched reports what was seen, and SetNotificationFetched_OnComplete
 * runs the callback kept for that id.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Publisher;

namespace Tuppets.Ui;

/// <summary>The server repeats a notification until it hears that it was seen; here each is handled once in a run.</summary>
public partial class BackendNotificationManager(IMessageBus bus, UserService userService) : InitializableService(bus), IBackendNotificationManager
{
    private const int News = 181;
    private const int OtherNews = 182;
    private const int CrossPromotion = 183;

    private readonly HashSet<MongoId> _knownIDs = [];
    private readonly Dictionary<MongoId, NotificationFetchedHandler> _fetchedHandlers = [];
    private readonly Dictionary<int, BackendNotificationHandler> _handlers = [];

    public override int PriorityNum => 7;

    public void AddNotificationHandler(int type, BackendNotificationHandler handler) => _handlers[type] = handler;

    // Every simulation tick asks anyway.
    public void RefreshNotifications()
    {
    }

    public void SetNotificationFetched(MongoId id) => SetNotificationFetched(id, null);

    public void SetNotificationFetched(MongoId id, Dictionary<string, string>? param) => userService.SetNotificationFetched(id, param);

    public void SetNotificationFetched(MongoId id, Dictionary<string, string>? param, NotificationFetchedHandler onFetched)
    {
        SetNotificationFetched(id, param);
        // Waits here until SetNotificationFetched_OnComplete takes it out; Add throws if a
        // callback for the same id still waits.
        _fetchedHandlers.Add(id, onFetched);
    }

    public void SetNotificationFetched_OnComplete(MongoId id)
    {
        // Removed before it is called, so a second completion finds nothing and the callback may
        // register the same id anew.
        if (_fetchedHandlers.Remove(id, out var handler))
            handler();
    }

    protected override void InitializeSelf()
    {
        userService.OnGetNotificationsComplete += OnNotifications;
        AddSubscribtionForCleanup(_bus.Subscribe<OnHideLoadingScreenMessage>(_ => OnLoadingScreenLeft()));
        NewsLetter?.UserClickHandler += OnNewsClick;
        IsInitializedSelf = true;
    }

    protected override void DeInitializeSelf()
    {
        userService.OnGetNotificationsComplete -= OnNotifications;
        NewsLetter?.UserClickHandler -= OnNewsClick;
        _loadingScreenIsHidden = false;
    }

    private void OnNotifications(GetNotificationsResponse notifications)
    {
        Logger.Log("notifications received - Waiting for player to start game");
        var (pages, popups) = (new List<INewsEntity>(), new List<ShowPopupMessage>());
        // Add is false for a known id, so of two entries with one id only the first gets through.
        // An id becomes known even if no handler fits its type, so handlers must be registered
        // before the notifications come.
        foreach (var notification in notifications.Where(notification => _knownIDs.Add(notification.Id)))
        {
            if (notification.Type is News or OtherNews)
            {
                pages.Add(MakePage(notification));
                _newsForNewsLetter = true;
            }
            else if (notification.Type == CrossPromotion)
            {
                ShowAdvert(notification);
            }
            else if (_handlers.TryGetValue(notification.Type, out var handler))
            {
                Logger.Log("notificationtype: " + notification.Type);
                popups.Add(new ShowPopupMessage(this, handler(notification)));
                Logger.Log("success");
            }
        }
        if (_newsForNewsLetter)
            AddNews(pages);
        // PopupManager opens the first it hears of when nothing is in the way, so the most
        // important goes out first; equals keep the server's order.
        foreach (var popup in popups.OrderByDescending(popup => popup.Data.Priority))
            _bus.Publish(popup);
    }
}
