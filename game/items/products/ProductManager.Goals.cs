/*
 * Turns rewards into stock and builds the tasks that ask for products. Both Register methods are
 * called from the constructor, before the catalogue is there, so products may be looked up only
 * inside the callbacks. Grant also raises the collect statistic, which is what a collectProduct
 * task measures, while a haveProduct task measures the stock.
 */
using System.Globalization;
using Tuppets.Progress;

namespace Tuppets.Items;

// Products that the player is given, and those that the player is to get.
public partial class ProductManager
{
    private void RegisterRewards(IRewardManager rewardManager)
    {
        rewardManager.AddRewardHandler(RewardType.Product, reward => Grant(reward["product_id"], reward));
        rewardManager.AddRewardHandler(RewardType.Premium, reward => Grant(PRODUCT_CURRENCY_PREMIUM, reward));
        rewardManager.AddRewardHandler(RewardType.PremiumShard, reward => Grant(PRODUCT_PREMIUM_SHARD, reward));
    }

    private void Grant(string productId, Dictionary<string, string> reward)
    {
        // An unknown product adds nothing to the stock, because AddProduct skips null, but its
        // statistic still grows. A missing or unreadable amount throws before either happens.
        var amount = int.Parse(reward["amount"], CultureInfo.InvariantCulture);
        AddProduct(GetTemplate(productId), amount);
        _statistics.IncrementStat(productId + StatisticTypes.TYPE_COLLECT, amount);
    }

    private void RegisterTasks(ITaskFactory taskFactory)
    {
        taskFactory.AddTaskCreationHandler("collectProduct", (taskParams, startCount, active) =>
        {
            // Has to be built just like the key in Grant, or granted products would not count for
            // the task.
            var stat = taskParams["product_id"] + StatisticTypes.TYPE_COLLECT;
            return CreateTask(taskParams, startCount, active, new StatisticTaskProgress(_statistics, stat, true), new StatisticChangedTrigger(_bus, stat));
        });
        // Follows the stock itself, so the progress can fall again when products are used up.
        taskFactory.AddTaskCreationHandler("haveProduct", (taskParams, startCount, active) =>
            CreateTask(taskParams, startCount, active, new HaveProductProgress(this, taskParams["product_id"]), new HaveProductTaskTrigger(_bus)));
    }

    private CountingTask CreateTask(Dictionary<string, string> taskParams, float startCount, bool active, ITaskProgress progress, ITaskTrigger trigger)
    {
        var task = new CountingTask(float.Parse(taskParams["amount"], CultureInfo.InvariantCulture), startCount, active, progress)
        {
            IconProvider = new ProductTaskIconProvider(taskParams["product_id"]),
            // There is no way to show to what only fields give, so its quest gets no arrow.
            Action = GetTemplate(taskParams["product_id"]) is { } product && ProductOrigin.IsKnown(product) ? CreateTaskAction : null,
        };
        task.AddTrigger(trigger);
        return task;
    }

    /// <summary>Leads the player to where the product comes from.</summary>
    private void CreateTaskAction(ITask task)
    {
        // Looked up anew when the action runs; without a product nothing happens. The animal is
        // optional.
        if (GetTemplate(task.TaskParams["product_id"]) is { } product)
            new ProductTaskAction(product, _bus, task.TaskParams.GetValueOrDefault("animal_id")).Do();
    }
}
