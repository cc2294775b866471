using Tuppets.Items;
using Tuppets.View;

namespace Tuppets.Villagers;

// Things from the stock that the player drops on the villager.
public partial class EmployeeDataProvider : IDragTargetEntityModule
{
    /// <summary>Only who has a hand free and room for it is pointed at.</summary>
    public virtual bool MayDrop(object draggedObject) =>
        !IsWorking && draggedObject is IUserProduct product && product.GetExtensionData<IEquipment>() is { } equipment && Employee.Inventory is { } inventory
        && (FindWornOut(inventory, equipment) ?? FindFree(inventory, product)) != null;

    public virtual void HandleDrop(object droppedObject)
    {
        // Nobody is fed by hand.
        if (droppedObject is not IUserProduct product || Employee.Inventory is not { } inventory || product.GetExtensionData<IEquipment>() is not { } equipment)
            return;
        DragDropManager.Answer();
        if ((FindWornOut(inventory, equipment) ?? FindFree(inventory, product)) is { } slot)
        {
            if (CurrentSelected != this)
                CurrentSelected?.Selected = false;
            Selected = true;
            _equipmentManager.AssignEquipmentToSlot(slot, equipment, Employee);
        }
        else
        {
            SlotOffers.ShowFull(this, inventory, SlotsFor(inventory, product).FirstOrDefault(slot => slot.Locked));
        }
    }

    /// <summary>A worn-out piece of the same kind makes room.</summary>
    private static IEmployeeInventorySlot? FindWornOut(IEmployeeInventory inventory, IEquipment equipment) =>
        inventory.Slots.FirstOrDefault(slot => slot.Equipment is { Durability: <= 0 } old && old.EquipmentId.Equals(equipment.EquipmentId));

    private static IEmployeeInventorySlot? FindFree(IEmployeeInventory inventory, IUserProduct product) =>
        SlotsFor(inventory, product).FirstOrDefault(slot => !slot.Locked && slot.Equipment == null);

    /// <summary>Clothes don't go into a pocket, where they would only be turned down.</summary>
    private static IEnumerable<IEmployeeInventorySlot> SlotsFor(IEmployeeInventory inventory, IUserProduct product)
    {
        var categories = product.ProductTemplate.Categories;
        return EquipmentManager.SlotTypeForCategoryExists(inventory.Slots, categories)
            ? inventory.Slots.Where(slot => EquipmentManager.SlotSupportsCategories(slot, categories))
            : inventory.Slots.Where(slot => slot.IsGeneral());
    }
}
