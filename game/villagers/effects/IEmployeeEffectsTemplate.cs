using Tuppets.Items;

namespace Tuppets.Villagers;

public enum EmployeeEffectType
{
    Unknown = 0,
    MovementSpeed = 1,
    UnlockSlot = 2,
    HarvestFood = 3,
    HarvestMaterial = 4,
    Produce = 5,
    Construct = 6,
    WisdomScience = 7,
    WisdomReligion = 8,
    FarmingCrops = 9,
    FarmingStocks = 10,
    HuntingWeapons = 11,
}

public interface IEmployeeEffect
{
    EmployeeEffectType Type { get; }

    float Value { get; }
}

/// <summary>What a kind of equipment does for the villager who wears it.</summary>
public interface IEmployeeEffectsTemplate : IEquipmentTemplateExtension
{
    IEnumerable<IEmployeeEffect> Effects { get; set; }
}
