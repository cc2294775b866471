using Tuppets.Core;

namespace Tuppets.Workshops;

/// <summary>A batch is given up. What went into it is lost.</summary>
public class CancelProductionCommand(IProductionSlot slot, GameEntity building) : EndSlotCommand(slot, building)
{
    private readonly IProductionSlot _slot = slot;

    public override string CommandName => "cancelProduction";

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        _slot.Empty();
        MessageBus.Publish(new ProductionCanceledMessage(this, _slot));
        RemovePanel<ProductionIngameInfo>();
    }
}
