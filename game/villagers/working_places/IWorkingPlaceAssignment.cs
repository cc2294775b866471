namespace Tuppets.Villagers;

/// <summary>The module that lets villagers work at its entity.</summary>
public interface IWorkingPlaceAssignment : IWorkerAssignmentModule
{
    IWorkingPlace WorkingPlace { get; }

    string WorkingPlaceId { get; }

    WorkingPlaceType WorkingPlaceType { get; }

    /// <summary>What workers look like here.</summary>
    string WorkerActivity { get; }

    /// <summary>In the order in which they were assigned.</summary>
    EmployeeDataProvider[] CurrentAssignedEmployees { get; }

    /// <param name="update">False for one who was here already when the park was loaded.</param>
    void RegisterEmployee(EmployeeDataProvider employee, bool update);

    void DeregisterEmployee(EmployeeDataProvider employee);

    void PlayWorkingEffect();

    /// <summary>Lets the moving parts of the place follow a worker.</summary>
    void InitializeSlaveAnimations();
}
