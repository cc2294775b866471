/*
 * Keeps a list of unread pages that AddNews fills and OpenNewsfeed shows in one popup, along with
 * the texture cache made ready on registration. The popup reports the pages it has shown through
 * OnRead, which takes them off the list and then raises UserClickHandler. Opening alone doesn't
 * empty the list, so pages not reported come up again the next time.
 */
using System.Globalization;
using Engine;
using Orvane.Cache;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Publisher;

/// <summary>Collects the pages of news, and shows those that the player hasn't read.</summary>
public class NewsLetterModule : Component, INewsLetterModule
{
    private const string CacheName = "V2RDOZ78";
    private const int DaysKept = 2;

    private readonly List<NewsPage> _unread = [];
    private TextureCache _cache = null!;

    public event EventHandler? UserClickHandler;

    public void OnRegister()
    {
        _cache = Get<TextureCache>() ?? Object.Add<TextureCache>();
        _cache.LoadCache(CacheName);
        _cache.CleanUpCache();
    }

    public void OnGameInitialized()
    {
    }

    public void Dispose()
    {
        UserClickHandler = null;
        _unread.Clear();
    }

    /// <summary>
    /// Takes only the pages directly in the group, not those of nested groups. Ids are typed as
    /// object, so they are compared with Equals; == would compare references.
    /// </summary>
    public void AddNews(NewsGroupData group) =>
        _unread.AddRange(group.NewsEntities.OfType<NewsPage>().Where(page => !page.AlreadyFetched && !_unread.Exists(known => known.Id.Equals(page.Id))));

    public void OpenNewsfeed()
    {
        if (_unread.Count == 0 || PopupManager.Instance?.GetCurrentNotification() is NewsFeedNotification)
            return;
        ServiceLocator.Get<IMessageBus>().Publish(new ShowPopupMessage(this, typeof(NewsFeedNotification), [], new NewsFeedNotificationData
        {
            Title = Loca.Get("popup_news_title"),
            Pages = [.. _unread.OrderByDescending(page => page.Priority)],
            Cache = _cache,
            ExpireDate = World.Time.DeviceLocal.AddDays(DaysKept).ToString("s", CultureInfo.InvariantCulture),
            OnRead = OnRead,
        }));
    }

    protected override void OnDestroyed()
    {
        // Another module may hold the registration by now, and that one must stay.
        if (ModuleManager.GetModule<INewsLetterModule>() == this)
            ModuleManager.UnregisterModule<INewsLetterModule>();
    }

    private void OnRead(IReadOnlyList<NewsPage> shown)
    {
        foreach (var page in shown)
        {
            // With FetchAfterReading set, AddNews refuses this page from now on; without it, the
            // page can be added again.
            page.AlreadyFetched = page.FetchAfterReading;
            _unread.Remove(page);
        }
        UserClickHandler?.Invoke(this, new NewsEntityClosedPopUpEventArgs(shown));
    }
}
