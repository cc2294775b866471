using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Villagers;

// Things from the stock that the player drops on the villager.
public partial class EmployeeDataProvider
{
    private const string FullTitle = "inventory_slot_full_popup_title";
    private const string FullText = "inventory_slot_full_popup_content";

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
        else if (inventory.Slots.FirstOrDefault(slot => slot.Locked && !slot.Categories.Any()) is { } locked)
        {
            OfferSlot(locked, inventory);
        }
        else
        {
            _messageBus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Loca.Get(FullText), Loca.Get(FullTitle), null));
        }
    }

    /// <summary>A worn-out piece of the same kind makes room.</summary>
    private static IEmployeeInventorySlot? FindWornOut(IEmployeeInventory inventory, IEquipment equipment) =>
        inventory.Slots.FirstOrDefault(slot => slot.Equipment is { Durability: <= 0 } old && old.EquipmentId.Equals(equipment.EquipmentId));

    private static IEmployeeInventorySlot? FindFree(IEmployeeInventory inventory, IUserProduct product) => inventory.Slots.FirstOrDefault(slot =>
        !slot.Locked && slot.Equipment == null && (!slot.Categories.Any() || slot.Categories.Intersect(product.ProductTemplate.Categories).Any()));

    private void OfferSlot(IEmployeeInventorySlot slot, IEmployeeInventory inventory)
    {
        NotificationButton.NotificationDelegate offer = _ =>
        {
            var request = new BuyInventorySlotRequest(slot, inventory, BuyInventorySlotRequest.GetPrice(inventory));
            request.ShowConfirmationPopup(
                Loca.Get("buy_inventory_slot_popup_title"), Loca.Get("buy_inventory_slot_popup_content"),
                _ => ServiceLocator.Get<IPaymentManager>().ExecuteRequest(request), "berateradon", null, false);
        };
        NotificationButton[] buttons = [new(Loca.Get("alert_button_buy_inventory_slot"), offer), new(Loca.Get("alert_button_ok"), null)];
        _messageBus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Loca.Get(FullText), Loca.Get(FullTitle), null, buttons));
    }
}
