using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Workshops;

public class ProductionStartedMessage(object sender, IProductionSlot slot) : MessageBase(sender)
{
    public IProductionSlot Slot { get; } = slot;
}

/// <summary>A batch was collected, and is not in the stock yet; or it was bought to its end, and then names no products.</summary>
public class ProductionFinishedMessage(object sender, List<ProductChanged>? changedProducts) : MessageBase(sender)
{
    public List<ProductChanged> ChangedProducts { get; } = changedProducts ?? [];
}

public class ProductionCanceledMessage(object sender, IProductionSlot slot) : MessageBase(sender)
{
    public IProductionSlot Slot { get; } = slot;
}
