/*
 * Takes in prime day and premium chest offers, publishes buttons and popups for those open to the
 * player, and turns a purchase into a payment request in premium currency. The callback in each
 * button message publishes the offer's popup, and a chest's popup comes back through BuyOffer.
 * Prime day templates are kept because a new epoch can open or close an offer, upon which
 * OnNewEpochReached shows or removes the button.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Shop;

public class SpecialOffersManager(IMessageBus bus) : InitializableService(bus), ISpecialOfferManager
{
    private List<VOPrimeDayOfferTemplate?>? _primeDayTemplates;
    private List<VOPremiumChestTemplate?>? _premiumChestTemplates;

    public override int PriorityNum => 3;

    private static IUser User => ServiceLocator.Get<IUserManager>().User;

    /// <summary>
    /// DateTime comparisons ignore the kind, so the offers' times have to be in UTC too.
    /// </summary>
    private static DateTime Now => World.Current.Time.DeviceUtc;

    public void SetPrimeDayOffers(List<VOPrimeDayOfferTemplate?>? templates)
    {
        _primeDayTemplates = templates;
        foreach (var offer in _primeDayTemplates ?? [])
        {
            // The offer needs a bracket for the player's level, and the time must lie strictly
            // between its start and end.
            if (offer?.GetBracket(User.EvoLevel) != null && offer.StartTimeStamp < Now && Now < offer.EndTimeStamp)
                _bus.Publish(new ShowPrimeDayOfferButtonMessage(this, offer, OnShowPrimeDayOffer));
        }
    }

    public void BuyOffer(VOPrimeDayOfferTemplate template) =>
        ServiceLocator.Get<IPaymentManager>().ExecuteRequest(new BuyPrimeDayOfferCommand(new VOPrice((uint)template.Price, Currency.Premium), template, 1));

    public void SetPremiumChestOffers(List<VOPremiumChestTemplate?>? templates)
    {
        _premiumChestTemplates = templates;
        foreach (var chest in _premiumChestTemplates ?? [])
        {
            // The level must be above the minimum: with 10, a player at 10 is passed over and one
            // at 11 gets the chest. Chests already listed for the user aren't offered again.
            if (chest is null || chest.MinEvolevel >= User.EvoLevel || User.PremiumChests?.Contains(chest.Id) == true)
                continue;
            // With less than a second left the popup would close almost at once.
            if (chest.StartDate.DateTime >= Now || (chest.EndTime - Now).TotalSeconds < 1)
                continue;
            _bus.Publish(new ShowPremiumChestButtonMessage(this, chest, OnShowPremiumChest));
            // A chest also opens its popup right away, while a prime day offer waits for its
            // button.
            OnShowPremiumChest(chest);
        }
    }

    public void BuyOffer(VOPremiumChestTemplate template)
    {
        ServiceLocator.Get<IPaymentManager>().ExecuteRequest(new BuyPremiumChestCommand(new VOPrice((uint)template.PremiumNeeded, Currency.Premium), template, 1));
        _bus.Publish(new DestroyButtonMessage(this, DestroyButtonMessage.Button.PremiumChest));
    }

    /// <summary>
    /// The popup is published in this manager's name, by which DeInitializeSelf withdraws it.
    /// </summary>
    public void OnShowPrimeDayOffer(VOPrimeDayOfferTemplate template) =>
        _bus.Publish(new ShowPopupMessage(this, typeof(PrimeDayOfferNotification), [], new PrimeDayOfferNotificationData(template)));

    public void OnShowPremiumChest(VOPremiumChestTemplate template) =>
        _bus.Publish(new ShowPopupMessage(this, typeof(PremiumChestNotification), [], new PremiumChestNotificationData(template)));

    protected override void InitializeSelf()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<NewEpochReachedMessage>(OnNewEpochReached));
        IsInitializedSelf = true;
    }

    // The next session shows what is on offer then, and to that player.
    protected override void DeInitializeSelf() => PopupManager.Instance?.Withdraw(this);

    private void OnNewEpochReached(NewEpochReachedMessage msg)
    {
        foreach (var offer in _primeDayTemplates ?? [])
        {
            if (offer is null || Now > offer.EndTimeStamp || Now < offer.StartTimeStamp)
                continue;
            // Only a crossing shows the button: if the brackets begin at level 20, reaching 20
            // publishes it, since 19 had none, and 21 publishes nothing. A level without a bracket
            // removes it.
            if (offer.GetBracket(msg.EpochLevel) is null)
                _bus.Publish(new DestroyButtonMessage(this, DestroyButtonMessage.Button.PrimeDayOfferButton));
            else if (offer.GetBracket(msg.EpochLevel - 1) is null)
                _bus.Publish(new ShowPrimeDayOfferButtonMessage(this, offer, OnShowPrimeDayOffer));
        }
    }
}
