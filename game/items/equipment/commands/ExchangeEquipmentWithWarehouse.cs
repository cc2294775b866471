using Tuppets.Rules;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>One piece comes out of the stock and another goes back, so it needs no room.</summary>
public class ExchangeEquipmentWithWarehouse(IEquipmentManager equipmentManager, IEquipment equipment, IEmployeeInventorySlot slot, IEmployee employee)
    : FillSlotCommand(equipmentManager, equipment, slot, employee)
{
    public override string CommandName => "exchangeEquipmentWithWarehouse";

    protected override void ExecuteCommand()
    {
    }

    // Taking a piece off may set off commands of its own, which have to follow this one.
    protected override void OnCommandAdded()
    {
        var outgoing = _slot.Equipment!;
        TakeFromStock();
        _equipmentManager.MoveToWarehouse(_employee, outgoing);
        if (_equipment.Clothing() is { DyeId: "" })
            _slot.DyeColor = DyeColor.None;
        TakeColor();
        MessageBus.Publish(new EquipmentUnEquippedMessage(this, _employee, _slot, outgoing));
        Announce();
    }
}
