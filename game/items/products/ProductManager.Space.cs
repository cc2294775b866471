/*
 * Works out how full the warehouse is, changes its limit and offers more room. The used space is
 * summed from the stock at each call and stored nowhere, so it can't drift from the counts. The
 * sum and the check for new products both go through TakesSpace, so the two agree on what needs no
 * room.
 */
using System.Globalization;
using Tuppets.App;
using Tuppets.Rules;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Items;

// Room for products.
public partial class ProductManager
{
    public int WarehouseSpaceUsed => _warehouse?.Products.Where(product => TakesSpace(product.ProductTemplate)).Sum(product => product.Count) ?? 0;

    /// <summary>
    /// Negative when the stock exceeds the limit, since adding products doesn't check for room.
    /// </summary>
    private int WarehouseSpaceLeft => (_warehouse?.MaxSpace ?? 0) - WarehouseSpaceUsed;

    public virtual bool HasWarehouseSpace(IEnumerable<ProductCount> productsToAdd) => SpaceFor(productsToAdd) <= WarehouseSpaceLeft;

    public virtual void IncreaseWarehouseSpace(int amount)
    {
        if (_warehouse == null)
            return;
        var old = _warehouse.MaxSpace;
        // The amount may be negative, which is how DecreaseWarehouseSpace works. The message
        // carries the limits before and after.
        _warehouse.MaxSpace += amount;
        _bus.Publish(new StorageSpaceChangedMessage(this, new VOStorage(old), new VOStorage(_warehouse.MaxSpace)));
    }

    public virtual void DecreaseWarehouseSpace(int amount) => IncreaseWarehouseSpace(-amount);

    /// <summary>
    /// With room for 100, 105 used and 10 to add, it shows 15 needed and 0 free: the excess of 5 is
    /// added to the need instead of showing negative room. With 95 used it shows 10 and 5.
    /// </summary>
    public virtual void ShowNoSpaceLeftMessage(IEnumerable<ProductCount> productsToAdd) => _bus.Publish<ShowPopupMessage>(new ShowTextMessage(
        this,
        Loca.Get("warehouse_full_popup_content", "needed", $"{SpaceFor(productsToAdd) - Math.Min(0, WarehouseSpaceLeft)}", "free", $"{Math.Max(0, WarehouseSpaceLeft)}"),
        Loca.Get("warehouse_full_popup_title"),
        NotificationIcons.ERROR,
        [
            new NotificationButton(Loca.Get("alert_button_ok"), null),
            new NotificationButton(Loca.Get("button_buy_warehouse_space"), _ => BuyWarehouseSpace()),
        ]));

    public virtual void BuyWarehouseSpace()
    {
        var option = _paymentManager!.GetBuyOption(BuyWarehouseSpacePaymentRequest.BUY_OPTION_WAREHOUSE_SPACE);
        // The space already bought goes into the price; without a warehouse it counts as 0.
        var price = Prices.BasketSpace(option.Amount, _warehouse?.SpaceBought ?? 0, Const.Get(BuyWarehouseSpacePaymentRequest.WAREHOUSE_EXPONENT));
        var request = new BuyWarehouseSpacePaymentRequest(new VOPrice(price, option.Currency));
        var size = Const.Get(BuyWarehouseSpacePaymentRequest.GAME_CONSTANT_BY_WAREHOUSE_SPACE_SIZE).ToString(CultureInfo.InvariantCulture);
        // The request is executed only from the popup's callback, and the limit isn't raised here.
        request.ShowConfirmationPopup(
            Loca.Get("buy_warehouse_space_popup_title"),
            Loca.Get("buy_warehouse_space_content", "amount", size),
            _ => _paymentManager.ExecuteRequest(request),
            "berateradon",
            null,
            false);
    }

    private static int SpaceFor(IEnumerable<ProductCount> products) => products.Where(added => TakesSpace(added.Product)).Sum(added => added.Count);

    // One that the catalogue doesn't know lies there all the same.
    private static bool TakesSpace(IProductTemplate? product) => product?.Categories.Contains(ProductCategory.IgnoreWarehouseSpace) != true;
}
