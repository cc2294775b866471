using Newtonsoft.Json.Linq;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Makes the products of some categories equipment, and knows more of them than their wear.</summary>
public interface ISpecificEquipmentManager
{
    /// <returns>None for a product of another kind.</returns>
    IEquipmentTemplateExtension? GetExtensionData(IProductTemplate template, JToken data);

    IEquipmentExtension? GetExtensionData(VOEquipment equipment, IEquipmentTemplate template);

    /// <summary>A piece of whatever kind has gone into a slot.</summary>
    void Equip(IEmployee employee, IEquipment equipment, IEquipmentTemplate template);

    /// <summary>A piece of whatever kind has left its slot.</summary>
    void UnEquip(IEmployee employee, IEquipment equipment, IEquipmentTemplate template);

    bool ValidateCategories(IEnumerable<ProductCategory>? categories);
}
