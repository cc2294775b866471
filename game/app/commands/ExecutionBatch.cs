using Tuppets.Core;

namespace Tuppets.App;

/// <summary>Collects actions and sends them together, one batch at a time.</summary>
public class ExecutionBatch(string id, int batchSize, IMessageBus bus, Action<ExecutionBatch, List<Dictionary<string, object?>>> executionDelegate)
{
    private List<ExecutionBatchEntry> _queue = [];
    private bool _isDue;

    public string Id { get; } = id;

    /// <summary>So many waiting actions are sent at once.</summary>
    public int BatchSize { get; set; } = batchSize;

    /// <summary>What is on its way; null while nothing is.</summary>
    public List<ExecutionBatchEntry>? ExecutingBatch { get; private set; }

    /// <summary>Nothing waits and nothing is on its way: the server knows all that the player did.</summary>
    public bool IsEmpty => _queue.Count == 0 && ExecutingBatch == null;

    /// <summary>Nothing is sent while nobody would hear the answer; what fell due meanwhile goes afterwards.</summary>
    public bool IsHeld
    {
        get;
        set
        {
            field = value;
            if (_isDue)
                Execute();
        }
    }

    public void AddBatchAction(ExecutionBatchEntry entry)
    {
        if (_queue.Count == 0)
            bus.Publish(new PendingBatchMessage(this, true));
        _queue.Add(entry);
        CheckSize();
    }

    public void AddBatchActionForEntity(IExecutionBatchTarget target, int cellX, int cellY, Dictionary<string, object?> data)
        => AddBatchAction(new ExecutionBatchEntry { Target = target, CellX = cellX, CellY = cellY, Data = data });

    /// <summary>Sends what waits, unless a batch is still on its way.</summary>
    public void Execute()
    {
        if (ExecutingBatch != null || _queue.Count == 0)
            return;
        _isDue = IsHeld;
        if (IsHeld)
            return;
        ExecutingBatch = _queue;
        _queue = [];
        executionDelegate(this, ExecutingBatch.ConvertAll(entry => entry.GetServerCallOutput()));
    }

    /// <summary>Gives each action its result. They belong together by their order alone.</summary>
    /// <returns>False when there is not one result for each action; then nobody gets any.</returns>
    public bool HandleResults(IReadOnlyList<ExecutionBatchResult> results)
    {
        if (ExecutingBatch?.Count != results.Count)
            return false;
        for (var i = 0; i < results.Count; i++)
        {
            var target = ExecutingBatch[i].Target;
            if (results[i].success)
                target.ActionDone(results[i]);
            else
                target.ActionFailed(results[i]);
        }
        ExecutingBatch = null;
        CheckSize();
        return true;
    }

    public void DeInitialize()
    {
        _queue = [];
        _isDue = false;
        ExecutingBatch = null;
    }

    private void CheckSize()
    {
        if (_queue.Count >= BatchSize)
            Execute();
    }
}
