/*
 * Decides whether a player is offered the starter pack or the present for a first purchase, and
 * shows and sells the pack. OnGetUser starts it when the player's record arrives and passes
 * OnShowStarterpack along as the callback; the popup's button then leads through OnClickBuyPackage
 * to the store. After the purchase RememberStarterPack withdraws the offer. OfferFirstPaymentItems
 * waits for the server's package list, because it searches _paymentItems2.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Payment;

// What is offered to a player who hasn't bought it yet: the starter pack, and a present with the first purchase.
public partial class PaymentManager
{
    public const string HasStarterpackKey = "payment_has_starterpack";
    public const string PaymentUserKey = "payment_last_payment_user";
    public const string StarterpackFetchedStat = "webgl_starter_pack_fetched";

    public string StarterPackProductId { get; private set; } = "";

    /// <summary>The player's record can't have dots in its keys.</summary>
    public string StarterPackRecordKey => StarterPackProductId.Replace('.', '_');

    private void OnGetUser(UserDataReceivedMessage message)
    {
        var user = message.UserData;
        // The local flag belongs to the player who last paid on this device. Kept for another
        // PaymentId, it would hide the pack from somebody who hasn't bought it.
        if (Preferences.GetText(PaymentUserKey) != user.PaymentId.ToString())
        {
            Preferences.Delete(PaymentUserKey);
            Preferences.Delete(HasStarterpackKey);
        }
        // One sign is enough: the player's record, the local flag or the statistic.
        var hasIt = user.BoughtItems?.ContainsKey(StarterPackRecordKey) == true || Preferences.GetInt(HasStarterpackKey) == 1
            || ServiceLocator.Get<IStatistics>().GetStatValue(StarterpackFetchedStat) >= 1;
        if (Bank.Exists && !hasIt)
            _bus.Publish(new AddStarterpackMessage(this, new VOPaymentPackage { ProductIdentifier = StarterPackProductId }, OnShowStarterpack));
    }

    private void OnShowStarterpack(VOPaymentPackage package)
    {
        // The popup needs the price from the store and the contents from the server; if either is
        // missing, a message takes its place.
        if (_paymentModule.GetProduct(package.ProductIdentifier) is not { } product || FindPackage(package.ProductIdentifier) is not { } config)
        {
            _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Loca.Get("popup_not_in_store_text"), Loca.Get("popup_starterpack_title"), "payment/basket"));
            return;
        }
        // PriceOf is what the contents would cost as crystals, rounded up: at 0.02 per crystal, a
        // PriceInCoins of 620 gives 12.4 and shows 13.
        _bus.Publish(new ShowPopupMessage(this, typeof(StarterpackNotification), [], new StarterpackNotificationData
        {
            PriceOf = (int)MathF.Ceiling(_paymentModule.GetPricePerCoin() * config.PriceInCoins),
            CurrencySymbol = CurrencyList.GetSymbol(product.IsoCurrencyCode),
            PaymentPackage = package,
            PaymentItem = config,
            OnClicked = OnClickBuyPackage,
            LocalizedPriceString = product.LocalizedPriceString,
        }));
    }

    private void OnClickBuyPackage(INotification notification)
    {
        if (notification is not StarterpackNotification)
            return;
        var data = notification.GetData() as StarterpackNotificationData ?? throw new InvalidOperationException("NotificationData is not type of StarterpackNotificationData");
        BuyPaymentItem(data.PaymentItem.ProductIdentifier);
    }

    /// <summary>
    /// PaymentUserKey has to be written as well, or the next OnGetUser takes the flag for another
    /// player's and deletes it.
    /// </summary>
    private void RememberStarterPack()
    {
        _bus.Publish(new DestroyButtonMessage(this, DestroyButtonMessage.Button.Starterpack));
        (_userManager.User.BoughtItems ??= []).TryAdd(StarterPackRecordKey, new PaymentStoreItemInfo());
        Preferences.Set(HasStarterpackKey, 1);
    }

    private void OfferFirstPaymentItems()
    {
        // A missing list of bought items counts like an empty one: nothing bought yet.
        if (Bank.Exists && _userManager.User.BoughtPaymentItems is not { Count: > 0 } && _paymentItems2.FindAll(item => item.IsFirstPaymentItem) is [_, ..] items)
            _bus.Publish(new AddFirstPaymentItemsMessage(this, items));
    }
}
