using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Rules;

namespace Tuppets.Villagers;

/// <summary>What a villager carries and wears.</summary>
public interface IEmployeeInventory
{
    IEmployee? Employee { get; }

    IEnumerable<IEmployeeInventorySlot> Slots { get; }
}

/// <summary>Room for one piece of equipment.</summary>
public interface IEmployeeInventorySlot
{
    IEquipment? Equipment { get; set; }

    MongoId Id { get; }

    /// <summary>Until the player has bought it.</summary>
    bool Locked { get; set; }

    /// <summary>What the slot is reserved for; empty for a general one.</summary>
    IEnumerable<ProductCategory> Categories { get; set; }

    DyeColor DyeColor { get; set; }
}
