/*
 * Plain holders that EmployeeEffectManager fills from product data; without an Equals of their
 * own, effects are compared by reference.
 */
using Tuppets.Items;

namespace Tuppets.Villagers;

public class VOEmployeEffect : IEmployeeEffect
{
    public EmployeeEffectType Type { get; set; }

    public float Value { get; set; }
}

public class VOEmployeEffectsTemplate : IEmployeeEffectsTemplate
{
    public IEnumerable<IEmployeeEffect> Effects { get; set; } = [];

    public IEquipmentTemplate EquipmentTemplate { get; set; } = null!;
}
