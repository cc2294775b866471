using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Workshops;

/// <summary>A mending bench as a whole.</summary>
public class RepairEntityModule(GameEntity owner) : SlotBuildingModule<VORepairSlot>(owner, building => building.repair_slots, FinishPinType)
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

    protected override void OnTapped()
    {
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
        var stock = ServiceLocator.Get<IProductManager>();
        if (stock.HasWarehouseSpace(slot.GetPieces().Select(piece => new ProductCount { Product = piece.Template!.ProductTemplate, Count = 1 })))
            return new FinishRepairingCommand(slot, Owner);
        stock.ShowNoSpaceLeftMessage();
        return null;
    }
}
