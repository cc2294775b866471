namespace Tuppets.App;

/// <summary>One action in a batch.</summary>
public class ExecutionBatchEntry
{
    public IExecutionBatchTarget Target { get; init; } = null!;

    /// <summary>Cell of the entity that the action is about; it stays on the client.</summary>
    public int CellX { get; init; }

    public int CellY { get; init; }

    /// <summary>Whether <see cref="Action"/> is sent once with several <see cref="DataInstances"/>.</summary>
    public bool UseMultipleDataInstances { get; init; }

    public Dictionary<string, object?> Data { get; init; } = [];

    public string Action { get; init; } = "";

    public List<Dictionary<string, object?>> DataInstances { get; init; } = [];

    public Dictionary<string, object?> GetServerCallOutput()
        => UseMultipleDataInstances ? new Dictionary<string, object?> { ["action"] = Action, ["instances"] = DataInstances } : Data;
}
