/*
 * Shows a starter pack with its price, its worth and its contents. ProcessData fills the labels
 * and reward tiles from the data and takes EndTime from the package. What accepting does is up to
 * whoever built the data, as Accept only calls its OnClicked. The reward tiles go through
 * RewardViewModel.Fill both on showing and on closing.
 */
using System.Globalization;
using Engine;
using Tuppets.App;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Shop;

public class StarterpackNotification : OfferNotification<StarterpackNotificationData>
{
    public Label SpeechBubbleText = null!;
    public Label DescriptionText = null!;
    public Label BuyButtonText = null!;
    public RewardViewModel RewardPrefab = null!;
    public SceneObject RewardRoot = null!;

    [NotCopied]
    public List<RewardViewModel> SpawnedRewards { get; private set; } = [];

    public void OnButtonClicked() => Buy();

    public override void OnCloseAnimFinished()
    {
        SpawnedRewards = RewardViewModel.Fill(RewardRoot, RewardPrefab, null);
        base.OnCloseAnimFinished();
    }

    protected override void ProcessData(StarterpackNotificationData data)
    {
        BuyButtonText.Text = data.LocalizedPriceString;
        DescriptionText.Text = Loca.Get("popup_text_offer_description");
        var rewards = data.PaymentItem.Rewards ?? [];
        // Crystals aren't part of Rewards, so they are added as a last entry: two rewards and 500
        // coins make a list of three. With 0 coins no entry is added.
        SpawnedRewards = RewardViewModel.Fill(RewardRoot, RewardPrefab, data.PaymentItem.Coins > 0 ? [.. rewards, VOReward.Crystals(data.PaymentItem.Coins)] : rewards);
        // Null for a package that lasts.
        EndTime = data.PaymentPackage.EndTime;
        // A worth of 10 is shown as 9.99. Max keeps 0 from turning into -0.01, and G7 cuts the
        // float to seven significant digits, so that rounding noise stays out of the text.
        var worth = Math.Max(0, data.PriceOf - 0.01f).ToString("G7", CultureInfo.InstalledUICulture);
        SpeechBubbleText.Text = Loca.Get("popup_value_of").Replace("{0}", worth + data.CurrencySymbol);
    }

    protected override void Accept(StarterpackNotificationData data) => data.OnClicked(this);
}

public class StarterpackNotificationData : PlainNotificationData
{
    /// <summary>What the pack is worth in the player's money.</summary>
    public int PriceOf { get; init; }

    public required string CurrencySymbol { get; init; }

    public required VOPaymentPackage PaymentPackage { get; init; }

    public required VOPaymentConfig PaymentItem { get; init; }

    /// <summary>
    /// Gets the notification itself, so the handler can act on the popup it came from.
    /// </summary>
    public required Action<INotification> OnClicked { get; init; }

    public required string LocalizedPriceString { get; init; }
}
