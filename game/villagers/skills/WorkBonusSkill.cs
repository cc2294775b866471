/*
 * Puts its bonus on the villager, not on the place, and takes the same AppliedBonus away when the
 * work ends.
 */
namespace Tuppets.Villagers;

/// <summary>The work goes faster.</summary>
public class WorkBonusSkill : BaseSkill<IWorkingPlace>
{
    protected override void Activate(IWorkingPlace workingPlace, IEmployee employee) => employee.AddSkillBonus(AppliedBonus);

    protected override void Deactivate(IWorkingPlace workingPlace, IEmployee employee) => employee.RemoveSkillBonus(AppliedBonus);
}
