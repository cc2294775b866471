using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>What the player drags out of a villager's slot.</summary>
public class InventorySlotData
{
    public required IEmployee Employee { get; init; }

    public required IEmployeeInventorySlot Slot { get; init; }

    /// <summary>Puts the piece back into the stock, or tells the player why not. What is worn out would be gone, so he is asked.</summary>
    public void PutBack()
    {
        if (Slot.Equipment is not { } piece)
            return;
        var equipment = ServiceLocator.Get<IEquipmentManager>();
        if (Employee.IsWorking)
            Show(new ShowTextMessage(this, Loca.Get("inventory_remove_working_popup_content"), Loca.Get("inventory_remove_working_popup_title"), NotificationIcons.ERROR));
        else if (piece.Durability <= 0)
            Show(new ShowTextMessageYesNo(this, Loca.Get("worn_out_throw_away_content"), Loca.Get("warehouse_product_throw_away_title"), piece.Template?.ProductTemplate.Skin, ThrowAway));
        else if (equipment.CanMoveToWarehouse(Employee, piece))
            Remove();
        else
            equipment.ShowNoSpaceLeftMessage(piece);

        // Its owner may have died while the player was thinking it over.
        void ThrowAway(INotification question)
        {
            if (Slot.Equipment == piece && EmployeeDeathModule.Lives(ServiceLocator.Get<IEmployeeManager>().GetEmployeeEntity(Employee)))
                Remove();
        }
    }

    private static void Show(ShowPopupMessage message) => ServiceLocator.Get<IMessageBus>().Publish(message);

    private void Remove()
    {
        new RemoveFromSlotCommand(ServiceLocator.Get<IEquipmentManager>(), Slot, Employee).Execute();
        ServiceLocator.Get<ISoundManager>().PlaySound(EquipmentManager.EquipSound, null, true);
    }
}
