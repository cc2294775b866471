using Tuppets.Core;

namespace Tuppets.Villagers;

/// <summary>A villager is selected and waits to be told where to go.</summary>
public interface IEmployeeAssignmentInputMode : IInputMode
{
    /// <summary>Who waits now; nobody while the player's taps are for something else.</summary>
    static EmployeeDataProvider? Waiting => (ServiceLocator.Get<IInputManager>().GetCurrentInputMode() as IEmployeeAssignmentInputMode)?.SelectedEmployee;

    EmployeeDataProvider SelectedEmployee { get; }
}
