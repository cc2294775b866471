/*
 * Wires product, payment, reward and statistics services into an OwnPark session and feeds them
 * prepared server answers, so that item tests run with prices and a catalogue loaded. The
 * constructor registers the services, then starts payments and products one after the other, each
 * followed by its answer, and lastly publishes the player's data. After that, tests read and set
 * counts through the indexer and look into Popups, which holds the popup messages in the order
 * they were published.
 */
using Tuppets.App;
using Tuppets.Park.Tests;
using Tuppets.Progress;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Items.Tests;

/// <summary>The own park with products, prices, rewards and counts, as the game runs them. A test says what lies in the warehouse.</summary>
public sealed class Stock : IDisposable
{
    /// <summary>
    /// Entries are joined by commas with none at the end, because the constructor puts this inside
    /// a JSON array and adds a comma only before further products.
    /// </summary>
    public const string Catalogue = """
        {"_id":"product_currency_premium","categories":["IgnoreWarehouseSpace"],"skin":"crystal"},
        {"_id":"wood","categories":["Material"],"skin":"wood","product_value":1.2},
        {"_id":"idol","categories":["gem"],"skin":"idol","evolevel":"3"}
        """;

    /// <param name="more">Further products of the catalogue.</param>
    public Stock(Action<ProductManager>? beforeCatalogue = null, string? more = null)
    {
        var session = Park.Session;
        var services = session.Services;
        services.RegisterSingleton<ProductService, ProductService>();
        services.RegisterSingleton<IStatistics, Statistics>();
        services.RegisterSingleton<IRewardManager, RewardManager>();
        services.RegisterSingleton<Dunmar.Payment.PaymentService, Dunmar.Payment.PaymentService>();
        services.RegisterSingleton<IPaymentManager, Dunmar.Payment.PaymentManager>();
        services.RegisterAlias<IBalanceProvider, IPaymentManager>();
        services.RegisterSingleton<IProductManager, ProductManager>();
        session.Player.Warehouse = new WarehouseData { MaxSpace = 100 };
        // Subscribed before the managers start, so popups raised while they load are recorded too.
        _ = session.Bus.Subscribe<ShowPopupMessage>(Popups.Add);

        Payments.Initialize();
        session.Answer("""
            {"result":{"buy_options":[{"_id":"warehouse_space_base","price":{"price":10,"currency":"Premium"}},{"_id":"refill_energy_base","price":{"price":1,"currency":"Premium"}},
            {"_id":"refill_energy_base","price":{"price":2,"currency":1}}]}}
            """);
        // Runs ahead of Initialize, so a test can prepare the manager before the catalogue
        // arrives.
        beforeCatalogue?.Invoke(Products);
        Products.Initialize();
        session.Answer("{\"result\":{\"products\":[" + Catalogue + (more == null ? "" : "," + more) + "],\"product_repairs\":[{\"_id\":\"mend\"}],\"reward_multiplier\":[" + Offer + "]}}");
        session.Bus.Publish(new UserDataReceivedMessage(this, session.Player));
    }

    public OwnPark Park { get; } = new();

    public List<ShowPopupMessage> Popups { get; } = [];

    /// <summary>
    /// The cast holds because the constructor registers ProductManager for this interface; the
    /// other three properties rely on their registrations in the same way.
    /// </summary>
    public ProductManager Products => (ProductManager)Get<IProductManager>();

    public Dunmar.Payment.PaymentManager Payments => (Dunmar.Payment.PaymentManager)Get<IPaymentManager>();

    public RewardManager Rewards => (RewardManager)Get<IRewardManager>();

    public Statistics Counts => (Statistics)Get<IStatistics>();

    /// <summary>Twice as much for three crystals, from an hour ago on, for two hours.</summary>
    private static string Offer => $$"""{"_id":"twice","factor":2,"price":3,"min_evolevel":1,"max_evolevel":2,"start_date":{{EpochTime.FromDelta(-3600).ToLong()}},"duration":7200}""";

    public int this[string product]
    {
        get => Products.GetProductCount(product);
        set => Products.SetProduct(product, value);
    }

    public void Dispose() => Park.Dispose();

    private T Get<T>() => Park.Session.Services.GetService<T>();
}
