/*
 * Reply to one batch; BatchManager treats a null batch as no results.
 */
namespace Tuppets.App;

public class ExecuteBatchResponse
{
    public string? batch_id;
    public List<ExecutionBatchResult>? batch;
    public BatchException? exception;
}
