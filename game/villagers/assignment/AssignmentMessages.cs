using Tuppets.Core;

namespace Tuppets.Villagers;

/// <summary>A villager has begun to work.</summary>
public class AssignEmployeeMessage(object sender, IEmployee employee, string workingPlaceId) : MessageBase(sender)
{
    public IEmployee Employee { get; } = employee;

    /// <summary>The name of the place, not the id of its object.</summary>
    public string WorkingPlaceId { get; } = workingPlaceId;
}

/// <summary>The player has tapped a pin that asks for a worker.</summary>
public class MissingWorkerMessage(object sender) : MessageBase(sender)
{
    public IEmployee? Employee { get; set; }

    public string? WorkingPlaceId { get; set; }
}
