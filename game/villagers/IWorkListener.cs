namespace Tuppets.Villagers;

/// <summary>A villager's module for which it matters where the villager works.</summary>
public interface IWorkListener
{
    /// <summary>Before the place counts the villager among its workers.</summary>
    void EmployeeAssigned(IWorkingPlace workingPlace);

    /// <summary>After the place has let the villager go.</summary>
    void EmployeeUnassigned(IWorkingPlace workingPlace);
}
