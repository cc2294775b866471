using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Everything that villagers carry: its kinds, its wear, and the way between stock and pockets.</summary>
public interface IEquipmentManager
{
    IEquipmentTemplate? GetTemplate(string id);

    /// <summary>The kinds with which a villager can do one of these things; none for "none" alone.</summary>
    IEnumerable<IEquipmentTemplate> GetEquipmentForActivityTypes(IEnumerable<ActivityType>? types);

    void RegisterManager(ISpecificEquipmentManager manager);

    /// <summary>A piece for a slot, as worn as the stock is on average. The stock stays as it is.</summary>
    IEquipment CreateEquipmentFromWarehouse(IEquipment warehouseEquipment);

    /// <summary>Takes so many out of the stock.</summary>
    void RemoveEquipment(IEquipmentTemplate template, int amount);

    /// <summary>Checks whether the piece may go into the slot, and equips it or tells the player why not.</summary>
    void AssignEquipmentToSlot(IEmployeeInventorySlot useSlot, IEquipment? equipment, IEmployee employee);

    void DecreaseDurability(EmployeeDataProvider dataProvider, IEmployeeInventorySlot slot, float durabilityLoss);

    /// <summary>Offers to repair a piece that is worn out.</summary>
    void CheckEquipmentDecayed(EmployeeDataProvider dataProvider, IEmployeeInventorySlot slot);

    /// <summary>Throws away the piece that this offer was about.</summary>
    void DeclineRepair(INotification notification);

    bool CanMoveToWarehouse(IEmployee? employee, IEquipment equipment);

    /// <param name="employee">None when nobody carries it any more.</param>
    /// <param name="equipment">Too worn a piece is lost.</param>
    void MoveToWarehouse(IEmployee? employee, IEquipment equipment);

    void ShowNoSpaceLeftMessage(IEquipment equipment);
}
