using Tuppets.Core;

namespace Tuppets.Villagers;

/// <summary>Villagers have come or gone, or another park's are shown.</summary>
/// <param name="employees">The tribe's own list: whoever keeps it sees later changes.</param>
public class EmployeesChangedMessage(object sender, IEnumerable<IEmployee> employees) : MessageBase(sender)
{
    public IEnumerable<IEmployee> Employees { get; } = employees;
}

/// <summary>A villager sets off to work.</summary>
public class EmployeeGoesToWorkMessage(EmployeeDataProvider employee) : MessageBase(employee)
{
    public EmployeeDataProvider Employee { get; } = employee;
}

/// <summary>A villager hasn't reached the place where it was to work.</summary>
public class CanceledEmployeeGoesToWorkMessage(EmployeeDataProvider employee) : MessageBase(employee)
{
    public EmployeeDataProvider Employee { get; } = employee;
}

/// <summary>A villager works no more.</summary>
public class UnassignEmployeeMessage(object sender, IEmployee employee) : MessageBase(sender)
{
    public IEmployee Employee { get; } = employee;
}

/// <summary>A villager has moved into a house.</summary>
public class EmployeeAssignedToLivingPlaceMessage(object sender) : MessageBase(sender);

/// <summary>The panel of the selected villager is open.</summary>
public class EmployeeContextMenuOpenedMessage(object sender) : MessageBase(sender);

/// <summary>The player can choose how a job is done.</summary>
public class WorkingOptionShownMessage(object sender) : MessageBase(sender);

/// <summary>A villager isn't what it was: a child, a youth, grown up or old.</summary>
public class LifePhaseChangedMessage(object sender, IEmployee employee) : MessageBase(sender)
{
    public IEmployee Employee { get; } = employee;
}

/// <summary>The help of a friend begins or ends.</summary>
public class FriendBuffChangedMessage(object sender, bool active) : MessageBase(sender)
{
    public bool Active { get; } = active;
}
