using Tuppets.Core;

namespace Tuppets.Villagers;

/// <param name="employee">Who was selected; also the sender.</param>
public class EmployeeSelectedMessage(EmployeeDataProvider employee, bool openContextMenu) : MessageBase(employee)
{
    public EmployeeDataProvider Employee { get; } = employee;

    public bool OpenContextMenu { get; } = openContextMenu;
}
