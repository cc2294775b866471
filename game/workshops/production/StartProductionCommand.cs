/*
 * Turns a planned slot into a started one and announces it once the base command has run.
 * Materials covers the whole quantity and needs the slot's recipe to be set.
 */
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Workshops;

public class StartProductionCommand(IProductionSlot slot, GameEntity building) : StartSlotCommand(slot, building)
{
    private readonly IProductionSlot _slot = slot;

    public override string CommandName => "startProduction";

    protected override IEnumerable<ProductChanged> Materials => _slot.ProductConversion!.ProductSources.Changes(_slot.Quantity);

    protected override void ExecuteCommand()
    {
        // Cleared before the base command runs, so the slot is no longer marked as planned while
        // it is being started.
        _slot.Planned = false;
        base.ExecuteCommand();
        MessageBus.Publish(new ProductionStartedMessage(this, _slot));
    }
}
