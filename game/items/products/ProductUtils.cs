using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Items;

public static class ProductUtils
{
    /// <returns>None when there is no such product.</returns>
    public static Sprite? GetProductImageSprite(string productId) =>
        ServiceLocator.Get<IProductManager>()?.GetTemplate(productId) is { } product ? GetSprite(product) : null;

    public static Sprite? GetProductImageSprite(IProductTemplate product) => GetSprite(product);

    public static Sprite? GetSprite(IProductTemplate product) => IconUtils.GetIcon(product.Skin);
}
