using Tuppets.Core;

namespace Tuppets.Villagers;

/// <summary>The module that lets villagers work at its entity, as those see it who only want to know who is there.</summary>
public interface IWorkingPlaceAssignment : IGameEntityModule
{
    /// <summary>In the order in which they were assigned.</summary>
    EmployeeDataProvider[] CurrentAssignedEmployees { get; }

    HasJobResultType CouldAccept(EmployeeDataProvider employee);
}
