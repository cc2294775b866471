/*
 * Empties a pocket into the stock and resets its dye colour.
 */
namespace Tuppets.Server.Equipment;

public sealed class RemoveFromEmployeeInventorySlot : PocketCommand
{
    public override object? Run()
    {
        Empty(Slot);
        Slot.DyeColor = 0;
        return null;
    }
}
