/*
 * Sells the missing products as one payment and then runs the commands that needed them. The price
 * is fixed in the constructor, before anything else is stored. Once the command has been added,
 * the products go into stock, the callback is called, the follow-up commands run in their order,
 * and the statistics are raised last.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Rules;
using Tuppets.Shop;

namespace Tuppets.Items;

/// <summary>Buys for crystals what the player lacks for something, and then does that.</summary>
public class BuyMissingProductsCommand : BasePaymentRequest<BuyMissingProductsCommand>
{
    private readonly List<ProductCount> _missingProducts;
    private readonly IReadOnlyList<ICommand> _followUpCommands;
    private readonly Action? _onAdded;
    private readonly IReadOnlyDictionary<string, object?>? _metaData;

    /// <param name="missingProducts">All of them have to be for sale.</param>
    /// <param name="executeAfter">Done in this order once the products are there.</param>
    /// <param name="onAdded">Called before that.</param>
    /// <param name="metaData">Tells the server what the products are for.</param>
    public BuyMissingProductsCommand(
        IEnumerable<ProductCount> missingProducts, IReadOnlyList<ICommand> executeAfter, Action? onAdded, IReadOnlyDictionary<string, object?>? metaData)
        : base(CalcPrice(missingProducts), 1)
    {
        // The copy protects the purchase from later changes to the caller's list. The sequence is
        // run through several times, first for the price, so it must yield the same items each
        // time.
        _missingProducts = [.. missingProducts];
        // Only null is refused; an empty list passes, and then the products are simply bought.
        _followUpCommands = executeAfter ?? throw new ArgumentException("No commands provided to execute after buying missing products!", nameof(executeAfter));
        _onAdded = onAdded;
        _metaData = metaData;
    }

    public BuyMissingProductsCommand(
        IEnumerable<ProductCount> missingProducts, IReadOnlyList<ICommand> executeAfter, IReadOnlyDictionary<string, object?>? metaData)
        : this(missingProducts, executeAfter, null, metaData)
    {
    }

    public BuyMissingProductsCommand(IEnumerable<ProductCount> missingProducts, ICommand executeAfter, IReadOnlyDictionary<string, object?>? metaData)
        : this(missingProducts, [executeAfter], null, metaData)
    {
    }

    public override string CommandName => "buyMissingProducts";

    public static IPrice CalcPrice(IEnumerable<ProductCount> missingProducts)
    {
        // GetValue counts a product with price 0 as nothing, so without this stop it would be
        // handed out for free along with the rest.
        if (missingProducts.FirstOrDefault(missing => missing.Product.Price == 0) is { } unsaleable)
            throw new InvalidOperationException($"Price for product {unsaleable.Product.Id} is 0!");
        return new VOPrice(GetValue(missingProducts), Currency.Premium);
    }

    /// <summary>Whole crystals; what is not for sale counts nothing.</summary>
    public static uint GetValue(IEnumerable<ProductCount> products) =>
        Prices.Goods(products.Select(product => (product.Product.Price, product.Count)));

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("added_products", _missingProducts.Select(missing => new AddedProduct { product_id = missing.Product.Id, amount = missing.Count }).ToList());
        // Add throws on a key that is already there, so the metadata must not use "added_products"
        // or a key of the base request.
        foreach (var (key, value) in _metaData ?? new Dictionary<string, object?>())
            data.Add(key, value);
    }

    protected override void OnCommandAdded()
    {
        base.OnCommandAdded();
        var products = ServiceLocator.Get<IProductManager>();
        // The stock has to be filled before the callback and the follow-up commands, which may use
        // these products up at once.
        foreach (var missing in _missingProducts)
            products.AddProduct(missing.Product, missing.Count);
        _onAdded?.Invoke();
        foreach (var command in _followUpCommands)
            command.Execute();
        // Counts the amounts bought, whatever the follow-up commands have consumed by now.
        foreach (var missing in _missingProducts)
            ServiceLocator.Get<IStatistics>().IncrementStat(missing.Product.Id + StatisticTypes.TYPE_COLLECT, missing.Count);
    }

    /// <summary>In the server's words.</summary>
    public class AddedProduct
    {
        public string product_id { get; set; } = "";

        public int amount { get; set; }
    }
}
