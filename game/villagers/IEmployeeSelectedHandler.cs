namespace Tuppets.Villagers;

/// <summary>A villager's module that does something when the player selects the villager.</summary>
public interface IEmployeeSelectedHandler
{
    void EmployeeSelected(EmployeeDataProvider employee);

    void EmployeeDeselected(EmployeeDataProvider employee);
}
