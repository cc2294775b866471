namespace Tuppets.Villagers;

/// <summary>Whole levels on top of one skill.</summary>
public class SkillLevelEffectHandler : IEffectHandler
{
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

    public void ActivateEffect(IEmployee employee, IEmployeeEffect effect) => SkillOf(employee, effect)?.LevelBuff += (int)effect.Value;

    public void DeactivateEffect(IEmployee employee, IEmployeeEffect effect) => SkillOf(employee, effect)?.LevelBuff -= (int)effect.Value;

    private static ISkill? SkillOf(IEmployee employee, IEmployeeEffect effect) => employee.Skills.FirstOrDefault(skill => skill.Template.skill_type == MapType(effect.Type));
}
