/*
 * Registers the "charge" and "extend" tasks with the factory. Their handlers pass CreateTask a
 * progress that measures the park, a trigger that fires on messages and an action that leads to
 * the building.
 */
using System.Globalization;
using Tuppets.Progress;

namespace Tuppets.Park;

// Tasks that lead the player to new ground.
public partial class ExtensionManager
{
    private void RegisterTasks(ITaskFactory taskFactory)
    {
        taskFactory.AddTaskCreationHandler("charge", (taskParams, _, active) => CreateTask(
            taskParams, active, new ChargedProgress(taskParams["object_id"]), new ChargedTrigger(_bus), "blitz_i", CreateChargeTaskAction));
        taskFactory.AddTaskCreationHandler("extend", (taskParams, _, active) => CreateTask(
            taskParams, active, new ExtensionProgress(taskParams["extension_id"]), new ExtensionTrigger(_bus), "opfern", CreateExtendTaskAction));
    }

    private static CountingTask CreateTask(
        Dictionary<string, string> taskParams, bool active, ITaskProgress progress, ITaskTrigger trigger, string icon, DoTaskAction action)
    {
        // Parsed with the invariant culture, so "1.5" means the same under any regional setting. A
        // missing or malformed amount throws.
        var task = new CountingTask(float.Parse(taskParams["amount"], CultureInfo.InvariantCulture), 0, active, progress)
        {
            IconProvider = new TaskIconImageProvider(icon),
            Action = action,
        };
        task.AddTrigger(trigger);
        return task;
    }

    /// <summary>
    /// The last argument tells the action how to read the id: true compares it with the building's
    /// template, false with its extension.
    /// </summary>
    private void CreateChargeTaskAction(ITask task) => new ExtensionsTaskAction(_bus, task.TaskParams["object_id"], true).Do();

    private void CreateExtendTaskAction(ITask task) => new ExtensionsTaskAction(_bus, task.TaskParams["extension_id"], false).Do();
}
