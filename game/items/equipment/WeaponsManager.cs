/*
 * Reads the range of products in the weapon category; the base class does the registering and
 * filtering.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Core;

namespace Tuppets.Items;

public interface IWeaponsManager : ISpecificEquipmentManager;

public class WeaponsManager(IMessageBus bus, IProductManager productManager, IEquipmentManager equipmentManager)
    : SpecificEquipmentManager(bus, productManager, equipmentManager, ProductCategory.Weapon), IWeaponsManager
{
    /// <summary>
    /// The range is required: without it the cast throws.
    /// </summary>
    protected override IEquipmentTemplateExtension ReadTemplate(IProductTemplate template, JToken data) => new VOWeaponTemplate { Range = (double)data["range"]! };
}
