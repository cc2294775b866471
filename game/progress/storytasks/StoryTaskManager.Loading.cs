/*
 * Joins the player's records with the templates once the server's response arrives. Epochs without
 * a record get one, then each record gets its template and evaluator, and tasks already fulfilled
 * are finished. Only then does the service count as initialised and publish its message. A record
 * that can't be measured is locked, and the others go on.
 */
using Tuppets.Core;

namespace Tuppets.Progress;

// The player's records meet their templates, at every start.
public partial class StoryTaskManager
{
    protected override void InitializeSelf()
    {
        _service.getStoryTasks.OnComplete += OnStoryTasks;
        _service.GetStoryTasks();
    }

    protected override void DeInitializeSelf()
    {
        _service.getStoryTasks.OnComplete -= OnStoryTasks;
        // The evaluators are ended before the lists are cleared, because AllRecords reads
        // _userTasks.
        foreach (var record in AllRecords.Reverse())
            record.TaskEvaluator?.Done();
        _templates = null;
        _userTasks = null;
    }

    /// <summary>
    /// Ordinal order compares character by character, the same in every language, so "e10" comes
    /// before "e2". AnnounceEpoch counts on this order.
    /// </summary>
    private static List<VOUserStoryTask> Sorted(IEnumerable<VOUserStoryTask> records) => [.. records.OrderBy(record => record.StoryTaskId, StringComparer.Ordinal)];

    private static VOUserStoryTask CreateRecord(VOStoryTask template) =>
        new() { StoryTaskId = template.Id, Tasks = template.SubTasks is { Count: > 0 } parts ? parts.ConvertAll(CreateRecord) : null };

    private void OnStoryTasks(GetStoryTasksResponse response)
    {
        _templates = response.Templates ?? [];
        // Records the player already has are kept; just the missing epochs are created, with all
        // their parts.
        var known = _userTasks ?? [];
        _userTasks = Sorted(known.Concat(_templates.Where(epoch => !known.Exists(record => record.StoryTaskId == epoch.Id)).Select(CreateRecord)));

        // All evaluators must exist before the next loop finishes anything, since a finished
        // task's rewards may activate another record.
        foreach (var record in AllRecords)
            InitializeRecord(record);
        // These were measured before anybody listened.
        foreach (var record in AllRecords)
        {
            if (record.TaskEvaluator is { IsActive: true, IsFinished: true })
                Finish(record);
        }
        IsInitializedSelf = true;
        _bus.Publish(new StoryTasksReceivedMessage(this));
    }

    // One bad or retired task must not stop every start.
    private void InitializeRecord(VOUserStoryTask record)
    {
        record.TaskTemplate = GetStoryTaskById(record.StoryTaskId);
        if (record.TaskTemplate is not { } template)
        {
            Lock(record, "it has no template");
            return;
        }
        try
        {
            // A finished record gets an evaluator that is finished too; any other goes on from its
            // saved StartCount and Active.
            record.TaskEvaluator = record.IsFinished
                ? _taskFactory.CreateFinishedTask(template.Type, GetParams(template))
                : _taskFactory.CreateTask(template.Type, GetParams(template), record.StartCount, record.Active);
            record.TaskEvaluator.OnTaskFullfilled += (_, _) => Finish(record);
        }
        catch (Exception fault) when (fault is KeyNotFoundException or FormatException or ArgumentException)
        {
            Lock(record, fault.Message);
        }
    }

    /// <summary>
    /// When creation failed, TaskEvaluator stays unset, which is why it is reached with ?.
    /// elsewhere.
    /// </summary>
    private static void Lock(VOUserStoryTask record, string reason)
    {
        record.IsUnusable = true;
        Logger.Log($"[Story]{record.StoryTaskId} can't be measured and stays locked: {reason}", LogLevel.Warning);
    }
}
