using Newtonsoft.Json.Linq;

namespace Tuppets.Items;

/// <summary>What a feature knows of a product.</summary>
public interface IProductTemplateExtension : IExtensionData
{
    IProductTemplate ProductTemplate { get; set; }
}

/// <summary>A feature that understands more of some products: it makes its own records of what the server tells of them.</summary>
public interface IProductTemplateExtender
{
    /// <returns>None for a product that the feature has nothing to do with.</returns>
    IProductTemplateExtension? GetExtensionData(IProductTemplate template, JToken data);

    IUserProductExtension? GetExtensionData(IUserProduct product, JToken data);

    void ProductAmountChanged(VOUserProduct product, int oldCount, int newCount);
}
