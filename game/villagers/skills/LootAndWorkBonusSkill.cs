namespace Tuppets.Villagers;

/// <summary>The work goes faster and yields more.</summary>
public class LootAndWorkBonusSkill<T> : BaseSkill<T>
    where T : class
{
    // An animal's job may have given way to the next by the time the villager leaves.
    private IWorkingPlaceData? _work;

    protected override void Activate(T workingPlace, IEmployee employee)
    {
        employee.AddSkillBonus(AppliedBonus);
        _work = ((IWorkingPlace)workingPlace).WorkingPlaceData;
        _work?.DropBonus += AppliedBonus;
    }

    protected override void Deactivate(T workingPlace, IEmployee employee)
    {
        employee.RemoveSkillBonus(AppliedBonus);
        _work?.DropBonus -= AppliedBonus;
        _work = null;
    }
}
