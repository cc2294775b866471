using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>What an entity offers to a villager who is sent there: work, or a home.</summary>
public interface IWorkerAssignmentModule : IGameEntityModule
{
    PathNetwork.PathGroups AllowedPathGroups { get; }

    WorkingPlaceResultType ResultType { get; }

    void RegisterWalkingWorker(EmployeeDataProvider employee);

    void DeRegisterWalkingWorker(EmployeeDataProvider employee);

    /// <summary>Where the villager stands on arrival; none when there is no way.</summary>
    Cell? GetWorkingCell(Cell start);

    void Assign(EmployeeDataProvider employee);

    HasJobResultType CouldAccept(EmployeeDataProvider employee);

    /// <summary>Shows the player why the villager was refused.</summary>
    void VisualizeCause(HasJobResultType cause, EmployeeDataProvider employee);

    ContextMenuButtonConfig GetJobButtonConfig();

    IEnumerable<string> GetIcons(EmployeeDataProvider employee);

    IEnumerable<IWorkingOption>? GetWorkingOptions();

    WorkingOptionButtonConfig GetOptionButtonConfig(IWorkingOption option);
}
