using Tuppets.Core;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>How worn a piece is has changed.</summary>
public class EquipmentChangedMessage(object sender, IEquipment equipment) : MessageBase(sender)
{
    public IEquipment Equipment { get; } = equipment;
}

/// <summary>A villager has put something on.</summary>
public class EquipmentEquippedMessage(object sender, IEmployee employee, IEmployeeInventorySlot slot, IEquipment equipment) : MessageBase(sender)
{
    public IEmployee Employee { get; } = employee;

    public IEmployeeInventorySlot Slot { get; } = slot;

    public IEquipment Equipment { get; } = equipment;
}

/// <summary>A villager has taken something off.</summary>
public class EquipmentUnEquippedMessage(object sender, IEmployee employee, IEmployeeInventorySlot slot, IEquipment equipment) : MessageBase(sender)
{
    public IEmployee Employee { get; } = employee;

    public IEmployeeInventorySlot Slot { get; } = slot;

    public IEquipment Equipment { get; } = equipment;
}
