/*
 * Sends batches to the "commands" service. Nothing is returned to the caller: replies and errors
 * arrive through the events of executeBatch, so subscribe before sending.
 */
using Tuppets.Core;

namespace Tuppets.App;

public class BatchService : BaseService, IBatchService
{
    public BatchService(IRemoteServices remoteServices) : base(remoteServices, "commands")
    {
        executeBatch = new DunmarJsonCall<ExecuteBatchResponse>(this, "executeBatch");
    }

    public AsyncCall<ExecuteBatchResponse> executeBatch { get; }

    public void ExecuteBatch(List<Dictionary<string, object?>> entries, string batchId) => Send(executeBatch, entries, batchId);
}
