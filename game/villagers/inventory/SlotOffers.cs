using Tuppets.App;
using Tuppets.Core;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>What the player is told and offered when a villager has no room for a thing.</summary>
public static class SlotOffers
{
    /// <param name="locked">The slot to offer; none: there is none left to buy.</param>
    public static void ShowFull(object sender, IEmployeeInventory inventory, IEmployeeInventorySlot? locked)
    {
        NotificationButton[]? buttons = locked == null
            ? null
            : [new(Loca.Get("alert_button_buy_inventory_slot"), _ => OfferSlot(inventory, locked)), new(Loca.Get("alert_button_ok"), null)];
        ServiceLocator.Get<IMessageBus>().Publish<ShowPopupMessage>(
            new ShowTextMessage(sender, Loca.Get("inventory_slot_full_popup_content"), Loca.Get("inventory_slot_full_popup_title"), "berateradon", buttons));
    }

    /// <summary>Asks whether the slot is to be bought, at the price of the villager's next one.</summary>
    public static void OfferSlot(IEmployeeInventory inventory, IEmployeeInventorySlot slot)
    {
        var request = new BuyInventorySlotRequest(slot, inventory, BuyInventorySlotRequest.GetPrice(inventory));
        request.ShowConfirmationPopup(Loca.Get("buy_inventory_slot_popup_title"), Loca.Get("buy_inventory_slot_popup_content"), Buy, "berateradon", null, false);

        // Nobody pays twice for one slot, however often the question was asked, nor for somebody who has died meanwhile.
        void Buy(INotification question)
        {
            if (slot.Locked && EmployeeDeathModule.Lives(ServiceLocator.Get<IEmployeeManager>().GetEmployeeEntity(inventory.Employee!)))
                ServiceLocator.Get<IPaymentManager>().ExecuteRequest(request);
        }
    }
}
