using Engine;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Tutorial;

/// <summary>A panel that lists the products that something needs, and follows the stock.</summary>
public abstract class ResourceIngameInfo : IngameInfoWithTimer
{
    public ListConfig? ListConfig;
    public SceneObject? ProductParent;
    public SceneObject? TimeArea;
    public SceneObject? StartButton;
    public SceneObject? BuyButton;
    public SceneObject? FinishButton;
    public Picture? Icon;

    /// <summary>The tile that follows the products and shows the food.</summary>
    public SceneObject? NeededFoodPrefab;

    private ListProvider<ProductUserCount, ProductQuantity>? _rows;
    private bool _isInitialized;

    protected static IProductManager ProductManager => ServiceLocator.Get<IProductManager>();

    protected static IPaymentManager PaymentManager => ServiceLocator.Get<IPaymentManager>();

    public override void Init()
    {
        base.Init();
        if (ListConfig != null)
            _rows = new(ListConfig) { UpdateDelegate = (tile, row) => tile.ProductCount = row };
        AddSubscribtionForCleanup(MessageBus.Subscribe<ProductsChangedMessage>(_ => Refresh(false)));
        _isInitialized = true;
    }

    /// <param name="forceRefresh">Also while it is hidden.</param>
    public virtual void Refresh(bool forceRefresh)
    {
    }

    public void SetData(IEnumerable<ProductUserCount> rows) => _rows?.UpdateData(rows);

    public void SetDataWithFood(IReadOnlyCollection<ProductUserCount> rows, int neededFood)
    {
        SetData(rows);
        if (rows.Count > 0 && neededFood > 0 && NeededFoodPrefab != null && ListConfig != null)
            Things.Copy(NeededFoodPrefab, ListConfig.LayoutGroup.Object).Get<NeededFoodRessource>()!.Show(neededFood);
    }

    /// <summary>So many of a product beside what the player has of it.</summary>
    protected static ProductUserCount Row(IProductTemplate product, int needed) =>
        new() { Product = product, Count = needed, UserCount = ProductManager.GetProductCount(product.Id) };

    protected override void OnEnable()
    {
        base.OnEnable();
        if (_isInitialized)
            Refresh(true);
    }
}
