using Tuppets.Core;

namespace Tuppets.App;

/// <summary>Hears what the server made of one entry of a batch.</summary>
public interface IExecutionBatchTarget
{
    GameEntity GetEntity();

    void ActionDone(ExecutionBatchResult result);

    void ActionFailed(ExecutionBatchResult result);
}
