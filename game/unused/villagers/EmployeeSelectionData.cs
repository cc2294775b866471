using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>Villagers among whom the player chooses in a popup.</summary>
public class EmployeeSelectionData : INotificationData
{
    public string? Title { get; set; }

    public string? Content { get; set; }

    public PopupPriority Priority { get; set; }

    public bool ShowInForeignPark { get; set; }

    public IEnumerable<IEmployee> Employees { get; set; } = [];
}
