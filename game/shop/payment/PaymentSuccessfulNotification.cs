/*
 * Shows the crystals and rewards of a purchase as a paged list. ProcessData updates the list,
 * shows the pager if needed and then registers the tiles with FlyOnClose.
 */
using Engine;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Shop;

/// <summary>Lists what a purchase has brought. As it closes, that flies to its counters.</summary>
public class PaymentSuccessfulNotification : RewardsNotification<PaymentSuccessfulNotificationData>
{
    public Label Title = null!;
    public Label Text = null!;
    public PagedListConfig PagedListConfig = null!;

    private PagedListProvider<IReward, RewardViewModel>? _pagedListContentProvider;

    protected override void ProcessData(PaymentSuccessfulNotificationData data)
    {
        (Title.Text, Text.Text) = (data.Title ?? "", data.Content ?? "");
        // Created on the first call only and kept for later data. Resetting a tile takes its
        // reward away again.
        _pagedListContentProvider ??= new(PagedListConfig) { UpdateDelegate = static (tile, reward) => tile.Reward = reward, ResetDelegate = static tile => tile.Reward = null };
        // Crystals come first. A payment without rewards lists them alone.
        _pagedListContentProvider.UpdateData([VOReward.Crystals(data.PaymentData.Amount), .. data.PaymentData.Rewards ?? []]);
        PagedListConfig.Pager?.Object.SetActive(_pagedListContentProvider.PageCount > 1);
        // Has to follow UpdateData, which decides the tiles that GetComponents returns.
        FlyOnClose(_pagedListContentProvider.GetComponents());
    }

    protected override void Init()
    {
        base.Init();
        PlaySound("main_task");
    }
}
