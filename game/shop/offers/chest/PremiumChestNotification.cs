/*
 * Shows what a premium chest costs, yields and gains, with a turning spinner and a countdown.
 * ProcessData sets EndTime, which the base Update counts down until it closes the popup. The base
 * Buy calls Accept, which passes the chest to the offer manager.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Shop;

public class PremiumChestNotification : OfferNotification<PremiumChestNotificationData>
{
    public SceneObject? Spinner;

    /// <summary>Its parent is hidden for a chest that costs nothing.</summary>
    public Label TxtDiscount = null!;
    public Label TxtPriceNeeded = null!;
    public Label TxtPriceRewarded = null!;

    /// <summary>Degrees a second, clockwise.</summary>
    public float rotationSpeed = 10;

    protected override void ProcessData(PremiumChestNotificationData data)
    {
        var chest = data.Template;
        (TxtPriceRewarded.Text, TxtDiscount.Text, TxtPriceNeeded.Text) = ($"{chest.PremiumRewarded}", $"+{chest.Gain}%", $"{chest.PremiumNeeded}");
        // For 100 needed and 150 rewarded Gain is 50; at a price of 0 it is null.
        TxtDiscount.Object.Parent!.SetActive(chest.Gain != null);
        EndTime = chest.EndTime;
    }

    protected override void Update()
    {
        // Scaled by the frame's time, a speed of 10 makes a full turn in 36 seconds at any frame
        // rate.
        Spinner?.Turn -= rotationSpeed * World.Time.Delta;
        base.Update();
    }

    protected override void Accept(PremiumChestNotificationData data) => ServiceLocator.Get<ISpecialOfferManager>().BuyOffer(data.Template);
}

public class PremiumChestNotificationData(VOPremiumChestTemplate template) : PlainNotificationData
{
    public VOPremiumChestTemplate Template { get; } = template;
}
