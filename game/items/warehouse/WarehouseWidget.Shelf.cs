/*
 * Lists the stock that passes the chosen tab's filter, page by page, and shows on two bars how
 * full the warehouse is. CreateList has to run first, as it makes the page provider that the rest
 * fills. Tabs lead through OnTab and SetFilter to RefreshProducts, which then doesn't keep the
 * page. Stock changes go through OnStockChanged, which redraws the bars at once but just marks the
 * list stale; Update refills it later and keeps the page.
 */
using Engine;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Items;

// What the shelf shows: a page of the stock, and how full it is.
public partial class WarehouseWidget
{
    private const float NearlyFull = 0.9f;

    /// <summary>
    /// The index is the tab's number: the Toggle methods, the array in CreateList and
    /// CategoryDropTargets must keep this order. Null lets everything through.
    /// </summary>
    private static readonly ProductCategory[]?[] _filters =
    [
        null,
        [ProductCategory.Material],
        [ProductCategory.Food],
        [ProductCategory.Tool, ProductCategory.Weapon],
        [ProductCategory.Clothing, ProductCategory.Dye],
        [ProductCategory.Convertible, ProductCategory.Potion, ProductCategory.Gem],
    ];

    private PagedListProvider<IUserProduct, StockTile> _pageContentProvider = null!;
    private ProductCategory[]? _filteredCategories;
    /// <summary>
    /// Stays set while a tile is being dragged, so the refill is put off, not lost.
    /// </summary>
    private bool _isStale;

    public Ui.ProgressBar ProgressBar { get; set; } = null!;

    public Ui.ProgressBar SmallProgressBar { get; set; } = null!;

    public PagerViewModel? Pager { get; set; }

    public PagedListConfig PagedListConfig { get; set; } = null!;

    /// <summary>Shown where there is nothing to list.</summary>
    public SceneObject? EmptyNote { get; set; }

    public void ShowContent() => RefreshProducts(false);

    public void ToggleAll(bool isSet) => OnTab(0, isSet);

    public void ToggleMaterials(bool isSet) => OnTab(1, isSet);

    public void ToggleFood(bool isSet) => OnTab(2, isSet);

    public void ToggleTools(bool isSet) => OnTab(3, isSet);

    public void ToggleClothing(bool isSet) => OnTab(4, isSet);

    public void ToggleSpecials(bool isSet) => OnTab(5, isSet);

    /// <param name="categories">None: everything.</param>
    public void SetFilter(IEnumerable<ProductCategory>? categories)
    {
        _filteredCategories = categories?.ToArray();
        RefreshProducts(false);
    }

    // Many changes of one frame fill the tiles once, and none moves the tile away that the player is dragging.
    protected override void Update()
    {
        if (_isStale && DragDropManager.ItemBeingDragged is not StockTile)
            RefreshProducts(true);
    }

    /// <summary>
    /// An entry without a template counts as taking space, because null isn't true.
    /// </summary>
    private static bool TakesSpace(IUserProduct product) => product.ProductTemplate?.Categories.Contains(ProductCategory.IgnoreWarehouseSpace) != true;

    private void CreateList()
    {
        _pageContentProvider = new(PagedListConfig) { UpdateDelegate = Fill, ResetDelegate = tile => tile.UserProduct = null };
        // The tiles are made now, behind the loading screen.
        _pageContentProvider.UpdateData([]);
        Action<bool>[] toggles = [ToggleAll, ToggleMaterials, ToggleFood, ToggleTools, ToggleClothing, ToggleSpecials];
        foreach (var (tab, toggle) in CategoryDropTargets.Zip(toggles))
            tab.Get<Toggle>()!.Changed += toggle;
        ShowSpace();
    }

    private void Fill(StockTile tile, IUserProduct product)
    {
        tile.SetUnlockManager(_foodManager.GetUnlockManager());
        tile.UserProduct = product;
        tile.IsChosen = product == _chosen;
    }

    private void OnTab(int tab, bool isSet)
    {
        // A tab that is switched off reports too; without this, its filter could replace the new
        // one's.
        if (!isSet)
            return;
        // What the player chooses by hand stays after closing.
        _tabBefore = null;
        SetFilter(_filters[tab]);
    }

    private void OnStockChanged()
    {
        _isStale = true;
        ShowSpace();
    }

    private void RefreshProducts(bool keepPage)
    {
        // Cleared even while closed: ToggleWarehouse refills the list on opening, after setting
        // IsOpen.
        _isStale = false;
        if (!IsOpen)
            return;
        // The choice outlasts a refill that keeps the page, unless the chosen product is used up.
        if (!keepPage || _chosen?.Count == 0)
            Choose(null);
        var listed = (_productManager.GetWarehouse()?.Products ?? []).Where(IsListed).ToList();
        _pageContentProvider.UpdateData(listed, keepPage);
        // ToggleWarehouse reads this note right after the refill to see whether to go to the first
        // tab.
        EmptyNote?.SetActive(listed.Count == 0);
    }

    /// <summary>
    /// A null filter makes the last test null, which isn't false, so the product is listed.
    /// </summary>
    private bool IsListed(IUserProduct product) =>
        product is { Count: > 0, ProductTemplate: { } template } && TakesSpace(product) && _filteredCategories?.Any(template.Categories.Contains) != false;

    private void ShowSpace()
    {
        if (_productManager.GetWarehouse() is not { } warehouse)
            return;
        var used = warehouse.Products.Where(TakesSpace).Sum(product => product.Count);
        // With a MaxSpace of 200, the bars are green up to 179, yellow from 180 and red from 200.
        var filling = World.Assets.Load<Sprite>(used >= warehouse.MaxSpace ? "fill-red" : used >= warehouse.MaxSpace * NearlyFull ? "fill-yellow" : "fill-green");
        foreach (var bar in new[] { ProgressBar, SmallProgressBar })
        {
            bar.Show(used, warehouse.MaxSpace);
            bar.Fill?.Get<Picture>()?.Sprite = filling;
        }
    }
}
