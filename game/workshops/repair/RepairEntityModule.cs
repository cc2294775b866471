/*
 * Ties a building's first repair slot to what the player sees and does at the building. A tap
 * opens the window or the panel, a finished job loses its panel, and collecting makes a
 * FinishRepairingCommand if the stock has room.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.View;

namespace Tuppets.Workshops;

/// <summary>A mending bench as a whole.</summary>
public class RepairEntityModule(GameEntity owner) : SlotBuildingModule<VORepairSlot>(owner, building => building.repair_slots, FinishPinType), IEntityDropHandler
{
    public const string FinishPinType = "finish_repair";

    /// <summary>Only the first is ever used.</summary>
    public VORepairSlot? RepairSlot => Slots is [var first, ..] ? first : null;

    protected override Type Panel => typeof(RepairIngameInfo);

    protected override VORepairSlot? PinnedSlot => RepairSlot;

    public override void UpdateSimulation()
    {
        base.UpdateSimulation();
        if (RepairSlot?.IsFinished() == true)
            RemovePanel();
    }

    /// <summary>Tools are hung up in its window.</summary>
    public void HandleDrop(object droppedObject)
    {
        // Only equipment gets an answer, and that is a hint: nothing is hung up or taken from the
        // stock here.
        if (droppedObject is not IUserProduct product || !product.HasExtensionData<IEquipment>())
            return;
        DragDropManager.Answer();
        MessageBus.Publish(new ShowScrollingMessageMessage(this, Loca.Get("equipment_dropped_on_bench"), Color.White, Owner));
    }

    protected override void OnTapped()
    {
        // An idle bench opens its window together with the warehouse. A busy one shows its panel,
        // and a tap while that is visible does nothing.
        if (!IsBusy)
        {
            new RepairWindowAction(Building).Open(this);
            ServiceLocator.Get<IMessageBus>().Publish(new WarehouseOpenMessage(this));
        }
        else if (!IsPanelVisible)
        {
            ShowPanel(true);
        }
    }

    protected override SlotCommand? MakeCollectCommand(VORepairSlot slot)
    {
        // Each piece counts as one product. Without room there is no command, and the slot stays
        // as it is.
        ProductCount[] pieces = [.. slot.GetPieces().Select(piece => new ProductCount { Product = piece.Template!.ProductTemplate, Count = 1 })];
        return ServiceLocator.Get<IProductManager>().CheckWarehouseSpace(pieces) ? new FinishRepairingCommand(slot, Owner) : null;
    }
}
