/*
 * Works out prices per crystal and per unit of game currency from the store's localized prices,
 * with 0 where a product or an amount is missing.
 */
using Engine;

namespace Tuppets.Shop;

// What crystals are worth in the player's money. The first package is the measure.
public partial class PaymentModule
{
    public float GetPricePerCoin() => GetPricePerPremium();

    /// <summary>
    /// Rounded to two decimals: 4.99 for 500 crystals is 0.00998 and gives 0.01.
    /// </summary>
    public float GetPricePerPremium() =>
        GetFirstProduct() is { } product && PaymentItems![0].Value is not 0 and var coins ? (float)Math.Round(product.LocalizedPrice / coins, 2) : 0;

    public decimal GetPricePerIngameUnit(PaymentItem refItem) => Divide(refItem, refItem.IngameCurrency);

    /// <summary>
    /// Counts in hundreds: 500 units become 5, so a price of 4.99 gives 0.998.
    /// </summary>
    public decimal GetPricePer100IngameUnit(PaymentItem refItem) => Divide(refItem, refItem.IngameCurrency * 0.01m);

    public string GetLocalizedCurrencySymbol() => GetFirstProduct() is { } product ? CurrencyList.GetSymbol(product.IsoCurrencyCode) : "";

    private decimal Divide(PaymentItem item, decimal units) => units != 0 && GetProduct(item.PackageId) is { } product ? product.LocalizedPrice / units : 0;

    /// <summary>
    /// A product found here proves that PaymentItems has a first entry.
    /// </summary>
    private StoreProduct? GetFirstProduct()
    {
        var id = PaymentItems?.FirstOrDefault()?.PackageId;
        var product = GetProduct(id);
        if (product is null)
            World.Log.Warn((IsInitialized ? $"Product with id {id} not found!" : "Payment not initialzed yet!") + " Cannot return price per coin");
        return product;
    }
}
