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

    /// <summary>Whether there is a piece that can go back into the stock now. Tells the player why one can't.</summary>
    public bool MayPutBack()
    {
        if (Slot.Equipment is not { } piece)
            return false;
        if (Employee.IsWorking)
        {
            ServiceLocator.Get<IMessageBus>().Publish<ShowPopupMessage>(
                new ShowTextMessage(this, Loca.Get("inventory_remove_working_popup_content"), Loca.Get("inventory_remove_working_popup_title"), NotificationIcons.ERROR));
            return false;
        }
        var equipment = ServiceLocator.Get<IEquipmentManager>();
        if (equipment.CanMoveToWarehouse(Employee, piece))
            return true;
        equipment.ShowNoSpaceLeftMessage(piece);
        return false;
    }
}
