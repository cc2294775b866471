/*
 * Tests the player's stock of products and what is built on it: warehouse room, payments, missing
 * goods, rewards and feature data. Premium currency is itself a product, so payments and rewards
 * go through the same counts as wood. Each test sets counts through the Stock indexer, acts on the
 * manager or a command, and checks the result. The constructor subscribes to four messages and
 * writes them into one list, so the order across message types can be compared; tests clear it
 * when their setup would get in the way.
 */
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Core.Tests;
using Tuppets.Progress;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Items.Tests;

public sealed class ProductManagerTests : IDisposable
{
    private readonly Stock _stock = new();
    private readonly List<string> _events = [];

    /// <summary>
    /// The Stock is already built when these subscriptions start, so messages from its construction
    /// are not in the list.
    /// </summary>
    public ProductManagerTests()
    {
        var bus = _stock.Park.Session.Bus;
        _ = bus.Subscribe<ProductCountChangedMessage>(m => _events.Add($"{m.ProductId} {m.OldCount}>{m.NewCount}"));
        _ = bus.Subscribe<ProductsChangedMessage>(_ => _events.Add("changed"));
        _ = bus.Subscribe<PremiumSpentMessage>(m => _events.Add("spent " + m.Amount));
        _ = bus.Subscribe<StorageSpaceChangedMessage>(m => _events.Add($"space {m.Old.Space}>{m.New.Space}"));
    }

    private ProductManager Products => _stock.Products;

    private IProductTemplate Wood => Products.GetTemplate("wood")!;

    public void Dispose() => _stock.Dispose();

    [Fact]
    public void The_stock_never_falls_below_nothing()
    {
        using var log = new RecordedLog();
        // A product without an entry cannot be removed at all, and nothing is told. With an entry,
        // removing 5 of 3 stops at zero and tells the real change, 3>0.
        Assert.Throws<InvalidOperationException>(() => Products.RemoveProduct(Wood, 1));
        Assert.Empty(_events);
        Products.AddProduct(Wood, 3);
        Products.RemoveProduct(Wood, 5);
        // A null product is ignored without a message.
        Products.AddProduct(null, 5);
        Assert.Equal(["wood 0>3", "changed", "wood 3>0", "changed"], _events);
        Assert.Single(log.Entries, entry => entry.Level == LogLevel.Warning);
        Assert.Same(Wood, Products.GetUserProduct("wood")!.ProductTemplate);
    }

    [Fact]
    public void Spent_crystals_are_told()
    {
        _stock[ProductManager.PRODUCT_CURRENCY_PREMIUM] = 20;
        _stock["wood"] = 2;
        _events.Clear();
        Products.RemoveProduct(Products.GetTemplate(ProductManager.PRODUCT_CURRENCY_PREMIUM)!, 4);
        // A batch sends one "changed" at its end, however many products it touches. The spent
        // message comes before the premium count message here, but after "changed" in the single
        // removal above.
        Products.RemoveProducts([Change("wood", 2), Change(ProductManager.PRODUCT_CURRENCY_PREMIUM, 6)]);
        Products.UpdateProducts(new ProductsChanged { ProductsChange = [Change("wood", 7), Change("idol", 1)] });
        Assert.Equal(
            [
                "product_currency_premium 20>16", "changed", "spent 4",
                "wood 2>0", "spent 6", "product_currency_premium 16>10", "changed",
                "wood 0>7", "idol 0>1", "changed",
            ],
            _events);
    }

    /// <summary>
    /// The warehouse holds 100, and 60 wood plus 30 of an unknown product leave room for 10.
    /// Premium currency takes no room, neither the 500 in stock nor the 50 to be added.
    /// </summary>
    [Theory]
    [InlineData("wood", 10, true)]
    [InlineData("wood", 11, false)]
    [InlineData("product_currency_premium", 50, true)]
    public void Room_is_counted_in_pieces(string product, int count, bool fits)
    {
        using var log = new RecordedLog();
        _stock["wood"] = 60;
        _stock["nobody knows it"] = 30;
        _stock[ProductManager.PRODUCT_CURRENCY_PREMIUM] = 500;
        Assert.Equal(fits, Products.HasWarehouseSpace([new ProductCount { Product = Products.GetTemplate(product)!, Count = count }]));
    }

    /// <summary>
    /// The base price of 10 is multiplied by (bought + 1) to the power of the exponent: 4 to the
    /// power of 1.5 is 8, which gives 80.
    /// </summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(3, 80)]
    public void Each_extension_of_the_warehouse_costs_more(int bought, int price)
    {
        _stock.Park.Session.Constants["warehouse_price_exponent"] = 1.5f;
        // Only the whole part counts, so the space grows by 25.
        _stock.Park.Session.Constants["buy_warehouse_space_size"] = 25.7f;
        _stock[ProductManager.PRODUCT_CURRENCY_PREMIUM] = 100;
        Products.GetWarehouse()!.SpaceBought = bought;
        _events.Clear();
        Products.BuyWarehouseSpace();
        // BuyWarehouseSpace only asks; the purchase happens when the first button of its popup is
        // clicked.
        _stock.Popups.Single().Buttons.First().OnUIButtonClicked();
        Assert.Equal((100 - price, 125, bought + 1), (_stock[ProductManager.PRODUCT_CURRENCY_PREMIUM], Products.GetWarehouse()!.MaxSpace, Products.GetWarehouse()!.SpaceBought));
        Assert.Equal("space 100>125", _events[^1]);
        Assert.Contains($$"""{"command_name":"buyWarehouseSpace","price_payed":{{price}}}""", _stock.Park.SendBatch());
    }

    [Fact]
    public void Crystals_are_a_product_that_prices_are_paid_in()
    {
        var price = new VOPrice(3, Currency.Premium);
        Assert.Equal(PaymentFailure.Balance, _stock.Payments.HasSufficientBalance(price, 1));
        _stock[ProductManager.PRODUCT_CURRENCY_PREMIUM] = 11;
        // The second argument multiplies the price: 3 * 4 = 12, so 11 fall short and exactly 12
        // are enough.
        Assert.Equal(PaymentFailure.Balance, _stock.Payments.HasSufficientBalance(price, 4));
        _stock[ProductManager.PRODUCT_CURRENCY_PREMIUM] = 12;
        Assert.Equal(PaymentFailure.None, _stock.Payments.HasSufficientBalance(price, 4));
        Assert.Equal(12u, _stock.Payments.Pay(price, 4));
        Assert.Equal(("changed", "spent 12"), (_events[^2], _events[^1]));

        _stock["wood"] = 2;
        var wood = new ProductPrice { ProductId = "wood", Amount = 2 };
        // One purchase needs 2 wood and two need 4, with only 2 in stock.
        Assert.Equal((PaymentFailure.None, PaymentFailure.Balance), (_stock.Payments.HasSufficientBalance(wood, 1), _stock.Payments.HasSufficientBalance(wood, 2)));
        Assert.Equal("<purchase_error_balance_product_title>", _stock.Payments.ShowInsufficientAlert(wood, 2, PaymentFailure.Balance)!.Data.Title);
        // The payment above left no crystals, so 12 is both the full price and the amount lacking.
        var alert = (StandardNotificationData)_stock.Payments.ShowInsufficientAlert(price, 4, PaymentFailure.Balance)!.Data;
        Assert.Equal(("<purchase_error_balance_premium_title>", 12u), (alert.Title, alert.Prices!.Single().Amount));
        // The alerts are handed back to the caller and not put among the popups.
        Assert.Empty(_stock.Popups);
    }

    [Fact]
    public void What_is_missing_can_be_bought_along()
    {
        _stock["wood"] = 2;
        _stock[ProductManager.PRODUCT_CURRENCY_PREMIUM] = 9;
        // Each line is compared with the stock on its own: 5 - 2 = 3 are missing, while the single
        // piece is covered and drops out.
        var missing = Products.GetMissingProducts([Count("wood", 5), Count("wood", 1)]).ToList();
        Assert.Equal(3, Assert.Single(missing).Count);
        // A product that cannot be priced is refused with an exception instead of being given away
        // at zero.
        Assert.Throws<InvalidOperationException>(() => BuyMissingProductsCommand.CalcPrice([Count("idol", 1)]));

        var order = new Dictionary<string, object?> { ["object_type"] = "site" };
        // The purchase wraps the command that needs the goods. It first adds the 3 missing pieces,
        // then the inner command takes all 5, so the batch must list them in this order. The extra
        // values go into the purchase entry only.
        _stock.Payments.ExecuteRequest(new BuyMissingProductsCommand(missing, new RemoveProductsCommand(Wood, 5), order));
        // Three pieces at 1.2 are four crystals.
        Assert.Equal((5, 0), (_stock[ProductManager.PRODUCT_CURRENCY_PREMIUM], _stock["wood"]));
        // Bought pieces count as collected, but the two already in stock do not.
        Assert.Equal(3, _stock.Counts.GetStatValue("wood_collected"));
        Assert.Contains(
            """{"command_name":"buyMissingProducts","price_payed":4,"added_products":[{"product_id":"wood","amount":3}],"object_type":"site"},"""
                + """{"command_name":"removeProductsFromWarehouse","product_id":"wood","amount":5}""",
            _stock.Park.SendBatch());
    }

    [Fact]
    public void Products_keep_what_only_their_features_understand()
    {
        var json = new GameJsonConverter();
        using var log = new RecordedLog();
        // Categories are read regardless of case, and an unknown one becomes Food. Numbers may
        // arrive as text. Fields the template does not know remain in ExtensionInfoToken for the
        // features that use them.
        var product = json.DeserializeObject<VOProductTemplate>("""
            {"_id":"axe","categories":["TOOL","nonsense"],"skin":"axe","product_value":"0.5","potion_effects":[{"type":"x"}],"seed_info":{"a":1.5},"sacrifice_value":2}
            """)!;
        Assert.Equal(("axe", "Products/axe", 0.5f, 2), (product.Id.Value, product.Skin, product.Price, product.SacrificeValue));
        Assert.Equal([ProductCategory.Tool, ProductCategory.Food], product.Categories);
        Assert.Equal("""{"potion_effects":[{"type":"x"}],"seed_info":{"a":1.5}}""", product.ExtensionInfoToken.ToString(Newtonsoft.Json.Formatting.None));
        Assert.Equal("mend", Products.GetProductsResponse()!.Repairings![0].Id.Value);
    }

    [Fact]
    public void Features_add_their_own_records_once()
    {
        var early = new Axes();
        // One handler registers while the stock is being built and the other afterwards; both must
        // see all three templates. Registering a second time must not repeat the calls.
        using var stock = new Stock(products => products.RegisterProductInfoHandler(early));
        var late = new Axes();
        stock.Products.RegisterProductInfoHandler(late);
        stock.Products.RegisterProductInfoHandler(late);
        Assert.Equal((3, 3), (early.Templates, late.Templates));
        // The manager sets the link from the extension back to its template; the extender only
        // returns a bare Axe.
        Assert.Same(stock.Products.GetTemplate("wood"), stock.Products.GetTemplate("wood")!.GetExtensionData<Axe>()!.ProductTemplate);
        Assert.False(stock.Products.GetTemplate("idol")!.HasExtensionData<Axe>());

        // The server may send the catalogue of a new session before the player's record.
        stock["wood"] = 1;
        stock.Payments.DeInitialize();
        stock.Products.DeInitialize();
        stock.Products.Initialize();
        stock.Park.Session.Answer("{\"result\":{\"products\":[" + Stock.Catalogue + "]}}");
        stock.Park.Session.Bus.Publish(new UserDataReceivedMessage(this, stock.Park.Session.Player));
        // Each handler is asked once for the single entry, even though the catalogue came before
        // the player's record. The one change stems from setting the count above, not from the
        // reload.
        Assert.Equal((1, 1), (early.Entries, late.Entries));
        Assert.Equal(1, early.Changes);
    }

    [Fact]
    public void Rewards_come_into_the_stock()
    {
        _stock.Rewards.GrantRewards([Reward(RewardType.Product, "wood"), Reward(RewardType.Premium, "")]);
        Assert.Equal((4, 4), (_stock["wood"], _stock[ProductManager.PRODUCT_CURRENCY_PREMIUM]));
        // Rewards raise the collected statistics along with the stock, for the premium currency as
        // well.
        Assert.Equal((4, 4), (_stock.Counts.GetStatValue("wood_collected"), _stock.Counts.GetStatValue("product_currency_premium_collected")));

        static VOReward Reward(RewardType type, string product) => new() { Type = type, Params = new() { ["product_id"] = product, ["amount"] = "4" } };
    }

    private static ProductChanged Change(string product, int amount) => new() { ProductId = product, Amount = amount };

    private ProductCount Count(string product, int count) => new() { Product = Products.GetTemplate(product)!, Count = count };

    private sealed class Axe : IProductTemplateExtension, IUserProductExtension
    {
        public IProductTemplate ProductTemplate { get; set; } = null!;

        public IUserProduct UserProduct { get; set; } = null!;
    }

    /// <summary>
    /// Counts the calls made by the manager, so that a test can detect records created twice or not
    /// at all.
    /// </summary>
    private sealed class Axes : IProductTemplateExtender
    {
        public int Templates { get; private set; }

        public int Entries { get; private set; }

        public int Changes { get; private set; }

        public IProductTemplateExtension? GetExtensionData(IProductTemplate template, JToken data)
        {
            Templates++;
            // Null means that this feature adds nothing to the product, and HasExtensionData then
            // stays false.
            return template.Id == "wood" ? new Axe() : null;
        }

        public IUserProductExtension? GetExtensionData(IUserProduct product, JToken data)
        {
            Entries++;
            return null;
        }

        public void ProductAmountChanged(VOUserProduct product, int oldCount, int newCount) => Changes++;
    }
}
