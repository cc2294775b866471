/*
 * Holds a skill's level and reckons its bonus: at 0.05 per level, level 3 with a buff of 1 gives
 * 0.2.
 */
namespace Tuppets.Villagers;

public class VOSkill : ISkill
{
    public virtual int Level { get; set; }

    public virtual bool MaxLevelReached => Level == Template.MaxLevel;

    public virtual int LevelBuff { get; set; }

    public virtual VOSkillTemplate Template { get; set; }

    public virtual string DescriptionText => Template.Describe(Level);

    public virtual float GetBonus() => Template.bonus_per_level * (Level + LevelBuff);
}
