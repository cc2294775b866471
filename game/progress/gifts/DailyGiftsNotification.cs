/*
 * Lists all gifts by day and marks those just granted. ProcessData stores the granted gifts and
 * fills the list provider; Init then connects the provider to the swipe list, scrolls to the gift
 * and shows its rewards. Init therefore needs the data first and stops after the base call without
 * it.
 */
using Engine;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Progress;

/// <summary>The whole calendar, in which today's gift shines.</summary>
public class DailyGiftsNotification : RewardsNotification<DailyGiftsNotificationData>
{
    public Label Title = null!;
    public SwipeListConfig SwipeListConfig = null!;

    /// <summary>Says what today's gift is: a finger has no way to hover.</summary>
    public Label Today = null!;

    public SceneObject Rewards = null!;

    private SwipeListContentProvider<DailyGiftViewModel, IGift>? _contentProvider;
    private List<IGift> _granted = [];

    protected override void ProcessData(DailyGiftsNotificationData data)
    {
        Title.Text = Loca.Get("daily_gift_title");
        // Must be set before UpdateData, because UpdateGift looks here to decide which tiles
        // shine.
        _granted = [.. data.Granted];
        Today.Text = string.Join(' ', _granted.Select(DailyGiftViewModel.Describe));
        // The provider is made once and kept for later data. Resetting a tile takes its gift away,
        // which hides it.
        _contentProvider ??= new(SwipeListConfig) { UpdateDelegate = UpdateGift, ResetDelegate = static (item, _) => item.Gift = null };
        _contentProvider.UpdateData([.. data.Gifts.OrderBy(gift => gift.Day)]);
    }

    protected override void Init()
    {
        base.Init();
        if (_contentProvider is null)
            return;
        SwipeListConfig.UpdateDataProvider(_contentProvider);
        // Jumps to a granted gift; if none was granted, every gift matches, so the list isn't left
        // without a target.
        _contentProvider.JumpToItem(gift => _granted.Count == 0 || _granted.Contains(gift));
        ShowGiven(Rewards, _granted.SelectMany(gift => gift.Rewards));
        PlaySound("main_task");
    }

    /// <summary>
    /// Contains compares by the gifts' equality, so the granted gifts have to equal entries of the
    /// full list to shine.
    /// </summary>
    private void UpdateGift(DailyGiftViewModel item, IGift gift, int index)
    {
        item.Gift = gift;
        item.Granted = _granted.Contains(gift);
    }
}

public class DailyGiftsNotificationData(IEnumerable<IGift> gifts, IEnumerable<IGift> granted) : INotificationData
{
    public IEnumerable<IGift> Gifts { get; } = gifts;

    /// <summary>Those that were given just now.</summary>
    public IEnumerable<IGift> Granted { get; } = granted;

    /// <summary>
    /// Title and content stay empty, as ProcessData writes the texts itself.
    /// </summary>
    public string Title => "";

    public string Content => "";

    public PopupPriority Priority => PopupPriority.PRIORITY_INACTIVITY_GIFT;

    public bool ShowInForeignPark => true;
}
