using Engine;
using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>
/// Fills its object, a row or a grid, with a tile for each product. Tiles are kept for the next filling, and come before
/// whatever else stands there. Those that show a need follow the stock by themselves.
/// </summary>
public class ProductRow : Component
{
    private const string DefaultTile = "Prefabs/UI/Kit/ProductTile";

    private readonly List<ProductQuantity> _tiles = [];
    private MessageSubscriptionToken? _token;
    private bool _followsStock;

    /// <summary>A template with a <see cref="ProductQuantity"/>; none: the kit's tile.</summary>
    public SceneObject? Tile { get; set; }

    public IEnumerable<ProductQuantity> Tiles => _tiles.Where(tile => tile.ProductCount != null);

    private static IProductManager Products => ServiceLocator.Get<IProductManager>();

    /// <summary>"3/5", of the player's stock.</summary>
    public void ShowNeeds(IEnumerable<ProductCount> needs)
    {
        Show(needs.Select(need => Counted(need, Products.GetProductCount(need.Product.Id))));
        _followsStock = true;
    }

    /// <inheritdoc cref="ShowNeeds(IEnumerable{ProductCount})"/>
    public void ShowNeeds(IEnumerable<(string Id, int Count)> needs) => ShowNeeds(ProductUtils.Counts(needs));

    /// <summary>"5x": what something gives.</summary>
    public void ShowAmounts(IEnumerable<ProductCount> amounts) => Fill(amounts.Select(amount => Counted(amount, 0)), false);

    /// <inheritdoc cref="ShowAmounts(IEnumerable{ProductCount})"/>
    public void ShowAmounts(IEnumerable<(string Id, int Count)> amounts) => ShowAmounts(ProductUtils.Counts(amounts));

    /// <summary>"3/5", where the caller knows what there is, as on a building site.</summary>
    public void Show(IEnumerable<ProductUserCount> counts) => Fill(counts, true);

    protected override void OnEnable()
    {
        _token = ServiceLocator.Get<IMessageBus>().Subscribe<ProductsChangedMessage>(_ => FollowStock());
        FollowStock();
    }

    protected override void OnDisable() => _token?.Dispose();

    private static ProductUserCount Counted(ProductCount count, int owned) =>
        new() { Product = count.Product, Count = count.Count, UnlockableProductText = count.UnlockableProductText, UserCount = owned };

    private void Fill(IEnumerable<ProductUserCount> counts, bool asNeed)
    {
        _followsStock = false;
        var shown = counts.ToList();
        while (_tiles.Count < shown.Count)
        {
            var made = Tile != null ? Things.Copy(Tile, Object) : World.Assets.Load<Template>(DefaultTile)!.Build(Object);
            made.SiblingIndex = _tiles.Count;
            _tiles.Add(made.Get<ProductQuantity>()!);
        }
        foreach (var (place, tile) in _tiles.Index())
        {
            tile.ShowUserCount = tile.HighlightValidCount = asNeed;
            tile.ProductCount = shown.ElementAtOrDefault(place);
        }
    }

    private void FollowStock()
    {
        foreach (var tile in _followsStock ? Tiles : [])
        {
            tile.ProductCount!.UserCount = Products.GetProductCount(tile.ProductCount.Product.Id);
            tile.Refresh();
        }
    }
}
