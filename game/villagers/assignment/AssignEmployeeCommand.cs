/*
 * Puts a villager to work at a place, tells the rest of the game, and describes the place for the
 * data that is sent. Describe is static and takes all it needs as arguments, so the same entries
 * can be written without an instance of this command.
 */
using Tuppets.App;

namespace Tuppets.Villagers;

/// <summary>A villager who has been admitted begins to work.</summary>
public class AssignEmployeeCommand(WorkingPlaceAssignmentModule assignment, EmployeeDataProvider employee) : AbstractCommand
{
    public override string CommandName => "assignEmployeeToWorkingPlace";

    /// <summary>Tells of the place as it is with the villager at work.</summary>
    internal static void Describe(Dictionary<string, object?> data, WorkingPlaceAssignmentModule assignment, EmployeeDataProvider employee)
    {
        var work = assignment.WorkingPlace.WorkingPlaceData;
        data.Add("employee_id", employee.Id);
        data.Add("working_place_type", assignment.WorkingPlaceType.TypeString);
        data.Add("working_place_id", assignment.WorkingPlaceId);
        // A place without data sends a bonus of 0 and no option.
        data.Add("work_bonus", work?.WorkBonus ?? 0);
        data.Add("working_option", work?.WorkingOption);
    }

    protected override void ExecuteCommand()
    {
        // Assigned before the message goes out, so that listeners find the villager already at
        // work.
        employee.Assign(assignment);
        MessageBus.Publish(new AssignEmployeeMessage(this, employee.Employee, assignment.WorkingPlace.WorkingPlaceName));
    }

    protected override void AddTransferData(Dictionary<string, object?> data) => Describe(data, assignment, employee);
}
