/*
 * Turns the employee_effects array in a product's data into effect objects, and hands equipment
 * changes to the wearer's EmployeeEffectModule. Equip and UnEquip look that module up through the
 * villager's entity and do nothing while either is missing; the module reads the worn equipment
 * itself when it is constructed.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Villagers;

public interface IEmployeeEffectManager : ISpecificEquipmentManager;

/// <summary>Reads what equipment does for its wearer, and tells the villager when it is put on and taken off.</summary>
public class EmployeeEffectManager(IMessageBus bus, IProductManager productManager, IEquipmentManager equipmentManager)
    : SpecificEquipmentManager(bus, productManager, equipmentManager, ProductCategory.Clothing), IEmployeeEffectManager
{
    /// <summary>Tools may have effects too.</summary>
    public override IEquipmentTemplateExtension? GetExtensionData(IProductTemplate template, JToken data) => ReadTemplate(template, data);

    public override void Equip(IEmployee employee, IEquipment equipment, IEquipmentTemplate template) => EffectsOn(employee)?.PutOn(template);

    public override void UnEquip(IEmployee employee, IEquipment equipment, IEquipmentTemplate template) => EffectsOn(employee)?.TakeOff(template);

    /// <summary>
    /// The spread builds the effects once. The module finds active effects by reference, so a lazy
    /// query, with new objects at each pass, would leave TakeOff nothing to remove.
    /// </summary>
    protected override IEquipmentTemplateExtension? ReadTemplate(IProductTemplate template, JToken data) =>
        data["employee_effects"] is JArray effects ? new VOEmployeEffectsTemplate { Effects = [.. effects.Select(ReadEffect)] } : null;

    private static EmployeeEffectModule? EffectsOn(IEmployee employee) =>
        ServiceLocator.Get<IEmployeeManager>().GetEmployeeEntity(employee)?.GetModule<EmployeeEffectModule>();

    private static VOEmployeEffect ReadEffect(JToken effect)
    {
        // A failed parse leaves type at Unknown, for which the module has no handler, so the
        // effect is kept but ignored.
        if (!Enum.TryParse<EmployeeEffectType>(effect.Text("type"), true, out var type))
            Logger.Log($"Nobody knows the effect {effect.Text("type")}.", LogLevel.Warning);
        return new VOEmployeEffect { Type = type, Value = effect.Number("value") };
    }
}
