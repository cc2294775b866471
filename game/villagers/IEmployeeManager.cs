namespace Tuppets.Villagers;

/// <summary>The tribe.</summary>
public interface IEmployeeManager
{
    IEnumerable<IEmployee> GetEmployees();
}
