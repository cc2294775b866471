using Tuppets.Core;
using Tuppets.Items;
using Tuppets.View;

namespace Tuppets.Villagers;

// Things from the stock that the player drops on the villager.
public partial class EmployeeDataProvider : IDragTargetEntityModule
{
    /// <summary>Only who has a hand free and room for it is pointed at, or who wears something that the dye would change.</summary>
    public virtual bool MayDrop(object draggedObject)
    {
        if (draggedObject is not IUserProduct product || Employee.Inventory is not { } inventory)
            return false;
        return product.GetExtensionData<IEquipment>() is { } equipment
            ? !IsWorking && (FindWornOut(inventory, equipment) ?? FindFree(inventory, product)) != null
            : product.ProductTemplate?.GetExtensionData<IDyeTemplate>() is { } dye && ServiceLocator.Get<IDyeManager>().FindPiece(dye, Employee) is { } piece && piece.DyeColor != dye.Color;
    }

    public virtual void HandleDrop(object droppedObject)
    {
        if (droppedObject is not IUserProduct product || Employee.Inventory is not { } inventory)
            return;
        // Nobody is fed by hand.
        if (product.GetExtensionData<IEquipment>() is not { } equipment)
        {
            HandleDye(product.ProductTemplate.GetExtensionData<IDyeTemplate>());
            return;
        }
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

    private void HandleDye(IDyeTemplate? dye)
    {
        var dyes = ServiceLocator.Get<IDyeManager>();
        if (dye is null || dyes.FindPiece(dye, Employee) is not { } piece)
            return;
        DragDropManager.Answer();
        dyes.AssignDyeToSlot(piece, dye, Employee);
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
