/*
 * Changes the counts and announces each change. Every change ends in SetProduct, which tells the
 * extenders and publishes a ProductCountChangedMessage for the one product. The methods that take
 * a whole change publish ProductsChangedMessage once at its end, so its listeners see the finished
 * stock. Whoever calls UpdateProduct or SetProduct directly has to publish that closing message.
 */
using Tuppets.Core;
using Tuppets.Shop;

namespace Tuppets.Items;

// How much there is of each product.
public partial class ProductManager
{
    public virtual int GetProductCount(string templateId) => GetUserProduct(templateId)?.Count ?? 0;

    public VOUserProduct? GetUserProduct(string productId) => _warehouse?.Products.Find(product => product.ProductId == productId);

    /// <summary>
    /// Needing 5 with 2 in stock gives an entry of 3; what is covered gives none. Each entry is
    /// compared with the whole stock, so a product should be listed once.
    /// </summary>
    public virtual IEnumerable<ProductCount> GetMissingProducts(IEnumerable<ProductCount> neededProducts)
    {
        var missing = new List<ProductCount>();
        foreach (var needed in neededProducts)
        {
            var count = GetProductCount(needed.Product.Id);
            if (count < needed.Count)
                missing.Add(new ProductCount { Product = needed.Product, Count = needed.Count - count });
        }
        return missing;
    }

    public virtual void AddProduct(IProductTemplate? product, int amount)
    {
        if (product == null)
            return;
        UpdateProduct(product.Id, amount);
        _bus.Publish(new ProductsChangedMessage(this));
    }

    public virtual void RemoveProduct(IProductTemplate product, int amount) => RemoveProduct(product.Id, amount);

    public virtual void RemoveProducts(List<ProductChanged> productsChanged)
    {
        foreach (var change in productsChanged)
        {
            // The amounts are positive here and negated below. The crystal message goes out before
            // the count falls, whereas RemoveProduct sends it afterwards.
            if (change.ProductId == PRODUCT_CURRENCY_PREMIUM)
                _bus.Publish(new PremiumSpentMessage(this, change.Amount));
            UpdateProduct(change.ProductId, -change.Amount);
        }
        _bus.Publish(new ProductsChangedMessage(this));
    }

    public virtual void UpdateProducts(ProductsChanged productsChanged)
    {
        // These amounts carry their own sign. A missing list changes nothing, but the closing
        // message is still sent.
        foreach (var change in productsChanged.ProductsChange ?? [])
            UpdateProduct(change.ProductId, change.Amount);
        _bus.Publish(new ProductsChangedMessage(this));
    }

    public void UpdateProduct(string productId, int amount)
    {
        var product = GetUserProduct(productId);
        // Only a product without an entry throws; taking too many of an existing one ends at 0 in
        // SetProduct.
        if (product == null && amount < 0)
            throw new InvalidOperationException($"Tried to remove '{amount}' products with id '{productId}' which does not exist");
        SetProduct(productId, amount + (product?.Count ?? 0));
    }

    public void SetProduct(string productId, int count)
    {
        // Taking 5 from 3 arrives as -2 and is stored as 0, with a warning.
        if (count < 0)
        {
            Logger.Log($"Tried to set product '{productId}' to negative count.", LogLevel.Warning);
            count = 0;
        }
        var product = GetUserProduct(productId);
        if (product == null)
        {
            // The template stays null for a product that the catalogue doesn't know. The entry is
            // kept even when its count is 0.
            product = new VOUserProduct { ProductId = productId, ProductTemplate = GetTemplate(productId)! };
            (_warehouse ?? throw new InvalidOperationException("There is no warehouse yet.")).Products.Add(product);
        }
        var oldCount = product.Count;
        // Set before the extenders are told, so they already find the new count in the product.
        product.Count = count;
        foreach (var extender in _extenders)
            extender.ProductAmountChanged(product, oldCount, count);
        _bus.Publish(new ProductCountChangedMessage(this, productId, oldCount, count));
    }

    private void RemoveProduct(string productId, int amount)
    {
        UpdateProduct(productId, -amount);
        _bus.Publish(new ProductsChangedMessage(this));
        if (productId == PRODUCT_CURRENCY_PREMIUM)
            _bus.Publish(new PremiumSpentMessage(this, amount));
    }
}
