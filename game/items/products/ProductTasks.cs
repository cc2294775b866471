/*
 * Measures a task by the stock at hand and gives product tasks their icon. The trigger waits for
 * ProductsChangedMessage, so it fires once a whole change is in.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Items;

/// <summary>What lies in the warehouse counts, wherever it came from.</summary>
public class HaveProductProgress(IProductManager productManager, string productId) : ITaskProgress
{
    public virtual float CalcProgress() => productManager.GetProductCount(productId);

    /// <summary>
    /// Starting from 0 lets products owned before the task count too.
    /// </summary>
    public virtual float CalcStartCount() => 0;
}

public class HaveProductTaskTrigger : BaseTaskTrigger
{
    public HaveProductTaskTrigger(IMessageBus bus)
    {
        AddSubscription(bus.Subscribe<ProductsChangedMessage>(_ => Trigger()));
    }
}

public class ProductTaskIconProvider(string productId) : ITaskIconProvider
{
    public virtual Sprite? GetIcon() => ProductUtils.GetProductImageSprite(productId);
}
