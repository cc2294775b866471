/*
 * Passes server notifications on to the news module or to an advert popup, and marks as fetched
 * those that were read. MakePage turns a notification into a page, and AddNews hands over a group
 * of pages. OnLoadingScreenLeft opens the feed if _newsForNewsLetter is set, but waits until no
 * popup is open or queued. When news is closed, OnNewsClick reports its pages one by one.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Publisher;

namespace Tuppets.Ui;

// What goes to the publisher's views: pages of news, and adverts for its other games.
public partial class BackendNotificationManager
{
    private bool _loadingScreenIsHidden;
    private bool _newsForNewsLetter;

    private static INewsLetterModule? NewsLetter => ModuleManager.GetModule<INewsLetterModule>();

    private static DateTime Now => World.Current.Time.DeviceLocal;

    private static string AddressOf(string? picture) => WWWResourceLoader.CdnUrl + "/assets/" + picture;

    private static NewsPage MakePage(VOBackendNotification notification) => new()
    {
        Id = notification.Id,
        Titles = [notification.Param("title") ?? ""],
        Descriptions = [notification.Param("body") ?? ""],
        Images = [AddressOf(notification.Param("background"))],
        Links = notification.Param("advert_linktarget") is { } link ? [link] : null,
        LayoutGroup = "Layout_News",
        EndTime = Now,
        Priority = 1,
        FetchAfterReading = true,
    };

    private void AddNews(List<INewsEntity> pages)
    {
        NewsLetter?.AddNews(new NewsGroupData { Id = "News", Title = "News", CategoryId = 1, StartTime = Now, EndTime = Now, NewsEntities = pages });
        // The loading screen may have gone before these pages came, so the opening is tried from
        // here as well.
        if (_loadingScreenIsHidden)
            OnLoadingScreenLeft();
    }

    private void OnLoadingScreenLeft()
    {
        _loadingScreenIsHidden = true;
        if (!_newsForNewsLetter)
            return;
        // Cleared before the wait starts, so that a further call doesn't open the feed a second
        // time.
        _newsForNewsLetter = false;
        // The second function is the condition. Without a PopupManager it is false, so the feed
        // stays closed until there is one.
        Bootstrap.Instance.WaitUntil(static () => NewsLetter?.OpenNewsfeed(), static () => PopupManager.Instance is { } popups && !popups.HasNext() && !popups.HasOpenPopup());
    }

    private void OnNewsClick(object? sender, EventArgs arguments)
    {
        if (arguments is not NewsEntityClosedPopUpEventArgs closed)
            return;
        // Groups are left out, and so are pages whose Id is null or no MongoId.
        foreach (var id in closed.FetchedData.Where(entry => entry is not INewsGroupData).Select(page => page.Id).OfType<MongoId>())
            SetNotificationFetched(id);
    }

    private void ShowAdvert(VOBackendNotification notification)
    {
        if (notification.Param("advert_background") is { } picture && notification.Param("advert_linktarget") is { } link && notification.Param("advert_bgcolor") is { } color)
        {
            var data = new CrossPromotionNotificationData { Id = notification.Id, Title = notification.Param("title"), ImageUrl = AddressOf(picture), Link = link, ColorValue = color };
            _bus.Publish(new ShowPopupMessage(this, typeof(CrossPromotionNotification), [], data));
            return;
        }
        // Marked before the error is reported, so the mark is made even if that call throws.
        SetNotificationFetched(notification.Id);
        ServiceLocator.Get<ErrorLoggerService>().ThrowException(ErrorLogger.LogTypeError, "Advert has no title, background or link!");
    }
}
