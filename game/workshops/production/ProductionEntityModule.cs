/*
 * Links a building's production slots to the panel, the pin and the collecting of the base class.
 * ProductionSlot is the slot in focus: the constructor picks the first, Collect moves it to the
 * finished slot it was asked for, and PinnedSlot passes it on.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.Workshops;

/// <summary>A workshop as a whole.</summary>
public class ProductionEntityModule : SlotBuildingModule<VOProductionSlot>
{
    public const string FinishPinType = "finish_production";

    /// <summary>
    /// A building without slots leaves ProductionSlot null.
    /// </summary>
    public ProductionEntityModule(GameEntity owner)
        : base(owner, building => building.production_slots, FinishPinType) => ProductionSlot = Slots is [var first, ..] ? first : null;

    /// <summary>The first, until another is collected.</summary>
    public VOProductionSlot? ProductionSlot { get; private set; }

    protected override Type Panel => typeof(ProductionIngameInfo);

    protected override VOProductionSlot? PinnedSlot => ProductionSlot;

    /// <summary>Does nothing while its work isn't done.</summary>
    public void Collect(MongoId slotId)
    {
        // The focus moves before collecting, so the pinned slot is already the one being
        // collected.
        if (Slots.FirstOrDefault(slot => slot.Id.Equals(slotId) && slot.IsFinished()) is { } finished)
            CollectIfFinished(ProductionSlot = finished);
    }

    public override void UpdateSimulation()
    {
        base.UpdateSimulation();
        if (ProductionSlot?.IsFinished() == true)
            RemovePanel();
    }

    protected override void OnTapped()
    {
        // A second tap, with the panel already visible, opens the production window, as does a tap
        // on an idle workshop.
        if (IsBusy && !IsPanelVisible)
            ShowPanel(true);
        else
            new ProductionWindowAction(Building).Open(this);
    }

    /// <summary>
    /// Gives null when the warehouse check fails for the whole batch, so no command is made. The
    /// slot must still have its recipe.
    /// </summary>
    protected override SlotCommand? MakeCollectCommand(VOProductionSlot slot) =>
        ServiceLocator.Get<IProductManager>().CheckWarehouseSpace(slot.ProductConversion!.ProductResults.Times(slot.Quantity)) ? new CollectProductsForSlotCommand(slot, Owner) : null;
}
