using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Items;

public static class ProductUtils
{
    /// <returns>None when there is no such product.</returns>
    public static Sprite? GetProductImageSprite(string productId) =>
        ServiceLocator.Get<IProductManager>().GetTemplate(productId) is { } product ? GetSprite(product) : null;

    public static Sprite? GetProductImageSprite(IProductTemplate product) => GetSprite(product);

    public static Sprite? GetSprite(IProductTemplate product) => IconUtils.GetIcon(product.Skin);

    /// <summary>Looks the products up; those that the catalogue doesn't know are left out.</summary>
    public static List<ProductCount> Counts(IEnumerable<(string Id, int Count)> products) =>
    [
        .. from entry in products
           let product = ServiceLocator.Get<IProductManager>().GetTemplate(entry.Id)
           where product != null
           select new ProductCount { Product = product, Count = entry.Count },
    ];

    /// <summary>Whether the basket takes them; if not, the player is told.</summary>
    public static bool CheckWarehouseSpace(this IProductManager manager, IReadOnlyCollection<ProductCount> products)
    {
        if (manager.HasWarehouseSpace(products))
            return true;
        manager.ShowNoSpaceLeftMessage(products);
        return false;
    }
}
