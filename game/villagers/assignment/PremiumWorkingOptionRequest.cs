/*
 * Executes the base request first, then assigns the villager to the place and announces it on the
 * message bus. The data sent along is the base's own plus the description that
 * AssignEmployeeCommand gives of the same assignment.
 */
using Tuppets.Shop;

namespace Tuppets.Villagers;

/// <summary>Pays for the option that the player has chosen, and lets the villager begin.</summary>
public class PremiumWorkingOptionRequest(WorkingPlaceAssignmentModule assignment, EmployeeDataProvider employee, IPrice price)
    : BasePaymentRequest<PremiumWorkingOptionRequest>(price, 1)
{
    public override string CommandName => "buyWorkingOptionAndAssignToWorkplace";

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        employee.Assign(assignment);
        MessageBus.Publish(new AssignEmployeeMessage(this, employee.Employee, assignment.WorkingPlace.WorkingPlaceName));
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        AssignEmployeeCommand.Describe(data, assignment, employee);
    }
}
