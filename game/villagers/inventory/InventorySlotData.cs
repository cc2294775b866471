namespace Tuppets.Villagers;

/// <summary>What the player drags out of a villager's slot.</summary>
public class InventorySlotData
{
    public required IEmployee Employee { get; init; }

    public required IEmployeeInventorySlot Slot { get; init; }
}
