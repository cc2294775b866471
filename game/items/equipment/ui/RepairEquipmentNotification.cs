using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Offers to mend a worn-out piece for crystals.</summary>
public class RepairEquipmentNotification : StandardNotification
{
    /// <summary>The cross says no.</summary>
    public void ClickClose()
    {
        if (IsClosing)
            return;
        // A closed popup has forgotten what it showed.
        ServiceLocator.Get<IEquipmentManager>().DeclineRepair(this);
        Close();
    }

    /// <summary>A tool is kept until the player has said no. Of feed nothing is left to keep.</summary>
    public override void CloseOnBack()
    {
        if (_data is RepairEquipmentNotificationData { Equipment.Template: { } template } && template.IsFeed())
            ClickClose();
        else
            Close();
    }

    protected override void ProcessData(StandardNotificationData data)
    {
        // Several may come home with the same broken thing.
        if (data is RepairEquipmentNotificationData offer)
            data.SubTitle = offer.WhoseAndWhat;
        base.ProcessData(data);
    }
}

public class RepairEquipmentNotificationData : StandardNotificationData, IMayLapse
{
    public required IEquipment Equipment { get; init; }

    public required IEmployee Employee { get; init; }

    public required IEmployeeInventorySlot Slot { get; init; }

    /// <summary>It may wait behind other popups while the piece is mended or replaced, its owner dies or the game loads anew.</summary>
    public bool IsCurrent => Slot.Equipment == Equipment && Equipment.Durability < 1 && Employee.Age < Employee.LifeSpan
        && ServiceLocator.Get<IEmployeeManager>().GetEmployee(Employee.Id) == Employee;

    public string WhoseAndWhat => $"{Employee.Name?.Translation}: {Equipment.Template?.ProductTemplate.Translation}";
}
