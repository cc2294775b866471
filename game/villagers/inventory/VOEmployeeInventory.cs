namespace Tuppets.Villagers;

public class VOEmployeeInventory
{
    public List<VOEmployeeInventorySlot> Slots { get; set; } = [];
}
