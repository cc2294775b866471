/*
 * Works out for each session how many films are left today and offers them through a button. The
 * user data has to arrive before InitializeSelf, which checks the offer against the level and the
 * watched count taken from it. A click asks for consent if none is stored and then shows the film;
 * one that was watched to its end runs WatchVideoAdCommand and lowers the number left. Clicks and
 * callbacks carry the infos they were made with, and these are compared with AdInfos to drop those
 * of an ended session.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Publisher;

public interface IAdsManager
{
    /// <summary>None when no films are offered in this session.</summary>
    UserAdInfos? AdInfos { get; }
}

/// <summary>Offers a few films a day, each for some shards, where the platform has films.</summary>
public class AdManager : InitializableService, IAdsManager
{
    private const string ConsentKey = "Orvane.VideoAdsActivated";
    private const string Daily = "videoads_daily";
    private const string LeastLevel = "videoads_min_evolevel";
    private const int SecondsADay = 86400;

    private int _watchedToday;
    private int _evoLevel;
    private bool _isShowing;

    public AdManager(IMessageBus bus)
        : base(bus)
    {
        _ = bus.Subscribe<UserDataReceivedMessage>(OnUserData);
    }

    public override int PriorityNum => 3;

    public UserAdInfos? AdInfos { get; private set; }

    private static IAdProvider? Provider => World.Current.System<PlatformServices>().Ads;

    private static Preferences Preferences => World.Current.System<Preferences>();

    protected override void InitializeSelf()
    {
        // A missing provider or constant means no offer. The last part always matches and only
        // names the limit: with 5 a day and 2 watched, 3 are left; with 5 watched there is no
        // button.
        if (Provider != null && Const.Has(Daily) && Const.Has(LeastLevel) && _evoLevel >= Const.Get(LeastLevel) && (int)Const.Get(Daily) is var most && most > _watchedToday)
        {
            AdInfos = new UserAdInfos(most, most - _watchedToday);
            _bus.Publish(new AddAdVideoButtonMessage(this, AdInfos, OnClick));
        }
        IsInitializedSelf = true;
    }

    /// <summary>
    /// The flag is reset here because OnVideoEnded returns early for an ended session and would
    /// leave it set.
    /// </summary>
    protected override void DeInitializeSelf() => (AdInfos, _isShowing) = (null, false);

    // The server counts from midnight UTC.
    private static long DayOf(DateTime time) => DateUtils.ToUnixTime(time) / SecondsADay;

    private void OnUserData(UserDataReceivedMessage message)
    {
        // Days are compared by the server's time, not the device's. The whole division puts second
        // 86399 on day 0 and 86400 on day 1.
        var user = message.UserData;
        (_watchedToday, _evoLevel) = (user.WatchedVideos.Count(time => DayOf(time) == DayOf(user.ServerTime)), user.EvoLevel);
    }

    private void OnClick(UserAdInfos infos)
    {
        // Only a yes is stored, so the question comes again after any other answer.
        if (Preferences.GetInt(ConsentKey) == 1)
        {
            ShowVideo(infos);
            return;
        }
        _bus.Publish<ShowPopupMessage>(new ShowTextMessageYesNo(this, Loca.Get("popup_video_consent_content"), Loca.Get("popup_video_consent_title"), "menu/camera", _ =>
        {
            Preferences.Set(ConsentKey, 1);
            ShowVideo(infos);
        }));
    }

    private void ShowVideo(UserAdInfos infos)
    {
        // A film that is already running, outdated infos or a used-up number make the click do
        // nothing.
        if (_isShowing || infos != AdInfos || infos.VideosLeft <= 0)
            return;
        _isShowing = true;
        Provider!.ShowVideo(watched => OnVideoEnded(infos, watched));
    }

    // A film can outlast its session, and then nobody could tell the server of it.
    private void OnVideoEnded(UserAdInfos infos, bool watched)
    {
        if (!_isShowing || infos != AdInfos)
            return;
        _isShowing = false;
        if (!watched)
            return;
        new WatchVideoAdCommand().Execute();
        infos.WatchVideo(infos.VideosLeft - 1);
    }
}
