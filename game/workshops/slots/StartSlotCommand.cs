using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Workshops;

/// <summary>The materials leave the stock, and the slot waits for workers.</summary>
public abstract class StartSlotCommand(IWorkSlot slot, GameEntity building) : SlotCommand(slot, building)
{
    private readonly IWorkSlot _slot = slot;
    private List<ProductChanged> _changedProducts = [];

    /// <summary>For the whole batch.</summary>
    protected abstract IEnumerable<ProductChanged> Materials { get; }

    protected override void ExecuteCommand()
    {
        (_slot.Started, _slot.CompletionTime) = (true, null);
        _changedProducts = [.. Materials];
        ServiceLocator.Get<IProductManager>().RemoveProducts(_changedProducts);
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        AddJob(data);
        data.Add("spent_products", _changedProducts);
    }

    /// <summary>For those who name what is started.</summary>
    protected virtual void AddJob(Dictionary<string, object?> data)
    {
    }
}
