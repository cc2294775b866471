using Tuppets.Core;

namespace Tuppets.Villagers;

/// <param name="employee">Who is selected no more; also the sender.</param>
public class EmployeeDeselectedMessage(EmployeeDataProvider employee) : MessageBase(employee)
{
    public EmployeeDataProvider Employee { get; } = employee;
}
