/*
 * Fills the popup that CollectSacrificeCommand asks for with a title, a text and the rewards. It
 * only displays them; the command grants the same list itself.
 */
using Engine;
using Tuppets.App;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Faith;

/// <summary>Shows what the sky has sent.</summary>
public class CollectSacrificeNotification : RewardsNotification<CollectSacrificeNotificationData>
{
    public Label Title = null!;
    public Label Content = null!;
    public Label TxtSpeechBubble = null!;
    public SceneObject RewardRoot = null!;

    /// <summary>
    /// Looked up below RewardRoot at each access, so there is no second list to keep in step.
    /// </summary>
    public IReadOnlyList<RewardViewModel> SpawnedRewards => RewardRoot.AllBelow<RewardViewModel>();

    protected override void ProcessData(CollectSacrificeNotificationData data)
    {
        (Title.Text, Content.Text, TxtSpeechBubble.Text) = (data.Title ?? "", data.Content ?? "", Loca.Get("popup_sacrifice_reward"));
        ShowGiven(RewardRoot, data.RewardsToGrant);
    }

    protected override void Init()
    {
        base.Init();
        PlaySound("main_task");
    }
}

/// <summary>
/// Title and Content may be null and then show as empty text. RewardsToGrant serves both the
/// display and the granting.
/// </summary>
public class CollectSacrificeNotificationData : INotificationData
{
    public string? Title { get; set; }

    public string? Content { get; set; }

    public PopupPriority Priority { get; set; }

    public bool ShowInForeignPark { get; set; }

    public List<IReward> RewardsToGrant { get; set; } = [];
}
