/*
 * Ties one product category to the equipment manager. The constructor registers the instance
 * there; later EquipmentManager offers it each equipment product, and GetExtensionData hands those
 * of its category to ReadTemplate, which a subclass supplies. Equip, UnEquip and the data for
 * single pieces do nothing unless overridden.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Core;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Makes the products of one category equipment, and gives each of them a record of its kind.</summary>
public abstract class SpecificEquipmentManager : ProductKindManager, ISpecificEquipmentManager
{
    protected readonly IProductManager _productManager;
    protected readonly IEquipmentManager _equipmentManager;

    protected SpecificEquipmentManager(IMessageBus bus, IProductManager productManager, IEquipmentManager equipmentManager, ProductCategory category)
        : base(bus, category)
    {
        _productManager = productManager;
        _equipmentManager = equipmentManager;
        // Runs before the subclass's constructor body, so RegisterManager may store the instance
        // but must not call into it yet.
        equipmentManager.RegisterManager(this);
    }

    public override int PriorityNum => 6;

    protected override IEnumerable<IInitializable> Dependencies => [_productManager];

    /// <summary>
    /// None is a normal answer, because EquipmentManager asks all its managers about each equipment
    /// product.
    /// </summary>
    public virtual IEquipmentTemplateExtension? GetExtensionData(IProductTemplate template, JToken data) =>
        ValidateCategories(template.Categories) ? ReadTemplate(template, data) : null;

    public virtual IEquipmentExtension? GetExtensionData(VOEquipment equipment, IEquipmentTemplate template) => null;

    public virtual void Equip(IEmployee employee, IEquipment equipment, IEquipmentTemplate template)
    {
    }

    public virtual void UnEquip(IEmployee employee, IEquipment equipment, IEquipmentTemplate template)
    {
    }

    /// <param name="data">What the server tells of the product beyond the common members.</param>
    protected abstract IEquipmentTemplateExtension? ReadTemplate(IProductTemplate template, JToken data);
}
