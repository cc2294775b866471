using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

public class RepairingStartedMessage(object sender, IRepairSlot slot) : MessageBase(sender)
{
    public IRepairSlot Slot { get; } = slot;
}

/// <summary>Mended things were collected, or the work was bought to its end.</summary>
public class RepairingFinishedMessage(object sender) : MessageBase(sender);

public class RepairingCanceledMessage(object sender, IRepairSlot slot) : MessageBase(sender)
{
    public IRepairSlot Slot { get; } = slot;
}

/// <summary>A piece was taken off its hook.</summary>
public class RepairEquipmentChangedMessage(object sender, IRepairSlot repairSlot, IEmployeeInventorySlot equipmentSlot, IEquipment equipment) : MessageBase(sender)
{
    public IRepairSlot RepairSlot { get; } = repairSlot;

    public IEmployeeInventorySlot EquipmentSlot { get; } = equipmentSlot;

    public IEquipment Equipment { get; } = equipment;
}
