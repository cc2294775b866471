/*
 * Starts the planned mending: the planned flag is cleared, the base command runs, and only then is
 * the start announced, so that listeners meet the slot in its new state.
 */
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Workshops;

public class StartRepairingCommand(IRepairSlot slot, GameEntity building) : StartSlotCommand(slot, building)
{
    private readonly IRepairSlot _slot = slot;

    public override string CommandName => "startRepair";

    /// <summary>
    /// One change for each product, already summed over all repairings by the slot.
    /// </summary>
    protected override IEnumerable<ProductChanged> Materials => _slot.GetRequiredProducts().Select(row => new ProductChanged { ProductId = row.Product.Id, Amount = row.Count });

    protected override void ExecuteCommand()
    {
        _slot.Planned = false;
        base.ExecuteCommand();
        MessageBus.Publish(new RepairingStartedMessage(this, _slot));
        RemovePanel<RepairIngameInfo>();
    }
}
