/*
 * Holds the catalogue and the player's stock and joins them as they arrive. InitializeSelf
 * requests the catalogue, which comes in through OnProducts; the stock comes with the player's
 * record through OnUserData. Either may be first, so both call SetTemplatesInWarehouse, which
 * waits until it has the two. Registered extenders turn the members that the common reading leaves
 * over into records of their own, attached to templates and stock entries.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Shop;

namespace Tuppets.Items;

/// <summary>The catalogue of products and the player's stock.</summary>
public partial class ProductManager : InitializableService, IProductManager, IPriceValidator
{
    /// <summary>
    /// The id under which crystals lie in the stock; payments and the message about spent crystals
    /// depend on it.
    /// </summary>
    public const string PRODUCT_CURRENCY_PREMIUM = "product_currency_premium";
    public const string PRODUCT_PREMIUM_SHARD = "product_premium_shard";

    private readonly ProductService _productService;
    private readonly IStatistics _statistics;
    private readonly IBalanceProvider _balanceProvider;
    private readonly IPaymentManager _paymentManager;
    /// <summary>
    /// Kept through DeInitializeSelf, so features needn't register again for a new catalogue.
    /// </summary>
    private readonly List<IProductTemplateExtender> _extenders = [];
    /// <summary>
    /// Null means that no catalogue is loaded, which SetTemplatesInWarehouse relies on; an empty
    /// list would count as loaded.
    /// </summary>
    private List<VOProductTemplate>? _templates;
    private WarehouseData? _warehouse;
    private GetProductsResponse? _response;

    public ProductManager(
        ProductService productService,
        IMessageBus bus,
        ITaskFactory taskFactory,
        IStatistics statistics,
        IRewardManager rewardManager,
        IBalanceProvider balanceProvider,
        IPaymentManager paymentManager) : base(bus)
    {
        _productService = productService;
        _statistics = statistics;
        _balanceProvider = balanceProvider;
        _paymentManager = paymentManager;
        // Attached here and not in InitializeSelf, so that initializing again doesn't run the
        // handlers twice.
        productService.getProducts.OnComplete += OnProducts;
        productService.getProducts.OnError += error => Logger.Log("[Products]Error during getProducts: " + error.message, LogLevel.Error);
        // Subscribed from the start, so a player's record that comes before the catalogue isn't
        // missed.
        _ = bus.Subscribe<UserDataReceivedMessage>(OnUserData);
        RegisterTasks(taskFactory);
        RegisterRewards(rewardManager);
    }

    public override int PriorityNum => 3;

    public virtual IWarehouseData? GetWarehouse() => _warehouse;

    /// <summary>
    /// Its product list is empty once OnProducts is through; products come from GetTemplates.
    /// </summary>
    public virtual GetProductsResponse? GetProductsResponse() => _response;

    public virtual IProductTemplate? GetTemplate(string templateId)
    {
        // Also null, with the same warning, while no catalogue is loaded.
        var template = _templates?.Find(product => product.Id == templateId);
        if (template == null)
            Logger.Log($"Product with identifier '{templateId}' does not exist!", LogLevel.Warning);
        return template;
    }

    public virtual IProductTemplate? GetTemplateBySkin(string skinName)
    {
        // Compares the whole skin with the folder that the converter puts in front:
        // "Products/apple" and not "apple".
        var template = _templates?.Find(product => product.Skin == skinName);
        if (template == null)
            Logger.Log($"Skin with name '{skinName}' does not exist!", LogLevel.Warning);
        return template;
    }

    public virtual IEnumerable<IProductTemplate> GetTemplates() => _templates ?? [];

    public virtual void RegisterProductInfoHandler(IProductTemplateExtender handler)
    {
        // A second registration would attach the feature's records twice.
        if (_extenders.Contains(handler))
            return;
        _extenders.Add(handler);
        // A handler that comes after the catalogue catches up on the templates here. One that
        // comes earlier is served by OnProducts.
        foreach (var template in _templates ?? [])
            template.AddExtensionData(handler.GetExtensionData(template, template.ExtensionInfoToken));
    }

    protected override void InitializeSelf()
    {
        // Product prices and crystal prices are both settled from the stock, so this validator
        // answers for both types.
        _balanceProvider.RegisterValidator(this, PriceType.Product);
        _balanceProvider.RegisterValidator(this, PriceType.Balance);
        _productService.GetProducts();
    }

    protected override void DeInitializeSelf()
    {
        _balanceProvider.DeregisterValidator(this, PriceType.Product);
        _balanceProvider.DeregisterValidator(this, PriceType.Balance);
        _templates = null;
        // The features would know its entries twice if the new catalogue came before the player's new record.
        _warehouse = null;
    }

    private void OnProducts(GetProductsResponse response)
    {
        _response = response;
        _templates = response.Products;
        // The templates get their records before the stock is joined, so an extender that reads a
        // stock entry finds its template complete.
        foreach (var template in _templates)
            AddProductInfoData(template);
        SetTemplatesInWarehouse();
        // Kept here; the answer stays for the lists of others.
        response.Products = [];
        // Set last, so that by then the templates are ready and any stock already here is joined.
        IsInitializedSelf = true;
    }

    private void OnUserData(UserDataReceivedMessage message)
    {
        // The same object as in the message, not a copy; later stock changes show there too.
        _warehouse = message.UserData.Warehouse;
        SetTemplatesInWarehouse();
    }

    private void AddProductInfoData(VOProductTemplate template)
    {
        foreach (var extender in _extenders)
            template.AddExtensionData(extender.GetExtensionData(template, template.ExtensionInfoToken));
    }

    private void AddProductInfoData(VOUserProduct product)
    {
        foreach (var extender in _extenders)
            product.AddExtensionData(extender.GetExtensionData(product, product.ExtensionInfoToken));
    }

    /// <summary>Done once both have come, in whatever order.</summary>
    private void SetTemplatesInWarehouse()
    {
        if (_warehouse == null || _templates == null)
            return;
        // All entries get their templates before the first extender runs, because extenders tell
        // by the template's categories whether an entry concerns them.
        foreach (var product in _warehouse.Products)
            product.ProductTemplate = GetTemplate(product.ProductId)!;
        foreach (var product in _warehouse.Products)
            AddProductInfoData(product);
        _bus.Publish(new ProductsChangedMessage(this));
    }
}
