using Tuppets.Items;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>Stands above slots that lie apart from their widget, and passes drops on to it.</summary>
public class InventorySubWidget : ViewModelBehavior
{
    public InventoryWidget Inventory = null!;

    public void AssignEquipmentToSlot(IEmployeeInventorySlot slot, IUserProduct product) => Inventory.AssignEquipmentToSlot(slot, product);

    public void AssignDyeToSlot(IEmployeeInventorySlot slot, IUserProduct product) => Inventory.AssignDyeToSlot(slot, product);
}
