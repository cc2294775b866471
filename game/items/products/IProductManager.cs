using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>The catalogue of products and the player's stock. Nobody else changes the stock.</summary>
public interface IProductManager : IInitializable
{
    /// <summary>None before the player's record is there.</summary>
    IWarehouseData? GetWarehouse();

    bool HasWarehouseSpace(IEnumerable<ProductCount> productsToAdd);

    void IncreaseWarehouseSpace(int amount);

    void DecreaseWarehouseSpace(int amount);

    /// <summary>Offers the player more room for crystals.</summary>
    void BuyWarehouseSpace();

    /// <summary>Tells how much room these need, and how much there is.</summary>
    void ShowNoSpaceLeftMessage(IEnumerable<ProductCount> productsToAdd);

    /// <summary>Lets a feature add what it knows of products.</summary>
    void RegisterProductInfoHandler(IProductTemplateExtender handler);

    /// <summary>Adds what an answer of the server brings, and takes what it takes.</summary>
    void UpdateProducts(ProductsChanged productsChanged);

    /// <summary>Takes the amounts away.</summary>
    void RemoveProducts(List<ProductChanged> productsChanged);

    void AddProduct(IProductTemplate? product, int amount);

    void RemoveProduct(IProductTemplate product, int amount);

    /// <summary>Asks the player before crystals are used up as a material.</summary>
    /// <param name="name">What they are used for; part of the question's text key.</param>
    /// <param name="any">False: none are, and it is done at once.</param>
    void ValidatePremiumResource(string name, bool any, uint count, Action execute);

    IProductTemplate? GetTemplate(string templateId);

    IProductTemplate? GetTemplateBySkin(string skinName);

    IEnumerable<IProductTemplate> GetTemplates();

    int GetProductCount(string templateId);

    /// <summary>What the stock lacks, in the order of what is needed.</summary>
    IEnumerable<ProductCount> GetMissingProducts(IEnumerable<ProductCount> neededProducts);

    /// <summary>The server's answer, from which features take their own tables.</summary>
    GetProductsResponse? GetProductsResponse();
}
