using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Fills an empty slot; a worn-out piece in it is thrown away.</summary>
public class EquipToSlotCommand(IEquipmentManager equipmentManager, IEquipment equipment, IEmployeeInventorySlot slot, IEmployee employee)
    : FillSlotCommand(equipmentManager, equipment, slot, employee)
{
    public override string CommandName => "equipToEmployeeInventorySlot";

    protected override void ExecuteCommand()
    {
        TakeFromStock();
        TakeColor();
    }

    protected override void OnCommandAdded() => Announce();
}
