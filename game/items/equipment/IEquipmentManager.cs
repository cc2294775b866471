using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Everything that villagers carry: its kinds, its wear, and the way between stock and pockets.</summary>
public interface IEquipmentManager
{
    IEquipmentTemplate? GetTemplate(string id);

    /// <summary>Checks whether the piece may go into the slot, and equips it or tells the player why not.</summary>
    void AssignEquipmentToSlot(IEmployeeInventorySlot useSlot, IEquipment equipment, IEmployee employee);

    void DecreaseDurability(EmployeeDataProvider dataProvider, IEmployeeInventorySlot slot, float durabilityLoss);

    /// <summary>Offers to repair a piece that is worn out.</summary>
    void CheckEquipmentDecayed(EmployeeDataProvider dataProvider, IEmployeeInventorySlot slot);

    /// <param name="employee">None when nobody carries it any more.</param>
    /// <param name="equipment">Too worn a piece is lost.</param>
    void MoveToWarehouse(IEmployee? employee, IEquipment equipment);
}
