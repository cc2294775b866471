/*
 * Sends a batch; the answer is heard through executeBatch's events.
 */
using Tuppets.Core;

namespace Tuppets.App;

public interface IBatchService
{
    AsyncCall<ExecuteBatchResponse> executeBatch { get; }

    void ExecuteBatch(List<Dictionary<string, object?>> entries, string batchId);
}
