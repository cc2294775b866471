/*
 * Takes equipment out of a repair slot before the work starts and returns it to stock with the
 * durability it carried.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.Repair;

public sealed class RemoveProductFromRepairSlot : RepairCommand
{
    public override object? Run()
    {
        var place = EquipmentSlot;
        if (Slot.Started || place.Equipment is not { } item)
            throw new Refusal("there is nothing to take out");
        place.Equipment = null;
        Player.Stock.Return(item.EquipmentId, item.Durability);
        return null;
    }
}
