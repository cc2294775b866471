/*
 * Decides when to ask for a rating and where the answer leads. A high enough epoch or one
 * particular finished story task calls Show, which publishes the popup unless no store page is set
 * or the player has opted out. RatingNotification calls back with Rate or DontShowAgain, and both
 * store the same preference, so a player who has rated isn't asked again.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Publisher;

/// <summary>Asks at good moments how the player likes the game, if it has a page in a store.</summary>
public class RatingManager : InitializableService
{
    public const string PlayerPrefsKey = "Tuppets_Rating_hide";

    private const string LeastEpoch = "rating_min_epoch";
    private const string PromptingTask = "c_02_agri";
    private const int LeastForStore = 4;

    public RatingManager(IMessageBus bus)
        : base(bus)
    {
        _ = bus.Subscribe<NewEpochReachedMessage>(OnNewEpoch);
        _ = bus.Subscribe<StoryTaskDoneMessage>(OnTaskDone);
    }

    public override int PriorityNum => 4;

    private static string StorePage => Bootstrap.Instance.GetSetting("store/page");

    private static Preferences Preferences => World.Current.System<Preferences>();

    public void Show()
    {
        if (StorePage.Length > 0 && Preferences.GetInt(PlayerPrefsKey) != 1)
            _bus.Publish(new ShowPopupMessage(this, typeof(RatingNotification), [], new RatingNotificationData()));
    }

    /// <summary>
    /// Three stars or fewer open the feedback address, four or five the store page.
    /// </summary>
    public void Rate(int rating)
    {
        DontShowAgain();
        World.Current.System<Device>().OpenUrl(rating < LeastForStore ? Bootstrap.Instance.FeedbackUrl : StorePage);
    }

    public void DontShowAgain() => Preferences.Set(PlayerPrefsKey, 1);

    protected override void InitializeSelf() => IsInitializedSelf = true;

    protected override void DeInitializeSelf()
    {
    }

    private void OnNewEpoch(NewEpochReachedMessage message)
    {
        // The epoch must lie above the constant: with 5, epoch 5 doesn't ask and epoch 6 does.
        // Without the constant no epoch asks.
        if (Const.Has(LeastEpoch) && message.EpochLevel > Const.Get(LeastEpoch))
            Show();
    }

    private void OnTaskDone(StoryTaskDoneMessage message)
    {
        if (message.Task.Id == PromptingTask)
            Show();
    }
}
