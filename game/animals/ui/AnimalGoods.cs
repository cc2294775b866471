using Tuppets.Items;
using Tuppets.Ui;

namespace Tuppets.Animals;

/// <summary>The rows of the panels over animals: plain amounts, whatever the player owns or a worker would add.</summary>
internal static class AnimalGoods
{
    public static IEnumerable<ProductCount> Loot(VOAnimalTemplate kind) => ProductUtils.Counts((kind.LootInfo?.Loot ?? []).Select(loot => (loot.product_id, loot.amount)));

    public static IEnumerable<ProductCount> Products(VOAnimalTemplate kind) => ProductUtils.Counts((kind.CollectInfo?.Results ?? []).Select(result => (result.ProductId, result.Quantity)));

    public static ListProvider<ProductCount, ProductQuantity> ListIn(ListConfig config) => new(config)
    {
        UpdateDelegate = (tile, goods) =>
        {
            (tile.ShowUserCount, tile.HighlightValidCount) = (false, false);
            tile.ProductCount = new ProductUserCount { Product = goods.Product, Count = goods.Count };
        },
    };
}
