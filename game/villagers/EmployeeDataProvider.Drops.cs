using Tuppets.Items;

namespace Tuppets.Villagers;

// Things from the stock that the player drops on the villager.
public partial class EmployeeDataProvider
{
    public virtual void HandleDrop(object droppedObject)
    {
        if (droppedObject is not IUserProduct product || product.GetExtensionData<IEquipment>() is not { } equipment || Employee.Inventory is not { } inventory)
        {
            return;
        }
        if ((FindWornOut(inventory, equipment) ?? FindFree(inventory, product)) is { } slot)
        {
            Selected = true;
            _equipmentManager?.AssignEquipmentToSlot(slot, equipment, Employee);
        }
        else
        {
            SlotOffers.ShowFull(this, inventory, inventory.Slots.FirstOrDefault(slot => slot.Locked && slot.IsGeneral()));
        }
    }

    /// <summary>A worn-out piece of the same kind makes room.</summary>
    private static IEmployeeInventorySlot? FindWornOut(IEmployeeInventory inventory, IEquipment equipment) =>
        inventory.Slots.FirstOrDefault(slot => slot.Equipment is { Durability: <= 0 } old && old.EquipmentId.Equals(equipment.EquipmentId));

    private static IEmployeeInventorySlot? FindFree(IEmployeeInventory inventory, IUserProduct product) => inventory.Slots.FirstOrDefault(slot =>
        !slot.Locked && slot.Equipment == null && (!slot.Categories.Any() || slot.Categories.Intersect(product.ProductTemplate.Categories).Any()));
}
