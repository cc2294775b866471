/*
 * Measures a fillFood task by the level of the bar, counted from zero, and triggers it whenever
 * the food changes.
 */
using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Items;

public class FillFoodProgress(IFoodManager foodManager) : ITaskProgress
{
    public virtual float CalcProgress() => foodManager.CurrentFood;

    public virtual float CalcStartCount() => 0;
}

public class FillFoodTrigger : BaseTaskTrigger
{
    public FillFoodTrigger(IMessageBus bus)
    {
        AddSubscription(bus.Subscribe<FoodChangedMessage>(_ => Trigger()));
    }
}
