/*
 * Ends a villager's work and reports it. Execution has to come before the transfer data is
 * gathered, because the work time is known only from what Unassign returns; before that, 0 would
 * be reported.
 */
using Tuppets.App;

namespace Tuppets.Villagers;

/// <summary>The player calls a villager away from its work.</summary>
public class UnassignEmployeeCommand(IWorkingPlaceAssignment assignment, EmployeeDataProvider employee) : AbstractCommand
{
    private float _workTime;

    public override string CommandName => "unassignEmployeeFromWorkingPlace";

    protected override void ExecuteCommand() => _workTime = employee.Unassign();

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("employee_id", employee.Id);
        data.Add("work_bonus", assignment.WorkingPlace.WorkingPlaceData?.WorkBonus ?? 0);
        data.Add("work_time", _workTime);
    }
}
