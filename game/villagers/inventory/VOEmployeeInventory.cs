/*
 * Keeps a villager's slots in a list that can be stored as JSON and offers them to other code
 * through IEmployeeInventory. CreateStandard builds the starting set of seven.
 */
using Newtonsoft.Json;
using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.Villagers;

public class VOEmployeeInventory : IEmployeeInventory
{
    private const int ClothingSlots = 3;

    /// <summary>
    /// Null becomes an empty list, so loops need no check.
    /// </summary>
    public List<VOEmployeeInventorySlot> Slots { get; set => field = value ?? []; } = [];

    /// <summary>
    /// Not part of the JSON, so it has to be set again after loading.
    /// </summary>
    [JsonIgnore]
    public virtual IEmployee? Employee { get; internal set; }

    IEnumerable<IEmployeeInventorySlot> IEmployeeInventory.Slots => Slots;

    /// <summary>What everybody starts with: one pocket, some more to buy, and room for clothes.</summary>
    public static VOEmployeeInventory CreateStandard()
    {
        // With 4 places and 3 locked, place 0 is open and places 1 to 3 are locked.
        var pockets = Enumerable.Range(0, VOEmployeeInventorySlot.SLOTS).Select(place => new VOEmployeeInventorySlot
        {
            Id = MongoId.CreateNew(),
            Locked = place >= VOEmployeeInventorySlot.SLOTS - VOEmployeeInventorySlot.LOCKED_SLOTS,
        });
        var clothes = Enumerable.Range(0, ClothingSlots).Select(_ => new VOEmployeeInventorySlot
        {
            Id = MongoId.CreateNew(),
            Categories = [ProductCategory.Clothing],
        });
        return new VOEmployeeInventory { Slots = [.. pockets, .. clothes] };
    }
}
