using Tuppets.Core;

namespace Tuppets.Villagers;

/// <summary>A villager is selected and waits to be told where to go.</summary>
public interface IEmployeeAssignmentInputMode : IInputMode
{
    EmployeeDataProvider SelectedEmployee { get; }
}
