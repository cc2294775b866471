using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Park;

// Buying more ground. What the stock lacks can be bought along, for crystals.
public partial class ExtensionManager
{
    // A second tap before the server has answered must not pay twice.
    private readonly HashSet<string> _pending = [];

    public static int CalcPrice(IEnumerable<ProductCount> missingProducts) => (int)BuyMissingProductsCommand.GetValue(missingProducts);

    public void ExtendPark(IExtensionBuilding building)
    {
        if (building.Extension is not { } extension || _pending.Contains(extension.id))
        {
            return;
        }
        var premium = extension.Cost.FirstOrDefault(cost => cost.ProductId == ProductManager.PRODUCT_CURRENCY_PREMIUM)?.Quantity ?? 0;
        var products = CalcPrice(GetMissing(extension));
        if (premium <= 0 && products <= 0)
        {
            Buy(building);
            return;
        }
        _bus.Publish(new ShowPopupMessage(
            this, MultiplePremiumNotificationData.Question("popup_premium_resource_parkextension", premium, products, () => CheckBalance(building, (uint)(premium + products)))));
    }

    /// <summary>The server has refused: the ground can be bought again.</summary>
    internal void ForgetPurchase(string extensionId) => _pending.Remove(extensionId);

    private static VOPrice Crystals(int amount) => new((uint)amount, Currency.Premium);

    private static List<ProductCount> GetNeeded(IParkExtension extension) =>
        [.. extension.Cost.Where(cost => cost.Product != null).Select(cost => new ProductCount { Product = cost.Product!, Count = cost.Quantity })];

    private List<ProductCount> GetMissing(IParkExtension extension) => [.. _productManager.GetMissingProducts(GetNeeded(extension))];

    private void CheckBalance(IExtensionBuilding building, uint totalAmount)
    {
        var balance = ServiceLocator.Get<IBalanceProvider>();
        var price = Crystals((int)totalAmount);
        var failure = balance.HasSufficientBalance(price, 1);
        if (failure == PaymentFailure.None)
        {
            Buy(building);
        }
        else if (balance.ShowInsufficientAlert(price, 1, failure) is { } alert)
        {
            _bus.Publish(alert);
        }
    }

    private void Buy(IExtensionBuilding building)
    {
        var extension = building.Extension!;
        string id = extension.id;
        if (HasUserExtension(id) || _pending.Contains(id))
        {
            return;
        }
        var used = extension.Cost.Select(cost => new ProductChanged { ProductId = cost.ProductId, Amount = cost.Quantity }).ToList();
        var command = new ExtendParkCommand(building, used, this);
        var missing = GetMissing(extension);
        if (missing.Exists(product => product.Product.Price == 0))
        {
            _bus.Publish<ShowPopupMessage>(new ShowTextMessage(
                this, Loca.Get("may_not_buy_product_popup_content"), Loca.Get("may_not_buy_product_popup_title"), "error"));
            return;
        }
        if (missing.Count == 0)
        {
            command.Execute();
            return;
        }
        var origin = new Dictionary<string, object?> { ["object_type"] = "extension_shrine", ["object_id"] = id };
        _paymentManager.ExecuteRequest(new BuyMissingProductsCommand(missing, command, origin));
    }

    internal void NotePurchase(string extensionId) => _pending.Add(extensionId);
}
