using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Villagers;

/// <summary>The tribe.</summary>
public interface IEmployeeManager
{
    /// <summary>None before the content has arrived.</summary>
    IReadOnlyList<BodyPartDefinition>? GetBodyPartDefinitions();

    IReadOnlyList<VOSkillTemplate> GetSkillTemplates();

    VOSkillTemplate? GetSkillTemplate(string id);

    /// <summary>All names there are; none before the server has sent them.</summary>
    IReadOnlyList<IEmployeeName>? GetEmployeeNames();

    /// <summary>For somebody who comes from outside: what the tribe lacks.</summary>
    Gender DetermineGender();

    /// <summary>For a baby: what the young lack.</summary>
    Gender DetermineGenderChildrenBase();

    /// <summary>One that hardly anybody has.</summary>
    IEmployeeName? DetermineName(Gender gender, params IEmployeeName[] ignore);

    void AddEmployee(IEmployee employee);

    /// <summary>A record lists only what was learnt; clothes add levels to the other skills too.</summary>
    void AddMissingSkills(IEmployee villager);

    /// <summary>Takes a villager who died out of the park and of its family.</summary>
    void RemoveEmployee(EmployeeDataProvider employee);

    /// <summary>The villagers of the park that is shown: the list itself, not a copy.</summary>
    IEnumerable<IEmployee> GetEmployees();

    IEmployee? GetEmployee(string id);

    /// <summary>Ends the work of all of them.</summary>
    /// <returns>How long each has worked.</returns>
    IEnumerable<EmployeeWorkTime> UnassignAll(IEnumerable<EmployeeDataProvider> employees);

    /// <summary>None when the villager isn't in the park that is shown.</summary>
    GameEntity? GetEmployeeEntity(IEmployee employee);

    /// <summary>Lets one villager come from outside when the player has earned one and there is room.</summary>
    void CreateEmployeeIfPossible();

    /// <summary>Counts babies on the way, too.</summary>
    int GetCurrentPopulation();

    /// <summary>A tribe of the second epoch is never left with less than three.</summary>
    void CheckTuppetAnmount();

    /// <summary>Grown-ups of the own park without a partner.</summary>
    /// <param name="needingPartnerOnly">Only those who are old enough to want one.</param>
    List<GameEntity> GetSingles(bool needingPartnerOnly);

    IEnumerable<GameEntity> GetPossiblePartners(EmployeeDataProvider employee, IEnumerable<GameEntity> singles);

    /// <summary>Parent and child, or brothers and sisters.</summary>
    bool AreEmployeesRelated(EmployeeDataProvider employee, EmployeeDataProvider other);

    /// <summary>Until then the villagers are quicker, because a friend has helped.</summary>
    EpochTime? FriendBuffActiveTime { get; set; }
}
