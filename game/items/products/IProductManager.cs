namespace Tuppets.Items;

/// <summary>The catalogue of products and the player's stock.</summary>
public interface IProductManager
{
    IProductTemplate? GetTemplate(string templateId);

    /// <summary>What the stock lacks, in the order of what is needed.</summary>
    IEnumerable<ProductCount> GetMissingProducts(IEnumerable<ProductCount> neededProducts);

    /// <summary>Takes the amounts away.</summary>
    void RemoveProducts(List<ProductChanged> productsChanged);
}
