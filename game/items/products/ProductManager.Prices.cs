/*
 * Lets prices be paid from the stock, with crystals as just another product. GetMeans turns a
 * price into a product id, and both the check and the payment use it, so they look at the same
 * entry. Pay doesn't check the balance, so HasSufficientBalance has to come first.
 */
using System.Globalization;
using Tuppets.App;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Items;

// Products as a means of payment. Crystals are one of them.
public partial class ProductManager
{
    public virtual PaymentFailure HasSufficientBalance(IBasePrice price, uint amount)
    {
        var needed = amount * price.Amount;
        // Without a stock entry the answer is Balance, even for a price of 0.
        return GetUserProduct(GetMeans(price)) is { } product && product.Count >= needed ? PaymentFailure.None : PaymentFailure.Balance;
    }

    public virtual object? Pay(IBasePrice price, uint amount)
    {
        // Three times a price of 20 takes 60 and returns 60.
        var payed = amount * price.Amount;
        RemoveProduct(GetMeans(price), (int)payed);
        return payed;
    }

    public virtual ShowPopupMessage? ShowInsufficientAlert(IBasePrice price, uint amount, PaymentFailure failure)
    {
        var isBalance = price.Type == PriceType.Balance;
        var currency = (price as IPrice)?.Currency ?? Currency.Premium;
        // A product price gives "purchase_error_balance_product"; Currency.Premium gives
        // "purchase_error_balance_premium". The title and text keys are made from it.
        var key = "purchase_error_balance_" + (isBalance ? currency.ToString().ToLowerInvariant() : "product");
        var button = isBalance ? Bank.Button() : new NotificationButton(Loca.Get("alert_button_ok"), null);
        var data = new StandardNotificationData
        {
            Title = Loca.Get(key + "_title"),
            Content = Loca.Get(key + "_text"),
            Icon = isBalance ? NotificationIcons.DIAMOND : NotificationIcons.ERROR,
            Prices = [new PriceAmount(price, amount)],
            ShowInForeignPark = isBalance,
        };
        return new ShowPopupMessage(this, typeof(StandardNotification), [button], data);
    }

    public virtual void ValidatePremiumResource(string name, bool any, uint count, Action execute)
    {
        if (!any)
        {
            execute();
            return;
        }
        var content = Loca.Get("popup_premium_resource_" + name, "amount", count.ToString(CultureInfo.InvariantCulture));
        var price = new ProductPrice { ProductId = PRODUCT_CURRENCY_PREMIUM, Amount = count };
        // Nothing is taken from the stock here: the price is for show, and execute is handed over
        // as the popup's callback.
        _bus.Publish(new ShowPopupMessage(this, NotificationConfigBuilder.CreatePopupNotificationConfig(
            Loca.Get("popup_premium_resource_title"), content, _ => execute(), [price], "berateradon")));
    }

    private static string GetMeans(IBasePrice price) => price is ProductPrice product ? product.ProductId : PRODUCT_CURRENCY_PREMIUM;
}
