namespace Tuppets.Villagers;

/// <summary>How far a skill has been learnt, whatever it does.</summary>
public abstract class SkillLevel
{
    public virtual int Level { get; set; }

    public virtual bool MaxLevelReached => Level == Template.MaxLevel;

    public virtual int LevelBuff { get; set; }

    public virtual VOSkillTemplate Template { get; set; } = null!;

    public virtual string DescriptionText => Template.Describe(Level);
}
