using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Villagers;

/// <summary>Lets a villager die when its time has come, but never at work.</summary>
public class EmployeeDeathModule(EmployeeDataProvider employee, IEmployeeManager employeeManager) : IGameEntityModule
{
    public virtual GameEntity Owner { get; set; } = null!;

    /// <summary>The player has been told, or will be; the villager is gone when the popup closes.</summary>
    public bool IsAnnounced { get; private set; }

    /// <summary>False from the announcement on: the server has buried the villager by then.</summary>
    public static bool Lives(GameEntity? villager) => villager?.GetModule<EmployeeDeathModule>() is { IsAnnounced: false, Owner: not null };

    /// <param name="executeImmediately">False: only ask.</param>
    /// <returns>Whether the villager is due to die and nobody has been told yet.</returns>
    public bool CheckDeath(bool executeImmediately)
    {
        if (employee.IsWorking || employee.Employee.Age < employee.Employee.LifeSpan || IsAnnounced)
            return false;
        if (executeImmediately)
            Die();
        return true;
    }

    private void Die()
    {
        foreach (var slot in employee.Employee.Inventory?.Slots ?? [])
        {
            if (slot.Equipment is { } piece)
            {
                ServiceLocator.Get<IEquipmentManager>().MoveToWarehouse(null, piece);
                // Or it could be taken off a second time before the farewell.
                slot.Equipment = null;
            }
        }
        IsAnnounced = true;
        EmployeeDeathNotification.Ask<EmployeeDeathNotification>(this, new EmployeeDeathNotificationData(employee) { OnClose = Leave });
    }

    private void Leave()
    {
        // A popup that waited through a reload speaks of a park that is gone.
        if (Owner != null)
            employeeManager.RemoveEmployee(employee);
    }
}
