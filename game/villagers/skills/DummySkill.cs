namespace Tuppets.Villagers;

/// <summary>A copy on which the player tries out levels. It does nothing at work.</summary>
public class DummySkill : SkillLevel, ISkill
{
    public virtual void ActivateSkill(IWorkingPlace workingPlace, IEmployee employee)
    {
    }

    public virtual void DeactivateSkill(IWorkingPlace workingPlace, IEmployee employee)
    {
    }

    public virtual float GetBonus() => 0;
}
