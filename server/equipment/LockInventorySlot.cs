namespace Tuppets.Server.Equipment;

/// <summary>The bag that gave a pocket has been taken off.</summary>
public sealed class LockInventorySlot : PocketCommand
{
    public override object? Run()
    {
        Empty(Slot);
        Slot.DyeColor = 0;
        Slot.Locked = true;
        Villager.BagPockets--;
        return null;
    }
}
