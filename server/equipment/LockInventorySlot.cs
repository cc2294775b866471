namespace Tuppets.Server.Equipment;

/// <summary>The bag that gave a pocket has been taken off.</summary>
public sealed class LockInventorySlot : PocketCommand
{
    public override object? Run()
    {
        Empty(Slot);
        Slot["dye_color"] = 0;
        Slot["locked"] = true;
        BagPockets--;
        return null;
    }
}
