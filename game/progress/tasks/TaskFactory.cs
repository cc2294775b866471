/*
 * Turns the name of a type and its parameters into a task. A registered handler is tried first; a
 * type without one needs a TaskStat that names the count to follow. The types set up here all end
 * in Count, which ties a CountingTask to the statistics and to a trigger for the same count.
 * CreateFinishedTask makes an inactive sample in the same way, takes its icon and, if needed, its
 * target, and drops it.
 */
using Tuppets.Buildings;
using Tuppets.Core;

namespace Tuppets.Progress;

public class TaskFactory : ITaskFactory
{
    private readonly IMessageBus _bus;
    private readonly IStatistics _statistics;
    private readonly Dictionary<string, ITaskStat> _stats = [];
    private readonly Dictionary<string, CreateTaskHandler> _handlers = [];

    public TaskFactory(IMessageBus bus, IStatistics statistics)
    {
        _bus = bus;
        _statistics = statistics;

        // Only the server counts these: they move with the next record of the player.
        AddTaskStat(new TaskStat("expand", "zoo_extensions"));
        AddTaskStat(new TaskStat("playedinrow", "played_in_row"));
        AddTaskStat(new TaskStat("accel", "buildings_accelerated"));
        AddTaskStat(new TaskStat("expandenclosures", "enclosure_extensions"));

        AddTaskCreationHandler("build", CreateBuildTask);
        AddTaskCreationHandler("upgrade", CreateUpgradeTask);
        AddTaskCreationHandler("birthBaby", (taskParams, startCount, active) =>
            Count(StatisticTypes.TYPE_BABIES_BORN, true, taskParams, startCount, active, new TaskIconImageProvider("icon_spell_love_i")));
        AddTaskCreationHandler("animalEnterEnclosure", CreateAnimalTask);
    }

    /// <summary>
    /// Throws if the type already has a handler, unlike AddTaskStat, which ignores the second one.
    /// </summary>
    public void AddTaskCreationHandler(string task, CreateTaskHandler handler) => _handlers.Add(task, handler);

    public void AddTaskStat(ITaskStat stat) => _stats.TryAdd(stat.TaskType, stat);

    public ITask CreateTask(string taskType, Dictionary<string, string> taskParams, float startCount, bool active)
    {
        // A type with neither a handler nor a count ends in a KeyNotFoundException from the lookup
        // in _stats.
        var task = _handlers.TryGetValue(taskType, out var handler)
            ? handler(taskParams, startCount, active)
            : Count(_stats[taskType].StatField, true, taskParams, startCount, active);
        task.TaskParams = taskParams;
        // False keeps the start count that was passed in. This first measure runs before the
        // caller has the task and can subscribe, so a caller has to read IsFinished itself.
        if (active)
            task.Initialize(false);
        return task;
    }

    public ITask CreateFinishedTask(string taskType, Dictionary<string, string> taskParams)
    {
        // What is over needs no amount any more; without one it shows the target that its type would take.
        var hasAmount = taskParams.ContainsKey(TaskUtils.Amount);
        // The parameters are copied before the amount is added, so the caller's dictionary stays
        // as it was.
        var sample = CreateTask(taskType, hasAmount ? taskParams : new(taskParams) { [TaskUtils.Amount] = "0" }, 0, false);
        // Even an inactive sample has triggers on the bus. Done disposes them; without it they
        // would stay subscribed.
        sample.Done();
        // A type may read its target from another parameter: evolevelWait with a target_evolevel
        // of 7 and no amount shows "7/7".
        return new FinishedTask(hasAmount ? TaskUtils.GetNumber(taskParams) : sample.Target) { IconProvider = sample.IconProvider };
    }

    private CountingTask CreateBuildTask(Dictionary<string, string> taskParams, float startCount, bool active)
    {
        var id = taskParams["object_id"];
        // Without the flag only what is built from now on counts. With "false" the start count of
        // a new task is 0, so if 3 are built already, a target of 5 needs 2 more.
        var countsFromNow = !taskParams.TryGetValue("progress_dependent", out var flag) || bool.Parse(flag);
        return Count(id + StatisticTypes.TYPE_BUILT, countsFromNow, taskParams, startCount, active, new BuildTaskIconProvider(id), _ => new BuildTaskAction(_bus, id).Do());
    }

    private CountingTask CreateUpgradeTask(Dictionary<string, string> taskParams, float startCount, bool active)
    {
        var id = taskParams["upgrade_id"];
        // False: upgrades from before the task began count too.
        return Count(
            id + StatisticTypes.TYPE_UPGRADE, false, taskParams, startCount, active, new TaskIconImageProvider("icon_arrow"),
            _ => new UpgradeTaskAction(id, _bus).Do());
    }

    private CountingTask CreateAnimalTask(Dictionary<string, string> taskParams, float startCount, bool active)
    {
        var id = taskParams["animal_id"];
        // The extension may be missing from the parameters and is then passed on as null; the
        // animal's id may not.
        return Count(
            id + StatisticTypes.TYPE_ENTER_ENCLOSURE, true, taskParams, startCount, active, new TaskIconImageProvider("animals/" + id),
            _ => new AnimalTaskAction(_bus, id, taskParams.GetValueOrDefault("extension_id")).Do());
    }

    /// <summary>
    /// Throws if the amount is missing or is no number. Without an action, DoAction does nothing.
    /// </summary>
    private CountingTask Count(
        string stat, bool countsFromNow, Dictionary<string, string> taskParams, float startCount, bool active, ITaskIconProvider? icon = null, DoTaskAction? action = null)
    {
        var task = new CountingTask(TaskUtils.GetNumber(taskParams), startCount, active, new StatisticTaskProgress(_statistics, stat, countsFromNow))
        {
            IconProvider = icon,
            Action = action,
        };
        // Has to watch the same count that the task measures, or the task would not notice its
        // progress.
        task.AddTrigger(new StatisticChangedTrigger(_bus, stat));
        return task;
    }
}

public record TaskStat(string TaskType, string StatField) : ITaskStat;
