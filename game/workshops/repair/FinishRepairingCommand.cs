/*
 * Ends a repair by mending each piece, sending it to the stock and emptying the slot. The mended
 * pieces are also gathered in _repaired, which AddResult reports. Panel and listeners are told
 * last, when the slot is already empty.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Rules;

namespace Tuppets.Workshops;

/// <summary>The mended pieces go into the stock.</summary>
public class FinishRepairingCommand(IRepairSlot slot, GameEntity building) : EndSlotCommand(slot, building)
{
    private readonly IRepairSlot _slot = slot;
    private readonly List<VOEquipment> _repaired = [];

    public override string CommandName => "collectRepairSlot";

    protected override void ExecuteCommand()
    {
        // Must run before hooks and Repairings are emptied, since Restore reads both.
        _slot.GetPieces().ForEach(Restore);
        base.ExecuteCommand();
        _slot.EquipmentSlots.ForEach(hook => hook.Equipment = null);
        _slot.Repairings.Clear();
        RemovePanel<RepairIngameInfo>();
        MessageBus.Publish(new RepairingFinishedMessage(this));
    }

    protected override void AddResult(Dictionary<string, object?> data) => data.Add("equipment_slots", _repaired);

    private void Restore(VOEquipment piece)
    {
        // A piece that the tables no longer mend comes back as it was.
        var gain = _slot.Repairings.Find(repairing => piece.EquipmentId == repairing.EquipmentId)?.DurabilityGain ?? 0;
        var kind = piece.Template!;
        piece.Durability = Wear.Mended(piece.Durability, gain, kind.Durability);
        // A separate object with only id and new durability goes into the result, apart from the
        // piece that moves to the stock.
        _repaired.Add(new VOEquipment { EquipmentId = piece.EquipmentId, Durability = piece.Durability });
        FlyOut(new ProductCount { Product = kind.ProductTemplate, Count = 1 });
        ServiceLocator.Get<IEquipmentManager>().MoveToWarehouse(null, piece);
    }
}
