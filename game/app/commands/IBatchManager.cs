namespace Tuppets.App;

public interface IBatchManager
{
    void ExecuteBatch(ExecutionBatch batch, List<Dictionary<string, object?>> entries);

    ExecutionBatch LazyBatch { get; }

    /// <summary>Whether a batch waits for its answer. What was not sent yet doesn't count; see <see cref="ExecutionBatch.IsEmpty"/>.</summary>
    bool BatchesPending { get; }
}
