namespace Tuppets.Villagers;

/// <summary>A skill that adds its bonus while the villager works at a place of one kind.</summary>
public abstract class BaseSkill<T> : SkillLevel, ISkill
    where T : class
{
    public bool Active { get; private set; }

    /// <summary>The bonus as it was when the work began. That much goes again, whatever the villager has learnt or put on since.</summary>
    protected float AppliedBonus { get; private set; }

    public virtual void ActivateSkill(IWorkingPlace workingPlace, IEmployee employee)
    {
        var place = Fit(workingPlace, "activate");
        if (Active)
            return;
        (Active, AppliedBonus) = (true, GetBonus());
        Activate(place, employee);
    }

    public virtual void DeactivateSkill(IWorkingPlace workingPlace, IEmployee employee)
    {
        var place = Fit(workingPlace, "deactivate");
        if (!Active)
            return;
        Active = false;
        Deactivate(place, employee);
    }

    public virtual float GetBonus() => Template.bonus_per_level * (Level + LevelBuff);

    protected abstract void Activate(T workingPlace, IEmployee employee);

    protected abstract void Deactivate(T workingPlace, IEmployee employee);

    private T Fit(IWorkingPlace workingPlace, string verb) => workingPlace as T
        ?? throw new ArgumentException($"could not {verb} skill, typeof {workingPlace.GetType().Name} does not fit skillType: {Template.skill_type}");
}
