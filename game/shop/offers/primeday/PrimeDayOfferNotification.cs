/*
 * Shows a prime day offer with its prices, its discount and the rewards for the player's level.
 * ProcessData picks the bracket for the level, fills the reward tiles from it and sets EndTime.
 * Accept passes the template on to the special offer manager, and closing calls Fill with null on
 * the same root.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Shop;

public class PrimeDayOfferNotification : OfferNotification<PrimeDayOfferNotificationData>
{
    public RewardViewModel RewardPrefab = null!;
    public SceneObject RewardRoot = null!;
    public Label TxtDiscount = null!;
    public Label TxtPrice = null!;
    public Label TxtOriginalPrice = null!;

    [NotCopied]
    public List<RewardViewModel> SpawnedRewards { get; private set; } = [];

    public override void OnCloseAnimFinished()
    {
        // First, since the view may be shown again at once.
        SpawnedRewards = RewardViewModel.Fill(RewardRoot, RewardPrefab, null);
        base.OnCloseAnimFinished();
    }

    protected override void ProcessData(PrimeDayOfferNotificationData data)
    {
        var offer = data.Template;
        (TxtPrice.Text, TxtDiscount.Text, TxtOriginalPrice.Text) = ($"{offer.Price}", $"{offer.Discount}%", $"{offer.OriginalPrice}");
        // Null if no bracket covers the level or the offer has none; Fill then gets null, just as
        // on closing.
        var bracket = offer.GetBracket(ServiceLocator.Get<IUserManager>().User.EvoLevel);
        SpawnedRewards = RewardViewModel.Fill(RewardRoot, RewardPrefab, bracket?.Rewards);
        // With nothing in it for this level it is as good as over.
        EndTime = bracket is null ? DateTime.UnixEpoch : offer.EndTimeStamp;
    }

    /// <summary>
    /// Hands over only the template, not the bracket shown here, since the command that buys the
    /// offer looks up the level again.
    /// </summary>
    protected override void Accept(PrimeDayOfferNotificationData data) => ServiceLocator.Get<ISpecialOfferManager>().BuyOffer(data.Template);
}

public class PrimeDayOfferNotificationData(VOPrimeDayOfferTemplate template) : PlainNotificationData
{
    public VOPrimeDayOfferTemplate Template { get; } = template;
}
