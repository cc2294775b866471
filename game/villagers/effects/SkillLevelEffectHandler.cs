/*
 * Keeps the active skill effects and rebuilds the buff of every skill from that list at each
 * change. Because Apply assigns the sum and does not add to the old buff, EmployeeEffectModule can
 * repeat it at every update.
 */
namespace Tuppets.Villagers;

/// <summary>Whole levels on top of one skill.</summary>
public class SkillLevelEffectHandler : IEffectHandler
{
    private readonly List<IEmployeeEffect> _effects = [];

    /// <summary>
    /// The module registers this handler for each type that does not map to NONE, so a new skill
    /// effect needs a line here.
    /// </summary>
    public static SkillType MapType(EmployeeEffectType type) => type switch
    {
        EmployeeEffectType.HarvestFood => SkillType.HARVEST_FOOD,
        EmployeeEffectType.HarvestMaterial => SkillType.HARVEST_MATERIAL,
        EmployeeEffectType.Produce => SkillType.PRODUCE,
        EmployeeEffectType.Construct => SkillType.CONSTRUCT,
        EmployeeEffectType.WisdomScience => SkillType.WISDOM_SCIENCE,
        EmployeeEffectType.WisdomReligion => SkillType.WISDOM_RELIGION,
        EmployeeEffectType.FarmingCrops => SkillType.FARMING_CROPS,
        EmployeeEffectType.FarmingStocks => SkillType.FARMING_STOCKS,
        EmployeeEffectType.HuntingWeapons => SkillType.HUNTING_WEAPONS,
        _ => SkillType.NONE,
    };

    public void ActivateEffect(IEmployee employee, IEmployeeEffect effect)
    {
        _effects.Add(effect);
        Apply(employee);
    }

    public void DeactivateEffect(IEmployee employee, IEmployeeEffect effect)
    {
        _effects.Remove(effect);
        Apply(employee);
    }

    public void Apply(IEmployee employee)
    {
        // Each value is cut to a whole number before the sum: 1.5 and 1.5 give 2, not 3. A skill
        // without effects gets 0.
        foreach (var skill in employee.Skills)
            skill.LevelBuff = _effects.Where(effect => MapType(effect.Type) == skill.Template.skill_type).Sum(effect => (int)effect.Value);
    }
}
