/*
 * Answers what the tribe is short of, so that newcomers and babies even it out. Sexes come from a
 * balance of males against the rest, names from how often each is in use, and partners from the
 * singles of the own park. Couples and babies on the way are read from the family info of the own
 * homes, which OwnHomes gathers afresh from the building entities on each call.
 */
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Villagers;

// Whom the tribe lacks: names and sexes for those who come, partners for those who are there.
public partial class EmployeeManager
{
    /// <summary>
    /// The rarer sex of the whole tribe wins. On a tie, the singles who need a partner decide.
    /// </summary>
    public virtual Gender DetermineGender()
    {
        if (FindRarerGender(_currentEmployees) is { } rarer)
            return rarer;
        var singles = GetSingles(true);
        var males = singles.Count(single => VillagerOf(single).Employee.Gender == Gender.Male);
        // Two single males and one female give 2 >= 1, so a female comes. Equal numbers, or no
        // singles at all, give a female too.
        return males >= singles.Count - males ? Gender.Female : Gender.Male;
    }

    /// <summary>
    /// Children decide first, then teens; a group that is empty or balanced passes the question on.
    /// </summary>
    public virtual Gender DetermineGenderChildrenBase() =>
        FindRarerGender(_currentEmployees.Where(villager => villager.LifePhase == LifePhase.CHILD))
        ?? FindRarerGender(_currentEmployees.Where(villager => villager.LifePhase == LifePhase.TEEN))
        ?? DetermineGender();

    public virtual IEmployeeName? DetermineName(Gender gender, params IEmployeeName[] ignore)
    {
        var taken = _currentEmployees.Where(villager => villager.Gender == gender).Select(villager => villager.EmployeeNameId);
        // Babies on the way have theirs already.
        var reserved = OwnHomes().Select(home => home.FamilyInfo!)
            .Where(family => family.BabyCompletionTime != null && family.BabyGender == gender && !string.IsNullOrEmpty(family.BabyNameId))
            .Select(family => family.BabyNameId);
        // OfType drops villagers without a name id. Names missing from this table count as 0
        // below, so with Ada used twice and Bea once, an unused Cleo ranks as rarest.
        var usage = taken.Concat(reserved).OfType<string>().GroupBy(name => name).ToDictionary(name => name.Key, name => name.Count());
        return Rarest.Choose<IEmployeeName>(
            (_employeeNames ?? []).Where(name => name.Gender == gender && !ignore.Contains(name)), name => usage.GetValueOrDefault(name.Id));
    }

    /// <summary>
    /// Looks at the own park even while another is shown. An adult without a home, or whose home
    /// doesn't list them in its couple, is single.
    /// </summary>
    public virtual List<GameEntity> GetSingles(bool needingPartnerOnly)
    {
        var singles = new List<GameEntity>();
        foreach (var entity in _instanceManager.Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.EMPLOYEES))
        {
            var villager = VillagerOf(entity).Employee;
            if (villager.LifePhase >= LifePhase.ADULT && !IsInCouple(villager) && (!needingPartnerOnly || villager.NeedsPartnerAgeReached))
                singles.Add(entity);
        }
        return singles;
    }

    /// <summary>
    /// Evaluated lazily, so the singles are checked when the result is enumerated. Whether the
    /// employee is single itself isn't checked here.
    /// </summary>
    public virtual IEnumerable<GameEntity> GetPossiblePartners(EmployeeDataProvider employee, IEnumerable<GameEntity> singles) => singles.Where(single =>
        single != employee.Owner && VillagerOf(single).Employee.Gender != employee.Employee.Gender && !AreEmployeesRelated(employee, VillagerOf(single)));

    /// <summary>
    /// Related means sharing a parent or being the other's parent: parents 1 and 2 against 2 and 3
    /// share 2. Cousins and grandparents don't count as related.
    /// </summary>
    public virtual bool AreEmployeesRelated(EmployeeDataProvider employee, EmployeeDataProvider other)
    {
        var (parents, otherParents) = (employee.Employee.Parents, other.Employee.Parents);
        return parents.Exists(otherParents.Contains) || otherParents.Exists(id => id == employee.Id) || parents.Exists(id => id == other.Id);
    }

    private static Gender? FindRarerGender(IEnumerable<IEmployee> villagers)
    {
        // Two males and three others give 2 - 3 = -1, so males are rarer. Zero, also for an empty
        // group, gives null and lets the caller ask elsewhere.
        var balance = villagers.Sum(villager => villager.Gender == Gender.Male ? 1 : -1);
        return balance == 0 ? null : balance < 0 ? Gender.Male : Gender.Female;
    }

    private static EmployeeDataProvider VillagerOf(GameEntity entity) => entity.GetModule<EmployeeDataProvider>()!;

    private bool IsInCouple(IEmployee villager) => FindHome(villager)?.FamilyInfo?.Couple.Exists(id => id == villager.Id) == true;

    private VOBuilding? FindHome(IEmployee villager) =>
        villager.LivingPlaceId is { Value: { } home } ? OwnHomes().FirstOrDefault(building => building.id == home) : null;

    private IEnumerable<VOBuilding> OwnHomes()
    {
        foreach (var entity in _instanceManager.Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS))
        {
            // This filter is what lets DetermineName read FamilyInfo without a null check.
            if (entity.GetModule<BuildingDataProvider>()?.Data is { FamilyInfo: not null } building)
                yield return building;
        }
    }
}
