using Newtonsoft.Json.Linq;
using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>
/// Gives every product of one category a record of its feature. It registers when it is built, which is before the
/// catalogue arrives. For a kind of equipment there is <see cref="SpecificEquipmentManager"/>.
/// </summary>
public abstract class ProductExtender : ProductKindManager, IProductTemplateExtender
{
    protected readonly IProductManager _productManager;

    protected ProductExtender(IMessageBus bus, IProductManager productManager, ProductCategory category) : base(bus, category)
    {
        _productManager = productManager;
        productManager.RegisterProductInfoHandler(this);
    }

    public virtual IProductTemplateExtension? GetExtensionData(IProductTemplate template, JToken data) =>
        ValidateCategories(template.Categories) ? ReadTemplate(template, data) : null;

    public virtual IUserProductExtension? GetExtensionData(IUserProduct product, JToken data) => IsOfKind(product) ? ReadStock(product, data) : null;

    public virtual void ProductAmountChanged(VOUserProduct product, int oldCount, int newCount)
    {
    }

    /// <summary>False too for an entry whose product the catalogue doesn't know.</summary>
    protected bool IsOfKind(IUserProduct product) => ValidateCategories(product.ProductTemplate?.Categories);

    /// <param name="data">What the server tells of the product beyond the common members.</param>
    protected abstract IProductTemplateExtension? ReadTemplate(IProductTemplate template, JToken data);

    /// <summary>For a kind whose stock has more to it than a count.</summary>
    protected virtual IUserProductExtension? ReadStock(IUserProduct product, JToken data) => null;
}
