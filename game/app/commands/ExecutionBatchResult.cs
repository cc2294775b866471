using Newtonsoft.Json.Linq;

namespace Tuppets.App;

/// <summary>What the server made of one action.</summary>
public class ExecutionBatchResult
{
    public string? action;
    public bool success;
    public string? created_object_id;

    /// <summary>Each command reads it into a class of its own.</summary>
    public JToken? data;
}
