using Newtonsoft.Json;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Rules;

namespace Tuppets.Villagers;

/// <summary>Also a place in a workshop where things wait for their repair.</summary>
public class VOEmployeeInventorySlot : IEmployeeInventorySlot
{
    /// <summary>General slots of a villager.</summary>
    public const int SLOTS = 4;

    /// <summary>General slots that have to be bought.</summary>
    public const int LOCKED_SLOTS = 3;

    [JsonProperty("dye_color")]
    public virtual DyeColor DyeColor { get; set; }

    [JsonProperty("_id")]
    public virtual MongoId Id { get; set; }

    public virtual bool Locked { get; set; }

    [JsonProperty("categories")]
    public List<ProductCategory> Categories { get; set => field = value ?? []; } = [];

    public VOEquipment? Equipment { get; set; }

    IEnumerable<ProductCategory> IEmployeeInventorySlot.Categories
    {
        get => Categories;
        set => Categories = [.. value];
    }

    IEquipment? IEmployeeInventorySlot.Equipment
    {
        get => Equipment;
        set => Equipment = (VOEquipment?)value;
    }
}
