/*
 * Fills a popup with the first reward of a payment item: its icon, its name and what the pet or
 * decoration may yield. ProcessData looks up the template in the factory for the reward's type and
 * hands its possible rewards to RewardViewModel.Fill. OnCloseAnimFinished calls Fill on the same
 * root with null, and SpawnedRewards holds the result of the latest call.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Shop;

/// <summary>The present that comes with the first purchase, and what it will bring. One that is no pet and no decoration is only named.</summary>
public class FirstPaymentItemNotification : AbstractNotification<FirstPaymentItemNotificationData>
{
    public Picture Icon = null!;
    public RewardViewModel RewardPrefab = null!;

    /// <summary>Its parent is hidden while it is empty.</summary>
    public SceneObject RewardRoot = null!;
    public Label DescriptionText = null!;
    public Label BannerText = null!;

    [NotCopied]
    public List<RewardViewModel> SpawnedRewards { get; private set; } = [];

    public override void OnCloseAnimFinished()
    {
        SpawnedRewards = RewardViewModel.Fill(RewardRoot, RewardPrefab, null);
        base.OnCloseAnimFinished();
    }

    protected override void ProcessData(FirstPaymentItemNotificationData data)
    {
        // Further rewards are ignored. Without any, present is null, and the gift icon and an
        // empty name take over below.
        var present = data.PaymentItem.Rewards?.FirstOrDefault();
        var factories = ServiceLocator.Get<IFactoryManager>();
        // Stays empty if the present lacks the parameter. A pet with the id "frog" would get its
        // name from the text key "frog_name".
        var id = present?.Param(present.Type == RewardType.Pets ? "pets_id" : "decoration_id") ?? "";
        var yields = present?.Type switch
        {
            RewardType.Pets => factories.GetFactory<PetsFactory>()?.GetTemplate(id)?.PossibleRewards,
            RewardType.Decoration => factories.GetFactory<DecorationFactory>()?.GetTemplate(id)?.PossibleRewards,
            _ => null,
        };
        Icon.Sprite = present?.IconSprite ?? IconUtils.GetIcon("menu/gift");
        BannerText.Text = id.Length > 0 ? Loca.Get(id + "_name") : present?.NameTranslation ?? "";
        // Reads the banner back, so the banner has to be set first.
        DescriptionText.Text = Loca.Get("popup_text_firstpayment_description").Replace("{0}", BannerText.Text);
        SpawnedRewards = RewardViewModel.Fill(RewardRoot, RewardPrefab, yields);
        RewardRoot.Parent!.SetActive(SpawnedRewards.Count > 0);
    }
}

public class FirstPaymentItemNotificationData(VOPaymentItem paymentItem) : PlainNotificationData
{
    public VOPaymentItem PaymentItem { get; } = paymentItem;
}
